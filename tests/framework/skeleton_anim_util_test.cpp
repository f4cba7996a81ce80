#include "framework/skeleton_anim_util.h"

#include <gtest/gtest.h>

#include "engine/armature/armature.h"
#include "engine/objects/world.h"

namespace {

using namespace Quillon;

class SkeletonAnim : public testing::Test {
 protected:
  SkeletonAnim() { LoadArmatures("armatures/person"); }
  World world;
  Object* parent = world.Make("parent");
};

TEST_F(SkeletonAnim, ChangeSkinKeepsThePlace) {
  EXPECT_EQ(SkeletonAnimUtil::Build("nobody", false, parent), nullptr);
  EXPECT_EQ(parent->ChildCount(), 0u);

  Armature* guest = SkeletonAnimUtil::Build("2001", false, parent);
  ASSERT_TRUE(guest);
  guest->GetObject().SetLocalPosition({1, 2});
  SkeletonAnimUtil::SetLayerName(guest, "StoreScene");
  SkeletonAnimUtil::SetLayerOrder(guest, 37);
  EXPECT_EQ(SkeletonAnimUtil::ChangeSkin(guest, "2001", nullptr, false), guest);
  EXPECT_EQ(SkeletonAnimUtil::ChangeSkin(guest, "nobody", nullptr, false), guest);

  Armature* next = SkeletonAnimUtil::ChangeSkin(guest, "2002", nullptr, false);
  EXPECT_EQ(next->armature, "2002");
  EXPECT_EQ(next->GetObject().GetParent(), parent);
  EXPECT_EQ(next->GetObject().LocalPosition(), Vec3(1, 2));
  EXPECT_EQ(next->sortingLayer, "StoreScene");
  EXPECT_EQ(next->sortingOrder, 37);
  EXPECT_EQ(SkeletonAnimUtil::GetSkinByKey(next, "200"), "2001");
  EXPECT_EQ(SkeletonAnimUtil::GetSkinByKey(next, "x"), "");
}

TEST_F(SkeletonAnim, PlaysAgainOnlyWhenAsked) {
  Armature* guest = SkeletonAnimUtil::Build("2001", false, parent);
  SkeletonAnimUtil::PlayBoneAni(guest, "cartwheel", 0, true, false);
  EXPECT_EQ(guest->LatestAnimation(), "");
  SkeletonAnimUtil::PlayBoneAni(guest, "bounce", 1, false, true);
  const double length = SkeletonAnimUtil::GetAniLength(guest, "bounce");
  EXPECT_GT(length, 0.3);
  const auto playsAfter = [&](bool rePlay) {
    for (double t = 0; t < 0.75 * length; t += 0.05) world.Frame(0.05);
    SkeletonAnimUtil::PlayBoneAni(guest, "bounce", 1, rePlay, true);
    for (double t = 0; t < 0.5 * length; t += 0.05) world.Frame(0.05);
    return guest->IsPlaying();
  };
  EXPECT_FALSE(playsAfter(false));
  SkeletonAnimUtil::PlayBoneAni(guest, "bounce", 1, false, true);
  EXPECT_TRUE(playsAfter(true));
  SkeletonAnimUtil::BoneAniState(guest, false);
  EXPECT_FALSE(guest->IsPlaying());
  SkeletonAnimUtil::BoneAniState(guest, true);
  EXPECT_TRUE(guest->IsPlaying());
}

TEST_F(SkeletonAnim, AnInactiveFigureStillCompletes) {
  Armature* guest = SkeletonAnimUtil::Build("2001", false, parent);
  guest->GetObject().SetActive(false);
  int completed = 0;
  SkeletonAnimUtil::PlayAnim(guest, "receive", 1, [&] { ++completed; });
  EXPECT_EQ(completed, 0);
  world.Frame(0.1);
  world.Frame(0.1);
  EXPECT_EQ(completed, 1);
}

TEST_F(SkeletonAnim, FindsAnimationsByAPartOfTheirName) {
  const Armature* guest = SkeletonAnimUtil::Build("2001", false, parent);
  const std::pair<const char*, const char*> cases[] = {{"walk", "walk"},
                                                       {"angry", "angry"},
                                                       {"walk_gift", "walk_giftbox"},
                                                       {"alk", "walk_jump"},
                                                       {"swim", ""}};
  for (const auto& [key, name] : cases) EXPECT_EQ(SkeletonAnimUtil::GetAniByKey(guest, key), name) << key;
  EXPECT_EQ(SkeletonAnimUtil::GetAniLength(guest, "swim"), 0);
  EXPECT_EQ(SkeletonAnimUtil::GetAniByKey(nullptr, "walk"), "");
}

}  // namespace
