// Shipped files, and the program's own folder. Names are looked up, never taken as paths: a name holds no "..".
#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Log;

class Files {
public:
    Files(Log& log, std::string assets, std::string data);          // removes what killed programs left half saved
    std::optional<std::string> asset(std::string_view name) const;  // "layouts/core_login.json"
    std::vector<std::string> assets(std::string_view folder) const; // names in it, sorted
    std::optional<std::string> load(std::string_view name) const;
    bool save(std::string_view name, std::string_view bytes); // whole or not at all; a failure is logged
    void remove(std::string_view name);
    // a file that cannot be read, if there is one, becomes "name.broken"; the log says so
    void setAside(std::string_view name);
    bool hold(std::string_view name); // true for the first program that asks, until it ends

private:
    std::string pathOf(std::string_view name) const { return data_ + "/" + std::string(name); }
    Log& log_;
    std::string assets_, data_;
    std::map<std::string, std::string, std::less<>> memory_; // without a folder
    std::vector<std::shared_ptr<void>> held_;
};

std::string besideProgram(std::string_view name); // the path of a file or folder next to the running program
