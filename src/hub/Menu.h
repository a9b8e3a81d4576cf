// The entries of the town menu. Each feature adds its own when it joins the hub. The table "menus" has the names shown
// to players and the levels that open them.
//
//   Handler<> bag{this, &ItemsHub::showBagPanel};
//   hub.menu({.name = "BagPanel", .button = "packBtn", .open = bag, .link = bag, .waits = {Data->bag->pieceTip}});
//   hub.menu({
//       .name = "ActForeverPanel",
//       .button = "giftBtn12",
//       .lantern = "town_ring",
//       .open = {this, &PromotionsHub::showActForeverPanel},
//       .event = {.state = &role.act_forever, .fresh = 2, .seen = 1},
//   });
#pragma once
#include "core/models/BaseData.h"

struct MenuRow {
    // The member of the role that says whether an event is running. While it is 0 there is no button.
    struct Event {
        Property<int>* state = nullptr;
        int fresh = 0; // the value that lights its lantern, until the player visits the event; 0: there is none
        int seen = 0;  // the value set by a visit
    };
    // Something to claim or to do: while the number is not 0, the door is lit.
    struct Wait {
        Property<int>* count;
        std::string_view from; // name of another entry; the number counts only while that one is open
        Wait(Property<int>& count, std::string_view from = {}) : count(&count), from(from) {}
    };

    std::string_view name;    // its name in the table "menus"; empty: open from the start
    std::string_view button;  // a button of the town; empty: none
    std::string_view lantern; // for an event: the button is a lantern with this picture, which the town makes
    Handler<> open;           // called by that button
    Handler<> link;           // called for links in quests, tips and items; empty: it can't be linked
    Handler<int> screen;      // called for links inside the world war, at any level, with a number
    bool listed = false;      // true: an entry that is missing in "menus" is closed; false: it is open to all
    Event event;
    std::vector<Wait> waits;
    Property<int>* opens = nullptr; // tells when it opens, so "closed" is asked again whenever that changes
    std::string_view light;         // lights it, too: the name of a number that the server tells, for nothing but this
    // The number tells how many things wait, so players see it. Otherwise it only says that some do.
    bool counts = false;
    std::vector<int> guide; // steps of the tutorial that point to the button

    // For everything else. Called again when the town is shown and when a value above changes.
    std::function<bool()> runs;          // false: there is no button, and no reminder leads there
    std::function<std::string()> closed; // why it is closed although the level is reached; empty: it is open
    std::function<int()> count;          // number for the light, instead of the sum of "waits"
    std::function<int64_t()> until;      // the lantern shows the time left until this moment
    Handler<> over;                      // called when that moment has come
    Handler<Node&> dress;                // adds more to the button
};
