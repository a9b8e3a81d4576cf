#include "core/panels/ClaimButton.h"

void ClaimButton::show(State state) {
    state_ = state;
    node().at("stateTxt").need<Label>().set(tr("ClaimButton." + std::to_string(state)));
    enable(state == Open);
    node().dress.hint = state == Claimed ? "past" : "";
}
