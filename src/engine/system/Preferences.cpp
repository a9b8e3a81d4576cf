#include "engine/system/Preferences.h"
#include "engine/system/Files.h"
#include "engine/system/Numbers.h"
#include <boost/json.hpp>

static constexpr const char* file = "preferences.json";

Preferences::Preferences(Files& files) : files_(files) {
    if (auto values = saved())
        values_ = std::move(*values);
    else
        files_.setAside(file);
}

std::optional<Preferences::Values> Preferences::saved() const {
    boost::system::error_code ec;
    auto v = boost::json::parse(files_.load(file).value_or(""), ec);
    if (!v.is_object()) return {};
    Values out;
    for (auto& [key, value] : v.as_object())
        out.emplace(key, value.is_string() ? std::string(value.as_string()) : boost::json::serialize(value));
    return out;
}

std::string Preferences::text(std::string_view key, std::string none) const {
    auto v = values_.find(key);
    return v == values_.end() ? none : v->second;
}

int Preferences::number(std::string_view key, int none) const {
    auto v = values_.find(key);
    return v == values_.end() ? none : toNumber(v->second, none);
}

void Preferences::set(std::string_view key, std::string value) {
    auto v = values_.find(key);
    if (v != values_.end() && v->second == value) return;
    values_.insert_or_assign(std::string(key), std::move(value));
    changed_.emplace(key);
    late_ = false;
}

void Preferences::set(std::string_view key, int value) { set(key, std::to_string(value)); }

void Preferences::remove(std::string_view key) {
    auto v = values_.find(key);
    if (v == values_.end()) return;
    values_.erase(v);
    changed_.emplace(key);
    late_ = false;
}

void Preferences::save() {
    if (changed_.empty() || late_) return;
    Values all = saved().value_or(values_);
    for (auto& key : changed_)
        if (auto mine = values_.find(key); mine != values_.end())
            all[key] = mine->second;
        else
            all.erase(key);
    boost::json::object out;
    for (auto& [key, value] : all)
        out[key] = value;
    late_ = !files_.save(file, boost::json::serialize(out));
    if (!late_) changed_.clear();
}

Preferences::~Preferences() {
    late_ = false;
    save();
}
