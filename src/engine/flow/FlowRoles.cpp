#include "engine/flow/FlowRoles.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/system/Numbers.h"
#include "engine/widgets/Pane.h"
#include "engine/widgets/Stage.h"
#include <algorithm>

// --- names ---

// What words in a widget's name do, in upper or lower case. The same word can do something else for another kind of
// widget: a stateTxt stands at the end of its row, a stateSign on a picture.
static constexpr std::pair<unsigned, std::string_view> topics[] = {
    // Buttons.
    {Closes, "close back return"}, // round, in the header; leads out
    {Helps, "tip help rule"},      // round, in the header, with a question mark
    {Refuses, "cancel no"},        // first at the foot and quiet; leads out if it has no handler
    // Last at the foot; the first of them is golden.
    {Agrees, "ok yes enter get buy claim save award reward receive batch"},
    {Destroys, "exit quit del delete sell decompose"}, // red
    {Turns, "left prev right next"},                   // an arrow that turns pages: hears quick taps

    // Labels.
    {Titles, "title"},                                   // titleTxt: on the banner; taskTitleTxt: a heading
    {Names, "name"},                                     // the first line of a row or a card
    {Sentences, "desc notice content context describe"}, // a text of several lines
    {Shorts, "short rank"},                              // up to two letters stand on a tile, like a picture
    {States, "state status time date"},                  // at the end of a row
    {Counts, "num count amount number"},                 // on a picture: its lower right corner

    // Pictures.
    {Behind, "bg frame"},               // behind another, or behind everything
    {Chosen, "select selected chosen"}, // a rim around a selected thing
    {Marks, "sign mark state"},         // small, on a corner of another

    // Pictures in a row that tell how it stands, by the colour of its paper.
    {Own, "own self"}, // gold, for the player's own; the picture itself is not drawn
    {Lit, "yellow"},   // the same, for news
};

static unsigned topicOf(std::string_view part) { // all topics of a word, in upper or lower case
    unsigned all = 0;
    for (auto& [topic, words] : topics) {
        size_t at = 0;
        do {
            size_t end = words.find(' ', at);
            if (std::ranges::equal(part, words.substr(at, end - at), {}, [](char c) { return char(c | 32); }))
                all |= topic;
            at = end + 1; // 0 after the last word
        } while (at > 0);
    }
    return all;
}

static unsigned topicsIn(std::string_view name) { // topics of all words in aCamelName
    unsigned all = 0;
    size_t from = 0;
    for (size_t i = 0; i <= name.size(); ++i) {
        const auto c = uint8_t(i < name.size() ? name[i] : 0), before = uint8_t(i > 0 ? name[i - 1] : 0);
        bool letter = std::isalpha(c), starts = std::isupper(c) && !std::isupper(before);
        if (letter && !starts) continue;
        if (i > from) all |= topicOf(name.substr(from, i - from));
        from = letter ? i : i + 1;
    }
    return all;
}

bool is(const Node& node, unsigned wanted) { // the result is kept as long as the node keeps its name
    size_t name = std::hash<std::string>()(node.name) | 1;
    if (node.laid.name != name) {
        node.laid.name = name;
        node.laid.topics = topicsIn(node.name);
    }
    return node.laid.topics & wanted;
}

std::string_view meaning(const Node& button) {
    auto* b = button.get<Button>();
    if (!b) return "";
    return b->leaves() || natureOf(button) == Role::Close ? "closes" : is(button, Turns) ? "turns pages" : "";
}

std::string bare(std::string name) {
    for (std::string_view word : {"Btn", "btn", "Txt", "txt", "Toggle", "Slider", "Input", "Bar", "Sp"})
        if (auto at = name.find(word); at != name.npos) name.erase(at, word.size());
    return name;
}

std::string family(std::string_view name) {
    std::string out;
    for (char c : name)
        if (!std::isdigit((unsigned char)c))
            out += c;
        else if (!out.ends_with('#'))
            out += '#';
    return out;
}

// --- roles ---

bool figured(const Node& node) {
    Node* model = node.find("model");
    return model && model->get<Animation>() && node.dress.hint != "free";
}

static Role asked(const Node& node) { // the role that a layout file gives it, if possible
    static constexpr std::pair<std::string_view, Role> ofAnything[] = {
        {"icon", Role::Icon},
        {"view", Role::View},
        {"badge", Role::Badge},
        {"bar", Role::Bar},
        {"back", Role::Back},
        {"part", Role::Part},
        {"help", Role::Help},
    };
    static constexpr std::pair<std::string_view, Role> ofLabels[] = {
        {"emblem", Role::Emblem},
        {"title", Role::Title},
        {"head", Role::Head},
        {"text", Role::Text},
        {"para", Role::Para},
    };
    for (auto& [word, role] : ofAnything)
        if (word == node.dress.hint) return role;
    for (auto& [word, role] : ofLabels)
        if (word == node.dress.hint && node.get<Label>()) return role;
    return Role::None;
}

static Role ofLabel(const Label& label) {
    const std::string& text = label.text();
    if (text.empty()) return Role::None;
    if (is(label.node(), Titles)) { // titleTxt and Title belong to the page, taskTitleTxt to a section
        return text.size() >= 48 ? Role::Para : label.node().name.find("itle") == 1 ? Role::Title : Role::Head;
    }
    if (is(label.node(), Shorts) && text.size() < 7) return Role::Emblem; // two Chinese characters, or a text like S123
    if (is(label.node(), Names)) return Role::Head;
    return is(label.node(), Sentences) ? Role::Para : Role::Text;
}

static Role ofSprite(const Sprite& sprite) {
    if (sprite.bar()) return Role::Bar;
    if (sprite.name().empty()) return Role::None;
    if (is(sprite.node(), Behind)) return Role::Back;
    if (is(sprite.node(), Chosen)) return Role::Rim;
    if (is(sprite.node(), Marks)) return Role::Badge;
    return sprite.process().art().wide(sprite.name()) ? Role::View : Role::Icon;
}

static Role ofButton(const Node& node) {
    if (is(node, Closes)) return Role::Close;
    return is(node, Helps) ? Role::Help : Role::Button;
}

static bool pageOfToggle(const Node& node) { // the page of a tab beside it is not a page of its own
    for (auto& c : node.parent()->children())
        if (auto* t = c->get<Toggle>(); t && t->page == &node) return true;
    return false;
}

static bool isPanel(std::string_view kind) { // also "MajorPanel1"
    size_t end = kind.find_last_not_of("0123456789");
    return end != kind.npos && kind.substr(0, end + 1).ends_with("Panel");
}

Role natureOf(const Node& node) { // the first rule that applies decides
    if (!node.dress.hint.empty())
        if (Role r = asked(node); r != Role::None) return r;
    const bool panel = isPanel(node.kind) || node.name.ends_with("Panel") || Stage::of(node);
    if (!node.kind.empty() && panel && !pageOfToggle(node)) return Role::Page;
    if (node.dress.board.x > 0) return Role::Part;
    if (figured(node)) return Role::Icon;
    Touch* touch = node.touchArea();
    if (auto* t = dynamic_cast<Toggle*>(touch)) return t->group || t->page ? Role::Tab : Role::Check;
    if (dynamic_cast<List*>(touch)) return Role::List;
    if (dynamic_cast<Slider*>(touch)) return Role::Slider;
    if (dynamic_cast<Input*>(touch)) return Role::Input;
    if (dynamic_cast<Pane*>(touch)) return Role::View;
    if (auto* s = dynamic_cast<Sprite*>(node.visual())) return ofSprite(*s);
    if (node.get<Grid>()) return Role::Grid;
    if (dynamic_cast<Button*>(touch) && node.kind.empty()) return ofButton(node);
    if (auto* l = dynamic_cast<Label*>(node.visual())) return ofLabel(*l);
    if (auto* a = dynamic_cast<Animation*>(node.visual())) return a->model.empty() ? Role::None : Role::Icon;
    if (node.dress.look == "dot") return Role::Dot;
    if (node.dress.hint == "free") return node.size.y > 0 ? Role::Part : Role::None; // code has set its size
    if (is(node, Chosen) && node.kind.empty() && node.children().empty()) return Role::Rim;
    bool any = std::ranges::any_of(node.children(), [](auto& c) { return roleOf(*c) != Role::None; });
    return any ? Role::Part : Role::None;
}

Role roleOf(const Node& node) {
    return !node.active() || node.placed() || node.name[0] == '~' ? Role::None : natureOf(node);
}

bool holds(const Node& node, Role what) {
    return std::ranges::any_of(node.children(), [&](auto& c) {
        Role r = roleOf(*c);
        return r == what || (r == Role::Part && holds(*c, what));
    });
}

Nodes visible(const Node& node) {
    Nodes all;
    for (auto& c : node.children())
        if (Role r = roleOf(*c); r != Role::None && r != Role::Page && r != Role::Dot) all.push_back(c.get());
    return all;
}

Nodes take(Nodes& from, std::initializer_list<Role> roles) {
    return take(from, [&](Node* node) { return std::ranges::find(roles, roleOf(*node)) != roles.end(); });
}
