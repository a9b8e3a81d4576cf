// Policies: the exchange of resources on large scales, and the move to another country.
#pragma once
#include "core/session/Replies.h"
#include "worldwar/army/countries/Wow3MigratePanel.h"
#include "worldwar/economy/ExchangeRate.h"
#include "worldwar/map/WorldIncome.h"

class ExchangeChoice : public BaseBehaviour { // a resource to give or to receive
public:
    Field<Button> itself{this, ""};
    Field<Sprite> selectSign{this, "selectSign", Hidden}, icon{this, "icon"};
    Field<Label> txt{this, "txt"};
};

// A group of resources that can be exchanged for each other at one ratio.
class ExchangeMarket : public BaseBehaviour {
public:
    static constexpr int most = 4;
    Field<Sprite> beam{this, "beam"}, fromPan{this, "fromPan"}, toPan{this, "toPan"};
    Field<Sprite> fromSp{this, "fromPan/fromSp"}, toSp{this, "toPan/toSp"};
    Field<Label> fromTxt{this, "fromTxt"}, toTxt{this, "toTxt"};
    Fields<ExchangeChoice> source{this, "source#", most, Hidden}, target{this, "target#", most, Hidden};
    Field<Slider> sliderBack{this, "sliderBack"};
    Field<Button> okBtn{this, "okBtn"};
    Handler<> traded;
    void offer(std::vector<std::string> keys, const char* ratio); // ratio: name of the setting
    void show();     // starts with the first resource for the second, amount 0
    void showHeld(); // also weighs anew: the slider chooses a part of the stock
    int64_t given() const { return given_; }
    int64_t received() const { return received_; }
    void onCreate() override;

private:
    void choose(int& side, int to, int other);
    void draw();
    void weigh(float part);
    void trade();
    int64_t held(int one) const;
    std::vector<std::string> keys_;
    ExchangeRate rate_;
    int from_ = 0, to_ = 1;
    int64_t given_ = 0, received_ = 0;
};

class Wow3ExchangePanel : public BaseBehaviour {
public:
    Field<WorldIncome> resList{this, "resList"};
    Field<ExchangeMarket> up{this, "up"}, down{this, "down"};
    void onCreate() override;
    void onEnable() override;

private:
    void onIncome(const Message& msg);
    void onStock(const int&);
    Bindings bindings{this, [this](auto& bind) { bindStores(bind, {this, &Wow3ExchangePanel::onStock}); }};
    Replies replies{this, {{CMD.WorldWar_income, {this, &Wow3ExchangePanel::onIncome}, Replies::State}}};
};

class Wow3PolicyPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Stage> gate{this, "gate", Hidden}; // background of the page for moving, below the tabs
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Toggle> mBtn1{this, "mBtn1"}, mBtn2{this, "mBtn2"};
    Field<Wow3ExchangePanel> exchangePanel{this, "exchangePanel", Hidden};
    Field<Wow3MigratePanel> migratePanel{this, "migratePanel", Hidden};
    void show();
    void onCreate() override;

private:
    void turn(bool exchange);
    void askForScience();
    void onInfo(const Message&);
    Replies replies{this, {{CMD.WorldWar_getinfo, {this, &Wow3PolicyPanel::onInfo}}}};
    bool open_ = false; // the exchange, when the menu was shown; it may open meanwhile
};
