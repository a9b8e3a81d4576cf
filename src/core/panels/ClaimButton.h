// The button of a reward: not yet earned, ready to claim, or claimed. It can be pressed only when ready. The caption is
// set by itself; a text that the panel sets, such as "3/5", replaces it.
//   Field<ClaimButton> claimBtn{this, "claimBtn"};
//   claimBtn->onClick = {this, &GoalItem::claim};
//   claimBtn->show(ClaimButton::State(goal.state));
#pragma once
#include "core/panels/BaseBehaviour.h"

class ClaimButton : public Button {
public:
    enum State : int { NotYet, Open, Claimed }; // the numbers that most replies use; some use others
    ClaimButton() { reward = true; }
    void show(State state);
    State state() const { return state_; }

private:
    State state_ = NotYet;
};
