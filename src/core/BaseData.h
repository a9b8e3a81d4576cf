// What the server told the client about the player: models whose properties know their names and whoever shows them.
//
//   struct MailData : BaseData {
//       Property<int> unread{this, "unread"};
//   };
//   Data->mail->unread = 3;         // silent
//   Data->mail->unread.update(3);   // tells what is bound
//   Data->mail->unread.bind({this, &MailPanel::onUnread}, true);
#pragma once
#include "engine/Json.h"
#include "engine/Widgets.h"

class BaseData;

class PropertyBase {
public:
    PropertyBase(BaseData* owner, std::string_view name);
    PropertyBase(const PropertyBase&) = delete;
    virtual ~PropertyBase() = default;
    std::string_view name() const { return name_; }
    virtual bool fill(Json from, const Trouble& trouble) = 0; // from a reply; numbers and texts tell what is bound
    virtual std::string text() const = 0;                     // as a label shows it
    virtual void tell() const = 0;                            // all that is bound, in the order bound

    void bind(Label& label, bool init = false);
    void unbind(const Label& label);

protected:
    void tellLabels() const;

private:
    std::string_view name_;
    std::vector<Ref<Label>> labels_;
};

template <class T> class Property : public PropertyBase {
public:
    Property(BaseData* owner, std::string_view name, T start = {}) : PropertyBase(owner, name), value_(std::move(start)) {}
    operator const T&() const { return value_; }
    const T& get() const { return value_; }
    T& edit() { return value_; } // lists and records are changed in place
    const T* operator->() const { return &value_; }
    Property& operator=(T value) { return value_ = std::move(value), *this; } // silent
    void update(T value) { value_ = std::move(value), tell(); }

    void bind(Handler<const T&> to, bool init = false) {
        bound_.push_back(std::move(to));
        if (init) tell();
    }
    void unbind(const Handler<const T&>& from) {
        for (auto b = bound_.begin(); b != bound_.end(); ++b)
            if (*b == from) return void(bound_.erase(b));
    }
    using PropertyBase::bind;
    using PropertyBase::unbind;

    bool fill(Json from, const Trouble& trouble) override {
        T value{};
        if (!readInto(value, from, std::string(name()), trouble)) return false;
        value_ = std::move(value);
        if constexpr (plain) tell();
        return true;
    }
    std::string text() const override {
        if constexpr (plain)
            return Json(toJson(value_)).text();
        else
            return {};
    }
    void tell() const override {
        tellLabels();
        for (auto now = bound_; auto& b : now) b(value_); // a binding may bind or unbind
    }

private:
    static constexpr bool plain = std::integral<T> || std::same_as<T, std::string>;
    T value_;
    std::vector<Handler<const T&>> bound_;
};

// The base of every model.
class BaseData : public Living {
public:
    virtual ~BaseData() = default;
    bool Init = false;                              // a reply has filled it
    void initData(Json message);                    // every property whose name the message carries
    void update(std::string_view name, Json value); // one of them, as pushed changes do
    PropertyBase* property(std::string_view name) const;

private:
    friend class PropertyBase;
    std::vector<PropertyBase*> properties_; // in the order of declaration
};
