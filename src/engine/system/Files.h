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
    enum Memory { Keeps, Forgets }; // Forgets: what is saved is gone with the program, and the folder stays as it is
    // Removes what killed programs left half saved. Without a folder nothing is kept.
    Files(Log& log, std::string assets, std::string data, Memory memory = Keeps);
    bool keeps() const { return keeps_; }
    std::optional<std::string> asset(std::string_view name) const;  // "layouts/core_login.json"
    std::vector<std::string> assets(std::string_view folder) const; // names in it, sorted
    std::vector<std::string> kept(std::string_view folder) const;   // the same of what earlier programs have saved
    std::optional<std::string> load(std::string_view name) const;
    bool save(std::string_view name, std::string_view bytes); // whole or not at all; a failure is logged
    void remove(std::string_view name);
    // a file that cannot be read, if there is one, becomes "name.broken"; the log says so
    void setAside(std::string_view name);
    // One program at a time holds a name, until it drops what it gets here, or ends. Null: another one does.
    std::shared_ptr<void> hold(std::string_view name) const;

private:
    std::string pathOf(std::string_view name) const { return data_ + "/" + std::string(name); }
    Log& log_;
    std::string assets_, data_;
    bool keeps_;
    std::map<std::string, std::optional<std::string>, std::less<>> memory_; // instead of the folder; none: removed
};

std::string besideProgram(std::string_view name); // the path of a file or folder next to the running program
