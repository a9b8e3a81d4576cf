// The screen on which a fight is seen: it plays the report step by step, shows what each blow does, and leads back to
// where the fight began. While it is shown the clock of the whole program runs at the speed that the player has chosen,
// and what the server says waits.
//
// The report tells who acts, an army (BattleArmy) acts it out and hands back when the blow has landed, then the screen
// shows what it does to the others, waits a moment and goes on.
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
    Field<Node> field{this, "field"}; // all that stands on the ground, and shakes
    Field<BattleArmy> army1{this, "field/army1"}, army2{this, "field/army2"}; // left, right
    Field<BattleEffects> effects{this, "field/effects"};
    Field<SkillTalkShow> skillTalkShow1{this, "skillTalkShow1", Hidden};
    Field<SkillShow> skillShow1{this, "skillShow1", Hidden}, skillShow2{this, "skillShow2", Hidden};
    Fields<Sprite> fireflies{this, "firefly#", 9};
    Field<Node> screenTxts{this, "screenTxts"}; // what both sides call out

    Field<Node> heading{this, "heading"};
    Field<Label> nameTxt1{this, "heading/nameTxt1"}, nameTxt2{this, "heading/nameTxt2"};
    Field<Label> fightNum1{this, "heading/fightNum1"}, fightNum2{this, "heading/fightNum2"};
    Field<Sprite> beaten1{this, "heading/beaten1", Hidden}, beaten2{this, "heading/beaten2", Hidden}; // who has lost
    Field<Pennants> ours{this, "heading/ours"}, theirs{this, "heading/theirs"};
    Field<Label> roundTxt{this, "heading/roundTxt"}, roundSign{this, "heading/roundSign"};

    Field<Button> pauseBtn{this, "pauseBtn"}, quickBtn{this, "quickBtn"}, skipBtn{this, "skipBtn", Hidden};
    Field<Sprite> pauseIcon{this, "pauseBtn/icon"};
    Field<Label> speedTxt{this, "quickBtn/speedTxt"}, endTimeTxt{this, "endTimeTxt"};
    Field<Sprite> arrow{this, "arrow", Hidden};                                          // points to the speed
    Field<Label> testTxt1{this, "testTxt1", Hidden}, testTxt2{this, "testTxt2", Hidden}; // while it is paused

    Field<Sprite> startBlack{this, "startBlack", Hidden}; // a band; while it is seen no step begins
    Field<Label> startFight{this, "startFight", Hidden};
    Field<Sprite> startSign{this, "startSign", Hidden};
    Field<Moves> opening{this, "opening"}, evening{this, "evening"};

    Field<BattleResult> resultPanel{this, "result", Hidden};

    void show(); // plays the report from its beginning
    void showResult();
    void callBack(const Message& msg); // shows another report
    void showEvening();                // over the ground, where a crowd steps back into the dark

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
    void handedBack(const BattleData::Actions& group, unsigned showing);
    void changeHP(const BattleData::Action& action);
    void showLastBlow(const BattleData::Action& action);
    void counter(const BattleAvatar& from, int striker);
    void showEffects(const BattleData::Effects& effects);

    void pause();
    void quicken();
    void showSpeed();
    void showPaused();
    void offerSpeed();
    void leave(bool toGuide);
    void takeLoot();
    void showPurses(bool on);

    Formation formation_;
    int roundCount = 0;            // the step that comes next
    BattleData::Actions roundList; // what is left of this one
    BattleData::Actions tarigger;  // its skills that work by themselves
    BattleData::Action merged_;    // all of them in one
    int restTime = 10;             // seconds until the fight can be skipped
    bool checkGuide = false;
    unsigned showing_ = 0; // counts them: what an earlier one began must not push this one on
    int waits_ = 0;        // for so many things before the armies walk
    int lastStriker_ = 0;
};
