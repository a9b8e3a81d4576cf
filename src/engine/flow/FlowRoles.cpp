#include "engine/flow/FlowRoles.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include <algorithm>

// --- names ---

static constexpr std::pair<unsigned, std::string_view> topics[] = {
    {Closes, "close back return"},
    {Helps, "tip help rule"},
    {Tabs, "tab"},
    {Titles, "title"},
    {Shorts, "short rank index"},
    {Names, "name"},
    {Sentences, "desc notice content context describe"},
    {Grounds, "bg background"},
    {Behind, "frame"},
    {Over, "effect light glow select choose ring"},
    {Marks, "sign mark state"},
    {States, "state status time date"},
    {Counts, "num count amount number"},
    {Levels, "level lv"},
    {Stars, "star"},
    {Agrees, "ok yes enter get buy claim save"},
    {Refuses, "cancel no"},
    {Destroys, "exit quit delete kick"},
    {Less, "reduce minus sub less"},
    {More, "add plus more"},
    {Less | Turns, "left prev"},
    {More | Turns, "right next"},
};

static unsigned topicOf(std::string_view part) { // in any letter case, a whole word
    unsigned all = 0;
    for (auto& [topic, words] : topics) {
        size_t at = 0;
        do {
            size_t end = words.find(' ', at);
            if (std::ranges::equal(part, words.substr(at, end - at), {}, [](char c) { return char(c | 32); }))
                all |= topic;
            at = end + 1; // 0 behind the last
        } while (at > 0);
    }
    return all;
}

static unsigned topicsIn(std::string_view name) { // of the words of aCamelName
    unsigned all = 0;
    size_t from = 0;
    for (size_t i = 0; i <= name.size(); ++i) {
        unsigned char c = i < name.size() ? name[i] : 0, before = i > 0 ? name[i - 1] : 0;
        bool letter = std::isalpha(c), starts = std::isupper(c) && !std::isupper(before);
        if (letter && !starts) continue;
        if (i > from) all |= topicOf(name.substr(from, i - from));
        from = letter ? i : i + 1;
    }
    return all;
}

bool is(const Node& n, unsigned wanted) { // looked up once, as long as the node keeps its name
    size_t name = std::hash<std::string>()(n.name) | 1;
    if (n.laid.name != name) {
        n.laid.name = name;
        n.laid.topics = topicsIn(n.name);
    }
    return n.laid.topics & wanted;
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

int numberOf(std::string_view name) {
    size_t at = name.find_first_of("0123456789");
    return at == name.npos ? 0 : std::atoi(name.data() + at);
}

// --- roles ---

bool figured(const Node& n) {
    Node* model = n.find("model");
    return model && model->get<Animation>() && n.dress.hint != "free";
}

static Role asked(const Node& n) { // by a layout file, where it can be
    struct Hint {
        std::string_view word;
        Role role;
        bool text;
    };
    static constexpr Hint hints[] = {{"icon", Role::Icon, false}, {"view", Role::View, false},
        {"badge", Role::Badge, false}, {"bar", Role::Bar, false}, {"back", Role::Back, false},
        {"part", Role::Part, false}, {"emblem", Role::Emblem, true}, {"title", Role::Title, true},
        {"head", Role::Head, true}, {"text", Role::Text, true}, {"para", Role::Para, true}};
    for (auto& h : hints)
        if (h.word == n.dress.hint && (!h.text || n.get<Label>())) return h.role;
    return Role::None;
}

static Role ofLabel(const Label& l) {
    const std::string& text = l.text();
    if (text.empty()) return Role::None;
    if (is(l.node(), Titles)) { // titleTxt or Title is the page's, taskTitleTxt that of a section
        return text.size() >= 48 ? Role::Para : l.node().name.find("itle") == 1 ? Role::Title : Role::Head;
    }
    if (is(l.node(), Shorts) && text.size() < 7) return Role::Emblem; // two characters, or S123
    if (is(l.node(), Names)) return Role::Head;
    return is(l.node(), Sentences) ? Role::Para : Role::Text;
}

static Role ofSprite(const Sprite& s) {
    if (s.bar()) return Role::Bar;
    if (s.name().empty()) return Role::None;
    if (is(s.node(), Behind | Grounds)) return Role::Back;
    if (is(s.node(), Over)) return Role::Effect;
    if (is(s.node(), Marks)) return Role::Badge;
    return s.process().art().wide(s.name()) ? Role::View : Role::Icon;
}

static Role ofButton(const Node& n) {
    if (is(n, Closes)) return Role::Close;
    if (is(n, Helps)) return Role::Help;
    return is(n, Tabs) ? Role::Tab : Role::Button;
}

static bool pageOfToggle(const Node& n) { // shown by a tab beside it: no layer of its own
    for (auto& c : n.parent()->children())
        if (auto* t = c->get<Toggle>(); t && t->page == &n) return true;
    return false;
}

bool vacant(const Node& n) {
    if (n.number == 0 || n.kind.empty()) return false;
    auto has = [&](auto what) { return std::ranges::any_of(n.children(), what); };
    return has([](auto& c) { return c->active() && !c->placed() && c->template get<Sprite>(); }) &&
           !has([](auto& c) { return roleOf(*c) != Role::None; });
}

Role natureOf(const Node& n) {
    if (!n.dress.hint.empty())
        if (Role r = asked(n); r != Role::None) return r;
    if (!n.kind.empty() && (n.kind.ends_with("Panel") || n.name.ends_with("Panel")) && !pageOfToggle(n))
        return Role::Page;
    if (n.dress.board.x > 0) return Role::Part;
    if (figured(n)) return Role::Icon;
    Touch* touch = n.touchArea();
    if (auto* t = dynamic_cast<Toggle*>(touch)) return t->group || t->page || is(n, Tabs) ? Role::Tab : Role::Check;
    if (dynamic_cast<List*>(touch)) return Role::List;
    if (dynamic_cast<Slider*>(touch)) return Role::Slider;
    if (dynamic_cast<Input*>(touch)) return Role::Input;
    if (auto* s = dynamic_cast<Sprite*>(n.visual())) return ofSprite(*s);
    if (n.get<Grid>()) return Role::Grid;
    if (dynamic_cast<Button*>(touch) && n.kind.empty()) return ofButton(n);
    if (auto* l = dynamic_cast<Label*>(n.visual())) return ofLabel(*l);
    if (auto* a = dynamic_cast<Animation*>(n.visual())) return a->model.empty() ? Role::None : Role::Icon;
    if (n.dress.look == "dot") return Role::Dot;
    if (n.dress.hint == "free") return n.size.y > 0 ? Role::Part : Role::None; // code knows how large it is
    bool any = std::ranges::any_of(n.children(), [](auto& c) { return roleOf(*c) != Role::None; });
    return any || vacant(n) ? Role::Part : Role::None;
}

Role roleOf(const Node& n) {
    return !n.active() || n.placed() || n.name[0] == '~' || n.dress.on ? Role::None : natureOf(n);
}

bool holds(const Node& n, Role what) {
    return std::ranges::any_of(n.children(), [&](auto& c) {
        Role r = roleOf(*c);
        return r == what || (r == Role::Part && holds(*c, what));
    });
}

Nodes visible(const Node& n) {
    Nodes all;
    for (auto& c : n.children())
        if (Role r = roleOf(*c); r != Role::None && r != Role::Page && r != Role::Dot) all.push_back(c.get());
    return all;
}

Nodes take(Nodes& from, std::initializer_list<Role> roles) {
    return take(from, [&](Node* n) { return std::ranges::find(roles, roleOf(*n)) != roles.end(); });
}
