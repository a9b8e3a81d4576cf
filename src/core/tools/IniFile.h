// A text file of sections with "key = value" lines, held in memory: the settings, and every text that players read.
#pragma once
#include "engine/system/Json.h"
#include <concepts>
#include <functional>
#include <list>
#include <optional>

class IniFile {
public:
    IniFile() = default;
    explicit IniFile(std::same_as<bool> auto debug) : debug(debug) {}
    explicit IniFile(std::string_view resource, bool debug = false) : debug(debug) { ReadFromResource(resource); }
    IniFile(const IniFile&) = delete;

    bool debug = false; // tells the log of all that is read
    std::string fileName;
    using Section = std::pair<std::string, JsonObject>; // an object of texts: ordered, found by hash
    std::list<Section> storedData;
    JsonObject* currentSelctor = nullptr; // the section that lookups and writes use
    std::function<std::optional<std::string>(std::string_view key)> errorList; // texts that go before those of the file

    void ReadFromResource(std::string_view name);
    void ReadFromString(std::string_view text); // a key given twice keeps its first value
    void Read_From_File(std::string_view name); // of the program's own folder; here such a key is an error
    void Clear() {
        storedData.clear();
        currentSelctor = nullptr;
    }
    bool goTo(std::string_view section);
    void SetSelctor(std::string_view section); // makes it where there is none

    std::optional<std::string> find(std::string_view key) const;
    std::string GetString(std::string_view key, std::string_view none = "") const; // without both: the key itself
    std::string GetString(std::string_view key, const std::vector<std::string>& arguments) const; // fills {0}, {1} …
    std::string ReplaceString(std::string_view key, const std::vector<std::string>& texts) const {
        return GetString(key, texts);
    }
    int GetInt(std::string_view key, int none = 0) const; // these two throw std::invalid_argument for what is no number
    float GetFloat(std::string_view key, float none = 0) const;
    bool IsContainsName(std::string_view key) const { return currentSelctor && currentSelctor->contains(key); }

    void SetString(std::string_view key, std::string_view value);
    void SetInt(std::string_view key, float value) { SetFloat(key, value); }
    void SetFloat(std::string_view key, float value);
    std::string ToString() const;

private:
    void read(std::string_view text, bool strict);
    Section* section(std::string_view name);
};

// Opens a language file: captions of widgets and tr() answer from it from now on, with its errorList.
std::shared_ptr<IniFile> openLanguage(std::string_view resource);
