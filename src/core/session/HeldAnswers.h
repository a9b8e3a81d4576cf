// Answers that have arrived but are not handed out yet. During a fight they wait, and the first one is the answer to
// the request that began the fight: the fight can already show what was won.
#pragma once
#include "core/session/GameSocket.h"

class HeldAnswers : public Component { // process().one<HeldAnswers>()
public:
    using Answer = std::shared_ptr<const Message>;
    void add(const Answer& answer) {
        std::erase_if(all_, [](auto& old) { return old.expired(); });
        all_.push_back(answer);
    }
    Answer first() const { // null: none is waiting
        for (auto& answer : all_)
            if (Answer waits = answer.lock()) return waits;
        return {};
    }

private:
    std::vector<std::weak_ptr<const Message>> all_; // expire when all listeners were called
};
