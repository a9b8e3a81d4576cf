// Captions and layout files: the texts of a panel's widgets, and changes to what the flow does.
//
//   { "ShopPanel": { "buyBtn": {"look": "primary"}, "coinTxt": {"at": [200, -40], "edge": "top", "icon": "coin"} } }
//
// One file for each screen, one object for each class, properties by path; "" is the node of the class itself.
//   "HeroUpItem": {"like": "HeroInfoItem", …}   first all entries of that class, for widgets that exist; then its own
//   "slot#Btn": {…}                             slot1Btn, slot2Btn …; put lines for a single one after it
//   "~table": {…}                               an ornament without code; "~sheet" and others are made by the flow
//   at, size     centre relative to the middle of the parent, y upwards; the flow then no longer moves the node
//   places       "at" for each numbered widget: "seat#": {"places": [[0, 236], [-188, 262]]}
//   edge         top, bottom, left, right or two of them: "at" is relative to that edge. Top and bottom are those of
//                the window; left and right are those of the 640 units in its middle, where everything else stands
//   reach        left, right, top, bottom: sides that keep their distance to those of the window. "size" and "at" are
//                for a window of the usual shape; in a larger one a list that reaches "bottom" becomes longer, and a
//                street that reaches "left right" wider. A table does so by itself. On a page that reaches "left
//                right", such as a map, the edges left and right are those of the window
//   look, back   an entry of the theme; a picture behind everything in the node
//                shade: darkens what lies below the page; night: more, for what stands there without a sheet
//   sprite       a picture; on a button above its caption
//   model        a figure; its feet are at "at", its height is in "size"
//   action       what the figure does: sit, wave, sleep …
//   light        the picture adds its light to what is below, like rays and glows
//   cut          round, ring, arch or strip: cuts everything in the node to this shape
//   icon         a picture at the left end of a number, which gets a plate
//   text, font, title, color, align, letters    for a label: key, size, serif, RRGGBB, left/centre/right, outline
//   bold         for a label
//   down         for a label: vertical text with this many columns
//   grows        for a Gauge: left, right or up
//   tint, shadow a colour (RRGGBB): for everything in the node; instead of it, so that only its shape is left
//   mirrored     swaps left and right
//   alpha, depth, layer, hidden
//   board        size of a drawing whose parts all have "at" and "size"; they are scaled together with it
//   flow         how the flow treats it: icon, view, badge, bar, back, part, emblem, title, head, text, para;
//                help: a round button in the header; tall: a page that uses all available height;
//                letter: a text on paper, even if it is short;
//                free: code or the layout places what is inside; where nothing is, as in an ornament, it says nothing
//
// A second set of places, for a screen with two states; each path in it must also be in the class itself:
//   "ShopPanel.night": {"coinTxt": {"at": [0, -80]}}          process().layouts().arrange(*this, "night", isNight);
#pragma once
#include "engine/tree/Node.h"
#include <boost/json/fwd.hpp>
#include <map>
#include <set>

class Layouts {
public:
    explicit Layouts(Process& process) : process_(process) {}
    void read(std::string_view json, std::string_view file);
    void dress(Component& made, const std::vector<FieldBase*>& fields); // sets captions and layout of its class
    void arrange(Component& made, const std::string& set, bool on);     // off: back to the layout of its class
    std::string caption(const Node& n) const; // the caption of a widget from the texts; empty: it has none

    struct Value {
        Vec2 pair;
        float number = 0;
        std::string text;
        std::vector<Vec2> places;
    };
    struct Property;

private:
    struct Entry { // the properties of one path
        std::string path;
        std::vector<std::pair<const Property*, Value>> values;
        bool seen = false;  // it is visible, so its node may be made
        bool taken = false; // copied from another class, which may have more widgets
    };
    struct Class {
        std::string file, like;
        std::vector<Entry> entries;
    };
    void takeOver(Class& to, const std::string& name);
    Entry readEntry(std::string_view path, const boost::json::object& props, const std::string& where);
    void nameTexts(Component& made, const std::vector<FieldBase*>& fields);
    Process& process_;
    std::map<std::string, Class, std::less<>> classes_;
    std::set<std::string> told_; // errors that were logged
};

std::string classOf(const Component& c); // the name of its class in the code
