// Captions and layout files: what a component's widgets say, and where a screen wants them different from the flow.
//
//   { "ShopPanel": { "buyBtn": {"look": "primary"}, "coinTxt": {"at": [200, -40], "edge": "top", "icon": "coin"} } }
//
// One file a screen, one object a class, properties by path; "" is the node of the class itself.
//   "HeroUpItem": {"like": "HeroInfoItem", …}   all that is said there, as far as it has such widgets; then its own
//   "slot#Btn": {…}                             slot1Btn, slot2Btn …; a line for one of them stands behind it
//   "~table": {…}                               an ornament that no code knows; "~sheet" and others are the flow's
//   at, size     its centre from the middle of what is around it, y upwards; from here on the flow leaves it alone
//   places       of numbered widgets, one "at" for each: "seat#": {"places": [[0, 236], [-188, 262]]}
//   edge         top, bottom, left, right or two of them: "at" counts from that edge of the visible canvas
//   look, back   an entry of the theme; a picture behind everything in the node
//   sprite       a picture; on a button above its caption
//   model        somebody who stands there; the feet are at "at", "size" says how tall
//   action       what they do meanwhile: sit, wave, sleep …
//   light        the picture adds up with what is there, as rays and glows do
//   cut          round, ring, arch or strip: all that is in the node is seen in this outline only
//   icon         a picture at the left end of a number, on a plate of its own
//   text, font, title, color, align, letters    of a label: key, size, serif, RRGGBB, left/centre/right, contour
//   bold         likewise
//   down         of a label: it is written from above to below, in so many columns
//   grows        left, right or up: of a Gauge
//   veil         dark everywhere but here (ring or box), or but for the widget of this name
//   alpha, depth, layer, hidden
//   board        its size in a drawing that has "at" and "size" for all that stands on it; it grows and shrinks whole
//   cells        width, height, rows: children in a grid without gaps
//   flow         what the flow shall take it for: icon, view, badge, bar, back, part, emblem, title, head, text, para;
//                help: a round button in the header; tall: a page that takes all the height there is;
//                letter: a text that lies on paper, however short;
//                free: code places the children
//
// A second set of places, for a screen that looks different at times; what it names stands in the class as well:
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
    void dress(Component& made, const std::vector<FieldBase*>& fields); // the captions and the layout of its class
    void arrange(Component& made, const std::string& set, bool on);     // off: back to what its class says
    std::string caption(const Node& n) const; // what a widget without a text of its own says; empty: nothing

    struct Value {
        Vec2 pair;
        float number = 0;
        std::string text;
        std::vector<Vec2> places;
    };
    struct Property;

private:
    struct Entry { // of one path
        std::string path;
        std::vector<std::pair<const Property*, Value>> values;
        bool seen = false;  // it shows something, so it may make its node
        bool taken = false; // over from another class, which may have more widgets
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
    std::set<std::string> told_; // mistakes
};

std::string classOf(const Component& c); // its name in the code
