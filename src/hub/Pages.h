// The pages of the street of events. Each page has a booth there. A feature adds its pages when it joins the hub, like
// its entries of the town menu:
//
//   void WelfareHub::join(HubRows& hub) {
//       hub.page<VipPanel>({
//           .name = "VipPanel",
//           .home = {275, "town_crown", "nvwangyishabeier"}, // colour, sign of the booth, figure (Homes.h)
//           .waits = {role.vip_gift},
//       });
//   }
//
// The table "menus" has the name that players see, the place in the street ("order") and the level that opens the
// booth. That is all: the light at the street's button in the town and the list of all panels for tests and pictures
// follow from these rows. main->events->showActivityPanel("VipPanel") opens the street at this page.
//
// A page is a panel like any other: made when it is first seen, and shown while its booth is chosen. It begins below
// the awning. If it has a Stage, that fills the booth; otherwise its sheet of paper is shown inside a booth painted in
// its colour. It needs no closing button. A page can have a tab for each event of a list; it is then told which tab was
// chosen:
//
//   hub.page<WonderfulPanel>(splendidEvents());          // the row is made in EventsHub.cpp
//   void WonderfulPanel::show(const std::string& event); // the event's id; also called when the list has been renewed
#pragma once
#include "core/models/BaseData.h"

// The tab of one event of a list.
struct PageTab {
    std::string id, name; // the event's id, and its name for players
    int order = 0;        // place among all tabs; after an entry of the table "menus" with the same number
    int waits = 0;        // above 0: its light is shown
};

struct PageRow {
    std::string_view name;       // its name in the table "menus"; if that has no place for it, there is no tab
    Home home;                   // a hue unlike those of the neighbours; without music, that of the street is played
    std::string_view scene = {}; // the picture behind the page: it is painted while the street opens

    // Something to claim or to do: shows a light on the booth while another one is chosen, and on the street's button
    // in the town.
    std::vector<std::reference_wrapper<Property<int>>> waits = {};
    bool untilVisited = false; // a visit puts the light out; otherwise the page does, once all is claimed

    std::string_view asks = {};      // a command sent when the player enters the street; it brings the dot or the list
    std::function<bool()> runs = {}; // whether there is a tab; used instead of the level

    // Several tabs instead of one. Called again after the answer to "asks" and when a value of "waits" changes.
    std::function<std::vector<PageTab>()> tabs = {};
    std::function<void(const std::string& event)> visit = {}; // called when the tab of this event is chosen

    int waiting() const; // how many of "waits" are above 0
    void clear() const;  // sets them to 0

    // Set by hub.page<Panel>()
    std::function<void(Node&)> make = {};
    std::function<void(Node&, const std::string& event)> show = {};
};
