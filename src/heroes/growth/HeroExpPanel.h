// The heroes' panel, experience: food makes a hero rise, level by level, as long as a finger rests on it. What a meal
// will bring is seen at once; the server hears of it when the finger lets go.
#pragma once
#include "core/popups/Celebration.h"
#include "core/session/Replies.h"
#include "heroes/growth/GrowthPage.h"
#include <deque>

struct hero_level_bonus;
struct new_equip_bonus;

// One kind of food.
class HeroFoodItem : public BaseBehaviour {
public:
    Field<Sprite> box{this, "box"}, icon{this, "icon"};
    Field<Label> hasTxt{this, "hasTxt"}; // so much is left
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
    void addNum();
    void sendMsg();
    int64_t rest() const;
    Around<class HeroExpPanel> panel_{this};
    std::string food_;
    int64_t now_ = 0; // so many have been counted since the finger came
};

// How all heroes gain when many of them are grown; the same window tells what good equipment brings.
class HeroExpWelfarePanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt1{this, "descTxt1"}, descTxt2{this, "descTxt2"};
    Field<Label> cpiTxt{this, "cpiTxt"}, defaultTxt{this, "defaultTxt"}, descTxt3{this, "descTxt3"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    // The places of the next step. Who has its level stands in the light, the others still rest.
    static constexpr size_t Most = 12;
    Field<Node> ranks{this, "ranks", Hidden}, rack{this, "rack", Hidden}; // of heroes, of equipment
    Fields<Sprite> light{this, "ranks/light#", Most, Hidden}, spot{this, "ranks/spot#", Most, Hidden};
    Fields<Animation> hero{this, "ranks/hero#", Most, Hidden};
    Fields<Label> levelTxt{this, "ranks/levelTxt#", Most, Hidden};
    void show(const hero_level_bonus* bonus);           // null: none is reached
    void show(const new_equip_bonus* bonus, int total); // total: percent, of all teams
    void onCreate() override;

private:
    void fillRanks(const hero_level_bonus& step);
};

// One more step of that is reached.
class HeroExpAwardPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Node> bg{this, "bg"};
    Fields<Animation> team{this, "hero#", 9}; // those who grow stronger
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
    Fields<Sprite> bite{this, "bite#", 8, Hidden}; // on their way to the hero
    Field<Button> expWelfareBtn{this, "expWelfareBtn"};
    Field<Sprite> expLine{this, "expLine"};
    Field<Label> expTxt{this, "expTxt"};
    Field<Label> heroNameTxt1{this, "heroNameTxt1"}, heroNameTxt2{this, "heroNameTxt2"};
    Field<Label> cpiTxt1{this, "cpiTxt1"}, cpiTxt2{this, "cpiTxt2"};
    Field<Label> atkTxt1{this, "atkTxt1"}, atkTxt2{this, "atkTxt2"}, hpTxt1{this, "hpTxt1"}, hpTxt2{this, "hpTxt2"};
    Fields<HeroFoodItem> foodBtn{this, "foodBtn#", Kinds};
    Field<HeroExpWelfarePanel> welfarePanel{this, "welfarePanel", Hidden};
    Field<HeroExpAwardPanel> awardPanel{this, "awardPanel", Hidden};

    // For the food: it is counted for the chosen hero, and given to them when the finger lets go.
    bool isLock() const; // the highest level is reached
    void taste(const std::string& food, int64_t num);
    void feed();
    int64_t eaten(const std::string& food) const; // that the server has not heard of, or not answered
    void onCreate() override;
    void onEnable() override;

protected:
    void showHero(const HeroInfo& hero) override;

private:
    struct Meal {
        int pid = 0;
        std::string food;
        int64_t num = 0;
    };
    struct Grown { // a hero with all that was given to them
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
    void serve();
    void addExpCallback();
    std::deque<Meal> meals_; // in the order in which they were given; the last one is still being counted
    bool counts_ = false, asked_ = false;
    int seen_ = 0, seenLevel_ = 0; // the hero, and the level that the preview told last
    size_t bites_ = 0;
    int bonus_ = 0; // the step of the level bonus
};
