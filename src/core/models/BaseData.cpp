#include "core/models/BaseData.h"
#include "engine/Process.h"

template class Property<bool>;
template class Property<int>;
template class Property<int64_t>;
template class Property<std::string>;
template class Property<JsonValue>;
template class Property<std::vector<int>>;
template class Property<std::vector<std::string>>;

PropertyBase::PropertyBase(BaseData* owner, std::string_view name, std::string_view type, bool plain)
    : type(type), plain(plain), owner_(owner), name_(name) {
    owner->properties_.push_back(this);
}

PropertyBase* BaseData::property(std::string_view name) const {
    auto p = std::ranges::find(properties_, name, &PropertyBase::name);
    return p == properties_.end() ? nullptr : *p;
}

void BaseData::report(const std::string& where, const std::string& why) {
    Process::current().log.error(where + ": " + why);
}

static bool fill(PropertyBase& p, Json value) {
    return p.fill(value, [&](auto& where, auto& why) {
        std::string type(boost::json::to_string(value.value().kind())), shown = boost::json::serialize(value.value());
        Process::current().log.error(
            where + " type is " + type + " value is " + shown + " can't convert to " + std::string(p.type) + "," + why);
    });
}

void BaseData::initData(Json message) {
    Init = true;
    auto all = properties_; // a handler may replace this model
    for (auto life = this->life(); auto* p : all) {
        if (!life->runs) return;
        if (!message.isObject())
            Process::current().log.error("JsonData msg has't " + std::string(p->name()) + " property.");
        else if (Json value = message[p->name()]; value && fill(*p, value) && p->plain)
            p->tell();
    }
}

bool BaseData::update(std::string_view name, Json value) {
    PropertyBase* p = property(name);
    if (!p) {
        Process::current().log.error("no property " + std::string(name));
        return false;
    }
    return update(*p, value);
}

bool BaseData::update(PropertyBase& property, Json value) {
    if (!fill(property, value)) return false;
    property.tell();
    return true;
}
