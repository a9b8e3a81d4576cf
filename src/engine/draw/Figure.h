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

namespace Side { // colours of cloth that are told apart from far away; any other RRGGBB will do, too
enum : unsigned { Green = 0x3c8f63, Red = 0xc23b4a, Blue = 0x3f62c9, Friend = Blue, Foe = Red };
}
namespace Headwear { // a crown takes the place of a hat; helmets and veils stay on below it
enum { None, Crown, Circlet, Wreath };
}

namespace Tool { // what a figure holds instead of its weapon
enum { None, Nothing, Hammer, Rod, Banner, Lantern, Mug, Spoon };
}

// The same hero in the colour of a side, with something on the head or in the hand, wherever a model is asked for:
//   avatar->show(dressed(hero.mod, Side::Friend));
//   icon->set("head_" + dressed(hero.mod, 0xd9822b));
//   avatar->show(wearing(dressed(king.mod, Side::Green), Headwear::Crown));
//   avatar->show(holding(smith.mod, Tool::Hammer));
std::string dressed(const std::string& model, unsigned rgb);
std::string wearing(const std::string& model, int headwear);
std::string holding(const std::string& model, int tool);

struct Figure {
    std::string kind;          // "" is a person
    std::string nature;        // of a person, seen in the face and the stance: one of engine/paint/people/natures.cpp
    int weapon = Weapon::None; // of a person: by the name
    int sex = Sex::ByName;
    float size = 1;
    std::string clothes, hair, skin, eyes; // RRGGBB; empty: by the name
    bool uniform = false;                  // the clothes are those of a side, to be told from afar
    int headwear = Headwear::None;         // instead of what it usually has on the head
    int tool = Tool::None;                 // instead of its weapon
    int variant = 0;                       // chooses another one of the same kind; 0: by the name
    unsigned seed = 0; // follows from these; decides what is left open: faces, hair, clothes, colours
};
