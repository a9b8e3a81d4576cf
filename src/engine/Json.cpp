#include "engine/Json.h"
#include <charconv>
#include <limits>

namespace json = boost::json;

// --- looking ---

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
    if (v_->is_double()) { // shortest text that reads back, never with an exponent for what players see
        char s[64];
        double d = v_->as_double();
        auto end = std::to_chars(s, s + sizeof s, d, std::abs(d) < 1e15 ? std::chars_format::fixed : std::chars_format::general).ptr;
        return {s, end};
    }
    return json::serialize(*v_);
}

template <class T> static bool parse(std::string_view s, T& to) {
    while (!s.empty() && std::isspace((unsigned char)s.front())) s.remove_prefix(1);
    while (!s.empty() && std::isspace((unsigned char)s.back())) s.remove_suffix(1);
    if (s.size() > 1 && s[0] == '+') s.remove_prefix(1);
    auto [end, ec] = std::from_chars(s.data(), s.data() + s.size(), to);
    return ec == std::errc() && end == s.data() + s.size() && !s.empty();
}

double Json::real(double none) const {
    if (!v_) return none;
    if (v_->is_number()) return v_->to_number<double>();
    double d = 0;
    return v_->is_string() && parse(std::string_view(v_->as_string()), d) ? d : v_->is_bool() ? v_->as_bool() : none;
}

int64_t Json::big(int64_t none) const {
    if (!v_) return none;
    if (v_->is_int64()) return v_->as_int64();
    int64_t n = 0;
    if (v_->is_string() && parse(std::string_view(v_->as_string()), n)) return n;
    double d = real(std::numeric_limits<double>::quiet_NaN());
    if (d != d) return none;
    return d >= 0x1p63 ? std::numeric_limits<int64_t>::max() : d < -0x1p63 ? std::numeric_limits<int64_t>::min() : int64_t(d);
}

int Json::number(int none) const {
    auto n = big(none);
    return int(std::clamp<int64_t>(n, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

// --- writing ---

static void quote(std::string& out, std::string_view s) {
    static constexpr char digits[] = "0123456789ABCDEF";
    auto unit = [&](unsigned u) {
        out += "\\u";
        for (int shift = 12; shift >= 0; shift -= 4) out += digits[u >> shift & 15];
    };
    out += '"';
    for (size_t i = 0; i < s.size();) {
        unsigned char c = s[i];
        static constexpr std::string_view plain = "\"\\\b\t\n\f\r", escaped = "\"\\btnfr";
        if (auto at = plain.find(char(c)); at != plain.npos)
            out += '\\', out += escaped[at], ++i;
        else if (c >= 32 && c < 127)
            out += char(c), ++i;
        else {
            size_t n = c < 0x80 ? 1 : c < 0xe0 ? 2 : c < 0xf0 ? 3 : 4;
            unsigned code = n == 1 ? c : c & (0x7f >> n);
            for (size_t k = 1; k < n && i + k < s.size(); ++k) code = code << 6 | (s[i + k] & 0x3f);
            if (code >= 0x10000)
                unit(0xd800 + ((code - 0x10000) >> 10)), unit(0xdc00 + ((code - 0x10000) & 0x3ff));
            else
                unit(code);
            i += n;
        }
    }
    out += '"';
}

static void write(std::string& out, const JsonValue& v) {
    auto list = [&](char open, char close, auto& all, auto each) {
        out += open;
        for (auto& e : all) {
            if (&e != &*all.begin()) out += ',';
            each(e);
        }
        out += close;
    };
    if (auto* o = v.if_object())
        list('{', '}', *o, [&](auto& m) { quote(out, m.key()), out += ':', write(out, m.value()); });
    else if (auto* a = v.if_array())
        list('[', ']', *a, [&](auto& e) { write(out, e); });
    else if (auto* s = v.if_string())
        quote(out, *s);
    else
        out += v.is_double() ? Json(v).text() : json::serialize(v);
}

std::string compact(const JsonValue& v) {
    std::string out;
    write(out, v);
    return out;
}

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
    return *static_cast<int*>(to) = int(*n), true;
}

static bool readBig(void* to, Json from, const std::string& where, const Trouble& trouble) {
    int64_t n = 0;
    if (from.value().is_int64())
        n = from.value().as_int64();
    else if (!from.isText() || !parse(std::string_view(from.value().as_string()), n))
        return refuse(trouble, where, from, "a whole number");
    return *static_cast<int64_t*>(to) = n, true;
}

template <class T> static bool readReal(void* to, Json from, const std::string& where, const Trouble& trouble) {
    if (!from.isNumber()) return refuse(trouble, where, from, "a number");
    return *static_cast<T*>(to) = T(from.real()), true;
}

static bool readFlag(void* to, Json from, const std::string& where, const Trouble& trouble) {
    if (!from.value().is_bool() && !from.isNumber()) return refuse(trouble, where, from, "true or false");
    return *static_cast<bool*>(to) = from.flag(), true;
}

static bool readText(void* to, Json from, const std::string& where, const Trouble& trouble) {
    if (from.isObject() || from.isArray()) return refuse(trouble, where, from, "a text");
    return *static_cast<std::string*>(to) = from.text(), true;
}

static bool readAny(void* to, Json from, const std::string&, const Trouble&) { return *static_cast<JsonValue*>(to) = from.value(), true; }

template <class T> static JsonValue writePlain(const void* from) { return JsonValue(*static_cast<const T*>(from)); }

static constexpr RecordKind intKind{"integer", readInt, writePlain<int>}, bigKind{"long integer", readBig, writePlain<int64_t>},
    floatKind{"number", readReal<float>, writePlain<float>}, doubleKind{"number", readReal<double>, writePlain<double>},
    flagKind{"yes or no", readFlag, writePlain<bool>}, textKind{"text", readText, writePlain<std::string>},
    anyKind{"anything", readAny, writePlain<JsonValue>};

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

// Members that the record does not declare are left alone, and those that are missing keep what they had.
bool readRecord(void* to, Json from, const std::vector<RecordMember>& members, const std::string& where, const Trouble& trouble) {
    if (!from.isObject()) return refuse(trouble, where, from, "an object");
    bool good = true;
    for (auto& m : members)
        if (Json v = from[m.name]; v && !v.value().is_null())
            good &= m.kind().read(static_cast<char*>(to) + m.offset, v, trouble ? where + "." + std::string(m.name) : where, trouble);
    return good;
}

JsonValue writeRecord(const void* from, const std::vector<RecordMember>& members) {
    JsonObject out;
    for (auto& m : members) out[m.name] = m.kind().write(static_cast<const char*>(from) + m.offset);
    return out;
}
