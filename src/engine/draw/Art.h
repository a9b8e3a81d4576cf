// Which pictures and models exist, and how each is painted if it has no picture file. Names come from the server and
// from other players, so they are looked up in lists and never used as paths. All unknown names get the same plain
// picture, and each is logged once.
#pragma once
#include "engine/draw/Figure.h"
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>

class Files;
class Log;
class Picture;

// How a sprite is painted.
struct Stand {
    std::string kind; // what it shows; "": decided by the words in its name
    std::string mark; // letters on it
    int hue = -1;     // degrees; -1: decided by the name
    int number = -1;  // the number in its name
    std::string rest; // the part of the name matched by *
    bool operator==(const Stand&) const = default;
};
struct Word : Stand {
    std::string alone; // the kind if no other word gives one
};

struct ArtLists { // the contents of the files in assets/art
    std::map<std::string, Stand> sprites;
    std::map<std::string, Word> spriteWords;
    std::map<std::string, Figure> models, modelWords;
};

// Everything needed to paint a sprite. It can be painted on any thread.
struct Sketch {
    std::string file, bytes; // its picture file, if there is one
    bool whole = true;       // false: the file fills the place and its edges are cut off
    Stand how;
    Figure figure; // of a portrait
    unsigned seed = 0;
    std::string paint(Picture& to) const; // returns what is wrong with the file; it was then painted without it
};

// The lists are the files of assets/art/. Each is an object with any of these members:
//   "sprites":     {"lock": {"kind": "lock"}, "dice#": {"kind": "dice"}, "head_*": {"kind": "portrait"}, "sword": {}}
//   "spriteWords": {"sword": {"kind": "sword"}, "ice": {"hue": 200, "alone": "ice"}}
//   "models":      {"ranger": {"weapon": 2, "sex": 0, "clothes": "3c8f63", "hair": "cf4a3a"}}
//   "modelWords":  {"wolf": {"kind": "wolf"}}
// In a name, # stands for any number, also inside "mark", and * for any ending. Names without these are preferred, then
// the longest beginning. What the entry of a sprite leaves open is decided by the words in its name; the longest word
// counts most, and "alone" is the kind if no other word gives one.
class Art {
public:
    Art(const Files& files, Log& log);
    ~Art();
    void read(std::string_view list, const std::string& file); // adds another list

    const Stand& standOf(const std::string& sprite);
    const Figure& figureOf(const std::string& model);
    bool lists(const std::string& sprite) const; // it is on a list
    bool knows(const std::string& sprite);       // the same, also for the figure of a portrait; logs what is unknown
    bool wide(const std::string& sprite) { return standOf(sprite).kind == "scene"; } // a landscape, not an icon
    bool soft(const std::string& sprite);                         // may be painted small and then enlarged
    bool endless(const std::string& sprite);                      // a scene that fills a window of any width
    void paint(Picture& to, const std::string& sprite);           // from its file, or painted
    Sketch sketch(const std::string& sprite);                     // the same, to be painted later
    void broken(const std::string& file, const std::string& why); // unusable: its sprite is now painted

    std::set<std::string> kinds() const; // all kinds that the lists use

private:
    void ask(const std::string& sprite, Stand& stand) const; // fills in what the words in the name tell
    const Files& files_;
    Log& log_;
    ArtLists lists_;
    std::map<std::string, std::string> pictures_;     // file names of the pictures
    std::unordered_map<std::string, Stand> stands_;   // names that were looked up
    std::unordered_map<std::string, Figure> figures_; // models that were looked up
};
