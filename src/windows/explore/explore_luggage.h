#pragma once

#include "engine/particles/particles.h"
#include "engine/ui/image.h"
#include "windows/explore/dish_list.h"

namespace Tamber {

// How much of one kind has been won so far.
class ExploreCounter : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<Object> icon;
  Ref<Label> number;
  COMPONENT(ExploreCounter, Component, icon, number)

  void Add(BigNumber won);
  BigNumber GetTotal() const { return total; }

 private:
  void ShowTotal();

  BigNumber total;
  RoutineHandle counting;
};

// What has been won on the way. It flies there from its card, and is lost with a bomb.
class ExploreLuggage : public Component {
 public:
  static constexpr bool NEEDS_RECT = true;

  Ref<ExploreCounter> coin, diamond, dish, racingCarPart;
  Ref<DishList> dishList, racingCarPartList;
  Ref<Image> moveReward;
  Ref<Particles> sparks;
  COMPONENT(ExploreLuggage, Component, coin, diamond, dish, racingCarPart, dishList, racingCarPartList,
            moveReward, sparks)
  METHODS(ExploreLuggage, DishListBtnClick, RacingCarPartListBtnClick)

  // From the card of that index.
  void AddReward(const ItemConfig& reward, Image& picture, int index);
  void DishListBtnClick();
  void RacingCarPartListBtnClick();
  bool HideLists();  // false when none is open

 private:
  Routine Pack(ItemConfig reward, Ref<Image> picture, int index);
  void FlyInPieces(const ItemConfig& reward, Vec2 from, ExploreCounter& to, int index);
  void FlyAsOne(const ItemConfig& reward, const Image& picture, ExploreCounter& to);
};

}  // namespace Tamber
