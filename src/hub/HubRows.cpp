#include "hub/HubRows.h"
#include "engine/Process.h"
#include <algorithm>

void HubRows::add(Rows& rows, Row row) {
    bool twice = std::ranges::any_of(rows, [&](auto& r) { return r.second.rank == row.rank; });
    if (twice || !rows.emplace(row.member, row).second)
        Process::current().log.error(
            "the hub has two of \"" + std::string(row.member) + "\" or of its rank " + std::to_string(row.rank));
}

void HubRows::route(Fight::Type fight, Handler<> back) {
    if (!routes_.emplace(fight, std::move(back)).second)
        Process::current().log.error("fights of type " + std::to_string(fight) + " have two ways back");
}

void HubRows::land(Fight::Type fight, std::function<std::string()> number) { lands_.emplace(fight, std::move(number)); }

std::string HubRows::landOf(Fight::Type fight) const { // empty: not known yet
    for (auto type : {fight, Fight::Other})
        for (auto [land, end] = lands_.equal_range(type); land != end; ++land)
            if (std::string number = land->second(); !number.empty()) return number;
    return "";
}

void HubRows::menu(MenuRow row) {
    bool twice = std::ranges::any_of(menus_, [&](auto& m) { return !row.name.empty() && m.name == row.name; });
    if (twice) return Process::current().log.error("the town menu has two entries \"" + std::string(row.name) + "\"");
    if (!row.light.empty()) {
        auto same = std::ranges::find(lights_, row.light, &PropertyBase::name);
        row.waits.push_back(same == lights_.end() ? lights_.emplace_back(&told_, row.light) : *same);
    }
    menus_.push_back(std::move(row));
}

void HubRows::add(PageRow page) {
    if (std::ranges::find(pages_, page.name, &PageRow::name) != pages_.end())
        return Process::current().log.error("the street of events has two pages \"" + std::string(page.name) + "\"");
    pages_.push_back(std::move(page));
}

int PageRow::waiting() const {
    return int(std::ranges::count_if(waits, [](const Property<int>& count) { return count > 0; }));
}

void PageRow::clear() const {
    for (Property<int>& count : waits)
        count = 0;
}

static void odd(std::string_view member, const std::string& why) {
    Process::current().log.error("\"" + std::string(member) + "\" does not fit: " + why);
}

template <class... A>
static void call(std::string_view member, const Handler<A...>& what, std::type_identity_t<A>... with) try {
    what(with...);
} catch (const std::exception& e) {
    odd(member, e.what());
}

void HubRows::apply(const Rows& rows, Json from) const {
    std::vector<std::pair<const Row*, Json>> due;
    for (auto& [name, value] : from.members())
        if (auto row = rows.find(name); row != rows.end()) due.emplace_back(&row->second, value);
    std::ranges::sort(due, {}, [](auto& d) { return d.first->rank; });
    for (auto& [row, value] : due)
        apply(*row, value);
}

void HubRows::applyChanges(Json change) const {
    for (auto& [name, value] : change.members())
        if (auto* light = told_.property(name))
            BaseData::update(*light, value);
        else if (!changes_.contains(name))
            call(name, others_, name, value);
    apply(changes_, change);
}

void HubRows::apply(const Row& row, Json value) {
    if (!row.each) return call(row.member, row.apply, value);
    if (!value.isObject()) return odd(row.member, "it is no object");
    for (auto& [name, one] : value.members())
        if (one.is_structured())
            call(row.member, row.each, name, one);
        else
            odd(row.member, std::string(name) + " is a bare value");
}
