// The bars around the current panel: who the player is, what they have, and how far the next level is. They follow the
// role while they are seen.
#pragma once
#include "core/panels/CommonResPanel.h"
#include "core/panels/DynamicCountLabel.h"

class ResBar : public CommonResPanel {
public:
    static constexpr float height = 52; // alone
    Field<DynamicCountLabel> cpi2Txt{this, "cpi2Txt"};

private:
    Bindings power{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

class TownRes : public ResBar {}; // the same in its place on the top bar

class TopBar : public BaseBehaviour {
public:
    static constexpr float height = 108;
    Field<Texture> heroBG{this, "heroBG"}, heroHead{this, "heroHead"};
    Field<Label> levelText{this, "levelText"}, nameText{this, "nameText"}, vipText{this, "vipText"};
    Field<DynamicCountLabel> cpiTxt{this, "cpiTxt"};
    Field<Sprite> cpiEffect{this, "cpiEffect", Hidden}; // lights up when it changes
    Field<Label> testText{this, "testText"};            // bytes of a message that is still on its way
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
    Field<Sprite> expLine{this, "expLine"};
    Field<Label> expTxt{this, "expTxt"};
    Field<Sprite> expEffect{this, "expEffect", Hidden}; // lights up when there is more

private:
    void updateExp(const int& value);
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    int shown_ = -1;
};
