#include "engine/system/Preferences.h"
#include "engine/system/Files.h"
#include <boost/json.hpp>
#include <charconv>

static constexpr const char* file = "preferences.json";

Preferences::Preferences(Files& files) : files_(files) {
    boost::system::error_code ec;
    auto v = boost::json::parse(files_.load(file).value_or(""), ec);
    if (v.is_object())
        for (auto& [key, value] : v.as_object())
            values_.emplace(key, value.is_string() ? std::string(value.as_string()) : boost::json::serialize(value));
    else
        files_.setAside(file);
}

std::string Preferences::text(std::string_view key, std::string none) const {
    auto v = values_.find(key);
    return v == values_.end() ? none : v->second;
}

int Preferences::number(std::string_view key, int none) const {
    auto v = values_.find(key);
    int out = none;
    if (v != values_.end()) std::from_chars(v->second.data(), v->second.data() + v->second.size(), out);
    return out;
}

void Preferences::set(std::string_view key, std::string value) {
    auto v = values_.find(key);
    if (v != values_.end() && v->second == value) return;
    values_.insert_or_assign(std::string(key), std::move(value));
    changed_ = true;
}

void Preferences::set(std::string_view key, int value) { set(key, std::to_string(value)); }

void Preferences::remove(std::string_view key) {
    auto v = values_.find(key);
    if (v == values_.end()) return;
    values_.erase(v);
    changed_ = true;
}

void Preferences::save() {
    if (!std::exchange(changed_, false)) return;
    boost::json::object all;
    for (auto& [key, value] : values_)
        all[key] = value;
    late_ = !files_.save(file, boost::json::serialize(all));
}

Preferences::~Preferences() {
    changed_ |= late_;
    save();
}
