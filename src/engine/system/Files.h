// The shipped files, which are only read, and the program's own folder. Names with ".." are refused.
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
    enum Memory { Keeps, Forgets }; // Forgets: changes are kept only in memory
    // Removes files that were only half written when an earlier program was killed. data "": nothing is kept.
    Files(Log& log, std::string assets, std::string data, Memory memory = Keeps);
    bool keeps() const { return keeps_; }
    std::optional<std::string> asset(std::string_view name) const;  // "layouts/core_login.json"
    std::vector<std::string> assets(std::string_view folder) const; // sorted names of the files in a folder
    std::vector<std::string> kept(std::string_view folder) const;   // the same for the program's own folder
    std::optional<std::string> load(std::string_view name) const;
    // Either completely or not at all; errors are logged. "Soon" doesn't wait for the disk: the file then outlasts the
    // program, however that ends, but a power cut within the next minute may leave it empty, or take it away.
    enum Disk { Now, Soon };
    bool save(std::string_view name, std::string_view bytes, Disk disk = Now);
    void remove(std::string_view name);
    // Renames a file that cannot be read to "name.broken" and logs it.
    void setAside(std::string_view name);
    // Locks a name until the result is released or the program ends. Null: another program has it.
    std::shared_ptr<void> hold(std::string_view name) const;

private:
    std::string pathOf(std::string_view name) const { return data_ + "/" + std::string(name); }
    Log& log_;
    std::string assets_, data_;
    bool keeps_;
    std::map<std::string, std::optional<std::string>, std::less<>> memory_; // instead of the folder; empty: removed
};

std::string besideProgram(std::string_view name); // path of a file or folder next to the running program
