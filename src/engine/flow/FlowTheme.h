// Inks, types and sizes of what the flow places. Each stands for one thing: change it here, and look at all screens.
// Coordinates within one drawing (a frame around a picture, a shadow under a hero) stand where they are drawn.
#pragma once
#include "engine/widgets/Widgets.h"

struct Type { // how a text is set
    int size;
    Color ink;
    int align = -1;
    Face face = Face::Regular;
};

namespace theme {

// --- texts ---

constexpr Color cream{242, 238, 228}, soft{190, 199, 230}, gold{255, 222, 150}, faint{140, 150, 190};

namespace font { // few sizes: each costs a font
constexpr int emblem = 44, title = 28, large = 21, usual = 18, small = 16, tiny = 14;
}
constexpr float lineHigh = 1.45f; // of a line, for each unit of its font
constexpr float labelHigh = 26;   // of one line in the usual font

constexpr Type title{font::title, gold, 0, Face::Title}, heading{font::title, gold, -1, Face::Title},
    rowName{font::large, cream, -1, Face::Bold}, caption{font::usual, gold, -1, Face::Bold};
constexpr Type value{font::usual, cream}, centred{font::usual, cream, 0}, detail{font::small, soft},
    small{font::small, soft, 0};
constexpr Type prompt{font::usual, soft}; // beside a switch, a slider or a field: what it is for
constexpr Type bold(int size, Color ink) { return {size, ink, 0, Face::Bold}; }

// --- distances ---

constexpr float pad = 14, gap = 10;            // inside a card; between things
constexpr float rowPad = 10, rowGap = 8;       // the same for the rows of a list: above and below, between them
constexpr float thingGap = 12;                 // between pictures in a list
constexpr float listPad = 8;                   // from the edge of a list to its rows
constexpr float sheetPad = 18;                 // from the edge of a page's sheet to what is on it
constexpr float fullSheet = 612, dialog = 540; // widths of such a sheet
constexpr float header = 66;                   // height of its title

// --- what a finger meets ---

constexpr float mainButtonHigh = 62, footButtonHigh = 48; // in the footer of a page: the last ones, those before
constexpr float buttonHigh = 44, rowButtonHigh = 42, tileButtonHigh = 38;
constexpr float listButtonHigh = 48; // in a list of nothing else
constexpr float roundButton = 46, widestButton = 280;
constexpr float tabHigh = 50, tabGap = 6;
constexpr float checkHigh = 36, checkText = 42; // where the text beside the box begins
constexpr float sliderHigh = 40, inputHigh = 46, textAreaHigh = 132;
constexpr int buttonsInLine = 4, tabsInLine = 5, checksInLine = 2;

// --- pictures ---

constexpr float portrait = 92, inRow = 62, inSlimRow = 44; // on a card, in a row, in a row of one line
constexpr float hero = 200, loneThing = 128;               // on a card that shows little else
constexpr float furtherPicture = 46;                       // all but the first on a card
constexpr float viewShape = .42f;                          // the height of a landscape, for its width
constexpr float thing = 84;                                // in a list
constexpr float lyingThing = 72, lyingCard = 148;          // in one that moves sideways
constexpr float smallThing = 62;                           // at the end of a row
constexpr float star = 26, listedStar = 32;
constexpr float badge = 26, dot = 20;                          // on a corner
constexpr float purseIcon = 34, purseHigh = 30, purseOut = 27; // an icon stands out so far from the plate of its number
constexpr int aFew = 12; // so many things are seen at once: they stand in the middle and need no scrolling

} // namespace theme
