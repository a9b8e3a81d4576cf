// The pages of the street of events. Each page has a booth there. A feature adds its pages when it joins the hub, like
// its entries of the town menu. The table "menus" has the name that players see, the place in the street ("order") and
// the level that opens the booth.
//
//   void WelfareHub::join(HubRows& hub) {
//       hub.page<VipPanel>({.name = "VipPanel", .waits = {role.vip_gift}});
//       hub.page<TargetPanel>({.name = "TargetPanel", .waits = {role.act_target}, .clears = {role.act_target}});
//   }
//   void WelfareHub::panels(PanelList& all) {
//       all.add("VipPanel", [] { main->events->showActivityPanel("VipPanel"); }); // used by links, too
//   }
//
// A booth also needs a colour and a picture of its keeper: a row of Homes.cpp like {"VipPanel", 275, "town_crown",
// "keeper"}.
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
    int waits = 0;        // above 0: a red dot is shown
};

struct PageRow {
    using Counts = std::vector<std::reference_wrapper<Property<int>>>;
    std::string_view name; // its name in the table "menus"; if that has no place for it, there is no tab
    // Something to claim or to do: shows a red dot on the tab while another tab is chosen. The red dot of the button in
    // the town has a list of its own (EventsHub::join).
    Counts waits;
    Counts clears;              // set to 0 when the player visits the page
    std::string_view asks;      // a command sent when the player enters the street; it brings the dot or the list
    std::function<bool()> runs; // whether there is a tab; used instead of the level

    // Several tabs instead of one. Called again after the answer to "asks" and when a value of "waits" changes.
    std::function<std::vector<PageTab>()> tabs;
    std::function<void(const std::string& event)> visit; // called when the tab of this event is chosen

    // Set by hub.page<Panel>()
    std::function<void(Node&)> make = {};
    std::function<void(Node&, const std::string& event)> show = {};
};
