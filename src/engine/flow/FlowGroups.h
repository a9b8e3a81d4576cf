// Finds widgets of one parent that belong together.
#pragma once
#include "engine/flow/FlowRoles.h"

const Node* senderIn(const Nodes& all); // in a chat, the button right after the text field; null: there is none

// A part of a section, or several that share a place.
struct Block {
    enum Kind { Loose, Caption, Buttons, Tabs, Checks, Control, List, Grid, Part } kind;
    Nodes nodes;
    Node* sender = nullptr;                  // for a text field: the button that sends its text
    float height = 0, indent = 0, after = 0; // after: distance to the next block
    bool grows = false;
};
std::vector<Block> blocksOf(const Nodes& all); // in order of declaration

// What a card or a row shows, by the way in which it is placed there.
struct Contents {
    Nodes views, pictures, marks, buttons, bars, heads, values, paras, others; // heads: one at most
    std::vector<Nodes> purses;                                                 // coinSp and coinTxt: icons with numbers
};
Contents contentsOf(Nodes all);
std::vector<Nodes> takePurses(Nodes& pictures, Nodes& values);
