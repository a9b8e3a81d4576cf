// A troop outside the city: its leader, task and remaining time, and the button that calls it back. The main screen
// shows the tapped troop, and a list of all troops on a tile. Armies of other players appear with what is known of
// them.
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
    Field<Button> backBtn{this, "recallBtn", Hidden}, quickBtn{this, "quickBtn", Hidden},
        homeBtn{this, "homeBtn", Hidden};
    void show(const WarListInfo& info);
    void show(const WorldWarData::LineInfo& line);
    std::optional<int> troop() const { return troop_; } // the shown troop, if it is the player's
    void onCreate() override;

private:
    void showState(const WarListInfo& info);
    void askBack();
    void askQuickBack();
    void askHome();
    Handler<> order(std::string_view command, JsonObject more = {});
    class Subject task();
    Around<class WorldWarPanel> panel_{this};
    WarListInfo info_;
    std::optional<int> troop_;
};

// The icon of a troop's task; empty: it has no visible one.
std::string warStateIcon(const WorldWarArmyData::WarListInfo& info);

// All troops on one tile.
class Wow3WarListScrollView : public DynamicScrollView<WorldWarBackItem> {};

// A small row for each of the player's troops outside the city: its leader, and the time until it is there or has
// done its work. A tap leads to the troop.
class WorldWarTroopItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> headBg{this, "headBg"}, head{this, "head"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> iconSp{this, "iconSp"};
    Field<CountdownLabel> timeTxt{this, "timeTxt"}; // without an end: what the troop does
    void show(const WorldWarArmyData::WarListInfo& info);
};
class WorldWarTroopScrollView : public DynamicScrollView<WorldWarTroopItem> {};

// A bookmark of the player. A tap on the row leads there, too.
class WorldWarMarkItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Label> nameTxt{this, "nameTxt"}, posTxt{this, "posTxt"};
    Field<Button> goBtn{this, "goBtn"}, deletBtn{this, "deletBtn"};
    void show(const WorldWarData::MarkInfo& info);
};
class WorldWarMarkScrollView : public DynamicScrollView<WorldWarMarkItem> {};
