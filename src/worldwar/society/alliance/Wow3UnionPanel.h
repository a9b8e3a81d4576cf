// An alliance on its hill. The player's own alliance shows its cities and has doors to all cities, the members and the
// applicants. Other alliances can only be viewed.
#pragma once
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "worldwar/society/alliance/AllianceHill.h"
#include "worldwar/society/alliance/Wow3Union0ccupyPanel.h"
#include "worldwar/society/alliance/Wow3UnionApplyDetailPanel.h"
#include "worldwar/society/alliance/Wow3UnionInfoPanel.h"
#include "worldwar/society/alliance/Wow3UnionMemberPanel.h"

// A city of the alliance on its piece of land.
class AllianceCityItem : public BaseBehaviour {
public:
    Field<Sprite> ground{this, "ground"}, icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Button> itself{this, ""}; // opens the map there
    void show(const WorldWarSocietyData::AllianceCityInfo& city);
};

// The income from the cities: up to seven resources side by side.
class AllianceGains : public BaseBehaviour {
public:
    static constexpr size_t most = 7;
    Fields<Sprite> icon{this, "icon#", most, Hidden};
    Fields<Label> desTxt{this, "desTxt#", most, Hidden};
    Field<Label> desnuillTxt{this, "desnuillTxt", Hidden}; // the alliance has no cities
    void show(const std::string& reward);
};

class AlliancePage : public BaseBehaviour { // the base of both pages
public:
    Field<Stage> stage{this, "stage"};
    Field<AllianceHill> hill{this, "hill"};
    Field<Button> closeBtn{this, "closeBtn"}, infoBtn{this, "infoBtn"};
    Field<Button> ownNameBtn{this, "ownNameBtn"}; // opens the leader's card
    Field<Label> ownNameTxt{this, "ownNameBtn/ownNameTxt"};
    Field<AllianceGains> gains{this, "gains"};
    Field<Label> plusTxt{this, "plusTxt"};
    Field<Wow3UnionInfoPanel> infoPanel{this, "infoPanel", Hidden};
    void onCreate() override;

protected:
    void draw(const AllianceHill::Info& info, const AllianceHill::Info* before);
    void fold(bool known); // known false: shows only the hill until the server has answered

private:
    std::string owner_;
};

class Wow3UnionPanel : public AlliancePage {
public:
    Field<Button> emailBtn{this, "emailBtn", Hidden}; // a letter to all members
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
