#pragma once

#include <cmath>

#include "engine/types/fields.h"

namespace engine {

// Design pixels to one unit of the world.
inline constexpr float PIXELS_PER_UNIT = 100;

// World space: x to the right, y up; z is only the depth at which things are tapped.
struct Vec2 {
  float x = 0, y = 0;
  FIELDS(Vec2, x, y)

  bool operator==(const Vec2&) const = default;
  Vec2 operator+(Vec2 v) const { return {x + v.x, y + v.y}; }
  Vec2 operator-(Vec2 v) const { return {x - v.x, y - v.y}; }
  Vec2 operator*(float f) const { return {x * f, y * f}; }
  float Length() const { return std::hypot(x, y); }
};

// Its two lengths are written into saved records, under these names, and never read back.
struct Vec2Int {
  int x = 0, y = 0;
  std::int64_t sqrMagnitude() const { return std::int64_t{x} * x + std::int64_t{y} * y; }
  float magnitude() const { return std::sqrt(static_cast<float>(sqrMagnitude())); }
  FIELDS(Vec2Int, x, y)
  GETTERS(Vec2Int, magnitude, sqrMagnitude)

  bool operator==(const Vec2Int&) const = default;
};

struct Vec3 {
  float x = 0, y = 0, z = 0;
  FIELDS(Vec3, x, y, z)

  Vec3() = default;
  constexpr Vec3(float x_, float y_, float z_ = 0) : x(x_), y(y_), z(z_) {}
  constexpr Vec3(Vec2 v, float z_ = 0) : x(v.x), y(v.y), z(z_) {}
  operator Vec2() const { return {x, y}; }
  bool operator==(const Vec3&) const = default;
  Vec3 operator+(const Vec3& v) const { return {x + v.x, y + v.y, z + v.z}; }
  Vec3 operator-(const Vec3& v) const { return {x - v.x, y - v.y, z - v.z}; }
  Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
  float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

// Each part from 0 to 1, not premultiplied.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  FIELDS(Color, r, g, b, a)

  bool operator==(const Color&) const = default;
  Color operator+(const Color& c) const { return {r + c.r, g + c.g, b + c.b, a + c.a}; }
  Color operator-(const Color& c) const { return {r - c.r, g - c.g, b - c.b, a - c.a}; }
  Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
  Color operator*(const Color& c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
};

// A box given by its lower left corner and size.
struct Box {
  float x = 0, y = 0, width = 0, height = 0;
  FIELDS(Box, x, y, width, height)

  bool operator==(const Box&) const = default;
  bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
  Vec2 Center() const { return {x + width / 2, y + height / 2}; }
};

// Maps (x, y) to (a x + c y + tx, b x + d y + ty).
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  bool operator==(const Affine&) const = default;
  static Affine Of(Vec2 position, float degrees, Vec2 scale) {
    float s = 0, k = 1;
    if (degrees != 0) {
      float radians = degrees * 0.017453292f;
      s = std::sin(radians);
      k = std::cos(radians);
    }
    return {k * scale.x, s * scale.x, -s * scale.y, k * scale.y, position.x, position.y};
  }
  Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  Affine operator*(const Affine& m) const {
    return {a * m.a + c * m.b, b * m.a + d * m.b,        a * m.c + c * m.d,
            b * m.c + d * m.d, a * m.tx + c * m.ty + tx, b * m.tx + d * m.ty + ty};
  }
  // A flattened map (scale 0) has no inverse; the answer then maps everything far away.
  Affine Inverse() const {
    float det = a * d - b * c;
    if (det == 0) return {0, 0, 0, 0, 1e9f, 1e9f};
    float i = 1 / det;
    return {d * i, -b * i, -c * i, a * i, (c * ty - d * tx) * i, (b * tx - a * ty) * i};
  }
};

}  // namespace engine
