// Gift codes, and the player's own code for inviting friends. A page of the street of events.
#pragma once
#include "core/popups/Balloon.h"
#include "core/session/Anew.h"
#include "core/session/told.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/GiftLine.h"
#include "promotions/PromotionData.h"

class InputKeyPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> eyes{this, "eyes"}; // behind the hatch of the door
    Field<Balloon> talk{this, "talk", Hidden};
    Field<Input> cdkeyTxt{this, "cdkeyTxt"};
    Field<Button> keyBtn{this, "keyBtn"};
    Field<Label> inviteTitle{this, "inviteTitle"}, descTxt{this, "descTxt"};
    Field<GiftLine> grid{this, "grid"};  // the reward for an invited friend
    Field<Input> keyTxt{this, "keyTxt"}; // the player's own code
    Field<Button> copyBtn{this, "copyBtn"};
    Field<Label> getTxt{this, "getTxt"};
    void onCreate() override;
    void onEnable() override;

private:
    void show();
    void redeem();
    enum Eyes { Looks, Smiles, Doubts, Blinks };
    void say(const char* words, Eyes look);
    void blink();
    void lookAgain();
    Eyes look_ = Looks;
    // No State, as a code can be redeemed whatever is known of invitations.
    Replies replies{this, {{CMD.ActGift_getinfo, told(this, &PromotionData::inviteInfo, &InputKeyPanel::show)}}};
    Anew anew{this, [] { Socket->Send(CMD.ActGift_getinfo); }};
};
