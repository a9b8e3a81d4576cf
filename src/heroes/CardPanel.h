// The card of a hero: who they are, their values, skills and combinations. It opens above the current panel:
//
//   main->heroes->showCardPanel(*hero);          // a hero that a player owns (HeroInfo)
//   main->heroes->showCardPanel(*row);           // a row of the design data (hero_info)
//   main->heroes->cardPanel->showWow(60, 30, 5200, 180); // directly afterwards, for a hero in an army of the world war
//
// For the player's own heroes, the card has buttons that lead to the pages of the heroes' panel.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/panels/Moves.h"
#include "core/session/GameSocket.h"
#include "engine/widgets/Stage.h"
#include "heroes/HeroDoors.h"
#include "pieces/forward.h"
#include "pieces/people/SkillBox.h"

struct Skill_info;
struct hero_info;

class CardSkillItem : public BaseBehaviour {
public:
    Field<SkillBox> skill{this, "skill"};
    Field<Label> skillTxt{this, "skillTxt"}, skillDescTxt{this, "skillDescTxt"};
    void show(const Skill_info* info, bool isLock, int skillLevel, int atk);
};

class CardSkillList : public DynamicScrollView<CardSkillItem> {
public:
    // level, atk: the hero's own, for the values in the texts. open: number of unlocked skills.
    void show(const hero_info& who, int open, int level, int atk);
};

// One of the heroes that a combination needs.
class CardComboHero : public BaseBehaviour {
public:
    Field<HeroBox> hero{this, "hero"};
    Field<Label> heroTxt{this, "heroTxt"}, stateTxt{this, "stateTxt"};
    void show(int id);
};

class CardComboItem : public BaseBehaviour {
public:
    Field<Label> nameTxt{this, "nameTxt"}, effectTxt1{this, "effectTxt1"}, effectTxt2{this, "effectTxt2"};
    Fields<CardComboHero> heroes{this, "hero#", 5, Hidden};
    void show(int id); // id: a row of combine_skill_info
};
using CardComboScrollView = DynamicScrollView<CardComboItem>;

// Explains the numbers on a card.
class CardExplainPanel : public BaseBehaviour {
public:
    Fields<Label> text{this, "Label#", 5};
    Field<Button> explainOkBtn{this, "explainOkBtn"};
    void onCreate() override;
};

class CardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, majorTxt{this, "majorTxt"}; // majorTxt: race, birthplace and so on
    Field<Button> backBtn{this, "backBtn"}, explainBtn{this, "explainBtn"};
    Field<Button> sayBtn{this, "sayBtn"}; // opens the players' comments on the hero
    Field<Label> countTxt{this, "countTxt"};
    Field<Sprite> newSign{this, "newSign", Hidden}, kingSign{this, "kingSign", Hidden};

    // Two banners beside the hero
    Field<Label> levelTxt{this, "levelTxt"};
    Field<Sprite> majorSign{this, "majorSign"}, qualitySign{this, "qualitySign"};
    Field<Label> quoteTxt{this, "quoteTxt"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Fields<Sprite> starGray{this, "starGray#", 5}, star{this, "star#", 5, Hidden};
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};

    Tabs tabBtn{this, "tabBtn#", {"skillPage", "infoPage", "comboPage"}};
    Field<Node> skillPage{this, "skillPage"}, infoPage{this, "infoPage"}, comboPage{this, "comboPage"};
    Field<Label> hpTxt{this, "skillPage/stats/hpTxt"}, atkTxt{this, "skillPage/stats/atkTxt"},
        defTxt{this, "skillPage/stats/defTxt"}, speedTxt{this, "skillPage/stats/speedTxt"};
    Field<Label> zhunTxt{this, "skillPage/stats/zhunTxt"}, dodgeTxt{this, "skillPage/stats/dodgeTxt"},
        baoTxt{this, "skillPage/stats/baoTxt"}, renTxt{this, "skillPage/stats/renTxt"};
    Field<CardSkillList> sroll{this, "skillPage/sroll"};
    Field<Label> descTxt{this, "infoPage/descTxt"}, sayTxt{this, "infoPage/sayTxt"};
    Field<Label> gemTxt{this, "infoPage/gemTxt"};
    Field<Node> wow{this, "infoPage/wow", Hidden}; // shown for a hero in an army of the world war
    Field<Label> wowLevelTxt{this, "infoPage/wow/wowLevelTxt"}, wowStrengthTxt{this, "infoPage/wow/wowStrengthTxt"},
        wowPowerTxt{this, "infoPage/wow/wowPowerTxt"}, wowSpeedTxt{this, "infoPage/wow/wowSpeedTxt"};
    Field<Sprite> progress{this, "infoPage/wow/progress"};
    Field<CardComboScrollView> comboScrollView{this, "comboPage/comboScrollView"};

    Field<HeroDoors> doors{this, "doors", Hidden};
    Field<CardExplainPanel> explainPanel{this, "explainPanel", Hidden};

    void show(const hero_info& info);
    void show(const HeroInfo& hero);
    void showWow(int level, int stamina, int power, int speed);
    void onCreate() override;

private:
    void showWho(const hero_info& info);
    void showStarBox(const HeroInfo& info);
    void showValues(const HeroInfo& hero);
    void askCount(int uid);
    void enter();
    void land();
    void open(int door);
    Field<Moves> moves_{this, ""};
    const hero_info* snfo = nullptr;
    int64_t cpi_ = 0;
    int pid_ = 0; // the player's own hero; 0: not the player's
};
