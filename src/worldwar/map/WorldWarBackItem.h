// A troop that is out: who leads it, what it does and for how long, and the way back. The main screen shows the one
// that was tapped, and those on a tile in a list. It also tells of an army of somebody else, as far as one can see it.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "pieces/forward.h"
#include "worldwar/army/WorldWarArmyData.h"
#include "worldwar/map/WorldWarData.h"

class WorldWarBackItem : public BaseBehaviour {
public:
    using WarListInfo = WorldWarArmyData::WarListInfo;
    Field<BaseAvatar> avatar{this, "Avatar"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, troopTxt{this, "troopTxt"};
    Field<Sprite> stateSp{this, "stateSp"};
    Field<Label> stateTxt{this, "stateTxt"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"};
    Field<Label> toTxt{this, "toTxt", Hidden};
    Field<Button> backBtn{this, "backBtn", Hidden}, quickBtn{this, "quickBtn", Hidden},
        homeBtn{this, "homeBtn", Hidden};
    void show(const WarListInfo& info);
    void show(const WorldWarData::LineInfo& line);
    std::optional<int> troop() const { return troop_; } // the player's troop that is shown
    void onCreate() override;

private:
    void showState(const WarListInfo& info);
    void askBack();
    void askQuickBack();
    void askHome();
    void send(std::string_view command, JsonObject more = {});
    WarListInfo info_;
    std::optional<int> troop_;
};

// The picture of what a troop does; empty: it does nothing that can be seen.
std::string warStateIcon(const WorldWarArmyData::WarListInfo& info);

// The troops on one tile.
class Wow3WarListScrollView : public DynamicScrollView<WorldWarBackItem> {};

// A small row for each of the player's troops that are out. A tap leads to it.
class WorldWarTroopItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> headBg{this, "headBg"}, head{this, "head"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> iconSp{this, "iconSp"};
    void show(const WorldWarArmyData::WarListInfo& info);
};
class WorldWarTroopScrollView : public DynamicScrollView<WorldWarTroopItem> {};

// A place that the player has marked.
class WorldWarMarkItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Label> nameTxt{this, "nameTxt"}, posTxt{this, "posTxt"};
    Field<Button> deletBtn{this, "deletBtn"};
    void show(const WorldWarData::MarkInfo& info);
};
class WorldWarMarkScrollView : public DynamicScrollView<WorldWarMarkItem> {};
