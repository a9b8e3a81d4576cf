// The pages of the tent of events, each behind a tab of its own. A feature hands in its pages when it joins the hub, as
// it does its doors; the table "menus" has the tab's name for players, its place and the level that opens it.
//
//   hub.page<VipPanel>({.name = "VipPanel", .waits = {role.vip_gift}});
//   hub.page<TargetPanel>({.name = "TargetPanel", .waits = {role.act_target}, .clears = {role.act_target}});
//
// A page is a panel like any other: made when it is first seen, and shown while its tab is chosen. One that has a tab
// for each event of a list is told whose tab that is, by void WonderfulPanel::show(const std::string& event):
//
//   hub.page<WonderfulPanel>({.name = "WonderfulPanel", .asks = CMD.ActSplendid_getinfo, .tabs = …});
//
// The colour of a page and who keeps it are a row of Homes.cpp. A link leads to its tab by
// main->events->showActivityPanel("VipPanel").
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
    std::string_view name;      // in the table "menus"; without a place there it has no tab
    Counts waits;               // something to fetch or to do, which lights the red dot while another tab is chosen
    Counts clears;              // what a visit sets to 0
    std::string_view asks;      // the command whose answer tells the dot or the list, sent whenever the tent is entered
    std::function<bool()> runs; // whether there is a tab, instead of the level

    // In place of one tab: those of a list, asked for anew after its answer and when something in "waits" changes.
    std::function<std::vector<PageTab>()> tabs;
    std::function<void(const std::string& event)> visit; // the tab of this one was chosen

    // Filled in by hub.page<Panel>()
    std::function<void(Node&)> make = {};
    std::function<void(Node&, const std::string& event)> show = {};
};
