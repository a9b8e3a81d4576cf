#include "core/IniFile.h"
#include "core/Texts.h"
#include "engine/Files.h"
#include "engine/Process.h"
#include "engine/Utf.h"
#include <charconv>
#include <stdexcept>

static std::string_view trimmed(std::string_view s) {
    static constexpr std::string_view blanks = " \t\r\n\f\v";
    size_t from = s.find_first_not_of(blanks);
    return from == s.npos ? std::string_view() : s.substr(from, s.find_last_not_of(blanks) - from + 1);
}

static std::string_view takeUpTo(std::string_view& text, char end) { // and takes the end off as well
    size_t at = text.find(end);
    auto head = text.substr(0, at);
    text.remove_prefix(at == text.npos ? text.size() : at + 1);
    return head;
}

// --- reading ---

void IniFile::ReadFromResource(std::string_view name) {
    if (auto text = Process::now().files().asset(std::string(name) + ".txt")) ReadFromString(*text);
}

void IniFile::ReadFromString(std::string_view text) {
    if (debug) Process::now().log.info("Read Setting from Resource:\n" + std::string(text));
    read(text, false);
}

void IniFile::Read_From_File(std::string_view name) {
    auto& p = Process::now();
    fileName = p.options.data + "/" + std::string(name);
    if (debug) p.log.info("IniFile Read File: " + fileName);
    if (auto text = p.files().load(name)) read(*text, true);
}

void IniFile::read(std::string_view text, bool strict) {
    Log& log = Process::now().log;
    if (text.starts_with("\xef\xbb\xbf")) text.remove_prefix(3);
    currentSelctor = nullptr;
    while (!text.empty()) {
        auto line = trimmed(takeUpTo(text, '\n'));
        if (line.empty() || line[0] == '#') continue;
        if (line[0] == '[') {
            line.remove_prefix(1);
            auto name = trimmed(takeUpTo(line, ']'));
            if (debug) log.info((section(name) ? "Exist Selctor: " : "New Selctor: ") + std::string(name));
            SetSelctor(name);
            continue;
        }
        if (!currentSelctor || line.find('=') == line.npos) continue;
        auto key = trimmed(takeUpTo(line, '=')), value = trimmed(takeUpTo(line, '='));
        std::string pair = std::string(key) + " = " + std::string(value);
        if (currentSelctor->emplace(key, value).second) {
            if (debug) log.info("New pair: " + pair);
            continue;
        }
        pair = "An element with the same key already exists in the dictionary. " + pair;
        if (strict) throw std::invalid_argument(pair);
        log.error(pair);
    }
    currentSelctor = nullptr;
}

IniFile::Section* IniFile::section(std::string_view name) {
    for (auto& s : storedData)
        if (s.first == name) return &s;
    return nullptr;
}

bool IniFile::goTo(std::string_view name) {
    Section* found = section(name);
    if (found) currentSelctor = &found->second;
    return found;
}

void IniFile::SetSelctor(std::string_view name) {
    if (!goTo(name)) currentSelctor = &storedData.emplace_back(name, JsonObject()).second;
}

// --- looking up ---

std::optional<std::string> IniFile::find(std::string_view key) const {
    key = trimmed(key);
    if (errorList)
        if (auto text = errorList(key)) return text;
    const JsonValue* text = currentSelctor ? currentSelctor->if_contains(key) : nullptr;
    if (!text) return {};
    return unescaped(text->get_string());
}

std::string IniFile::GetString(std::string_view key, std::string_view none) const {
    if (auto text = find(key)) return *text;
    return none.empty() ? std::string(trimmed(key)) : unescaped(none);
}

std::string IniFile::GetString(std::string_view key, const std::vector<std::string>& arguments) const {
    return fill(unescaped(GetString(key)), arguments);
}

template <class T> static T numberOf(std::string_view key, const std::string& text) {
    auto s = trimmed(text);
    if (s.size() > 1 && s[0] == '+') s.remove_prefix(1);
    T n{};
    auto [end, wrong] = std::from_chars(s.data(), s.data() + s.size(), n);
    if (s.empty() || wrong != std::errc() || end != s.data() + s.size())
        throw std::invalid_argument(std::string(key) + ": \"" + text + "\" is not a number");
    return n;
}

int IniFile::GetInt(std::string_view key, int none) const { return numberOf<int>(key, GetString(key, shown(none))); }
float IniFile::GetFloat(std::string_view key, float none) const { return numberOf<float>(key, GetString(key, shown(none))); }

// --- writing ---

void IniFile::SetString(std::string_view key, std::string_view value) {
    if (currentSelctor) (*currentSelctor)[key] = value;
}

void IniFile::SetFloat(std::string_view key, float value) { SetString(key, shown(value)); }

std::string IniFile::ToString() const {
    std::string out;
    for (auto& [name, pairs] : storedData) {
        out += "[" + name + "]\n";
        for (auto& p : pairs) out += std::string(p.key()) + " = " + std::string(p.value().get_string()) + "\n";
    }
    return out;
}

std::shared_ptr<IniFile> openLanguage(std::string_view resource) {
    auto file = std::make_shared<IniFile>(resource);
    file->goTo("Language");
    Process::now().texts = [file](std::string_view key) { return file->find(key).value_or(""); };
    return file;
}

// --- escapes ---

// Reads up to most digits of a number; nothing when there are fewer than least.
static std::optional<char32_t> takeCode(std::string_view& from, int base, size_t least, size_t most) {
    unsigned code = 0;
    auto end = std::from_chars(from.data(), from.data() + std::min(most, from.size()), code, base).ptr;
    size_t digits = size_t(end - from.data());
    if (digits < least) return {};
    from.remove_prefix(digits);
    return code;
}

static std::optional<char32_t> takeEscape(std::string_view& rest) { // what follows the backslash
    static constexpr std::string_view names = "nrtfvabe", codes = "\n\r\t\f\v\a\b\x1b";
    if (rest.empty()) return {};
    char c = rest[0];
    if (c >= '0' && c <= '7') return *takeCode(rest, 8, 1, 3) % 256;
    if ((unsigned char)c >= 0x80) return takeChar(rest);
    rest.remove_prefix(1);
    if (auto at = names.find(c); at != names.npos) return codes[at];
    if (c == 'x') return takeCode(rest, 16, 2, 2);
    if (c == 'c' && !rest.empty() && std::isalpha((unsigned char)rest[0])) {
        char32_t control = rest[0] & 0x1f;
        return rest.remove_prefix(1), control;
    }
    if (c == 'u') {
        auto high = takeCode(rest, 16, 4, 4);
        if (!high || *high < 0xd800 || *high >= 0xdc00 || !rest.starts_with("\\u")) return high;
        auto after = rest.substr(2); // the other half of a character outside the first plane
        auto low = takeCode(after, 16, 4, 4);
        if (!low || *low < 0xdc00 || *low >= 0xe000) return high;
        return rest = after, 0x10000 + ((*high & 0x3ff) << 10 | (*low & 0x3ff));
    }
    if (std::isalnum((unsigned char)c) || c == '_') return {};
    return c;
}

std::string unescaped(std::string_view text) {
    std::string out;
    for (size_t at; (at = text.find('\\')) != text.npos;) {
        out += text.substr(0, at);
        text.remove_prefix(at + 1);
        auto rest = text;
        if (auto c = takeEscape(rest))
            addChar(out, *c), text = rest;
        else
            out += '\\';
    }
    return out += text;
}
