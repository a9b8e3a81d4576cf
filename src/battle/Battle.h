// The battle screen. It plays a fight report step by step, shows what each blow does, and returns to where the fight
// began. While it is open, the clock of the whole program runs at the speed that the player has chosen, and answers of
// the server are held back.
//
// For each action of the report, the army (BattleArmy) shows the fighter's movement and calls back when the blow has
// landed. Then the screen shows the effects on the others, waits a moment and goes on.
#pragma once
#include "battle/BattleArmy.h"
#include "battle/BattleResult.h"
#include "battle/Pennants.h"
#include "battle/skills/BattleEffects.h"
#include "battle/skills/SkillBanners.h"

struct Message;

class Battle : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"};
    Field<Node> field{this, "field"}; // everything on the ground; shakes with heavy blows
    Field<BattleArmy> army1{this, "field/army1"}, army2{this, "field/army2"}; // left and right side
    Field<BattleEffects> effects{this, "field/effects"};
    Field<SkillTalkShow> skillTalkShow1{this, "skillTalkShow1", Hidden};
    Field<SkillShow> skillShow1{this, "skillShow1", Hidden}, skillShow2{this, "skillShow2", Hidden};
    Fields<Sprite> fireflies{this, "firefly#", 9};
    Field<Node> screenTxts{this, "screenTxts"}; // what both sides call out at the beginning

    Field<Node> heading{this, "heading"};
    Field<Label> nameTxt1{this, "heading/nameTxt1"}, nameTxt2{this, "heading/nameTxt2"};
    Field<Label> fightNum1{this, "heading/fightNum1"}, fightNum2{this, "heading/fightNum2"};
    Field<Sprite> beaten1{this, "heading/beaten1", Hidden}, beaten2{this, "heading/beaten2", Hidden}; // marks the loser
    Field<Pennants> ours{this, "heading/ours"}, theirs{this, "heading/theirs"};
    Field<Label> roundTxt{this, "heading/roundTxt"}, roundSign{this, "heading/roundSign"};

    Field<Button> pauseBtn{this, "pauseBtn"}, quickBtn{this, "quickBtn"}, skipBtn{this, "skipBtn", Hidden};
    Field<Sprite> pauseIcon{this, "pauseBtn/icon"};
    Field<Label> speedTxt{this, "quickBtn/speedTxt"}, endTimeTxt{this, "endTimeTxt"};
    Field<Sprite> arrow{this, "arrow", Hidden}; // points to the button for the speed
    Field<Node> paused{this, "paused", Hidden};
    Field<Label> testTxt1{this, "paused/testTxt1"}, testTxt2{this, "paused/testTxt2"};

    Field<Sprite> startBlack{this, "startBlack", Hidden}; // a dark band; no step begins while it is visible
    Field<Label> startFight{this, "startFight", Hidden};
    Field<Sprite> startSign{this, "startSign", Hidden};
    Field<Moves> opening{this, "opening"}, evening{this, "evening"};

    Field<BattleResult> resultPanel{this, "result", Hidden};

    void show(); // plays the report from the beginning
    void showResult();
    void callBack(const Message& msg); // shows another report
    void showEvening(); // evening falls, for a large crowd: fighters who have no part in a blow then step into the dark

    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void prepare();
    void prepareNext();
    void ready();
    void showEnter();
    void showInfo();
    void begin();
    void showSkipTime();
    void hangPennants();
    void letFireflies();
    void showBattleScreen();
    void addScreenTxt(const std::string& msg, bool enemy, float delay);

    void showRound();
    bool fetch();
    void play(BattleData::Action& action);
    void mergeTriggers();
    void handedBack(const BattleData::Actions& group);
    void changeHP(const BattleData::Action& action);
    void showLastBlow(const BattleData::Action& action);
    void counter(const BattleAvatar& from, int striker);
    void showEffects(const BattleData::Effects& effects);

    void pause();
    void quicken();
    void showSpeed();
    float speed() const; // that quickBtn shows, also during a pause
    void showPaused();
    void offerSpeed();
    void leave(bool toGuide);
    void takeLoot();
    void showPurses(bool on);

    Formation formation_;
    int roundCount = 0;            // number of the next step
    BattleData::Actions roundList; // remaining actions of the current step
    BattleData::Actions tarigger;  // actions of the step that are triggered skills
    BattleData::Action merged_;    // all triggered skills of the step in one action
    double skipFrom_ = 0;          // when the fight can be skipped, in scaled time
    bool checkGuide = false;
    int waits_ = 0; // number of things still to wait for before the armies walk in
};
