/*
 * Checks what the store of saved games does with missing, unreadable, locked or damaged data, when
 * it refuses to write, and how the backup and the player's id last over restarts. Start closes the
 * store and opens it again on the same folder, as a restart of the game would. The tests spoil a
 * record or the file in between and compare the load state, the faults and what can still be
 * loaded. Those about file rights run in a child process under another user.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "app/game_rules.h"
#include "app/local_storage_mgr.h"
#include "app/native_storage_mgr.h"
#include "engine/platform/application.h"
#include "engine/time/wall_clock.h"
#include "framework/config_util.h"
#include "framework/date_util.h"
#include "framework/file_util.h"
#include "framework/storage_config.h"
#include "support/full_disk.h"
#include "support/temporary_folder.h"

namespace {

using namespace Tamber;

struct Wallet {
  int coins = 0;
  FIELDS(Wallet, coins)
};

class SavedGame : public testing::Test {
 protected:
  SavedGame() {
    application.dataFolder = folder.path;
    Start();
  }
  void Start() {
    // The old store must let go of the file first, since a second one that opens it while it is
    // held is refused.
    mgr.reset();
    mgr = std::make_unique<LocalStorageMgr>();
    mgr->Init("visitor");
  }
  // Declared before the store, so the folder is removed only after the store has closed its file.
  const TemporaryFolder folder;
  std::unique_ptr<LocalStorageMgr> mgr;
};

TEST_F(SavedGame, TellsThatARecordIsLostAndKeepsIt) {
  // A lone brace is stored well enough but can't be read as JSON.
  mgr->SaveStr("user", "{");
  mgr->SaveStr("car", "{");
  LoadState state{};
  EXPECT_FALSE(mgr->Load<Wallet>("user", &state));
  EXPECT_EQ(state, LoadState::UNREADABLE);
  EXPECT_FALSE(mgr->Load<Wallet>("car"));
  EXPECT_FALSE(mgr->Load<Wallet>("new", &state));
  EXPECT_EQ(state, LoadState::ABSENT);
  // The two unreadable records make one fault, and the absent one adds none.
  EXPECT_EQ(mgr->GetFaults(), std::set{StorageFault::CANNOT_READ});
  EXPECT_TRUE(mgr->Save("user", Wallet{5}));
  EXPECT_EQ(mgr->Load<Wallet>("user", &state)->coins, 5);
  EXPECT_EQ(state, LoadState::LOADED);
}

TEST_F(SavedGame, MayHoldNewerTables) {
  mgr->Save("config/wallet", Wallet{5});
  LocalStorageMgr::INSTANCE = std::move(mgr);
  EXPECT_EQ(ConfigUtil::LoadJson<Wallet>("config/wallet").coins, 5);
  // Drops the store with the newer table, and the loader falls back to the default of 0 coins.
  LocalStorageMgr::INSTANCE = std::make_unique<LocalStorageMgr>();
  EXPECT_EQ(ConfigUtil::LoadJson<Wallet>("config/wallet").coins, 0);
}

TEST_F(SavedGame, NothingIsWrittenAfterAWipe) {
  mgr->Save("user", Wallet{5});
  mgr->StopSave();
  EXPECT_FALSE(mgr->Save("user", Wallet{6}));
  // A transaction is refused just like a single save, while reading and removing still work after
  // StopSave.
  EXPECT_FALSE(mgr->SaveInTransaction([&] { EXPECT_FALSE(mgr->Save("car", Wallet{6})); }));
  EXPECT_EQ(mgr->Load<Wallet>("user")->coins, 5);
  mgr->RemoveAll();
  Start();
  EXPECT_FALSE(mgr->Load<Wallet>("user"));
}

TEST_F(SavedGame, TellsThatADamagedFileWasReplaced) {
  mgr.reset();
  // Plain letters are no database. The store must be closed before, or this would write into a
  // file in use.
  FileUtil::WriteFile(StorageConfig::STORAGE_PATH_PREFIX() / "data.sqlite", std::string(5000, 'x'));
  Start();
  EXPECT_EQ(mgr->GetFaults(), std::set{StorageFault::CANNOT_READ});
  EXPECT_TRUE(mgr->Save("user", Wallet{5}));
}

// Else the backup would be as damaged as the file by the time it is needed.
TEST_F(SavedGame, OnlyASoundOneBecomesTheBackup) {
  mgr->Save("user", Wallet{5});
  mgr->MakeBackup();
  // Each round spoils the record, and the restart brings back the 5 coins. The backup made at the
  // end then has to serve the next round.
  for (int starts = 0; starts < 3; ++starts) {
    mgr->SaveStr("user", "{");
    Start();
    ASSERT_TRUE(mgr->Load<Wallet>("user"));
    EXPECT_EQ(mgr->Load<Wallet>("user")->coins, 5);
    mgr->MakeBackup();
  }
}

TEST_F(SavedGame, KnowsSinceWhenNothingIsSaved) {
  const auto save = [&](int coins) {
    // The result of the inner save is passed over, since the transaction's own result tells
    // whether the data was written.
    return mgr->SaveInTransaction([&] { mgr->Save("user", Wallet{coins}); });
  };
  wallClock.SetUtc(1000000000000);
  EXPECT_TRUE(save(1));
  EXPECT_FALSE(mgr->GetUnsavedSinceMs());
  const std::int64_t savedMs = DateUtil::GetCurMillisecond();
  {
    const FullDisk disk;
    for (int coins = 2; coins < 4; ++coins) {
      wallClock.Step(60000);
      EXPECT_FALSE(save(coins));
      // Names the time of the last good save, not of the first failure: it stays the same one and
      // two minutes later.
      EXPECT_EQ(mgr->GetUnsavedSinceMs(), savedMs);
    }
  }
  EXPECT_TRUE(save(4));
  EXPECT_FALSE(mgr->GetUnsavedSinceMs());
  wallClock.FollowSystem();
}

TEST_F(SavedGame, AFileThatAnotherGameHoldsIsLeftAlone) {
  // The fixture's own store has the file open all the while, so this one stands for another
  // running game.
  LocalStorageMgr second;
  LogRecord log;
  second.Init("visitor");
  EXPECT_FALSE(second.InitFinish());
  EXPECT_TRUE(log.Has("Init error, "));
  EXPECT_EQ(second.GetFaults(), std::set{StorageFault::CANNOT_OPEN});
  LoadState state{};
  EXPECT_FALSE(second.Load<Wallet>("user", &state));
  // Not ABSENT, which a caller could mistake for a new player without a record.
  EXPECT_EQ(state, LoadState::FAILED);
  EXPECT_FALSE(second.Save("user", Wallet{5}));
}

TEST_F(SavedGame, ThePlayerKeepsOneId) {
  // Lends the fixture's open store to the global instance. The swap at the end takes it back, so
  // that it is closed before its folder is removed.
  mgr.swap(LocalStorageMgr::INSTANCE);
  const auto start = [] {
    NativeStorageMgr ids;
    ids.Init();
    return ids.GetGameId();
  };
  const std::string id = start();
  EXPECT_EQ(id.size(), 32u);
  EXPECT_EQ(start(), id);
  gameRules.getSavedGameId = [] { return "known"; };
  // An id from the saved game wins but does not replace the stored one, which is back as soon as
  // the hook is gone.
  EXPECT_EQ(start(), "known");
  gameRules = {};
  EXPECT_EQ(start(), id);
  mgr.swap(LocalStorageMgr::INSTANCE);
}

// The superuser may write anywhere, so somebody else does it, in a process of his own.
void ExpectAsSomebodyElse(const std::function<bool()>& work) {
  constexpr uid_t NOBODY = 65534;
  const pid_t child = fork();
  // The child leaves through _exit, so it runs no exit handlers or destructors of the test
  // program. A failed expectation in there would not reach the parent, so the work reports by its
  // return value, and 0 means that both the change of user and the work succeeded.
  if (child == 0) _exit((getuid() != 0 || setuid(NOBODY) == 0) && work() ? 0 : 1);
  int status = 0;
  waitpid(child, &status, 0);
  EXPECT_EQ(status, 0);
}

TEST_F(SavedGame, AFolderWithoutRightsIsNoSavedGame) {
  // Closed before the fork, so that the child does not inherit an open store.
  mgr.reset();
  ExpectAsSomebodyElse([&] {
    application.dataFolder = "/usr/share/showroom";
    Start();
    return !mgr->InitFinish() && !mgr->Save("user", Wallet{5}) && !mgr->GetFaults().empty();
  });
}

TEST_F(SavedGame, AFileThatCouldOnlyBeReadForATimeGoesOn) {
  using std::filesystem::perms;
  // The other user has to create a folder of his own in here.
  std::filesystem::permissions(folder.path, perms::all);
  mgr.reset();
  ExpectAsSomebodyElse([&] {
    application.dataFolder = folder.path / "own";
    Start();
    const auto file = StorageConfig::STORAGE_PATH_PREFIX() / StorageConfig::DEFAULT_SQLITE_FILE_NAME;
    std::filesystem::permissions(file, perms::owner_read);
    Start();
    // Noted before the rights come back. The last Start must then be able to save into the same
    // file.
    const bool isRefused = !mgr->InitFinish();
    std::filesystem::permissions(file, perms::owner_read | perms::owner_write);
    Start();
    return isRefused && mgr->Save("user", Wallet{5});
  });
}

}  // namespace
