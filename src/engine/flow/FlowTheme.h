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

constexpr Color onPaper(Color ink) { // what takes its place there: names, details, captions
    return ink == cream  ? Color{84, 54, 34}
           : ink == soft ? Color{138, 104, 72}
           : ink == gold ? Color{178, 92, 22}
                         : ink;
}

namespace font { // few sizes: each costs a font. None is smaller than the usual one: it has 10 points on a phone
constexpr int emblem = 44, title = 28, large = 22, reading = 20, usual = 18;
}
constexpr float lineHigh = 1.45f; // of a line, for each unit of its font
constexpr float labelHigh = 26;   // of one line in the usual font
constexpr int linesInRow = 6, linesSaid = 12, linesBesideRows = 8; // the most that a longer text takes there

constexpr Type onScene{36, gold, -1, Face::Title}; // the title of a page that begins with a scene
constexpr Type title{32, {255, 255, 255}, 0, Face::Bold}, heading{font::title, gold, -1, Face::Title},
    rowName{font::large, cream, -1, Face::Bold}, caption{font::usual, gold, -1, Face::Bold};
constexpr Type summary{36, gold, -1, Face::Bold}; // of a window, beside its picture
constexpr Type value{font::usual, cream}, centred{font::usual, cream, 0}, detail{font::usual, soft},
    below{font::usual, soft, 0};             // the name under a picture
constexpr Type letter{font::reading, cream}; // what somebody says or writes
constexpr Type prompt{font::usual, soft};    // beside a switch, a slider or a field: what it is for
constexpr Type bold(int size, Color ink) { return {size, ink, 0, Face::Bold}; }

// --- distances ---

constexpr float pad = 14, gap = 10;                   // inside a card; between things
constexpr float rowPad = 8, rowLeft = 10, rowGap = 8; // the same for the rows of a list: above and below, between them
constexpr float thingGap = 12;                        // between pictures in a list
constexpr float listPad = 8;                          // from the edge of a list to its rows
constexpr float sheetPad = 18;                        // from the edge of a page's sheet to what is on it
constexpr float fullSheet = 612, dialog = 540;        // widths of such a sheet
constexpr float leastPart = .4f;                      // of the room, for one with a list or tabs
constexpr float header = 50;                          // what its banner covers of it
constexpr float beadHigh = 36, beadPad = 20;
constexpr float boardPad = 12; // from the edge of a board to what is no list

// --- over the upper edge of a sheet ---

constexpr float bannerHigh = 72, bannerOut = 24, bannerEnds = 130; // ends: how much wider it is than the title
constexpr float leastBanner = 260, bannerPicture = 76;
constexpr float keeperHigh = 124, keeperFeet = 30;                                      // feet: so far below the edge
constexpr float aboveKeeper = 106, aboveBanner = 36, aboveButton = 20, belowSheet = 14; // free, up to the next bar
constexpr float raysWide = 720;

// --- what a finger meets ---

constexpr float mainButtonHigh = 62, footButtonHigh = 48; // in the footer of a page: the last ones, those before
constexpr float buttonHigh = 44, rowButtonHigh = 52, tileButtonHigh = 40;
constexpr float rowButton = 96, oneOfTwo = 82; // widths at the end of a row
constexpr float listButtonHigh = 48;           // in a list of nothing else
constexpr float roundButton = 58, widestButton = 280;
constexpr float tabHigh = 54, tabLower = 6, tabGap = 6, tabInset = 10; // lower: by so much, unless it is chosen
constexpr float checkHigh = 36, checkText = 42;                        // where the text beside the box begins
constexpr float sliderHigh = 40, inputHigh = 58, textAreaHigh = 132;
constexpr int buttonsInLine = 4, tabsInLine = 5, checksInLine = 2;

// --- pictures ---

constexpr float portrait = 104, oneOfMany = 92;               // on a card, alone and beside others
constexpr float inRow = 74, inRewardRow = 58, inSlimRow = 52; // in a row, beside rewards, in one of a single line
constexpr float speaker = 92;                                 // beside a balloon
constexpr float hero = 200, loneThing = 128;                  // on a card that shows little else
constexpr float furtherPicture = 46;                          // all but the first on a card
constexpr float viewShape = .42f;                             // the height of a landscape, for its width
constexpr float thing = 84;                                   // in a list
constexpr float lyingThing = 72, lyingCard = 148;             // in one that moves sideways
constexpr float rewardInRow = 50, loneReward = 68;            // at the end of a row, of one that says little else
constexpr float meterHigh = 20, tagHigh = 26, widestTag = 70;
constexpr float star = 26, listedStar = 32;
constexpr float badge = 26, dot = 20;                          // on a corner
constexpr float purseIcon = 34, purseHigh = 30, purseOut = 27; // an icon stands out so far from the plate of its number
constexpr int aFew = 12; // so many things are seen at once: they stand in the middle and need no scrolling

} // namespace theme
