#pragma once

#include <memory>
#include <string>

#include "app/local_storage_mgr.h"
#include "data/constants/storage_key_config.h"
#include "engine/types/instance.h"

namespace Tamber {

// A part of the game's state with the rules that change it. All services load first; then each of them may
// repair its record with the help of the others. A service marks its changes, and is saved together with all
// others that have changed.
class AbstractSvr {
 public:
  virtual ~AbstractSvr() = default;
  virtual void RealInit() {}                // loads the record or creates it; other services may not have
  virtual void PostInit() {}                // all services have loaded
  virtual bool RealSave() { return true; }  // false when the record could not be stored

  void Init() { RealInit(); }
  void Save() {
    if (saveMark) SaveIgnoreSaveMark();
  }
  // A record that could not be stored stays marked.
  void SaveIgnoreSaveMark() { saveMark = !RealSave(); }
  void MarkSave() { saveMark = true; }
  void ResetSaveMark() { saveMark = false; }
  bool IsMarkSave() const { return saveMark; }

 private:
  bool saveMark = false;
};

// A service that keeps one record in the save store. Its lists of pointers hold no null.
template <class Record>
class RecordSvr : public AbstractSvr {
 public:
  explicit RecordSvr(const char* key) : storageKey(key) {}

  void RealInit() final {
    if (hasInit) return;
    if (const std::shared_ptr<Record> saved = LocalStorageMgr::INSTANCE->Load<Record>(storageKey)) {
      data = std::move(*saved);
      if (EraseEmptyEntries(TypeOf<Record>(), &data) > 0) {
        LogError("empty entries in the record of {0}", storageKey);
      }
    } else {
      data = {};
      CreateData();
      MarkSave();
    }
    hasInit = true;
    AfterLoad();
  }
  bool RealSave() override { return LocalStorageMgr::INSTANCE->Save(storageKey, data); }

  Record data;  // changed by nobody but its service

 protected:
  // Fills the record of a new player.
  virtual void CreateData() {}
  // Repairs what was loaded or created, and prepares the rest of the service.
  virtual void AfterLoad() {}

  bool hasInit = false;

 private:
  const char* storageKey;
};

}  // namespace Tamber
