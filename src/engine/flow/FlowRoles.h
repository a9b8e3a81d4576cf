// What a widget is to the flow. Its type decides first, then a word of its name.
#pragma once
#include "engine/widgets/Widgets.h"

enum class Role {
    None,   // hidden, empty, or placed by somebody else
    Page,   // a panel of its own, over the whole canvas
    Title,  // of the page
    Close,  // round buttons in the header
    Help,   //
    Tab,    // one of several views
    Check,  // a box to tick
    Button, //
    Slider, //
    Input,  //
    List,   //
    Grid,   //
    Part,   // a node with children
    View,   // a landscape, as wide as possible
    Icon,   // also a hero or monster
    Emblem, // a word of up to six bytes on a tile
    Back,   // behind a picture, or behind everything
    Effect, // over a picture
    Badge,  // small, on the corner of a picture
    Dot,    // something waits
    Bar,
    Head, // the name of the thing
    Para, // more than a line
    Text,
};

// What words of a name tell; the table of words stands in FlowRoles.cpp.
enum Topic : unsigned {
    Closes = 1 << 0,
    Helps = 1 << 1,
    Switches = 1 << 2,
    Titles = 1 << 3,
    Shorts = 1 << 4,
    Names = 1 << 5,
    Sentences = 1 << 6,
    Behind = 1 << 7,
    Over = 1 << 8,
    Marks = 1 << 9,
    Counts = 1 << 10,
    Levels = 1 << 11,
    Stars = 1 << 12,
    Agrees = 1 << 13,
    Refuses = 1 << 14,
    Destroys = 1 << 15,
    Less = 1 << 16,
    More = 1 << 17,
    Turns = 1 << 18,
    States = 1 << 19,
    Grounds = 1 << 20,
    Claims = 1 << 21, // of what the player has earned
    Chosen = 1 << 22,
    Own = 1 << 23, // of a row: it is the player's
    Lit = 1 << 24,
    Past = 1 << 25,
};
bool is(const Node& node, unsigned topics); // any of them

using Nodes = std::vector<Node*>;

Role roleOf(const Node& node);           // for the flow: None when it must leave the node alone
Role natureOf(const Node& node);         // whoever places it
bool figured(const Node& node);          // a hero or monster with shadow and feelings
bool vacant(const Node& node);           // one of several places for a thing, with nothing in it
bool holds(const Node& node, Role what); // somewhere inside
Nodes visible(const Node& node);         // children to place; dots find their corner themselves
// Removes those for which that is true from the others, and gives them back.
template <class Which> Nodes take(Nodes& from, Which which) {
    Nodes out;
    std::erase_if(from, [&](Node* n) {
        bool one = which(n);
        if (one) out.push_back(n);
        return one;
    });
    return out;
}
Nodes take(Nodes& from, std::initializer_list<Role> roles);
std::string bare(std::string name);        // "edit" for editBtn and editTxt, which belong together
std::string family(std::string_view name); // "city#" for city1, city2 …
int numberOf(std::string_view name);       // 2 for city2, 0 without one
