// What the server has answered and nobody has heard yet. While a fight is shown it waits, and the first of it answers
// whatever led to the fight: so it is known there what the player has won.
#pragma once
#include "core/session/GameSocket.h"

class HeldAnswers : public Component { // process().one<HeldAnswers>()
public:
    using Answer = std::shared_ptr<const Message>;
    void add(const Answer& answer) {
        std::erase_if(all_, [](auto& old) { return old.expired(); });
        all_.push_back(answer);
    }
    Answer first() const { // null: none waits
        for (auto& answer : all_)
            if (Answer waits = answer.lock()) return waits;
        return {};
    }

private:
    std::vector<std::weak_ptr<const Message>> all_; // gone as soon as everybody has heard it
};
