// The bars around the current panel: the player, their resources, and the progress to the next level. They follow the
// role while they are visible.
#pragma once
#include "core/panels/CommonResPanel.h"
#include "core/panels/DynamicCountLabel.h"

class ResBar : public CommonResPanel {
public:
    static constexpr float height = 52; // when it stands alone
    Field<Touch> plate{this, "plate"};  // keeps taps from a map that goes on below
    Field<DynamicCountLabel> cpi2Txt{this, "cpi2Txt"};

private:
    Bindings power{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

class TownRes : public ResBar {}; // the same, inside the top bar

class TopBar : public BaseBehaviour {
public:
    static constexpr float height = 76;
    Field<Texture> heroBG{this, "heroBG"}, heroHead{this, "heroHead"};
    Field<Label> levelText{this, "levelText"}, nameText{this, "nameText"}, vipText{this, "vipText"};
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
    Field<Sprite> cpiEffect{this, "cpiEffect", Hidden}; // lights up when the combat power changes
    Field<Label> testText{this, "testText"};            // bytes of a message that has not arrived completely
    Field<TownRes> res{this, "res"};

private:
    void updateLevel(const int& value);
    void updateQuality(const int& value);
    void updateNameTxt(const int& value);
    void updateVip(const int& value) { vipText->set("VIP " + std::to_string(value)); }
    void updateIcon(const std::string& value);
    void showCpi(const int& value);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

class ExpBar : public BaseBehaviour {
public:
    Field<Gauge> expLine{this, "expLine"};
    Field<Label> expTxt{this, "expTxt"};
    Field<Sprite> expEffect{this, "expEffect", Hidden}; // lights up when experience is gained

protected:
    virtual void showExp();

private:
    void updateExp(const int&) { showExp(); }
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    int shown_ = -1;
};
