// What the parts of the hub hand in when they join it. A name or rank given twice is refused with a line in the log.
//
//   void ItemsHub::join(HubRows& hub) {
//       hub.change(400, "items", {this, &ItemsHub::onItems});
//       hub.menu({.name = "BagPanel", .button = "packBtn", .open = {this, &ItemsHub::showBagPanel}}); // Menu.h
//   }
#pragma once
#include "data/Fight.h"
#include "hub/Menu.h"
#include "hub/Pages.h"
#include <unordered_map>

// Turns of the session's bundle: quests, chat, stones, items, teams, adventure, events, heroes, masteries (10 to 90).
// Of a change: quests and events below 100, heroes 100, the role 200, what was given 300, the world war 310, the
// bag 400: whoever looks at it sees all the rest up to date.
class HubRows {
public:
    // A member of the session's bundle; rank: its turn.
    void section(int rank, std::string_view member, Handler<Json> apply) {
        add(sections_, {rank, member, std::move(apply), {}});
    }
    // A member of a pushed change; rank: its turn, whatever the order in the message.
    void change(int rank, std::string_view member, Handler<Json> apply) {
        add(changes_, {rank, member, std::move(apply), {}});
    }
    // The same for one that is an object: called for each of its members, and what is odd costs that one only.
    void changes(int rank, std::string_view member, Handler<std::string_view, Json> each) {
        add(changes_, {rank, member, {}, std::move(each)});
    }
    // Every other member of a change, before all of these.
    void otherChanges(Handler<std::string_view, Json> each) { others_ = std::move(each); }
    // Where a fight of that type leads back to.
    void route(Fight::Type fight, Handler<> back);
    // Where such fights take place: the number of a landscape. Other tells it for all that have none of their own.
    void land(Fight::Type fight, std::function<std::string()> number);
    // An entry of the town menu.
    void menu(MenuRow row);
    // A page of the street of events.
    template <class Panel> void page(PageRow row) {
        row.make = [](Node& n) { n.add<Panel>(); };
        if constexpr (requires(Panel & panel, const std::string& event) { panel.show(event); })
            row.show = [](Node& n, const std::string& event) { n.get<Panel>()->show(event); };
        add(std::move(row));
    }

    void applySections(Json data) const { apply(sections_, data); }
    // a member of odd form is logged, the others go on
    void applyChanges(Json change) const;
    const std::map<Fight::Type, Handler<>>& routes() const { return routes_; }
    std::string landOf(Fight::Type fight) const;
    const std::deque<MenuRow>& menus() const { return menus_; }
    const std::deque<PageRow>& pages() const { return pages_; }

private:
    struct Row {
        int rank;
        std::string_view member;
        Handler<Json> apply;
        Handler<std::string_view, Json> each; // instead
    };
    using Rows = std::unordered_map<std::string_view, Row>;
    void add(Rows& rows, Row row);
    void add(PageRow page);
    void apply(const Rows& rows, Json from) const;
    static void apply(const Row& row, Json value);
    Rows sections_, changes_;
    Handler<std::string_view, Json> others_;
    std::map<Fight::Type, Handler<>> routes_;
    std::map<Fight::Type, std::function<std::string()>> lands_;
    std::deque<MenuRow> menus_;
    std::deque<PageRow> pages_;
};
