// How a hero or monster is painted, with names for the numbers in lists and design rows:
//   if (hero.weapon_type == Weapon::Bow) …
#pragma once
#include <string>

namespace Weapon { // what a figure holds; this also decides its clothes and how it strikes
enum { None, Sword, Bow, Staff, Lance, Lantern };
}
namespace Sex {
enum { ByName = -1, Woman, Man, Unknown };
}

namespace Side { // clothes of a side, easy to tell apart from far away; any other RRGGBB works too
enum : unsigned { Green = 0x3c8f63, Red = 0xc23b4a, Blue = 0x3f62c9, Friend = Blue, Foe = Red };
}
namespace Headwear { // A crown replaces a hat; helmets and veils stay on below it.
enum { None, Crown, Circlet, Wreath };
}

namespace Tool { // held instead of the weapon
enum { None, Nothing, Hammer, Rod, Banner, Lantern, Mug, Spoon };
}

// Variants of a model, usable wherever a model's name is: in the colour of a side, with something on the head or in the
// hand.
//   avatar->show(dressed(hero.mod, Side::Friend));
//   icon->set("head_" + dressed(hero.mod, 0xd9822b));
//   avatar->show(wearing(dressed(king.mod, Side::Green), Headwear::Crown));
//   avatar->show(holding(smith.mod, Tool::Hammer));
std::string dressed(const std::string& model, unsigned rgb);
std::string wearing(const std::string& model, int headwear);
std::string holding(const std::string& model, int tool);

struct Figure {
    std::string kind;          // "": a person
    std::string nature;        // a person's character, visible in face and posture: see engine/paint/people/natures.cpp
    int weapon = Weapon::None; // for a person; None: decided by the name
    int sex = Sex::ByName;
    float size = 1;
    std::string clothes, hair, skin, eyes; // RRGGBB; empty: decided by the name
    bool uniform = false;                  // the clothes show the colour of a side
    int headwear = Headwear::None;         // replaces the usual hat
    int tool = Tool::None;                 // held instead of the weapon
    int variant = 0;                       // another look of the same kind; 0: decided by the name
    unsigned seed = 0; // made from the name or the variant; decides everything left open, such as faces and hair
};
