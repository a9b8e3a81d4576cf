// Three magical girls have cut four characters out of the last sentence of a story. The player beats one girl after the
// other, then raids them again and again until the sentence is complete and brings its prize.
#pragma once
#include "core/popups/Balloon.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "festivals/FestivalAwardPanel.h"
#include "festivals/girls/MagicGirlBuyPanel.h"
#include "pieces/forward.h"

// A fight with a girl. It costs one of her books, PillageTen costs ten.
enum class GirlDeed { Challenge = 1, Pillage, PillageTen };

class MagicGirlItem : public BaseBehaviour {
public:
    enum Turn { Beaten, Next, Later };
    Field<BaseAvatar> girl{this, "girl"};
    Field<Button> look{this, "look"}; // shows her rewards
    Field<Label> cpiTxt{this, "cpiTxt"};
    // 2: she can't be challenged yet
    Field<Button> challengeBtn1{this, "challengeBtn1"}, challengeBtn2{this, "challengeBtn2"};
    Field<Button> pillageBtn1{this, "pillageBtn1"}, pillageBtn2{this, "pillageBtn2"}; // raids her once, or ten times
    Field<Label> challengeTxt1{this, "challengeBtn1/challengeTxt1"}, challengeTxt2{this, "challengeBtn2/challengeTxt2"};
    Field<Label> pillageTxt1{this, "pillageBtn1/pillageTxt1"}, pillageTxt2{this, "pillageBtn2/pillageTxt2"};
    Field<Sprite> book{this, "book"};
    Field<Label> bottomTxt{this, "bottomTxt"}; // number of her books
    Field<Button> addNumBtn{this, "addNumBtn"};
    void show(int level, int cpi, Turn turn);
    void showBooks(int64_t count, bool more);
    void open(bool on); // false: the challenges are over
    void onCreate() override;

private:
    Around<class MagicGirlPanel> panel_{this};
    int level_ = 0;
};

class MagicGirlPanel : public BaseBehaviour {
public:
    static constexpr int girls = 3, characters = 4;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, endTimeTxt{this, "endTimeTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, tipBtn{this, "tipBtn"};
    Fields<Sprite> thread{this, "thread#", girls, Hidden}; // threads that hold the stolen characters
    Field<Sprite> rays{this, "rays", Hidden};              // around the first missing character
    Fields<Sprite> stolen{this, "stolen#", characters, Hidden};
    Fields<Label> stolenTxt{this, "stolenTxt#", characters, Hidden};
    Fields<MagicGirlItem> magicGirlItem{this, "magicGirlItem#", girls, Hidden};
    Field<BaseAvatar> own{this, "own"};
    Field<Sprite> hit{this, "hit", Hidden};
    Field<Balloon> talk{this, "talk", Hidden};

    Field<Label> taleTxt{this, "taleTxt"}; // the sentence without its missing characters
    Fields<Sprite> word{this, "word#", characters};
    Fields<Label> wordTxt{this, "wordTxt#", characters}, haveTxt{this, "haveTxt#", characters};
    Field<ItemBox> exchangeRes{this, "exchangeRes"};
    Field<Button> exchangeBtn{this, "exchangeBtn"};
    Field<Sprite> strip{this, "exchangeBtn/strip"};
    Field<Label> restTxt{this, "exchangeBtn/restTxt"}; // what is still missing
    Field<Node> sky{this, "sky"};                      // characters fly back here

    Field<FestivalAwardPanel> lookPanel{this, "lookPanel", Hidden};
    Field<MagicGirlBuyPanel> buyPanel{this, "buyPanel", Hidden};
    Field<MagicGirlAwardPanel> awardPanel{this, "awardPanel", Hidden};

    void act(GirlDeed deed, int girl); // if books are missing, it offers to buy them
    // from: the fight that waits for the books, as the answer names it again
    Sent buy(int girl, int64_t num, const std::string& from = "");
    void showWhat(int girl);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void goOn(const std::string& from);
    void send(GirlDeed deed, int girl);
    void onInfo(const Message& msg);
    void onFought(GirlDeed deed, int girl, const Message& msg);
    void show();
    void showGirls();
    void showTale();
    void showTime();
    void leapTo(int girl, bool wins);
    void flyBack(int character, int count, int girl);
    void openAward();
    void writeEnd();
    Replies replies{this, {
                              {CMD.ActMagicalGirl_getinfo, {this, &MagicGirlPanel::onInfo}, Replies::State},
                          }};
    Loot loot_; // rewards of the last fight
    bool needShowAward_ = false;
    int speaks_ = -1; // the girl with a balloon; 0: none, -1: not known yet
    Pool<Sprite> flying_;
};
