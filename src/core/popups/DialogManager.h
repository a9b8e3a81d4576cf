// Questions before something final, and notices that must be confirmed. There is one dialog for spending and one for
// all else: a second question there replaces the first, whose handler is then never called.
#pragma once
#include "core/panels/SceneSingleton.h"
#include <functional>

// What a question is about: an offer, a price, an opponent. If that changes while the dialog is open, it closes with a
// "no", so that the player never agrees to something else.
//   Dialog->show(title, text, {this, [this] { return rival_.uid; }}, {this, &ArenaPanel::fight});
class Subject {
public:
    Subject() = default;
    template <std::invocable Value>
        requires(!std::is_void_v<std::invoke_result_t<Value>>)
    Subject(const Living* owner, Value value)
        : same_([life = owner->life(), value, was = value()] { return life->runs && value() == was; }) {}
    bool holds() const { return !same_ || same_(); }

private:
    std::function<bool()> same_;
};

// What all question dialogs have in common.
class Question : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, context{this, "context"};
    Field<Button> cancelBtn{this, "cancelBtn"}, okBtn{this, "okBtn"};
    Field<Label> cancelTxt{this, "cancelBtn/cancelTxt"}, okTxt{this, "okBtn/okTxt"};
    void hide() { setActive(false); }
    bool back(); // The back key answers "no"; a notice stays open. False: no question is open.
    void onCreate() override;
    void onUpdate() override;

protected:
    void ask(const std::string& titleStr, const std::string& contextStr, const std::vector<std::string>& btnTxt,
        Subject about);
    void close(bool yes);
    virtual void answer(bool yes) = 0; // the dialog is hidden already, so the handler may ask the next question

private:
    Subject about_;
    Ref<Touch> cause_; // the button whose tap led to the question
};

class DialogManager : public SceneSingleton<DialogManager, Question> {
public:
    Field<Button> yesBtn{this, "yesBtn"};
    Field<Label> yesTxt{this, "yesBtn/yesTxt"};

    using DialogCallback = Handler<bool>; // true: the player chose OK or Yes
    enum Type : short { OkCancel, Yes };
    void show(const std::string& titleStr, const std::string& contextStr, DialogCallback callBack = {},
        short type = OkCancel, const std::vector<std::string>& btnTxt = {}) {
        show(titleStr, contextStr, Subject(), std::move(callBack), type, btnTxt);
    }
    void show(const std::string& titleStr, const std::string& contextStr, Subject about, DialogCallback callBack,
        short type = OkCancel, const std::vector<std::string>& btnTxt = {});
    void onCreate() override;

private:
    void answer(bool yes) override { dialogCallback(yes); }
    DialogCallback dialogCallback;
};

// Asks before something precious is spent, with a box "don't ask again". Callers name the kind of spending; if it was
// confirmed with the box ticked, it is not asked again until the next login. While the state of the panel is unknown
// (Replies::State), the price is unknown too, so the answer is "no" at once.
class DiamondsDialogManager : public SceneSingleton<DiamondsDialogManager, Question> {
public:
    Field<Toggle> toggle{this, "checkBox"};
    Field<Label> checkBoxDefaultTxt{this, "checkBox/checkBoxDefaultTxt"};

    using DialogCallback = Handler<bool, bool>; // yes or no, box ticked
    void show(const std::string& titleStr, const std::string& contextStr, bool check, DialogCallback callBack = {},
        const std::vector<std::string>& btnTxt = {}, Subject about = {});

private:
    void answer(bool yes) override { dialogCallback(yes, toggle->on()); }
    DialogCallback dialogCallback;
};

// The kinds of spending.
struct DiamondsTip {
    static constexpr const char* LeagurDonate10 = "LeagueDonate10";
    static constexpr const char *MerchantBuy = "MerchantBuy", *MerchantFresh = "MerchantFresh", *GoldDice = "GoldDice",
                                *KeepBuy = "KeepBuy", *TavernFresh = "TavernFresh", *ArenaCD = "ArenaCD",
                                *CallPay = "CallPay", *CallPay10 = "CallPay10", *FirendFightFresh = "FirendFightFresh",
                                *SignIn = "SignIn", *ArenaBuy = "ArenaBuy", *MazeCD = "MazeCD",
                                *MazeSearch = "MazeSearch", *MazeLight = "MazeLight", *MazeClear = "MazeClear",
                                *LeagueWarMorale = "LeagueWarMorale", *LeagueWarClearCD = "LeagueWarClearCD",
                                *LeagueDonate = "LeagueDonate", *LeagueWarLife = "LeagueWarLife",
                                *SevenDaysBuy = "SevenDaysBuy", *CatBuy = "CatBuy", *AddPayBuy = "AddPayBuy",
                                *KnightMarketFresh = "KnightMarketFresh", *KnightDonate1 = "KnightDonate1",
                                *KnightDonate2 = "KnightDonate2", *CatchupBuy = "CatchupBuy",
                                *ActSpecialBuy = "ActSpecialBuy", *LandWarCD = "LandWarCD",
                                *WitchChallengeBuy = "WitchChallengeBuy", *WitchPillageBuy1 = "WitchPillageBuy1",
                                *WitchPillageBuy2 = "WitchPillageBuy2", *RoleChangeName = "RoleChangeName",
                                *RoleChangeLeague = "RoleChangeLeague", *HeroLock = "HeroLock",
                                *ActMallExchange = "ActMallExchange",
                                *ActMallSpecialExchange = "ActMallSpecialExchange", *ActGuideBuy = "ActGuideBuy",
                                *LuckCardExplore1 = "LuckCardExplore1", *LuckCardExplore2 = "LuckCardExplore2",
                                *CardCollectSign = "CardCollectSign", *KingWarGoldExchange = "KingWarGoldExchange",
                                *KingWarExchange = "KingWarExchange", *ActGoldSignSign = "ActGoldSignSign",
                                *ActGoldSignProSign = "ActGoldSignProSign", *ActGoldSignWish = "ActGoldSignWish",
                                *ActGoldSignExchange = "ActGoldSignExchange",
                                *ActHeroLimitSearch1 = "ActHeroLimitSearch1",
                                *ActHeroLimitSearch2 = "ActHeroLimitSearch2",
                                *ActFestivalCalendarSign = "ActFestivalCalendarSign",
                                *WorkShopHaveAcc = "WorkShopHaveAcc", *WorkShopNoAcc = "WorkShopNoAcc",
                                *Wow3ScienceMission = "Wow3ScienceMission", *Wow3LicenseBuy = "Wow3LicenseBuy",
                                *Wow3FortUp = "Wow3FortUp", *Wow3QuickBack = "Wow3QuickBack";
};

// What stands on a dialog besides its text. Empty: the usual words.
struct Captions {
    std::string title = "", yes = "";
};

// Asks, and calls "then" if the answer is yes. "about": what may change while the player thinks.
//   confirm(tr("BagPanel.sellAsk", name), {this, &BagPanel::sell});
void confirm(const std::string& question, Handler<> then, Subject about = {}, const Captions& words = {});

// Asks before something precious is spent, then calls "spend". It is called at once if the player ticked "don't ask
// again" for this kind before. "about": the price or the offer, if it can change while the player thinks.
//   confirmSpend(DiamondsTip::MerchantBuy, question, pay, {this, [this, id] { return priceOf(id); }});
void confirmSpend(const char* kind, const std::string& question, Handler<> spend, Subject about = {},
    const Captions& words = {});

// Tells something that the player must confirm, and calls "then" afterwards.
//   notice(tr("MazePanel.Dialog2"));
void notice(const std::string& text, Handler<> then = {}, const Captions& words = {});
