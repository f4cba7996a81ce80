#include "engine/drawing/png.h"

#include <cairo.h>

#include <algorithm>

namespace engine {

namespace {

cairo_status_t ReadPart(void* unread, unsigned char* to, unsigned int size) {
  auto& bytes = *static_cast<std::string_view*>(unread);
  if (bytes.size() < size) return CAIRO_STATUS_READ_ERROR;
  std::copy_n(bytes.begin(), size, to);
  bytes.remove_prefix(size);
  return CAIRO_STATUS_SUCCESS;
}

void Paint(cairo_surface_t* picture, Pixels& pixels) {
  cairo_surface_t* surface = cairo_image_surface_create_for_data(
      reinterpret_cast<unsigned char*>(pixels.At(0, 0)), CAIRO_FORMAT_ARGB32, pixels.Width(), pixels.Height(),
      pixels.Stride() * 4);
  cairo_t* cairo = cairo_create(surface);
  cairo_set_source_surface(cairo, picture, 0, 0);
  cairo_paint(cairo);
  cairo_destroy(cairo);
  cairo_surface_destroy(surface);
}

}  // namespace

std::unique_ptr<Pixels> ReadPng(std::string_view bytes) {
  cairo_surface_t* picture = cairo_image_surface_create_from_png_stream(ReadPart, &bytes);
  std::unique_ptr<Pixels> pixels;
  if (cairo_surface_status(picture) == CAIRO_STATUS_SUCCESS) {
    pixels = std::make_unique<Pixels>(cairo_image_surface_get_width(picture),
                                      cairo_image_surface_get_height(picture));
    Paint(picture, *pixels);
  }
  cairo_surface_destroy(picture);
  return pixels;
}

}  // namespace engine
