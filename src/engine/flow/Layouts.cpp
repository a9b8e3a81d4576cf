#include "engine/flow/Layouts.h"
#include "engine/Process.h"
#include "engine/draw/Text.h"
#include "engine/flow/Flow.h"
#include "engine/flow/FlowMarks.h"
#include "engine/system/Numbers.h"
#include <boost/json.hpp>
#include <cxxabi.h>

namespace json = boost::json;

std::string classOf(const Component& c) {
    std::unique_ptr<char, void (*)(void*)> s(abi::__cxa_demangle(typeid(c).name(), nullptr, nullptr, nullptr),
        std::free);
    std::string name = s.get();
    return name.substr(name.rfind(':') + 1);
}

// --- properties ---

enum class Form { Pair, Pairs, Number, Text, Flag };

struct Layouts::Property {
    std::string_view name;
    Form form;
    void (*set)(Node& n, const Value& v);
};
using Value = Layouts::Value;

static Label& label(Node& n, int fixed = 0) {
    Label& l = n.need<Label>();
    l.fixed |= fixed;
    return l;
}

static void place(Node& n, Vec2 at) {
    Vec2 edge = n.dress.edge; // may be set by another line
    n.moveTo(n.dress.at = at);
    n.dress.edge = edge;
}

static bool has(std::string_view text, std::string_view word) { return text.find(word) != text.npos; }

static Vec2 edgeOf(std::string_view text) {
    return {float(has(text, "right") - has(text, "left")), float(has(text, "top") - has(text, "bottom"))};
}

static Outline outlineOf(std::string_view name) {
    constexpr std::pair<std::string_view, Outline> all[] = {{"ring", Outline::Ring}, {"arch", Outline::Arch},
        {"strip", Outline::Strip}};
    for (auto [known, outline] : all)
        if (known == name) return outline;
    return Outline::Round;
}

// Applied in this order, whatever the order in the file.
static const Layouts::Property properties[] = {
    {"at", Form::Pair, [](Node& n, const Value& v) { place(n, v.pair); }},
    {"places", Form::Pairs,
        [](Node& n, const Value& v) {
            size_t number = size_t(numberIn(n.name));
            if (number - 1 < v.places.size()) place(n, v.places[number - 1]);
        }},
    {"edge", Form::Text, [](Node& n, const Value& v) { n.dress.edge = edgeOf(v.text); }},
    {"size", Form::Pair,
        [](Node& n, const Value& v) {
            n.size = n.dress.usual = n.dress.reached = v.pair;
            Flow::reach(n);
        }},
    {"reach", Form::Text,
        [](Node& n, const Value& v) {
            n.dress.reach = {has(v.text, "left"), has(v.text, "right"), has(v.text, "top"), has(v.text, "bottom")};
            Flow::reach(n);
        }},
    {"icon", Form::Text,
        [](Node& n, const Value& v) {
            label(n, Label::Align).align = 0;
            n.dress.look = "purse";
            n.dress.fixed = true;
            n.at("~icon").need<Sprite>().set(v.text);
        }},
    {"look", Form::Text,
        [](Node& n, const Value& v) {
            n.dress.look = v.text;
            n.dress.fixed = true;
            if (v.text.starts_with("table")) n.dress.reach.left = n.dress.reach.right = true;
            Flow::reach(n);
        }},
    {"back", Form::Text, [](Node& n, const Value& v) { n.at("~back").need<Sprite>().set(v.text); }},
    {"sprite", Form::Text,
        [](Node& n, const Value& v) { (n.get<Button>() ? n.at("~face") : n).need<Sprite>().set(v.text); }},
    {"model", Form::Text, [](Node& n, const Value& v) { n.need<Animation>().show(v.text); }},
    {"action", Form::Text, [](Node& n, const Value& v) { n.need<Animation>().play(v.text); }},
    {"light", Form::Flag, [](Node& n, const Value& v) { n.need<Sprite>().light = v.number > 0; }},
    {"cut", Form::Text,
        [](Node& n, const Value& v) {
            n.clip = true;
            n.outline = outlineOf(v.text);
        }},
    {"text", Form::Text, [](Node& n, const Value& v) { label(n).set(n.process().texts(v.text)); }},
    {"font", Form::Number, [](Node& n, const Value& v) { label(n, Label::Size).size = int(v.number); }},
    {"title", Form::Flag,
        [](Node& n, const Value& v) { label(n, Label::Font).face = v.number > 0 ? Face::Title : Face::Regular; }},
    {"bold", Form::Flag,
        [](Node& n, const Value& v) { label(n, Label::Font).face = v.number > 0 ? Face::Bold : Face::Regular; }},
    {"color", Form::Text, [](Node& n, const Value& v) { label(n, Label::Ink).color = colorOf(v.text); }},
    {"letters", Form::Text, [](Node& n, const Value& v) { label(n, Label::Ink).letters = v.text; }},
    {"down", Form::Number, [](Node& n, const Value& v) { label(n).down = int(v.number); }},
    {"grows", Form::Text,
        [](Node& n, const Value& v) {
            if (auto* bar = n.get<Gauge>())
                bar->way = v.text == "left" ? Gauge::Left : v.text == "up" ? Gauge::Up : Gauge::Right;
        }},
    {"align", Form::Text,
        [](Node& n, const Value& v) { label(n, Label::Align).align = v.text == "left" ? -1 : v.text == "right"; }},
    {"tint", Form::Text, [](Node& n, const Value& v) { n.tint = colorOf(v.text); }},
    {"shadow", Form::Text, [](Node& n, const Value& v) { n.silhouette = colorOf(v.text); }},
    {"mirrored", Form::Flag, [](Node& n, const Value& v) { n.scale.x = v.number > 0 ? -1 : 1; }},
    {"alpha", Form::Number, [](Node& n, const Value& v) { n.alpha = v.number; }},
    {"depth", Form::Number, [](Node& n, const Value& v) { n.depth = int(v.number); }},
    {"layer", Form::Number, [](Node& n, const Value& v) { n.layer = int(v.number); }},
    {"hidden", Form::Flag, [](Node& n, const Value& v) { n.setActive(v.number == 0); }},
    {"board", Form::Pair, [](Node& n, const Value& v) { n.dress.board = v.pair; }},
    {"flow", Form::Text, [](Node& n, const Value& v) { n.dress.hint = v.text; }},
};

static bool read(const json::value& v, Form form, Value& out) { // false: the value has another form
    auto* list = v.if_array();
    bool numbers = list && std::ranges::all_of(*list, [](auto& x) { return x.is_number(); });
    switch (form) {
    case Form::Pairs:
        return list && std::ranges::all_of(*list, [&](auto& one) {
            bool pair = read(one, Form::Pair, out);
            out.places.push_back(out.pair);
            return pair;
        });
    case Form::Pair:
        if (!numbers || list->size() != 2) return false;
        out.pair = {list->at(0).to_number<float>(), list->at(1).to_number<float>()};
        return true;
    case Form::Number:
        if (v.is_number()) out.number = v.to_number<float>();
        return v.is_number();
    case Form::Flag:
        if (v.is_bool()) out.number = v.as_bool();
        return v.is_bool();
    case Form::Text:
        if (v.is_string()) out.text = v.as_string();
        return v.is_string();
    }
    return false;
}

// --- files ---

// Parts that move by themselves: only the flow can make them. Its other additions, such as "~sheet", can be changed by
// a layout file.
static std::string_view ownOfFlow(std::string_view path) {
    for (std::string_view own : {"~bar", "~end", "~knob", "~groove", "~in", "~caret", "~wait"})
        for (auto at = path.find(own); at != path.npos; at = path.find(own, at + 1))
            if (auto end = at + own.size(); end == path.size() || path[end] == '/') return own;
    return {};
}

void Layouts::read(std::string_view text, std::string_view file) {
    std::string at = "layouts/" + std::string(file) + ": ";
    boost::system::error_code ec;
    json::monotonic_resource memory;
    auto v = json::parse(text, ec, &memory);
    if (!v.is_object()) return process_.log.error(at + (ec ? ec.message() : "no JSON object"));
    for (auto& [name, paths] : v.as_object()) {
        Class& made = classes_[name];
        if (!made.file.empty() && made.file != file)
            process_.log.error(at + std::string(name) + " stands in " + made.file + " too");
        made = {std::string(file), {}, {}};
        if (!paths.is_object()) {
            process_.log.error(at + std::string(name) + " is no object");
            continue;
        }
        for (auto& [path, props] : paths.as_object()) {
            std::string where = at + std::string(name) + " \"" + std::string(path) + "\"";
            if (auto own = ownOfFlow(path); !own.empty())
                process_.log.error(where + ": the name " + std::string(own) + " belongs to the flow, take another one");
            else if (path == "like" && props.is_string())
                made.like = props.as_string();
            else if (props.is_object())
                made.entries.push_back(readEntry(path, props.as_object(), where));
            else
                process_.log.error(where + " is no object");
        }
    }
}

Layouts::Entry Layouts::readEntry(std::string_view path, const json::object& props, const std::string& where) {
    Entry entry{std::string(path), {}};
    entry.seen = path.find('~') != path.npos; // added by the flow, perhaps later
    entry.values.reserve(props.size());
    for (auto& [key, value] : props) {
        auto property = std::ranges::find(properties, std::string_view(key), &Property::name);
        if (property == std::end(properties)) {
            process_.log.error(where + ": there is no property \"" + std::string(key) + "\"");
            continue;
        }
        Value out;
        bool fits = ::read(value, property->form, out);
        if (property->name == "color") fits = fits && (out.text.size() == 6 || out.text.size() == 8);
        if (fits)
            entry.values.emplace_back(&*property, std::move(out));
        else
            process_.log.error(where + ": \"" + std::string(key) + "\" cannot be " + json::serialize(value));
        for (const char* shown : {"text", "sprite", "look", "back", "icon"})
            entry.seen = entry.seen || key == shown;
    }
    std::ranges::stable_sort(entry.values, {}, [](auto& v) { return v.first; });
    return entry;
}

// Copies the entries of the class named by "like". Done when the class is first needed, as all files were read by then.
void Layouts::takeOver(Class& to, const std::string& name) {
    std::string like = std::exchange(to.like, {});
    if (like.empty()) return;
    auto from = classes_.find(like);
    if (from == classes_.end() || like == name)
        return process_.log.error("layouts/" + to.file + ": " + name + " cannot be like \"" + like + "\"");
    takeOver(from->second, like);
    auto entries = from->second.entries;
    for (auto& entry : entries) {
        entry.taken = true;
        entry.seen = entry.path.find('~') != entry.path.npos;
    }
    to.entries.insert(to.entries.begin(), entries.begin(), entries.end());
}

// Calls "what" for all nodes that a path names: one node, which is made if "makes" is set, or with # all numbered ones.
// False: there are none.
template <class What> static bool forAll(Node& root, std::string_view path, bool makes, const What& what) {
    auto number = path.find('#');
    if (number == path.npos) {
        Node* n = path.empty() ? &root : root.find(path);
        if (!n && makes) n = &root.at(path);
        if (n) what(*n);
        return n;
    }
    auto slash = path.rfind('/', number), end = std::min(path.find('/', number), path.size());
    Node* around = slash == path.npos ? &root : root.find(path.substr(0, slash));
    std::string_view wanted = path.substr(slash + 1, end - slash - 1),
                     rest = path.substr(std::min(end + 1, path.size()));
    bool any = false;
    for (size_t i = 0; around && i < around->children().size(); ++i)
        if (Node& n = *around->children()[i]; numberIn(n.name) && family(n.name) == wanted)
            any |= forAll(n, rest, makes, what);
    return any;
}

void Layouts::dress(Component& made, const std::vector<FieldBase*>& fields) {
    if (fields.empty()) return;
    Node& node = made.node();
    node.kind = classOf(made);
    nameTexts(made, fields);
    Flow::pairCaptions(node);
    auto file = classes_.find(node.kind);
    if (file == classes_.end()) return;
    takeOver(file->second, node.kind);
    auto tell = [&](const std::string& what) {
        std::string mistake = "layouts/" + file->second.file + ": " + node.kind + what;
        if (told_.insert(mistake).second) process_.log.error(mistake);
    };
    for (auto& entry : file->second.entries) {
        bool any = forAll(node, entry.path, entry.seen, [&](Node& n) {
            for (auto& [property, value] : entry.values) {
                if (property->name == "text" && process_.texts(value.text).empty())
                    tell(" asks for the text \"" + value.text + "\", which is missing");
                if (size_t(numberIn(n.name)) > value.places.size() && !value.places.empty())
                    tell(" has no place for " + n.name);
                property->set(n, value);
            }
        });
        if (!any && !entry.taken) tell(" has no \"" + entry.path + "\"");
    }
}

void Layouts::arrange(Component& made, const std::string& set, bool on) {
    const std::string kind = classOf(made), name = kind + "." + set;
    auto usual = classes_.find(kind), other = classes_.find(name);
    if (usual == classes_.end() || other == classes_.end())
        return process_.log.error("no layout file has the places " + name);
    takeOver(usual->second, kind);
    for (auto& entry : other->second.entries) {
        auto before = std::ranges::find(usual->second.entries, entry.path, &Entry::path);
        if (before == usual->second.entries.end()) {
            process_.log.error("layouts/" + other->second.file + ": " + kind + " has no \"" + entry.path + "\"");
            continue;
        }
        forAll(made.node(), entry.path, false, [&](Node& n) {
            for (auto& [property, value] : on ? entry.values : before->values)
                if (std::ranges::count(entry.values, property, [](auto& v) { return v.first; }))
                    property->set(n, value);
            n.touch(); // its place may be relative to an edge
        });
    }
}

// --- captions ---

// Sets each label to the text of its name; texts with {0} wait for a value.
void Layouts::nameTexts(Component& made, const std::vector<FieldBase*>& fields) {
    Node& node = made.node();
    auto one = [&](Node& n) {
        n.dress.key = node.kind + "." + n.name;
        auto* l = n.get<Label>();
        if (!l) return;
        if (auto text = caption(n); !text.empty()) l->set(text);
        if (auto text = process_.texts(n.dress.key + ".caption"); !text.empty()) l->caption = text;
    };
    for (auto* f : fields) {
        std::string path(f->path());
        auto number = path.find('#');
        if (path.empty()) continue;
        if (number == path.npos) {
            if (Node* n = node.find(path)) one(*n);
            continue;
        }
        for (int i = 1; Node* n = node.find(std::string(path).replace(number, 1, std::to_string(i))); ++i)
            one(*n);
    }
}

std::string Layouts::caption(const Node& n) const {
    const Node* owner = &n;
    while (owner && owner->kind.empty())
        owner = owner->parent();
    // the text of all numbered ones
    std::string near = owner ? owner->kind + "." + (owner == &n ? "title" : n.name) : "", common = n.dress.key;
    common.erase(std::remove_if(common.begin() + long(std::min(common.find('.'), common.size())), common.end(),
                     [](unsigned char c) { return std::isdigit(c); }),
        common.end());
    for (const std::string& key : {owner == &n ? near : n.dress.key, near, common})
        if (auto text = key.empty() ? "" : process_.texts(key); !text.empty() && text.find("{0}") == text.npos)
            return text;
    return {};
}
