// The experience page of the heroes' panel: holding a finger on a food feeds the hero, level by level. The effect is
// shown at once; the server is told when the finger is lifted.
#pragma once
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "heroes/growth/GrowthPage.h"
#include "pieces/people/HeroMoves.h"

struct hero_level_bonus;
struct new_equip_bonus;

// One kind of food.
class HeroFoodItem : public BaseBehaviour {
public:
    Field<Sprite> box{this, "box"}, icon{this, "icon"};
    Field<Label> hasTxt{this, "hasTxt"}; // the amount left
    Field<Button> con{this, ""};
    void show(const std::string& food);
    void onCreate() override;
    void onDisable() override {
        if (Socket) sendMsg();
    }
    void showRest();

    const std::string& food() const { return food_; }

private:
    void onPress(bool pressed);
    void goOn(float delay);
    void addNum();
    void sendMsg();
    int64_t rest() const;
    Around<class HeroExpPanel> panel_{this};
    std::string food_;
    int64_t now_ = 0;       // pieces counted since the finger was put down
    bool caughtUp_ = false; // since then the hero has reached the player's level
};

// Explains the bonus for all heroes when enough of them reach a level. HeroExpPanel and the equipment use the same
// window.
class HeroExpWelfarePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt1{this, "descTxt1"}, descTxt2{this, "descTxt2"};
    Field<Label> cpiTxt{this, "cpiTxt"}, defaultTxt{this, "defaultTxt"}, descTxt3{this, "descTxt3"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    // One spot for each hero that the next step needs. Spots are lit for heroes that have the level.
    static constexpr size_t Most = 12;
    Field<Node> ranks{this, "ranks", Hidden}, rack{this, "rack", Hidden}; // ranks: for heroes; rack: for equipment
    Fields<Sprite> light{this, "ranks/light#", Most, Hidden}, spot{this, "ranks/spot#", Most, Hidden};
    Fields<Animation> hero{this, "ranks/hero#", Most, Hidden};
    Fields<Label> levelTxt{this, "ranks/levelTxt#", Most, Hidden};
    void show(const hero_level_bonus* bonus);           // null: no step is reached yet
    void show(const new_equip_bonus* bonus, int total); // total: bonus of all teams, in percent
    void onCreate() override;

private:
    void fillRanks(const hero_level_bonus& step);
};

// Announces a new step of the bonus.
class HeroExpAwardPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Node> bg{this, "bg"};
    Fields<Animation> team{this, "hero#", 9}; // heroes in the formation
    Field<Label> title{this, "title"}, descTxt1{this, "descTxt1"}, descTxt2{this, "descTxt2"};
    Field<Label> descTxt3{this, "descTxt3"}, defaultTxt{this, "defaultTxt"};
    void show(const hero_level_bonus& bonus);
    void show(const new_equip_bonus& bonus, int total);
    void onCreate() override;

private:
    void light();
};

class HeroExpPanel : public GrowthPage {
public:
    static constexpr int Kinds = 5;
    Field<Celebration> levelUpEffect{this, "levelUpEffect", Hidden};
    Field<Label> levelUpSign{this, "levelUpSign", Hidden};
    Fields<Sprite> bite{this, "bite#", 8, Hidden}; // pieces of food that fly to the hero
    Field<Button> expWelfareBtn{this, "expWelfareBtn"};
    Field<Sprite> expLine{this, "expLine"};
    Field<Label> expTxt{this, "expTxt"};
    Field<Label> heroNameTxt1{this, "heroNameTxt1"}, heroNameTxt2{this, "heroNameTxt2"};
    Field<Label> cpiTxt1{this, "cpiTxt1"}, cpiTxt2{this, "cpiTxt2"};
    Field<Label> atkTxt1{this, "atkTxt1"}, atkTxt2{this, "atkTxt2"}, hpTxt1{this, "hpTxt1"}, hpTxt2{this, "hpTxt2"};
    Fields<HeroFoodItem> foodBtn{this, "foodBtn#", Kinds};
    Field<HeroExpWelfarePanel> welfarePanel{this, "welfarePanel", Hidden};
    Field<HeroExpAwardPanel> awardPanel{this, "awardPanel", Hidden};

    // Called by HeroFoodItem: taste() counts food for the chosen hero, feed() sends it when the finger is lifted.
    bool isLock() const; // the hero has the highest level
    int level() const;   // of the hero, with all that was eaten by now
    std::string nameOfHero() const;
    int64_t toNextLevel(const std::string& food) const; // pieces of this food that bring it
    void taste(const std::string& food, int64_t num);
    void feed();
    int64_t eaten(const std::string& food) const; // amount not yet sent or not yet answered
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

protected:
    void showHero(const HeroInfo& hero) override;

private:
    struct Meal {
        int pid = 0;
        std::string food;
        int64_t num = 0;
    };
    struct Grown { // level and exp of a hero, including food that the server hasn't answered yet
        int level = 0;
        int64_t exp = 0;
    };
    struct Column {
        Label &level, &cpi, &atk, &hp;
    };
    Grown grown(const HeroInfo& hero) const;
    void showHeroExp(const HeroInfo& hero);
    void showLevel(const Column& to, const HeroInfo& hero, int level);
    void showLevelUpMovie();
    void showExpWelfare();
    void showBite(const std::string& food);
    std::vector<Meal> meals() const; // all that the server hasn't counted yet
    void addExpCallback(const Message&);
    void refused();
    void celebrateLater();
    void celebrate();
    void feedNext();
    Meal meal_; // the one that the finger is counting
    HeroMoves sent_{this, CMD.RoleHero_addexp, {this, &HeroExpPanel::addExpCallback}, {this, &HeroExpPanel::refused}};
    int seen_ = 0, seenLevel_ = 0; // hero and level that the preview showed last
    size_t bites_ = 0;
    int bonus_ = 0;           // the reached step of the level bonus
    bool celebrates_ = false; // it was reached just now, and is announced soon
};
