// Prepares the folder of assets that the program reads: assets FROM TO SOURCES
// The texts of all features are joined into one language file, and the design rows are packed. All other files are
// copied.
#include "DesignData.h"
#include "data/Blob.h"
#include "engine/Process.h"
#include "engine/system/Utf.h"
#include "worldwar/map/land/Terrain.h"
#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>
#include <map>
#include <set>

namespace fs = std::filesystem;
using Text = std::string;

// Ends the run: main catches it and prints its text. Mistakes in the assets' contents are counted
// instead, so one run can report many of them.
struct Failure : std::runtime_error {
    using runtime_error::runtime_error;
};

// The iterators take bytes straight from the buffer and don't touch the stream's state, so the
// test after them catches a file that couldn't be opened. An empty file gives an empty text.
static Text read(const fs::path& file) {
    std::ifstream in(file, std::ios::binary);
    Text all{std::istreambuf_iterator<char>(in), {}};
    if (!in) throw Failure(file.string() + ": cannot be read");
    return all;
}

// Doesn't write the file if its contents are the same, so that its time stays the same.
static void write(const fs::path& file, const Text& text) {
    if (fs::exists(file) && read(file) == text) return;
    fs::create_directories(file.parent_path());
    std::ofstream out(file, std::ios::binary);
    // Without the flush, a full disk might only show in the destructor, where the error would be
    // lost.
    if (!out.write(text.data(), std::streamsize(text.size())).flush())
        throw Failure(file.string() + ": cannot be written");
}

// One file for each feature, with "key = value" in each line.
class Language {
public:
    void add(const fs::path& file) {
        std::ifstream in(file);
        int number = 0;
        for (Text line; std::getline(in, line);) {
            // Blank lines and comments are counted too, so the number matches the one in an
            // editor.
            Text where = file.string() + ":" + std::to_string(++number);
            if (Text said(trimmed(line)); !said.empty() && said[0] != '#') addLine(said, where);
        }
    }
    Text text() const { return text_; }
    int mistakes = 0;

private:
    void addLine(const Text& line, const Text& where) {
        size_t cut = line.find('=');
        if (cut == line.npos) return tell(where + ": no \"=\": " + line);
        Text key(trimmed(std::string_view(line).substr(0, cut))),
            value(trimmed(std::string_view(line).substr(cut + 1)));
        // A key that starts with "[" would look like a section heading such as [Language].
        if (key.empty() || key[0] == '[') return tell(where + ": no key: " + line);
        if (value.empty()) return tell(where + ": " + key + " has no text");
        // The line was cut at its first "=", so "a = b=c" arrives here with the value "b=c" and is
        // refused.
        if (value.find('=') != value.npos)
            return tell(where + ": the text of " + key + " would end at its \"=\"; write \\x3d");
        // On a duplicate, emplace keeps the earlier entry, whose place the message names. One
        // Language takes the files of all features, so clashes between features are found too.
        auto [first, added] = keys_.emplace(key, where);
        if (!added) return tell(where + ": " + key + " is given twice, first at " + first->second);
        text_ += key + " = " + value + "\n";
    }
    void tell(const Text& what) {
        std::cerr << what << "\n";
        ++mistakes;
    }
    std::map<Text, Text> keys_;
    Text text_ = "[Language]\n";
};

// Files of texts, layouts, art and design rows are named after the source folder to which they belong: those of
// src/items/bag are called items_bag. "shared" belongs to no folder.
class Rooms {
public:
    explicit Rooms(const fs::path& sources) {
        // Parent folders count as well: src/items/bag gives both "items" and "items_bag".
        for (auto& e : fs::recursive_directory_iterator(sources))
            if (e.is_directory()) names_.insert(nameOf(fs::relative(e.path(), sources)));
    }
    bool takes(const fs::path& file) const { // file: a path inside the assets
        // Only the first part of the path and the stem are judged, not the folders between. The
        // stem loses just the last extension.
        bool named = std::set<fs::path>{"texts", "layouts", "art", "design"}.contains(*file.begin());
        return !named || names_.contains(file.stem());
    }
    Text all() const {
        Text list;
        for (auto& name : names_)
            list += (list.empty() ? "" : ", ") + name;
        return list;
    }

private:
    static Text nameOf(const fs::path& folder) {
        Text name = folder.generic_string();
        std::ranges::replace(name, '/', '_');
        return name;
    }
    std::set<Text> names_{"shared"};
};

static Text landOfWorldWar() { // one byte for each tile
    // Rows follow each other, so tile (3, 2) is at 2 * worldSize + 3.
    Text land(size_t(worldSize) * worldSize, '\0');
    for (int y = 0; y < worldSize; ++y)
        for (int x = 0; x < worldSize; ++x)
            land[size_t(y) * worldSize + size_t(x)] = char(terrainAt({x, y}));
    return land;
}

// Returns 1 if anything was reported, but still writes the output. TO must be a folder of its own,
// since files in it that this run didn't make are deleted.
static int layOut(const fs::path& from, const fs::path& to, const Rooms& rooms) {
    // Directory iteration has no fixed order; the sorted set gives the joined texts the same order
    // in each run.
    std::set<fs::path> files, made;
    for (auto& e : fs::recursive_directory_iterator(from))
        if (e.is_regular_file()) files.insert(fs::relative(e.path(), from));
    Language language;
    Process process({.assets = from});
    DesignData design;
    // Output has to go through here: a file missing from "made" is removed at the end.
    auto make = [&](const fs::path& name, const Text& text) {
        write(to / name, text);
        made.insert(name);
    };
    int strangers = 0;
    for (auto& name : files) {
        if (!rooms.takes(name)) {
            std::cerr << (from / name).string() << ": src has no folder of this name\n";
            ++strangers;
        }
        if (*name.begin() == "texts")
            language.add(from / name);
        else if (*name.begin() == "design")
            design.add(name.parent_path().filename(), from / name);
        else
            make(name, read(from / name));
    }
    make("bigMap", landOfWorldWar());
    make("Lan_zh_cn.txt", language.text());
    design.check();
    std::string data = design.packed();
    make("cache", data);
    make("cacheVersion", std::to_string(versionOf(data)));
    make("art/design.json", design.artList());
    // Collected first, so that nothing is removed while the iterator is still walking the folder.
    std::set<fs::path> old;
    for (auto& e : fs::recursive_directory_iterator(to))
        if (e.is_regular_file() && !made.contains(fs::relative(e.path(), to))) old.insert(e.path());
    for (auto& file : old)
        fs::remove(file);
    if (strangers)
        std::cerr << "A file is called after its folder in src, src/items/bag: items_bag. There are: " << rooms.all()
                  << "\n";
    // The sum is reduced to 0 or 1 because many systems keep only the low 8 bits of an exit
    // status, and 256 mistakes would pass as success.
    return strangers + language.mistakes + design.mistakes != 0;
}

// Rooms is built before layOut starts, so a SOURCES folder that can't be read ends the run before
// anything is written.
int main(int argc, char** argv) try {
    if (argc != 4) throw Failure("usage: assets FROM TO SOURCES");
    return layOut(argv[1], argv[2], Rooms(argv[3]));
} catch (const std::exception& e) {
    std::cerr << e.what() << "\n";
    return 1;
}
