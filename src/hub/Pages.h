// The pages of the street of events, each with a booth of its own. A feature hands in its pages when it joins the hub,
// as it does its doors; the table "menus" has the booth's name for players, its place ("order") and the level that
// opens it.
//
//   void WelfareHub::join(HubRows& hub) {
//       hub.page<VipPanel>({.name = "VipPanel", .waits = {role.vip_gift}});
//       hub.page<TargetPanel>({.name = "TargetPanel", .waits = {role.act_target}, .clears = {role.act_target}});
//   }
//   void WelfareHub::panels(PanelList& all) {
//       all.add("VipPanel", [] { main->events->showActivityPanel("VipPanel"); }); // so does a link to it
//   }
//
// All else that a booth needs is its face and its colour, a row of Homes.cpp: {"VipPanel", 275, "town_crown",
// "keeper"}.
//
// A page is a panel like any other: made when it is first seen, and shown while its booth is chosen. It begins below
// the awning; with a Stage its scene fills the booth, else its sheet stands in one painted in its colour. It needs no
// way out of its own. One that has a tab for each event of a list is told whose tab was chosen:
//
//   hub.page<WonderfulPanel>(splendidEvents());          // its row: EventsHub.cpp
//   void WonderfulPanel::show(const std::string& event); // by id, also when the list has come anew
#pragma once
#include "core/models/BaseData.h"

// The tab of one event of a list.
struct PageTab {
    std::string id, name; // of the event; what players read
    int order = 0;        // place among all tabs, behind one of the table "menus" with the same number
    int waits = 0;        // above 0: a red dot
};

struct PageRow {
    using Counts = std::vector<std::reference_wrapper<Property<int>>>;
    std::string_view name; // in the table "menus"; without a place there it has no tab
    // Something to fetch or to do, which lights the red dot of the tab while another one is chosen. That of the door in
    // the town is a list of its own (EventsHub::join).
    Counts waits;
    Counts clears;         // what a visit sets to 0
    std::string_view asks; // the command whose answer tells the dot or the list, sent whenever the street is entered
    std::function<bool()> runs; // whether there is a tab, instead of the level

    // In place of one tab: those of a list, asked for anew after its answer and when something in "waits" changes.
    std::function<std::vector<PageTab>()> tabs;
    std::function<void(const std::string& event)> visit; // the tab of this one was chosen

    // Filled in by hub.page<Panel>()
    std::function<void(Node&)> make = {};
    std::function<void(Node&, const std::string& event)> show = {};
};
