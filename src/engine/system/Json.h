// Safe reading of JSON from outside, records that know their members by name, and the exact text that is signed.
//
//   struct Member { std::string uid; int level = 0; };
//   BOOST_DESCRIBE_STRUCT(Member, (), (uid, level))
//   auto m = reply["data"]["leader"].as<Member>();
//
// If C++ reserves a member's name, the member ends in an underscore (short_), which is left out in JSON.
#pragma once
#include "engine/system/Numbers.h"
#include <boost/describe.hpp>
#include <boost/json.hpp>
#include <boost/mp11.hpp>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

using JsonValue = boost::json::value; // an owning value, unlike Json
using JsonObject = boost::json::object;

struct RecordKind; // how a type is read and written

// Called for each problem with its place ("hero_info[12].uid") and reason.
using Trouble = std::function<void(const std::string& where, const std::string& why)>;

// A reference to a JSON value. Anything missing or of another type reads as empty, 0 or the given default.
class Json {
public:
    Json() = default;
    Json(const JsonValue& v) : v_(&v) {}
    Json(const JsonObject&) = delete; // a temporary copy would be referenced
    Json operator[](std::string_view key) const;
    Json operator[](size_t i) const;
    Json operator[](int i) const { return (*this)[size_t(i)]; }
    bool has(std::string_view key) const { return bool((*this)[key]); }
    explicit operator bool() const { return v_; } // a value exists, even if it is null
    bool isObject() const { return v_ && v_->is_object(); }
    bool isArray() const { return v_ && v_->is_array(); }
    bool isText() const { return v_ && v_->is_string(); }
    bool isNumber() const { return v_ && v_->is_number(); }
    size_t size() const; // of an array or object
    bool empty() const { return size() == 0; }

    std::string text(std::string_view none = "") const; // also for numbers
    int number(int none = 0) const;                     // also for texts that are a number; limited to int
    int64_t big(int64_t none = 0) const;
    double real(double none = 0) const;
    bool flag() const { return v_ && (v_->is_bool() ? v_->as_bool() : number() != 0); }

    class Iterator { // over the elements of an array
    public:
        explicit Iterator(const JsonValue* at) : at_(at) {}
        Json operator*() const { return *at_; }
        Iterator& operator++() {
            ++at_;
            return *this;
        }
        bool operator==(const Iterator&) const = default;

    private:
        const JsonValue* at_;
    };
    Iterator begin() const { return Iterator(isArray() ? v_->as_array().data() : nullptr); }
    Iterator end() const { return Iterator(isArray() ? v_->as_array().data() + v_->as_array().size() : nullptr); }
    const JsonObject& members() const; // in their original order

    const JsonValue& value() const; // null if there is none
    template <class T> T as(const Trouble& trouble = {}) const;

private:
    const JsonValue* v_ = nullptr;
};

// The compact text that is sent and signed: no spaces, members in their order, and \uXXXX with capital digits for
// everything outside 32 to 126.
std::string compact(const JsonValue& v);
void addCompact(std::string& to, const JsonObject& object);

// --- records ---

struct RecordMember {
    std::string_view name;
    size_t offset;
    const RecordKind& (*kind)();
};

struct RecordKind {
    std::string_view name; // "integer", "text", "list" …
    bool (*read)(void* to, Json from, const std::string& where, const Trouble& trouble);
    JsonValue (*write)(const void* from);
    const std::vector<RecordMember>* members = nullptr; // for described structs
};

template <class T> const RecordKind& kindOf();
template <> const RecordKind& kindOf<int>();
template <> const RecordKind& kindOf<int64_t>();
template <> const RecordKind& kindOf<float>();
template <> const RecordKind& kindOf<double>();
template <> const RecordKind& kindOf<bool>();
template <> const RecordKind& kindOf<std::string>();
template <> const RecordKind& kindOf<JsonValue>(); // copied unchanged

bool readRecord(void* to, Json from, const std::vector<RecordMember>& members, const std::string& where,
    const Trouble& trouble);
JsonValue writeRecord(const void* from, const std::vector<RecordMember>& members);
std::string_view withoutUnderscore(const char* name);

namespace record {
template <class T> struct Element {
    static constexpr bool list = false, map = false;
};
template <class T> struct Element<std::vector<T>> {
    static constexpr bool list = true, map = false;
    using type = T;
};
template <class T> struct Element<std::map<std::string, T>> {
    static constexpr bool list = false, map = true;
    using type = T;
};

template <class V> bool readList(void* to, Json from, const std::string& where, const Trouble& trouble) {
    using T = typename Element<V>::type;
    auto& list = *static_cast<V*>(to);
    list.clear();
    bool good = from.isArray() || (from.isObject() && from.empty()); // an empty list may arrive as {}
    if (!good && trouble) trouble(where, "a list belongs here");
    int i = 0;
    for (Json e : from) {
        T one{};
        good &= kindOf<T>().read(&one, e, trouble ? where + "[" + std::to_string(i++) + "]" : where, trouble);
        list.push_back(std::move(one));
    }
    return good;
}
template <class V> JsonValue writeList(const void* from) {
    boost::json::array out;
    for (const typename Element<V>::type& e : *static_cast<const V*>(from))
        out.push_back(kindOf<typename Element<V>::type>().write(&e));
    return out;
}
template <class V> bool readMap(void* to, Json from, const std::string& where, const Trouble& trouble) {
    using T = typename Element<V>::type;
    auto& map = *static_cast<V*>(to);
    map.clear();
    bool good = from.isObject() || (from.isArray() && from.empty()); // an empty map may arrive as []
    if (!good && trouble) trouble(where, "an object belongs here");
    for (auto& [key, value] : from.members())
        good &= kindOf<T>().read(&map[key], value, trouble ? where + "." + std::string(key) : where, trouble);
    return good;
}
template <class V> JsonValue writeMap(const void* from) {
    JsonObject out;
    for (auto& [key, value] : *static_cast<const V*>(from))
        out[key] = kindOf<typename Element<V>::type>().write(&value);
    return out;
}

template <class T> std::vector<RecordMember> describe() { // members of base classes come first
    union Room {                                          // only for addresses; no T is made
        char c;
        T t;
        Room() {}
        ~Room() {}
    } room;
    std::vector<RecordMember> out;
    using List = boost::describe::describe_members<T, boost::describe::mod_public | boost::describe::mod_inherited>;
    boost::mp11::mp_for_each<List>([&](auto d) {
        using M = std::remove_cvref_t<decltype(room.t.*d.pointer)>;
        out.push_back({withoutUnderscore(d.name), size_t(reinterpret_cast<const char*>(&(room.t.*d.pointer)) - &room.c),
            &kindOf<M>});
    });
    return out;
}
template <class T> inline const std::vector<RecordMember> members = describe<T>();

template <class T> bool readStruct(void* to, Json from, const std::string& where, const Trouble& trouble) {
    return readRecord(to, from, members<T>, where, trouble);
}
template <class T> JsonValue writeStruct(const void* from) { return writeRecord(from, members<T>); }

template <class T> constexpr RecordKind kindFor() {
    if constexpr (Element<T>::list)
        return {"list", readList<T>, writeList<T>};
    else if constexpr (Element<T>::map)
        return {"object", readMap<T>, writeMap<T>};
    else
        return {"record", readStruct<T>, writeStruct<T>, &members<T>};
}
template <class T> inline constexpr RecordKind kind = kindFor<T>();
} // namespace record

template <class T> const RecordKind& kindOf() { return record::kind<T>; }

template <class T> bool readInto(T& to, Json from, const std::string& where = "", const Trouble& trouble = {}) {
    return kindOf<T>().read(&to, from, where, trouble);
}
template <class T> JsonValue toJson(const T& from) { return kindOf<T>().write(&from); }

template <class T> T Json::as(const Trouble& trouble) const {
    T out{};
    readInto(out, *this, "", trouble);
    return out;
}
