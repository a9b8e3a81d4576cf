#include "engine/flow/FlowGroups.h"
#include "engine/Process.h"
#include "engine/system/Numbers.h"
#include <algorithm>
#include <map>

static bool contains(const Nodes& all, const Node* n) { return std::ranges::find(all, n) != all.end(); }

static Block::Kind kindOf(Role r) {
    switch (r) {
    case Role::List: return Block::List;
    case Role::Grid: return Block::Grid;
    case Role::Part: return Block::Part;
    case Role::Tab: return Block::Tabs;
    case Role::Check: return Block::Checks;
    case Role::Slider:
    case Role::Input: return Block::Control;
    case Role::Button:
    case Role::Close:
    case Role::Help: return Block::Buttons;
    default: return Block::Loose;
    }
}

// --- bonds ---

static bool fitsTile(const Node& n) { // other widgets have their own places, even if they are numbered
    auto kind = kindOf(roleOf(n));
    return kind == Block::Loose || kind == Block::Buttons || kind == Block::Tabs;
}

static std::vector<Columns> columnsOf(const Nodes& all) {
    if (all.empty()) return {};
    // The numbers in each family. Hidden ones count too, so that showing one changes nothing else.
    std::map<std::string, std::vector<int>> families;
    for (auto& c : all[0]->parent()->children()) {
        bool shows = c->visual() || c->get<Button>() || c->dress.hint == "icon";
        bool elsewhere = c->name[0] == '~' || c->placed() || c->dress.on;
        if (int number = numberIn(c->name); number && shows && !elsewhere) families[family(c->name)].push_back(number);
    }
    std::map<std::vector<int>, std::vector<std::string>> alike; // families with the same numbers
    for (auto& [name, numbers] : families)
        if (numbers.size() > 1) alike[numbers].push_back(name);
    std::vector<Columns> out;
    for (auto& [numbers, names] : alike) {
        if (names.size() < 2) continue;
        Columns columns(numbers.size());
        for (Node* n : all) {
            auto column = std::ranges::find(numbers, numberIn(n->name));
            if (column != numbers.end() && fitsTile(*n) && std::ranges::find(names, family(n->name)) != names.end())
                columns[size_t(column - numbers.begin())].push_back(n);
        }
        std::erase_if(columns, [](auto& c) { return c.empty(); });
        if (!columns.empty()) out.push_back(std::move(columns));
    }
    return out;
}

Bonds::Bonds(const Nodes& all) : numbered(columnsOf(all)) {
    bool list = std::ranges::any_of(all, [](Node* n) { return roleOf(*n) == Role::List; });
    for (size_t i = 0; i < all.size(); ++i) {
        Node* n = all[i];
        if (roleOf(*n) != Role::Button) continue;
        if (list && i > 0 && roleOf(*all[i - 1]) == Role::Input && !numberIn(n->name)) sends = n;
    }
}

bool Bonds::binds(const Node* n) const {
    if (n == sends) return true;
    return std::ranges::any_of(numbered,
        [&](auto& columns) { return std::ranges::any_of(columns, [&](auto& c) { return contains(c, n); }); });
}

// --- blocks ---

static bool joins(const Block& b, Block::Kind kind, const Node& n) {
    if (b.kind != kind) return false;
    if (kind == Block::Part) return numberIn(n.name) && family(b.nodes[0]->name) == family(n.name);
    return kind == Block::Loose || kind == Block::Buttons || kind == Block::Tabs || kind == Block::Checks;
}

static bool picture(const Node* n) { return !n->get<Label>() && roleOf(*n) != Role::Bar; }
static bool pictured(const Block& b) { return b.kind == Block::Loose && std::ranges::any_of(b.nodes, picture); }

// Adds a widget together with those that belong to it, in the place of the first.
static void addBound(std::vector<Block>& out, const Bonds& bonds, Node* n) {
    if (n == bonds.sends) out.back().beside = {n};
    for (auto& columns : bonds.numbered)
        if (n == columns[0][0]) out.push_back({Block::Numbered, {n}, columns});
}

static void unite(std::vector<Block>& all) { // joins pictures without words with the next words
    for (size_t i = 0; i < all.size(); ++i) {
        Block& b = all[i];
        if (b.kind != Block::Loose || b.nodes.size() > 2 || !std::ranges::all_of(b.nodes, picture)) continue;
        auto words = std::ranges::find_if(all,
            [](Block& o) { return o.kind == Block::Loose && o.nodes.size() > 1 && !pictured(o); });
        if (words == all.end()) continue;
        words->nodes.insert(words->nodes.begin(), b.nodes.begin(), b.nodes.end());
        all.erase(all.begin() + long(i--));
    }
}

// A number left at the end is moved into the line of the heading above it.
static void joinNumber(std::vector<Block>& all) {
    if (all.empty() || all.back().kind != Block::Loose || all.back().nodes.size() != 1) return;
    Node* number = all.back().nodes[0];
    if (roleOf(*number) != Role::Text || !is(*number, Counts)) return;
    auto line = std::find_if(all.rbegin(), all.rend(), [](Block& b) { return b.kind == Block::Caption; });
    if (line == all.rend()) return;
    line->nodes.push_back(number);
    all.pop_back();
}

std::vector<Block> blocksOf(const Nodes& all) {
    std::vector<Block> out;
    Bonds bonds(all);
    for (size_t i = 0; i < all.size(); ++i) {
        Node* n = all[i];
        if (bonds.binds(n)) {
            addBound(out, bonds, n);
            continue;
        }
        Role role = roleOf(*n);
        auto kind = kindOf(role), next = i + 1 < all.size() ? kindOf(roleOf(*all[i + 1])) : Block::Loose;
        // It can be a heading.
        bool heads = n->get<Label>() && kind == Block::Loose && role != Role::Para && role != Role::Emblem;
        if (heads && next == Block::Control) {
            out.push_back({Block::Control, {n, all[++i]}});
            continue;
        }
        bool always = !n->process().texts(n->dress.key).empty(); // its text never changes
        bool amongValues = !out.empty() && out.back().kind == Block::Loose;
        if (heads && next != Block::Loose && next != Block::Buttons && (always || !amongValues)) kind = Block::Caption;
        if (!out.empty() && joins(out.back(), kind, *n))
            out.back().nodes.push_back(n);
        else
            out.push_back({kind, {n}});
    }
    unite(out);
    joinNumber(out);
    return out;
}
