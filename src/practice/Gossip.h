// What others say in the chat: mostly about what the player has just lived through, and nothing twice before all is
// said.
//
//   if (auto line = practice::gossip(d)) say(d, line->uid, line->channel, line->msg);
#pragma once
#include "practice/Deed.h"
#include <optional>

namespace practice {

struct Line {
    std::string uid;
    int channel;
    std::string msg;
};
std::optional<Line> gossip(Deed& d); // nothing: there is no news
bool hears(Deed& d, int channel);    // whether the player takes part in it
int64_t eventsCleared(Deed& d);      // of the road

} // namespace practice
