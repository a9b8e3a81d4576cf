// Which pictures and models there are, and how each is painted while it has no picture file. Names come from the
// server and from other players, so they are looked up in lists and never taken as paths. A name on no list gets
// the same plain picture as every other such name, and is told once.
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
    std::string kind; // what it shows; "": what the words in its name say
    std::string mark; // letters on it
    int hue = -1;     // degrees; -1: by the name
    int number = -1;  // the one in its name
    std::string rest; // of the name, behind a listed beginning
    bool operator==(const Stand&) const = default;
};
struct Word : Stand {
    std::string alone; // the kind when no other word names one
};

struct ArtLists { // as in the files
    std::map<std::string, Stand> sprites;
    std::map<std::string, Word> spriteWords;
    std::map<std::string, Figure> models, modelWords;
};

// All that it takes to paint one sprite. It was looked up before: painting needs nothing else, on whatever thread.
struct Sketch {
    std::string file, bytes; // its picture file, if there is one
    bool whole = true;       // all of that is seen; else it fills the place and loses its edges
    Stand how;
    Figure figure; // of a portrait
    unsigned seed = 0;
    std::string paint(Picture& to) const; // what is wrong with the file; then it was painted without
};

// The lists are the files of assets/art/. Each is an object with any of these members:
//   "sprites":     {"lock": {"kind": "lock"}, "dice#": {"kind": "dice"}, "head_*": {"kind": "portrait"}, "sword": {}}
//   "spriteWords": {"sword": {"kind": "sword"}, "ice": {"hue": 200, "alone": "ice"}}
//   "models":      {"ranger": {"weapon": 2, "sex": 0, "clothes": "3c8f63", "hair": "cf4a3a"}}
//   "modelWords":  {"wolf": {"kind": "wolf"}}
// In a name # is any number, also inside "mark", and * any ending; names without them go first, then longer beginnings.
// Words say how a listed name is painted as far as its own entry doesn't; the longest one has the last say, and
// "alone" is the kind when no other word names one.
class Art {
public:
    Art(const Files& files, Log& log);
    ~Art();
    void read(std::string_view list, const std::string& file); // one more list

    const Stand& standOf(const std::string& sprite);
    const Figure& figureOf(const std::string& model);
    bool lists(const std::string& sprite) const; // asks silently
    bool knows(const std::string& sprite);       // it is on a list, and the figure of a portrait too
    bool wide(const std::string& sprite) { return standOf(sprite).kind == "scene"; } // a view rather than an icon
    bool soft(const std::string& sprite);                         // may be painted small and enlarged
    void paint(Picture& to, const std::string& sprite);           // fills it: from its file, or without
    Sketch sketch(const std::string& sprite);                     // the same in two steps
    void broken(const std::string& file, const std::string& why); // from now on its sprite is painted

    std::set<std::string> kinds() const; // all that the lists ask for

private:
    void ask(const std::string& sprite, Stand& stand) const; // the words in its name
    const Files& files_;
    Log& log_;
    ArtLists lists_;
    std::map<std::string, std::string> pictures_;     // their files
    std::unordered_map<std::string, Stand> stands_;   // of the names that were asked for
    std::unordered_map<std::string, Figure> figures_; // likewise
};
