// A text file with sections of "key = value" lines, held in memory: the settings, and all texts that players read.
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

    bool debug = false; // writes everything that is read to the log
    std::string fileName;
    using Section = std::pair<std::string, JsonObject>; // name, and texts in the order of the file
    std::list<Section> storedData;
    JsonObject* currentSelctor = nullptr; // the section that is searched and written; null: none
    std::function<std::optional<std::string>(std::string_view key)> errorList; // texts that replace those of the file

    void ReadFromResource(std::string_view name);
    void ReadFromString(std::string_view text); // if a key occurs twice, the first value counts
    void Read_From_File(std::string_view name); // in the folder of options.data; throws if a key occurs twice
    void Clear() {
        storedData.clear();
        currentSelctor = nullptr;
    }
    bool goTo(std::string_view section);
    void SetSelctor(std::string_view section); // makes the section if it is missing

    std::optional<std::string> find(std::string_view key) const;
    std::string GetString(std::string_view key, std::string_view none = "") const; // the key itself if all is empty
    std::string GetString(std::string_view key, const std::vector<std::string>& arguments) const; // fills in {0}, {1} …
    std::string ReplaceString(std::string_view key, const std::vector<std::string>& texts) const {
        return GetString(key, texts);
    }
    int GetInt(std::string_view key, int none = 0) const; // GetInt, GetFloat: std::invalid_argument if not a number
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

// Opens a language file. From now on the captions of widgets and tr() take their texts from it and its errorList.
std::shared_ptr<IniFile> openLanguage(std::string_view resource);
