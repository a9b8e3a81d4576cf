// The evening's settlement of a ranking: its chest glows while a reward waits, and below stands how long it still
// takes, or that the reward can be claimed, or was.
//
//   Field<Settlement> settlement{this, "settlement"};
//   settlement->onOpen = {this, &ArenaPanel::showRewards}; // the chest was tapped, and no longer glows
//   settlement->onHour = {this, &ArenaPanel::ask};         // the server settles now: ask for the new state
//   settlement->show("ladder_balance_time", model.getCanReward() ? ClaimButton::Open : ClaimButton::NotYet);
#pragma once
#include "core/panels/ClaimButton.h"

class Settlement : public BaseBehaviour {
public:
    Field<Sprite> roundLight{this, "roundLight", Hidden};
    Field<Button> boxBtn{this, "boxBtn"};
    Field<Label> awardCdTxt{this, "awardCdTxt", Hidden};
    Handler<> onOpen, onHour;
    void show(std::string_view hourSetting, ClaimButton::State reward); // reward: of the last settlement
    void onCreate() override;
    void onDisable() override { cancelInvokes(); }

private:
    void tick();
    int hour_ = 0; // of the device's clock
    ClaimButton::State reward_ = ClaimButton::NotYet;
    int64_t next_ = 0;
};
