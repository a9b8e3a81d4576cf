// How a hero or monster is painted, and what the numbers mean by which lists and design rows say it:
//   if (hero.weapon_type == Weapon::Bow) …
#pragma once
#include <string>

namespace Weapon { // what a figure holds; its clothes and its way to strike follow from it
enum { None, Sword, Bow, Staff, Lance, Lantern };
}
namespace Sex {
enum { ByName = -1, Woman, Man, Unknown };
}

// The same hero in the colour of a side, wherever a model is asked for:
//   avatar->show(dressed(hero.mod, 0x3f62c9));
//   icon->set("head_" + dressed(hero.mod, 0xc23b4a));
std::string dressed(const std::string& model, unsigned rgb);

struct Figure {
    std::string kind;          // "" is a person
    int weapon = Weapon::None; // of a person: by the name
    int sex = Sex::ByName;
    float size = 1;
    std::string clothes, hair, skin, eyes; // RRGGBB; empty: by the name
    int variant = 0;                       // chooses another one of the same kind; 0: by the name
    unsigned seed = 0; // follows from these; decides what is left open: faces, hair, clothes, colours
};
