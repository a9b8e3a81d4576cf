// The entries of the town menu. Each feature hands in its own when it joins the hub; the table "menus" has its name for
// players and the level that opens it.
//
//   Handler<> bag{this, &ItemsHub::showBagPanel};
//   hub.menu({.name = "BagPanel", .button = "packBtn", .open = bag, .link = bag, .waits = {Data->bag->pieceTip}});
//   hub.menu({
//       .name = "ActForeverPanel",
//       .button = "giftBtn12",
//       .open = {this, &PromotionsHub::showActForeverPanel},
//       .event = {.state = &role.act_forever, .fresh = 2, .seen = 1},
//   });
#pragma once
#include "core/models/BaseData.h"

struct MenuRow {
    // The role's switch of an event. While it is 0 there is no button.
    struct Event {
        Property<int>* state = nullptr;
        int fresh = 0; // a red dot: the player has not been there yet
        int seen = 0;  // what the first visit makes of it; 0: only the server changes it
    };
    // Something to fetch or to do, which lights the red dot.
    struct Wait {
        Property<int>* count;
        std::string_view from; // counts once this entry is open too
        Wait(Property<int>& count, std::string_view from = {}) : count(&count), from(from) {}
    };

    std::string_view name;   // in the table "menus"; empty: open from the start
    std::string_view button; // of the town; empty: there is none
    Handler<> open;          // by that button
    Handler<> link;          // by its name, from quests, tips and items; empty: it has no link
    Handler<int> screen;     // by its name from within the world war, whatever the level, with a number
    bool listed = false;     // without a row in "menus" it is shut instead of open to all
    Event event;
    std::vector<Wait> waits;
    std::vector<int> guide; // steps of the tutorial that point at the button

    // What these cannot say. All of it is asked again when the town is shown and when something above changes.
    std::function<bool()> runs;          // whether there is a button
    std::function<std::string()> closed; // why it stays shut although the level is reached; empty: it does not
    std::function<int()> count;          // how much waits, instead of the sum
    std::function<int64_t()> until;      // its button counts down to this moment
    Handler<> over;                      // which has come
    Handler<Node&> dress;                // more to show on the button
};
