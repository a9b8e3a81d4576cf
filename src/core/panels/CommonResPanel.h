// What the player can spend, with the time and the state of the phone: a line in shops and other panels.
//   Field<CommonResPanel> res{this, "res"};
#pragma once
#include "core/models/BaseData.h"

class CommonResPanel : public BaseBehaviour {
public:
    Field<Label> coinTxt{this, "coinTxt"}, goldTxt{this, "goldTxt"}, ticketTxt{this, "ticketTxt"},
        timeTxt{this, "timeTxt"};
    // they lead nowhere yet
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
