#include "engine/flow/FlowGroups.h"
#include "engine/Process.h"
#include "engine/system/Numbers.h"
#include <algorithm>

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

const Node* senderIn(const Nodes& all) {
    auto isField = [](const Node* n) { return roleOf(*n) == Role::Input; };
    auto field = std::ranges::find_if(all, isField);
    const bool chat = std::ranges::any_of(all, [](Node* n) { return roleOf(*n) == Role::List; });
    const bool sends = chat && all.end() - field > 1 && roleOf(*field[1]) == Role::Button && !numberIn(field[1]->name);
    return sends ? field[1] : nullptr;
}

// --- blocks ---

static bool joins(const Block& b, Block::Kind kind, const Node& n) {
    if (b.kind != kind) return false;
    if (kind == Block::Part) return numberIn(n.name) && family(b.nodes[0]->name) == family(n.name);
    return kind == Block::Loose || kind == Block::Buttons || kind == Block::Tabs || kind == Block::Checks;
}

std::vector<Block> blocksOf(const Nodes& all) {
    std::vector<Block> out;
    const Node* sender = senderIn(all);
    for (size_t i = 0; i < all.size(); ++i) {
        Node* n = all[i];
        if (n == sender) {
            out.back().sender = n;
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
    return out;
}

// --- cards and rows ---

std::vector<Nodes> takePurses(Nodes& pictures, Nodes& values) { // coinSp and coinTxt, if the text is a number
    std::vector<Nodes> purses;
    if (pictures.empty()) return purses;
    std::erase_if(values, [&](Node* value) {
        const std::string& text = value->get<Label>()->text();
        if (text.size() > 10 || !std::isdigit((unsigned char)text[0])) return false;
        auto isIcon = [name = bare(value->name)](Node* p) { return p->get<Sprite>() && bare(p->name) == name; };
        auto icon = std::ranges::find_if(pictures, isIcon);
        if (icon == pictures.end()) return false;
        purses.push_back({*icon, value});
        pictures.erase(icon);
        return true;
    });
    return purses;
}

Contents contentsOf(Nodes all) {
    Contents out;
    out.views = take(all, {Role::View});
    out.pictures = take(all, {Role::Emblem, Role::Icon});
    out.marks = take(all, {Role::Back, Role::Rim, Role::Badge});
    out.buttons = take(all, {Role::Button, Role::Help, Role::Close, Role::Tab});
    out.bars = take(all, {Role::Bar});
    out.paras = take(all, {Role::Para});
    out.heads = take(all, {Role::Title, Role::Head});
    out.values = take(all, {Role::Text});
    out.others = std::move(all);
    out.purses = takePurses(out.pictures, out.values);
    if (out.heads.size() > 1) {
        out.values.insert(out.values.begin(), out.heads.begin() + 1, out.heads.end());
        out.heads.resize(1);
    }
    return out;
}
