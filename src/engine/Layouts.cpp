#include "engine/Layouts.h"
#include "engine/Process.h"
#include "engine/Text.h"
#include "engine/Widgets.h"
#include <boost/json.hpp>
#include <cxxabi.h>
#include <unordered_map>

namespace json = boost::json;

struct Layouts::Classes {
    std::unordered_map<std::string, json::object> all;
};

Layouts::Layouts(Process& process) : process_(process), classes_(std::make_unique<Classes>()) {}
Layouts::~Layouts() = default;

void Layouts::read(std::string_view text, std::string_view file) {
    boost::system::error_code ec;
    auto v = json::parse(text, ec);
    if (!v.is_object()) return process_.log.error("layout " + std::string(file) + ": " + (ec ? ec.message() : "no JSON object"));
    for (auto& [name, what] : v.as_object())
        if (what.is_object()) classes_->all[name] = what.as_object();
}

std::string classOf(const Component& c) {
    std::unique_ptr<char, void (*)(void*)> s(abi::__cxa_demangle(typeid(c).name(), nullptr, nullptr, nullptr), std::free);
    std::string name = s.get();
    return name.substr(name.rfind(':') + 1);
}

static Vec2 pairOf(const json::value& v) { return {v.at(0).to_number<float>(), v.at(1).to_number<float>()}; }

void Layouts::set(Node& n, std::string_view key, const void* json) {
    const json::value& v = *static_cast<const json::value*>(json);
    auto text = [&] { return std::string(v.as_string()); };
    auto label = [&](int what) -> Label& { return n.need<Label>().fixed |= what, *n.get<Label>(); };
    if (key == "at")
        n.moveTo(pairOf(v)); // from here on the flow keeps away
    else if (key == "size")
        n.size = pairOf(v);
    else if (key == "alpha")
        n.alpha = v.to_number<float>();
    else if (key == "depth")
        n.depth = int(v.as_int64());
    else if (key == "layer")
        n.layer = int(v.as_int64());
    else if (key == "hidden")
        n.setActive(!v.as_bool());
    else if (key == "flow")
        n.dress.hint = text();
    else if (key == "look")
        n.dress.look = text(), n.dress.fixed = true;
    else if (key == "back")
        n.at("~back").need<Sprite>().set(text()); // a picture behind everything in the node
    else if (key == "sprite")
        (n.get<Button>() ? n.at("~face") : n).need<Sprite>().set(text()); // a button shows it above its caption
    else if (key == "letters")
        label(Label::Ink).letters = text();
    else if (key == "cells")
        n.need<Grid>().cell = pairOf(v), n.need<Grid>().rows = int(v.at(2).as_int64());
    else if (key == "text")
        n.need<Label>().set(process_.texts(text()));
    else if (key == "font")
        label(Label::Size).size = int(v.as_int64());
    else if (key == "title")
        label(Label::Font).face = v.as_bool() ? Face::Title : Face::Regular;
    else if (key == "color")
        label(Label::Ink).color = colorOf(text());
    else if (key == "align")
        label(Label::Align).align = text() == "left" ? -1 : text() == "right";
    else
        process_.log.error("layout: no property \"" + std::string(key) + "\" (" + n.name + ")");
}

void Layouts::dress(Component& made, const std::vector<FieldBase*>& fields) {
    if (fields.empty()) return;
    Node& node = made.node();
    std::string kind = node.kind = classOf(made);
    for (auto* f : fields) // labels start with the text of their name; one with {0} waits for its value
        if (Node* n = f->path().empty() ? nullptr : node.find(f->path()); n && n->get<Label>()) {
            if (auto t = process_.texts(kind + "." + n->name); t.find("{0}") == t.npos && !t.empty()) n->get<Label>()->set(t);
            if (auto t = process_.texts(kind + "." + n->name + ".caption"); !t.empty()) n->get<Label>()->caption = t;
        }
    pair(node);
    auto file = classes_->all.find(kind);
    if (file == classes_->all.end()) return;
    for (auto& [path, props] : file->second)
        for (auto& [key, v] : props.as_object()) try {
                set(path.empty() ? node : node.at(path), key, &v);
            } catch (const std::exception& e) {
                process_.log.error("layout: " + kind + " " + std::string(path) + " \"" + std::string(key) + "\": " + e.what());
            }
}

std::string Layouts::caption(const Node& n, bool must) const {
    const Node* owner = &n;
    while (owner && owner->kind.empty()) owner = owner->parent();
    std::string key = (owner ? owner->kind : "") + "." + (owner == &n ? "title" : n.name);
    auto t = process_.texts(key);
    return !t.empty() || !must ? t : n.name.substr(0, n.name.find("Btn"));
}
