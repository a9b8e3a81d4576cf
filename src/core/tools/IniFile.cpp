#include "core/tools/IniFile.h"
#include "core/tools/Texts.h"
#include "engine/Process.h"
#include "engine/system/Files.h"
#include "engine/system/Numbers.h"
#include <stdexcept>

static std::string_view takeUpTo(std::string_view& text, char end) { // takes "end" off, too
    size_t at = text.find(end);
    auto head = text.substr(0, at);
    text.remove_prefix(at == text.npos ? text.size() : at + 1);
    return head;
}

// --- reading ---

void IniFile::ReadFromResource(std::string_view name) {
    if (auto text = Process::current().files().asset(std::string(name) + ".txt")) ReadFromString(*text);
}

void IniFile::ReadFromString(std::string_view text) {
    if (debug) Process::current().log.info("Read Setting from Resource:\n" + std::string(text));
    read(text, false);
}

void IniFile::Read_From_File(std::string_view name) {
    auto& p = Process::current();
    fileName = p.options.data + "/" + std::string(name);
    if (debug) p.log.info("IniFile Read File: " + fileName);
    if (auto text = p.files().load(name)) read(*text, true);
}

void IniFile::read(std::string_view text, bool strict) {
    Log& log = Process::current().log;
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
    T n{};
    if (!readNumber(text, n)) throw std::invalid_argument(std::string(key) + ": \"" + text + "\" is not a number");
    return n;
}

int IniFile::GetInt(std::string_view key, int none) const { return numberOf<int>(key, GetString(key, shown(none))); }
float IniFile::GetFloat(std::string_view key, float none) const {
    return numberOf<float>(key, GetString(key, shown(none)));
}

// --- writing ---

void IniFile::SetString(std::string_view key, std::string_view value) {
    if (currentSelctor) (*currentSelctor)[key] = value;
}

void IniFile::SetFloat(std::string_view key, float value) { SetString(key, shown(value)); }

std::string IniFile::ToString() const {
    std::string out;
    for (auto& [name, pairs] : storedData) {
        out += "[" + name + "]\n";
        for (auto& p : pairs)
            out += std::string(p.key()) + " = " + std::string(p.value().get_string()) + "\n";
    }
    return out;
}

std::shared_ptr<IniFile> openLanguage(std::string_view resource) {
    auto file = std::make_shared<IniFile>(resource);
    file->goTo("Language");
    Process::current().texts = [file](std::string_view key) { return file->find(key).value_or(""); };
    return file;
}
