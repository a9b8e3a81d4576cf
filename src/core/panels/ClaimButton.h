// The button of a reward: not yet earned, waiting to be claimed, claimed. Only the second one can be pressed. It says
// which by itself: a text of its own stands below that, as "3/5" would.
//   Field<ClaimButton> claimBtn{this, "claimBtn"};
//   claimBtn->onClick = {this, &GoalItem::claim};
//   claimBtn->show(ClaimButton::State(goal.state));
#pragma once
#include "core/panels/BaseBehaviour.h"

class ClaimButton : public Button {
public:
    enum State : int { NotYet, Open, Claimed }; // as most replies count them; one may bring another number
    void show(State state);
    State state() const { return state_; }

private:
    State state_ = NotYet;
};
