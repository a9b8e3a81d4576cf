// Finds widgets of one parent that belong together.
#pragma once
#include "engine/flow/FlowRoles.h"

using Columns = std::vector<Nodes>;

// Widgets that only make sense together with others.
struct Bonds {
    explicit Bonds(const Nodes& all);
    Node* sends = nullptr;         // the button right after a text field, whose text it sends
    std::vector<Columns> numbered; // icon1 with name1 and buyBtn1, icon2 with name2 …
    bool binds(const Node* node) const;
};

// A part of a section, or several that share a place.
struct Block {
    enum Kind { Loose, Caption, Buttons, Tabs, Checks, Control, Numbered, List, Grid, Part } kind;
    Nodes nodes;
    Columns columns = {};                    // for Numbered
    Nodes beside = {};                       // the button that sends
    float height = 0, indent = 0, after = 0; // after: distance to the next block
    bool grows = false;
};
std::vector<Block> blocksOf(const Nodes& all); // in order of declaration
