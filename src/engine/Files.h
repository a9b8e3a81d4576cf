// Shipped files, and the program's own folder. Names are looked up, never taken as paths: a name holds no "..".
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Log;

class Files {
public:
    Files(Log& log, std::string assets, std::string data);
    std::optional<std::string> asset(std::string_view name) const;  // "layouts/Login.json"
    std::vector<std::string> assets(std::string_view folder) const; // names in it, sorted
    std::optional<std::string> load(std::string_view name) const;
    bool save(std::string_view name, std::string_view bytes); // whole or not at all; a failure is logged
    void remove(std::string_view name);
    std::string pathOf(std::string_view name) const; // of an own file

private:
    Log& log_;
    std::string assets_, data_;
    std::vector<std::pair<std::string, std::string>> memory_; // without a folder
};
