// An earlier heroes' panel: a list of all heroes, three pop-ups in which they get stronger, and a formation with eleven
// places.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "heroes/HeroFireOutPanel.h"
#include "pieces/forward.h"
#include "pieces/people/HeroUpItem.h"

// --- the three pop-ups ---

class HeroUpgradePanel : public BaseBehaviour { // evolution
public:
    Field<Label> title{this, "title"};
    Field<HeroBox> hero1{this, "hero1"}, hero2{this, "hero2"};
    Field<Label> nameTxt{this, "nameTxt"}, skillTxt{this, "skillTxt"}, hpTxt{this, "hpTxt"}, atkTxt{this, "atkTxt"},
        needTxt{this, "needTxt"};
    Field<Button> backBtn{this, "backBtn"}, upBtn{this, "upBtn"};
    Field<Celebration> effect{this, "effect", Hidden};
    void show(const HeroPtr& hero);
    void onCreate() override;

private:
    int pid_ = 0;
};

class HeroWakePanel : public BaseBehaviour { // awakening
public:
    Field<Label> title{this, "title"};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, starTxt{this, "starTxt"}, cpiTxt{this, "cpiTxt"}, skillTxt{this, "skillTxt"};
    Field<Button> backBtn{this, "backBtn"}, awakeBtn{this, "awakeBtn"};
    Field<Celebration> effect{this, "effect", Hidden};
    void show(const HeroPtr& hero);
    void onCreate() override;

private:
    int pid_ = 0;
};

class ExpBook : public BaseBehaviour { // an item that gives experience; the buttons use one or ten
public:
    Field<Sprite> Icon{this, "Icon"};
    Field<Label> countTxt{this, "countTxt"};
    Field<Button> btn1{this, "btn1"}, btn2{this, "btn2"};
    void show(int pid, const std::string& item);

private:
    void use(int pid, const std::string& item, int num);
};

class ExpUsePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Sprite> line{this, "lineBar"};
    Fields<ExpBook> book{this, "book#", 3};
    Field<Button> closeBtn{this, "closeBtn"};
    void show(const HeroPtr& hero);
    void refresh();

private:
    int pid_ = 0;
};

// --- the two pages ---

class HerolistItem : public BaseBehaviour {
public:
    Field<HeroBox> hero{this, "hero"};
    Field<Button> heroBtn{this, "hero"}; // opens the hero's card
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, fightTxt{this, "fightTxt"};
    Field<Label> starTxt{this, "starTxt"}, online{this, "online", Hidden}; // online: the hero fights
    Field<Button> awakeBtn{this, "awakeBtn"}, upBtn{this, "upBtn"}, expBtn{this, "expBtn"};
    void show(const HeroPtr& hero);

private:
    Around<class HerosShowPanel> panel_{this};
};

class HeroHeadItem : public HeroUpItem { // a hero on the bench
public:
    void onCreate() override;

private:
    Around<class HerosShowPanel> panel_{this};
};

class HerosShowPanel : public BaseBehaviour {
public:
    static constexpr int Places = 11;
    Field<Label> title{this, "title"};
    Field<Button> returnBtn{this, "returnBtn"};
    Tabs tabBtn{this, "tabBtn#", {"awakelist", "formation"}};
    Field<Node> awakelist{this, "awakelist"}, formation{this, "formation"};
    Field<Label> countTxt{this, "awakelist/countTxt"};
    Field<DynamicScrollView<HerolistItem>> heroList{this, "awakelist/heroList"};
    Fields<HeroUpItem> places{this, "formation/FormationItem#", Places};
    Field<DynamicScrollView<HeroHeadItem>> bench{this, "formation/bench"};
    Field<Label> fireOut{this, "formation/fireOut"}; // whoever is carried here is dismissed
    Field<Drop> exit{this, "formation/fireOut"};
    Field<HeroFireOutPanel> fireOutPanel{this, "fireOutPanel", Hidden};
    Field<HeroUpgradePanel> heroUpgradePanel{this, "heroUpgradePanel", Hidden};
    Field<HeroWakePanel> heroWakePanel{this, "heroWakePanel", Hidden};
    Field<ExpUsePanel> expPanel{this, "expPanel", Hidden};
    void show();
    void onCreate() override;
    void onEnable() override {
        show();
        Socket->Send(CMD.RoleHero_getHeros);
    }

    void carried(const HeroPtr& hero, HeroUpItem& from, Node& to);

private:
    GameSocket::SocketCallback redraw_{this, [this](const Message&) { show(); }};
    Replies replies{this, {
                              {CMD.RoleHero_getHeros, redraw_},
                              {CMD.Roleupgrade_start, redraw_},
                              {CMD.RoleWake_start, redraw_},
                          }};
};
