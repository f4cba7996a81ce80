#include "framework/download_file_helper.h"

#include "engine/platform/log.h"
#include "framework/file_util.h"

namespace Quillon {

void DownloadFileHelper::Init(const std::string& url, const std::filesystem::path& saveFullPath,
                              std::function<void(float)> downloadProgress, std::function<void()> success,
                              std::function<void()> downloadFail) {
  downloadUrl = url;
  saveFileFullPath = saveFullPath;
  onDownloadProgress = std::move(downloadProgress);
  onDownloadSuccess = std::move(success);
  onDownloadFail = std::move(downloadFail);
}

void DownloadFileHelper::TryStartDownload() {
  constexpr int TIMEOUT_SECONDS = 30;
  constexpr double PROGRESS_SECONDS = 0.25;
  if (isDownloading) {
    LogError("downloading file, return. url:{0}", downloadUrl);
    return;
  }
  isDownloading = true;
  downloadSuccess = false;
  webRequest = client.Send({.url = downloadUrl,
                            .timeoutSeconds = TIMEOUT_SECONDS,
                            .onResponse = [this](const HttpResponse& response) { Finish(response); }});
  progressTimer = CallEvery(0, PROGRESS_SECONDS, [this] { TellProgress(); });
}

void DownloadFileHelper::TryAbortDownload() {
  if (!isDownloading) return;
  isDownloading = downloadSuccess = false;
  progressTimer.Stop();
  client.Abort(webRequest);
}

void DownloadFileHelper::TellProgress() const {
  const float progress = client.GetProgress(webRequest);
  if (onDownloadProgress) onDownloadProgress(progress);
  LogInfo("downloadProgress:{0}", progress);
}

void DownloadFileHelper::Finish(const HttpResponse& response) {
  if (!response.error.empty()) LogError("Download Error:{0}", response.error);
  downloadSuccess = response.error.empty() && Save(response.body);
  isDownloading = false;
  progressTimer.Stop();
  const std::function<void()> end = downloadSuccess ? onDownloadSuccess : onDownloadFail;
  if (end) end();
}

bool DownloadFileHelper::Save(const std::string& content) const {
  try {
    FileUtil::DeleteFile(saveFileFullPath);
    return FileUtil::WriteFile(saveFileFullPath, std::as_bytes(std::span(content)));
  } catch (const std::exception& e) {
    LogError("Download Error:{0}", e.what());
    return false;
  }
}

}  // namespace Quillon
