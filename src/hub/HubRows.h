// Everything that the parts of the hub add when they join it. If a name or rank is used twice, the second row is
// refused and an error is logged.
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

// Ranks say in which order parts of a message are handled, lowest first. In the session's data: quests, chat, stones,
// items, teams, adventure, events, heroes, masteries (10 to 90). In a change: quests and events below 100, heroes 100,
// rewards 190, the role 200, the world war 320, the bag 400, so that handlers of the bag find everything else up to
// date.
class HubRows {
public:
    // Handles a member of the session's data, which arrives after the login.
    void section(int rank, std::string_view member, Handler<Json> apply) {
        add(sections_, {rank, member, std::move(apply), {}});
    }
    // Handles a member of a change that the server pushes.
    void change(int rank, std::string_view member, Handler<Json> apply) {
        add(changes_, {rank, member, std::move(apply), {}});
    }
    // The same for a member that is an object: "each" is called for every entry, and an unexpected entry affects no
    // other.
    void changes(int rank, std::string_view member, Handler<std::string_view, Json> each) {
        add(changes_, {rank, member, {}, std::move(each)});
    }
    // Handles all other members of a change, before the ones above.
    void otherChanges(Handler<std::string_view, Json> each) { others_ = std::move(each); }
    // Where the player goes after a fight of this type.
    void route(Fight::Type fight, Handler<> back);
    // The landscape for fights of this type, as a number. Several features can have fights of a type: the first one
    // with an answer counts. Fight::Other is used if there is none.
    void land(Fight::Type fight, std::function<std::string()> number);
    // Adds an entry to the town menu.
    void menu(MenuRow row);
    // Adds a page to the street of events.
    template <class Panel> void page(PageRow row) {
        row.make = [](Node& n) { n.add<Panel>(); };
        if constexpr (requires(Panel& panel, const std::string& event) { panel.show(event); })
            row.show = [](Node& n, const std::string& event) { n.get<Panel>()->show(event); };
        add(std::move(row));
    }

    void applySections(Json data) const { apply(sections_, data); }
    // an unexpected member is logged, and the others are still handled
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
        Handler<std::string_view, Json> each; // used instead of "apply" if set
    };
    using Rows = std::unordered_map<std::string_view, Row>;
    void add(Rows& rows, Row row);
    void add(PageRow page);
    void apply(const Rows& rows, Json from) const;
    static void apply(const Row& row, Json value);
    Rows sections_, changes_;
    Handler<std::string_view, Json> others_;
    BaseData told_; // has a property for each "light" of the doors
    std::deque<Property<int>> lights_;
    std::map<Fight::Type, Handler<>> routes_;
    std::multimap<Fight::Type, std::function<std::string()>> lands_;
    std::deque<MenuRow> menus_;
    std::deque<PageRow> pages_;
};
