// Scouting: a search finds up to three heroes, who can be recruited at once or kept in a room.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/models/BaseData.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "recruit/KeepScrollItem.h"
#include "recruit/RecruitTables.h"

// A hero who was found, or an empty place.
class RecuitHeroItem : public BaseBehaviour {
public:
    Field<Button> heroBtn{this, "heroBtn"}; // opens the hero's card
    Field<Sprite> pan{this, "pan"};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Sprite> majorSign{this, "majorSign"};
    Field<Label> heroName{this, "heroName"}, qualityTxt{this, "qualityTxt"}, saysTxt{this, "saysTxt"};
    Field<Button> recuitBtn{this, "recuitBtn"};
    void showInfo(const hero_info* hero); // null: an empty place
    void Jump();
    void onCreate() override;

private:
    Around<class RecuitPanel> recuit{this};
    const hero_info* _info = nullptr;
};

using CallHeroItem = RecuitHeroItem;

// Shows the price of recruiting a hero, who can also be kept in a room.
class ConfirmPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<PriceTag> getPrice{this, "getPrice"};
    Field<Label> getItem{this, "getItem"}; // an item that is also needed
    Field<Button> closeBtn{this, "closeBtn"}, keepBtn{this, "keepBtn"}, noKeepBtn{this, "noKeepBtn"},
        recuitBtn{this, "recuitBtn"};
    enum From { Found, Room };
    void show(const hero_info& hero, From from);
    void onCreate() override;

private:
    void sign();
    void send(std::string_view command);
    void enable(bool on);
    Around<class RecuitPanel> recuitPanel{this};
    const hero_info* _info = nullptr;
    From from_ = Found;
};

class RecuitOKPanel : public BaseBehaviour { // celebrates a new hero
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<BaseAvatar> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const hero_info& who);
    void onCreate() override;
};

class RecuitPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<Button> leftBtn{this, "leftBtn"}, RightBtn{this, "RightBtn"}; // to the other levels of scouting
    Field<Label> recuiteTypeTxt{this, "recuiteTypeTxt"}, descTxt{this, "descTxt"};
    Fields<RecuitHeroItem> hero{this, "hero#", 3};
    Field<DynamicScrollView<KeepScrollItem>> KeepList{this, "KeepList"}; // first those who wait, then the empty rooms
    Field<Button> RecuitBtn1{this, "RecuitBtn1"}, RecuitBtn2{this, "RecuitBtn2"};
    Field<Label> price1{this, "RecuitBtn1/price1"}, price2{this, "RecuitBtn2/price2"};
    Field<Label> cdTxt1{this, "cdTxt1"};
    Field<CountdownLabel> cdTxt2{this, "cdTxt2"};
    Field<ConfirmPanel> confirmPanel{this, "confirmPanel", Hidden};
    Field<RecuitOKPanel> recuitOk{this, "recuitOk", Hidden};

    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    enum Kind { Normal = 1, Pro };
    void ask();
    void onInfo(const Message& msg);
    void showScout();
    void showHeros();
    void showKeep();
    const scout_info* beside(int way) const; // the next level of scouting in this direction; null: there is none
    void turn(int way);
    void search(Kind kind);
    void offerKeep();
    void jump();
    Replies replies{this, {
                              {CMD.RoleScout_getinfo, {this, &RecuitPanel::onInfo}, Replies::State},
                              {CMD.RoleScout_search, {this, &RecuitPanel::onInfo}},
                              {CMD.RoleScout_sign, {this, &RecuitPanel::onInfo}},
                              {CMD.RoleScout_save, {this, &RecuitPanel::onInfo}},
                              {CMD.RoleScout_cancel, {this, &RecuitPanel::onInfo}},
                              {CMD.RoleScout_buyPlace, {this, &RecuitPanel::onInfo}},
                          }};
    std::vector<const hero_info*> found_;     // of the last search; null: they have joined, or wait in a room
    const scout_info* currentScout = nullptr; // null: no level is open yet
    int jumps_ = 0;
};
