// Which widgets of one parent belong together, although each is a field of its own.
#pragma once
#include "engine/flow/FlowRoles.h"

using Columns = std::vector<Nodes>;

// Widgets that only make sense beside others.
struct Bonds {
    explicit Bonds(const Nodes& all);
    Node *less = nullptr, *value = nullptr, *more = nullptr; // minus, how many, plus
    Node* sends = nullptr;         // beside a list, the button right behind the field whose text it sends
    std::vector<Columns> numbered; // icon1 with name1 and buyBtn1, icon2 with name2 …
    bool steps() const { return less && more; }
    bool turns() const { return steps() && !value && is(*less, Turns); } // they leaf through what they stand beside
    bool binds(const Node* node) const;
};

// One thing that a section stacks, or several that share a place.
struct Block {
    enum Kind { Loose, Caption, Buttons, Tabs, Checks, Control, Stepper, Numbered, List, Grid, Part } kind;
    Nodes nodes;
    Columns columns = {};                    // of Numbered
    Nodes beside = {};                       // at its ends: less and more, or the button that sends
    float height = 0, indent = 0, after = 0; // after: from its lower end to the next
    bool grows = false;
};
std::vector<Block> blocksOf(const Nodes& all); // in the order of declaration
