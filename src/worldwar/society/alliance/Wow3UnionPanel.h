// An alliance on its hill. Of the player's own one this is the home: what it holds lies at their feet, and three doors
// lead to its cities, its members and those who would like to join. Another one is only looked at.
#pragma once
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "worldwar/society/alliance/AllianceHill.h"
#include "worldwar/society/alliance/Wow3Union0ccupyPanel.h"
#include "worldwar/society/alliance/Wow3UnionApplyDetailPanel.h"
#include "worldwar/society/alliance/Wow3UnionInfoPanel.h"
#include "worldwar/society/alliance/Wow3UnionMemberPanel.h"

// One city that is held, on its own piece of land.
class AllianceCityItem : public BaseBehaviour {
public:
    Field<Sprite> ground{this, "ground"}, icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Button> itself{this, ""}; // to its tile
    void show(const WorldWarSocietyData::AllianceCityInfo& city);
};

// What the cities bring: up to seven resources side by side.
class AllianceGains : public BaseBehaviour {
public:
    static constexpr size_t most = 7;
    Fields<Sprite> icon{this, "icon#", most, Hidden};
    Fields<Label> desTxt{this, "desTxt#", most, Hidden};
    Field<Label> desnuillTxt{this, "desnuillTxt", Hidden}; // they hold none
    void show(const std::string& reward);
};

class AlliancePage : public BaseBehaviour { // what both have
public:
    Field<Stage> stage{this, "stage"};
    Field<AllianceHill> hill{this, "hill"};
    Field<Button> closeBtn{this, "closeBtn"}, infoBtn{this, "infoBtn"};
    Field<Button> ownNameBtn{this, "ownNameBtn"}; // to the leader's card
    Field<Label> ownNameTxt{this, "ownNameBtn/ownNameTxt"};
    Field<AllianceGains> gains{this, "gains"};
    Field<Label> plusTxt{this, "plusTxt"};
    Field<Wow3UnionInfoPanel> infoPanel{this, "infoPanel", Hidden};
    void onCreate() override;

protected:
    void draw(const AllianceHill::Info& info, const AllianceHill::Info* before);
    void fold(bool known); // until the server has told it, nothing but the hill is seen

private:
    std::string owner_;
};

class Wow3UnionPanel : public AlliancePage {
public:
    Field<Button> emailBtn{this, "emailBtn", Hidden}; // writes to all
    Fields<AllianceCityItem> city{this, "city#", 4, Hidden};
    Field<Button> cityBtn{this, "cityBtn"}, memberBtn{this, "memberBtn"}, applyBtn{this, "applyBtn", Hidden};
    Field<Label> cityTxt{this, "cityBtn/cityTxt"}, memberTxt{this, "memberBtn/memberTxt"},
        applyTxt{this, "applyBtn/applyTxt"};
    Fields<Sprite> head{this, "memberBtn/head#", 3, Hidden};
    Field<TipSign> tipNum{this, "applyBtn/tipNum", Hidden};
    Field<Label> tipTxt{this, "applyBtn/tipNum/tipTxt"};
    Field<Wow3UnionMemberPanel> memberPanel{this, "memberPanel", Hidden};
    Field<Wow3Union0ccupyPanel> occupyPanel{this, "occupyPanel", Hidden};
    Field<Wow3UnionApplyDetailPanel> applyPanel{this, "applyPanel", Hidden};
    void refresh() {
        if (isActive()) replies.ask();
    }
    void onCreate() override;
    void onEnable() override;

private:
    void show(const AllianceHill::Info* before);
    void showDoors();
    void onInfo(const Message& msg);
    void onMembers(const Message& msg);
    void onCities(const Message& msg);
    void onApply(const Message& msg);
    Replies replies{this, {
                              {CMD.WorldWar_alliance, {this, &Wow3UnionPanel::onInfo}, Replies::State},
                              {CMD.WorldWar_getMemberList, {this, &Wow3UnionPanel::onMembers}, Replies::State},
                              {CMD.WorldWar_getAllianceCity, {this, &Wow3UnionPanel::onCities}, Replies::State},
                              {CMD.WorldWar_applyx, {this, &Wow3UnionPanel::onApply}},
                          }};
};

class Wow3OtherUnionPanel : public AlliancePage {
public:
    Field<Label> memberTxt{this, "memberTxt"}, cityNumTxt{this, "cityNumTxt"};
    void look(const std::string& id);
    void onCreate() override;

private:
    void show(const AllianceHill::Info& info);
};
