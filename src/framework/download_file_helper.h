#pragma once

#include <filesystem>
#include <functional>

#include "engine/http/http_client.h"
#include "engine/objects/component.h"
#include "framework/names.h"

namespace Quillon {

// Downloads one file at a time, and puts it in the place of an old one when it is whole.
class DownloadFileHelper : public Component {
 public:
  COMPONENT(DownloadFileHelper, Component)

  void Init(const std::string& url, const std::filesystem::path& saveFullPath,
            std::function<void(float)> downloadProgress,  // 0 to 1
            std::function<void()> downloadSuccess, std::function<void()> downloadFail);
  void TryStartDownload();
  void TryAbortDownload();  // none of the two is called then

  bool IsDownloading() const { return isDownloading; }
  bool IsDownloadSuccess() const { return downloadSuccess; }

  void OnFrame() override { client.Poll(); }

 private:
  void TellProgress() const;
  void Finish(const HttpResponse& response);
  bool Save(const std::string& content) const;

  std::string downloadUrl;
  std::filesystem::path saveFileFullPath;
  std::function<void(float)> onDownloadProgress;
  std::function<void()> onDownloadSuccess, onDownloadFail;
  HttpClient client;
  int webRequest = 0;
  RoutineHandle progressTimer;
  bool isDownloading = false;
  bool downloadSuccess = false;
};

}  // namespace Quillon
