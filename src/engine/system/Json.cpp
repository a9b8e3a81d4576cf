#include "engine/system/Json.h"
#include "engine/system/Numbers.h"
#include <array>
#include <charconv>
#include <limits>

namespace json = boost::json;

// --- reading values ---

static const JsonObject noMembers;
static const JsonValue noValue;

Json Json::operator[](std::string_view key) const {
    auto* o = v_ ? v_->if_object() : nullptr;
    auto* m = o ? o->if_contains(key) : nullptr;
    return m ? Json(*m) : Json();
}

Json Json::operator[](size_t i) const {
    auto* a = v_ ? v_->if_array() : nullptr;
    return a && i < a->size() ? Json((*a)[i]) : Json();
}

size_t Json::size() const { return isArray() ? v_->as_array().size() : isObject() ? v_->as_object().size() : 0; }

const JsonObject& Json::members() const { return isObject() ? v_->as_object() : noMembers; }

const JsonValue& Json::value() const { return v_ ? *v_ : noValue; }

std::string Json::text(std::string_view none) const {
    if (!v_ || v_->is_null()) return std::string(none);
    if (v_->is_string()) return std::string(v_->as_string());
    if (v_->is_double()) { // the shortest text with the same value, never with an exponent, as players see it
        char s[344];
        double d = v_->as_double();
        auto end = std::to_chars(s, s + sizeof s, d,
            std::abs(d) < 1e15 ? std::chars_format::fixed : std::chars_format::general)
                       .ptr;
        return {s, end};
    }
    return json::serialize(*v_);
}

double Json::real(double none) const {
    if (!v_) return none;
    if (v_->is_number()) return v_->to_number<double>();
    return v_->is_string() ? toNumber(std::string_view(v_->as_string()), none) : v_->is_bool() ? v_->as_bool() : none;
}

int64_t Json::big(int64_t none) const {
    if (!v_) return none;
    if (v_->is_int64()) return v_->as_int64();
    if (v_->is_string()) return toNumber(std::string_view(v_->as_string()), none);
    return v_->is_number() || v_->is_bool() ? wholeOf(real(), none) : none;
}

int Json::number(int none) const { return asInt(big(none)); }

// --- writing text ---

static void escape(std::string& out, char32_t c) {
    static constexpr char digits[] = "0123456789ABCDEF";
    if (c >= 0x10000) {
        escape(out, 0xd7c0 + (c >> 10));
        c = 0xdc00 + (c & 0x3ff);
    }
    out += "\\u";
    for (int shift = 12; shift >= 0; shift -= 4)
        out += digits[c >> shift & 15];
}

static void quote(std::string& out, std::string_view s) {
    static constexpr auto asItIs = [] {
        std::array<bool, 256> all{};
        for (size_t c = 32; c < 127; ++c)
            all[c] = c != '"' && c != '\\';
        return all;
    }();
    static constexpr std::string_view special = "\"\\\b\t\n\f\r", letters = "\"\\btnfr";
    out += '"';
    while (!s.empty()) {
        size_t n = 0;
        while (n < s.size() && asItIs[uint8_t(s[n])])
            ++n;
        out.append(s.data(), n);
        s.remove_prefix(n);
        if (s.empty()) break;
        if (auto at = special.find(s[0]); at != special.npos) {
            out += '\\';
            out += letters[at];
            s.remove_prefix(1);
        } else {
            escape(out, takeChar(s));
        }
    }
    out += '"';
}

static void write(std::string& out, const JsonValue& v);

static void write(std::string& out, const JsonObject& object) {
    char before = '{';
    for (auto& m : object) {
        out += std::exchange(before, ',');
        quote(out, m.key());
        out += ':';
        write(out, m.value());
    }
    out += object.empty() ? "{}" : "}";
}

static void write(std::string& out, const json::array& list) {
    char before = '[';
    for (auto& e : list) {
        out += std::exchange(before, ',');
        write(out, e);
    }
    out += list.empty() ? "[]" : "]";
}

static void write(std::string& out, const JsonValue& v) {
    char digits[24];
    if (auto* n = v.if_int64())
        out.append(digits, std::to_chars(digits, std::end(digits), *n).ptr);
    else if (auto* s = v.if_string())
        quote(out, *s);
    else if (auto* o = v.if_object())
        write(out, *o);
    else if (auto* a = v.if_array())
        write(out, *a);
    else
        out += v.is_double() ? Json(v).text() : json::serialize(v);
}

std::string compact(const JsonValue& v) {
    std::string out;
    write(out, v);
    return out;
}

void addCompact(std::string& to, const JsonObject& object) { write(to, object); }

// --- records ---

static std::string show(Json v) {
    std::string s = json::serialize(v.value());
    return s.size() > 60 ? s.substr(0, 57) + "…" : s;
}

static bool refuse(const Trouble& trouble, const std::string& where, Json from, const char* wanted) {
    if (trouble) trouble(where, show(from) + " where " + wanted + " belongs");
    return false;
}

static bool readInt(void* to, Json from, const std::string& where, const Trouble& trouble) {
    auto* n = from.value().if_int64();
    if (!n || *n != int(*n)) return refuse(trouble, where, from, "a whole number");
    *static_cast<int*>(to) = int(*n);
    return true;
}

static bool readBig(void* to, Json from, const std::string& where, const Trouble& trouble) {
    int64_t n = 0;
    if (from.value().is_int64())
        n = from.value().as_int64();
    else if (!from.isText() || !readNumber(std::string_view(from.value().as_string()), n))
        return refuse(trouble, where, from, "a whole number");
    *static_cast<int64_t*>(to) = n;
    return true;
}

template <class T> static bool readReal(void* to, Json from, const std::string& where, const Trouble& trouble) {
    if (!from.isNumber()) return refuse(trouble, where, from, "a number");
    *static_cast<T*>(to) = T(from.real());
    return true;
}

static bool readFlag(void* to, Json from, const std::string& where, const Trouble& trouble) {
    if (!from.value().is_bool() && !from.isNumber()) return refuse(trouble, where, from, "true or false");
    *static_cast<bool*>(to) = from.flag();
    return true;
}

static bool readText(void* to, Json from, const std::string& where, const Trouble& trouble) {
    if (from.isObject() || from.isArray()) return refuse(trouble, where, from, "a text");
    *static_cast<std::string*>(to) = from.text();
    return true;
}

static bool readAny(void* to, Json from, const std::string&, const Trouble&) {
    *static_cast<JsonValue*>(to) = from.value();
    return true;
}

template <class T> static JsonValue writePlain(const void* from) { return JsonValue(*static_cast<const T*>(from)); }

static constexpr RecordKind intKind{"integer", readInt, writePlain<int>},
    bigKind{"long integer", readBig, writePlain<int64_t>}, floatKind{"number", readReal<float>, writePlain<float>},
    doubleKind{"number", readReal<double>, writePlain<double>}, flagKind{"yes or no", readFlag, writePlain<bool>},
    textKind{"text", readText, writePlain<std::string>}, anyKind{"anything", readAny, writePlain<JsonValue>};

template <> const RecordKind& kindOf<int>() { return intKind; }
template <> const RecordKind& kindOf<int64_t>() { return bigKind; }
template <> const RecordKind& kindOf<float>() { return floatKind; }
template <> const RecordKind& kindOf<double>() { return doubleKind; }
template <> const RecordKind& kindOf<bool>() { return flagKind; }
template <> const RecordKind& kindOf<std::string>() { return textKind; }
template <> const RecordKind& kindOf<JsonValue>() { return anyKind; }

std::string_view withoutUnderscore(const char* name) {
    std::string_view n = name;
    return n.ends_with('_') ? n.substr(0, n.size() - 1) : n;
}

// Members that the record doesn't declare are ignored; missing ones keep their value.
bool readRecord(void* to, Json from, const std::vector<RecordMember>& members, const std::string& where,
    const Trouble& trouble) {
    if (from.isArray() && from.empty()) return true; // an empty object may arrive as []
    if (!from.isObject()) return refuse(trouble, where, from, "an object");
    bool good = true;
    for (auto& m : members)
        if (Json v = from[m.name]; v && !v.value().is_null())
            good &= m.kind().read(static_cast<char*>(to) + m.offset, v,
                trouble ? where + "." + std::string(m.name) : where, trouble);
    return good;
}

JsonValue writeRecord(const void* from, const std::vector<RecordMember>& members) {
    JsonObject out;
    for (auto& m : members)
        out[m.name] = m.kind().write(static_cast<const char*>(from) + m.offset);
    return out;
}
