// Models hold what the server told the client about the player. Each property of a model knows its name and calls the
// handlers that are bound to it.
//
//   struct MailData : BaseData {
//       Property<int> unread{this, "unread"};
//   };
//   auto& mail = Data->of<MailData>();
//   mail.unread = 3;         // calls no handler
//   mail.unread.update(3);   // calls the bound handlers
//   mail.unread.bind({this, &MailPanel::onUnread}, AtOnce);
//   mail.unread.bind(countTxt, AtOnce); // the label shows the value
//
// Handlers are called in the order in which they were bound. A binding ends with the handler's owner or with the model.
// A panel that shows models lists its bindings once, in its own class:
//
//   Bindings bindings{this, [this](auto& bind) {
//       bind(Data->role->gold, goldTxt, AtOnce);
//       bind(Data->role->level, {this, &RoleBar::onLevel});
//   }};
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/system/Json.h"

class BaseData;

enum FirstCall { OnChange, AtOnce }; // when a new binding gets the value for the first time

class PropertyBase {
public:
    PropertyBase(BaseData* owner, std::string_view name, std::string_view type, bool plain);
    PropertyBase(const PropertyBase&) = delete;
    virtual ~PropertyBase() = default;
    std::string_view name() const { return name_; }
    const BaseData& owner() const { return *owner_; }
    virtual bool fill(Json from, const Trouble& trouble) = 0; // calls no handler
    virtual std::string text() const = 0;                     // the value as a label shows it
    virtual void tell() = 0;                                  // calls all bound handlers
    const std::string_view type;
    const bool plain; // the value is a number or a text

private:
    BaseData* owner_;
    std::string_view name_;
};

template <class T> class Property : public PropertyBase {
public:
    Property(BaseData* owner, std::string_view name, T start = {})
        : PropertyBase(owner, name, kindOf<T>().name, single), value_(std::move(start)) {}
    operator const T&() const { return value_; }
    const T& get() const { return value_; }
    T& edit() { return value_; } // for changing a list or a record in place; calls no handler
    const T* operator->() const { return &value_; }
    Property& operator=(T value) { // calls no handler
        value_ = std::move(value);
        return *this;
    }
    Property& operator=(const Property& o) {
        value_ = o.value_;
        return *this;
    }
    void update(T value) {
        value_ = std::move(value);
        tell();
    }
    friend bool operator==(const Property& a, const T& b)
        requires(!std::is_arithmetic_v<T>)
    {
        return a.value_ == b;
    }

    void bind(Handler<const T&> to, FirstCall first = OnChange); // AtOnce calls all bound handlers, not only this one
    void bind(const Ref<Label>& label, FirstCall first = OnChange);
    void unbind(const Handler<const T&>& from);
    void unbind(const Ref<Label>& label);

    bool fill(Json from, const Trouble& trouble) override;
    std::string text() const override;
    void tell() override;

private:
    static constexpr bool single = std::same_as<T, int> || std::same_as<T, int64_t> || std::same_as<T, std::string>;
    T value_;
    std::vector<Handler<const T&>> bound_;
};

template <class T> void Property<T>::bind(Handler<const T&> to, FirstCall first) {
    std::erase_if(bound_, [](auto& b) { return !b; });
    bound_.push_back(std::move(to));
    if (first == AtOnce) tell();
}
template <class T> void Property<T>::bind(const Ref<Label>& label, FirstCall first) {
    if (label) bind({label.get(), [this, l = label.get()](const T&) { l->set(text()); }}, first);
}
template <class T> void Property<T>::unbind(const Handler<const T&>& from) {
    if (auto b = std::ranges::find(bound_, from); b != bound_.end()) bound_.erase(b);
}
template <class T> void Property<T>::unbind(const Ref<Label>& label) {
    if (auto b = std::ranges::find(bound_, label.get(), &Handler<const T&>::owner); label && b != bound_.end())
        bound_.erase(b);
}
template <class T> std::string Property<T>::text() const {
    if constexpr (single)
        return Json(toJson(value_)).text();
    else
        return {};
}
template <class T> void Property<T>::tell() {
    for (auto now = bound_; auto& b : now)
        b(value_); // "now" is a copy, because a handler may bind or unbind
}

// Compiled once, in BaseData.cpp, for all models.
extern template class Property<bool>;
extern template class Property<int>;
extern template class Property<int64_t>;
extern template class Property<std::string>;
extern template class Property<JsonValue>;
extern template class Property<std::vector<int>>;
extern template class Property<std::vector<std::string>>;

template <class T> std::string shown(const Property<T>& p) { return p.text(); } // used by tr(key, model->level)

// The base class of all models.
class BaseData : public Living, public Services {
public:
    virtual ~BaseData() = default;
    bool Init = false;           // true once a reply has filled the model
    void initData(Json message); // sets the properties that the message names; numbers and texts call handlers
    // Sets one property and calls its handlers, as changes pushed by the server do. A value of the wrong type is logged
    // and ignored.
    bool update(std::string_view name, Json value);
    static bool update(PropertyBase& property, Json value);
    PropertyBase* property(std::string_view name) const;

    // Makes a record, or a list of them. What is missing reads as empty; values of the wrong type are logged, the
    // others are kept.
    template <class T> static T json2info(Json from, std::string_view name = "") {
        T made{};
        if (!from.value().is_null() && !readInto(made, from)) readInto(made, from, std::string(name), report);
        return made;
    }

private:
    friend class PropertyBase;
    static void report(const std::string& where, const std::string& why);
    std::vector<PropertyBase*> properties_; // in the order of declaration
};

template <class T> bool Property<T>::fill(Json from, const Trouble& trouble) {
    constexpr bool list = record::Element<T>::list, flag = std::same_as<T, bool>; // flags are the client's own
    if constexpr (single)
        return readInto(value_, from, std::string(name()), trouble);
    else if (from.isArray() && from.empty())
        value_ = T{};
    else if (from.isArray() == list && !flag)
        value_ = BaseData::json2info<T>(from, name());
    return true;
}

// The bindings of a panel. They exist only while the panel is shown.
class Bindings : public FieldBase {
public:
    Bindings(Component* owner, std::function<void(Bindings&)> all) : FieldBase(owner, ""), all_(std::move(all)) {}
    template <class T>
    void operator()(Property<T>& to, std::type_identity_t<Handler<const T&>> handler, FirstCall first = OnChange) {
        add(to, handler, first);
    }
    template <class T> void operator()(Property<T>& to, const Ref<Label>& label, FirstCall first = OnChange) {
        add(to, label, first);
    }
    void enabled(bool on) override {
        for (auto undo = std::move(undo_); auto& u : undo)
            u();
        undo_.clear();
        if (on) all_(*this);
    }

private:
    template <class T, class What> void add(Property<T>& to, const What& what, FirstCall first) {
        undo_.push_back([&to, what, model = Ref<const BaseData>(&to.owner())] {
            if (model) to.unbind(what);
        });
        to.bind(what, first);
    }
    std::function<void(Bindings&)> all_;
    std::vector<std::function<void()>> undo_;
};
