// What a widget is for the flow. This depends on its type, then on words in its name.
#pragma once
#include "engine/widgets/Widgets.h"

enum class Role {
    None,   // hidden, empty, or placed by something else
    Page,   // a panel of its own, over the whole canvas
    Title,  // of a page
    Close,  // a round button in the header, which does nothing but lead out: a tap beside the window presses it, too
    Help,   // a round button in the header
    Tab,    // chooses one of several views
    Check,  // a check box
    Button, //
    Slider, //
    Input,  //
    List,   //
    Grid,   //
    Part,   // a node with children
    View,   // a landscape; it gets the full width
    Icon,   // a picture, hero or monster
    Emblem, // a text of up to six bytes, shown on a tile
    Back,   // a background of a picture or of everything
    Rim,    // around a selected thing
    Badge,  // a small picture on the corner of another
    Dot,    // the red dot
    Bar,
    Head, // a name or heading
    Para, // a text of several lines
    Text,
};

// Meanings of words in a widget's name. FlowRoles.cpp has a table of the words, and tells what each does.
enum Topic : unsigned {
    Closes = 1 << 0,
    Helps = 1 << 1,
    Refuses = 1 << 2,
    Agrees = 1 << 3,
    Destroys = 1 << 4,
    Turns = 1 << 5,
    Titles = 1 << 6,
    Names = 1 << 7,
    Sentences = 1 << 8,
    Shorts = 1 << 9,
    States = 1 << 10,
    Counts = 1 << 11,
    Behind = 1 << 12,
    Chosen = 1 << 13,
    Marks = 1 << 14,
    Own = 1 << 15,
    Lit = 1 << 16,
};
bool is(const Node& node, unsigned topics); // true if it has any of them

using Nodes = std::vector<Node*>;

Role roleOf(const Node& node);           // None if the flow must not place the node
Role natureOf(const Node& node);         // the same, even if the flow does not place it
bool figured(const Node& node);          // a hero or monster with a shadow and feelings
bool holds(const Node& node, Role what); // true if anything inside has this role
Nodes visible(const Node& node);         // children that the flow must place; dots are placed elsewhere
// Removes all nodes for which "which" is true and returns them.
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
std::string_view meaning(const Node& button); // what its name alone makes it do; empty: nothing
std::string bare(std::string name);           // the name without its ending: "edit" for editBtn and editTxt
std::string family(std::string_view name);    // "city#" for city1, city2 …
