// A bar for shops and other panels: the player's money, the time, and the phone's network and battery.
//   Field<CommonResPanel> res{this, "res"};
#pragma once
#include "core/models/BaseData.h"

class CommonResPanel : public BaseBehaviour {
public:
    Field<Label> coinTxt{this, "coinTxt"}, goldTxt{this, "goldTxt"}, ticketTxt{this, "ticketTxt"},
        timeTxt{this, "timeTxt"};
    // Nothing happens when these are pressed.
    Field<Button> addCoinBtn{this, "addCoinBtn", Hidden}, addGoldBtn{this, "addGoldBtn", Hidden};
    Field<Sprite> netState{this, "netState"}, powerLine{this, "power/powerLine"};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void follow(Bindings& bind);
    void updateLocalTime();
    void updateCoin(const int64_t& value);
    void updateGold(const int& value);
    void updateTicket(const int& value);
    void onMouseClick(const Button& button);
};
