// The equipment of the five teams, one for each weapon type. All heroes of the type use it.
//   main->items->showEquipPanel();
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "heroes/growth/HeroExpPanel.h"
#include "items/equipment/EquipSlot.h"
#include "pieces/people/AvatarGrid.h"
#include "pieces/people/Comparison.h"

// A piece for the selected slot, compared with the worn one.
class EquipScrollItem : public BaseBehaviour {
public:
    Field<ItemBox> box{this, "box"}; // a tap shows the details
    Field<Label> itemName{this, "itemName"}, scoreTxt{this, "scoreTxt"}, propTxt{this, "propTxt"};
    Field<Label> lossTxt{this, "lossTxt"};           // what it would take from the bonus of a full set
    Field<Label> stateTxt{this, "stateTxt", Hidden}; // shown if another team wears it
    Field<Button> equipBtn{this, "equipBtn"}, downBtn{this, "downBtn"};
    void show(const ItemPtr& item, int team);
    void onCreate() override;

private:
    ItemPtr info_;
    Around<class SelectEquipPanel> panel_{this};
};

class SelectEquipPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, countTxt{this, "countTxt"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<LoopScrollView<EquipScrollItem>> scroll{this, "scroll"};
    void show(const std::string& slot, int team);
    void refresh() { show(slot_, team_); }
    void wear(const ItemInfo& item);
    void takeOff(const ItemInfo& item);

private:
    std::string slot_;
    int team_ = 1;
};

class EquipPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<AvatarGrid> avatarList{this, "avatarList"}; // the team's heroes
    Field<Label> noHeroTip{this, "noHeroTip", Hidden};
    Fields<MergyEqipItem> equip{this, "equip#", 5};
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
    Tabs btn{this, "btn#", {"", "", "", "", ""}};
    Fields<Sprite> major{this, "btn#/major", 5};
    Fields<TipSign> equipTip{this, "btn#/equipTip", 5, Hidden};
    Field<Label> hpTxt{this, "props/hpTxt"}, atkTxt{this, "props/atkTxt"}, defTxt{this, "props/defTxt"},
        speedTxt{this, "props/speedTxt"}, zhunTxt{this, "props/zhunTxt"}, dodgeTxt{this, "props/dodgeTxt"},
        baoTxt{this, "props/baoTxt"}, renTxt{this, "props/renTxt"};
    Field<Label> equipWelfareBonusTxt{this, "equipWelfareBonusTxt"};
    Field<Label> nothingTxt{this, "nothingTxt", Hidden}; // where the first piece comes from
    Field<Button> equipWelfareBtn{this, "equipWelfareBtn"}, mergyBtn{this, "mergyBtn"};
    Field<SelectEquipPanel> selectPanel{this, "selectPanel", Hidden};
    Field<HeroExpWelfarePanel> equipWelfarePanel{this, "equipWelfarePanel", Hidden}; // explains the bonus
    Field<HeroExpAwardPanel> equipAwardPanel{this, "equipAwardPanel", Hidden};       // announces a higher bonus

    void showMajorEquip(int team);
    void select(const ItemInfo& piece, int team); // opens the slot for this piece
    void onCreate() override;
    void onEnable() override;

private:
    int firstTeam() const;
    void showSlots();
    void showEquipWelfare();
    void select(int slot);
    void offer(const ItemInfo& gift, const std::string& slot);
    const new_equip_bonus* bonusOf(int team) const; // null: none
    int totalBonus() const;                         // sum of all teams, in percent
    void onTeams(const Message& msg);
    void onChanged(const Message& msg);
    Replies replies{this, {
                              {CMD.RoleTeam_getinfo, {this, &EquipPanel::onTeams}, Replies::State},
                              {CMD.Role_getInfo, {this, &EquipPanel::onTeams}}, // after a new sign-in
                              // Replies::Alive: the answer counts even if the window was closed before it came.
                              {CMD.RoleTeam_takeon2, {this, &EquipPanel::onChanged}, Replies::Alive},
                              {CMD.RoleTeam_takeoff2, {this, &EquipPanel::onChanged}, Replies::Alive},
                          }};
    int team_ = 1;
    bool comesBack_ = false; // the player is in the workshop, and finds the same team afterwards
};

// Details of one piece, next to the weakest one that a team wears in this slot.
//   main->items->showEquipInfoPanel(item);
class EquipInfoPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> backBtn{this, "backBtn"};
    Field<ItemBox> box{this, "info/box"};
    Field<Label> nameTxt{this, "info/nameTxt"}, typeTxt{this, "info/typeTxt"}, cpiTxt{this, "info/cpiTxt"},
        descTxt{this, "info/descTxt"};
    Field<Label> wornTxt{this, "wornTxt", Hidden};
    Field<Comparison> props{this, "props"};
    void show(const ItemInfo& item);
    void onCreate() override;
};
