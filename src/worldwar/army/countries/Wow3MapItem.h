// The list beside the overview of the world war: cities, barriers and the player's fortresses.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/land/WorldPos.h"

class Wow3MapItem : public BaseBehaviour {
public:
    using BuildingInfo = WorldWarArmyData::BuildingInfo;
    using FortressBasicInfo = WorldWarArmyData::FortressBasicInfo;
    Field<Button> itself{this, ""};
    Field<Sprite> bgSp{this, "bgSp", Hidden}, typeSp{this, "typeSp", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};

    void show(const FortressBasicInfo& fortress);
    // Without a building the row is an empty place: it fills up a group with an odd number of rows.
    void show(const wow_alliance_building_info* building, BuildingInfo record, bool isDuke);
    std::optional<WorldPos> pos() const; // empty: the row is only an empty place

    // The picture of a building, by its kind and holder. Empty: unknown kind.
    static std::string cityName(int type, int state, bool isDuke);

private:
    const wow_alliance_building_info* _info = nullptr;
    std::optional<FortressBasicInfo> _fInfo;
};

using Wow3MapScrollView = DynamicScrollView<Wow3MapItem>;
