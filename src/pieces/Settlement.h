// The reward of a ranking that is settled each evening: a chest that glows while a reward can be claimed, and below it
// a button that claims it, the time left, or that it was claimed.
//
//   Field<Settlement> settlement{this, "settlement"};
//   settlement->onOpen = {this, &ArenaPanel::showRewards}; // the chest was tapped; it no longer glows
//   settlement->claimBtn->onClick = {this, &ArenaPanel::claim};
//   settlement->onHour = {this, &ArenaPanel::ask};         // the server settles now: ask for the new state
//   settlement->show("ladder_balance_time", model.getCanReward() ? ClaimButton::Open : ClaimButton::NotYet);
#pragma once
#include "core/panels/ClaimButton.h"

class Settlement : public BaseBehaviour {
public:
    Field<Sprite> roundLight{this, "roundLight", Hidden};
    Field<Button> boxBtn{this, "boxBtn"};
    Field<Button> claimBtn{this, "claimBtn", Hidden};
    Field<Label> awardCdTxt{this, "awardCdTxt", Hidden};
    Handler<> onOpen, onHour;
    void show(std::string_view hourSetting, ClaimButton::State reward); // reward: of the last settlement
    void onCreate() override;
    void onDisable() override { cancelInvokes(); }

private:
    void tick();
    int hour_ = 0;
    ClaimButton::State reward_ = ClaimButton::NotYet;
    int64_t next_ = 0;
};
