// What pictures are called and how they are painted while there is no picture file. The lists come from the
// assets; a name on no list is a mistake and is told once.
#pragma once
#include <map>
#include <set>
#include <string>
#include <string_view>

class Log;

// How a hero or monster is painted.
struct Figure {
    std::string kind; // "" is a person
    int weapon = 0;   // 1 sword, 2 bow, 3 staff, 4 lance and shield, 5 lantern; 0: by the name
    int sex = -1;     // 0 woman, 1 man
    float size = 1;
    unsigned seed = 0; // decides what is left open: faces, hair, clothes, colours
};

class Art {
public:
    struct Stand { // how a sprite without art is drawn
        std::string mark, kind;
        int hue = -1;
    };
    void readSprites(std::string_view json, std::string_view file, Log& log); // by name or by the beginning of a name
    void readFigures(std::string_view json, std::string_view file, Log& log);
    const std::pair<const std::string, Stand>* standOf(std::string_view sprite) const; // the longest beginning that is known
    bool wide(std::string_view sprite) const;                                          // a view rather than an icon
    const std::map<std::string, Figure>& words() const { return words_; }              // what a part of a model's name says

private:
    std::map<std::string, Stand, std::less<>> sprites_;
    std::map<std::string, Figure> words_;
};
