// Colours, fonts and sizes used by the flow. Each has a single purpose: after a change, look at all screens. Sizes
// inside a single drawing, such as a frame or a shadow, are in the code that draws it.
#pragma once
#include "engine/widgets/Widgets.h"

struct Type { // font, colour and alignment of a text
    int size;
    Color ink;
    int align = -1;
    Face face = Face::Regular;
};

namespace theme {

// --- texts ---

constexpr Color cream{242, 238, 228}, soft{190, 199, 230}, gold{255, 222, 150}, faint{140, 150, 190};

constexpr Color onPaper(Color ink) { // the colour used on paper for names, details and captions
    return ink == cream  ? Color{84, 54, 34}
           : ink == soft ? Color{138, 104, 72}
           : ink == gold ? Color{178, 92, 22}
                         : ink;
}

namespace font { // Only a few sizes, as each needs a font. The usual one is the smallest: 10 points on a phone.
constexpr int emblem = 44, title = 28, large = 22, reading = 20, usual = 18;
}
constexpr float lineHigh = 1.45f;                                  // height of a line, as a factor of its font size
constexpr float labelHigh = 26;                                    // height of a line in the usual font
constexpr int linesInRow = 6, linesSaid = 12, linesBesideRows = 8; // most lines of a longer text there

constexpr Type onScene{36, gold, -1, Face::Title}; // title of a page that begins with a scene
constexpr Type title{32, {255, 255, 255}, 0, Face::Bold}, heading{font::title, gold, -1, Face::Title},
    rowName{font::large, cream, -1, Face::Bold}, caption{font::usual, gold, -1, Face::Bold};
constexpr Type summary{36, gold, -1, Face::Bold}; // summary of a window, beside its picture
constexpr Type value{font::usual, cream}, centred{font::usual, cream, 0}, detail{font::usual, soft},
    below{font::usual, soft, 0};             // name below a picture
constexpr Type letter{font::reading, cream}; // something said or written by somebody
constexpr Type prompt{font::usual, soft};    // heading beside a switch, slider or text field
constexpr Type bold(int size, Color ink) { return {size, ink, 0, Face::Bold}; }
constexpr Type emblem(float side) { // a few letters in place of a picture
    return {side > 80 ? font::emblem : side > 50 ? font::large : font::usual, {255, 255, 255}, 0, Face::Title};
}

// --- distances ---

constexpr float pad = 14, gap = 10;                   // inside a card; between things
constexpr float rowPad = 8, rowLeft = 10, rowGap = 8; // for rows of a list: inside, above and below; between them
constexpr float thingGap = 12;                        // between pictures in a list
constexpr float listPad = 8;                          // between the edge of a list and its rows
constexpr float sheetPad = 18;                        // between the edge of a sheet and its contents
constexpr float fullSheet = 612, dialog = 540;        // widths of a sheet
constexpr float leastPart = .4f;                      // of the available height, for sheets with a list or tabs
constexpr float header = 50;                          // the part of the sheet that the banner covers
constexpr float beadHigh = 36, beadPad = 20;
constexpr float boardPad = 12; // between the edge of a board and anything but a list

// --- above the upper edge of a sheet ---

constexpr float bannerHigh = 72, bannerOut = 24, bannerEnds = 130; // bannerEnds: how much wider it is than the title
constexpr float leastBanner = 260, bannerPicture = 76;
constexpr float keeperHigh = 124, keeperFeet = 30;                                      // keeperFeet: below the edge
constexpr float aboveKeeper = 106, aboveBanner = 36, aboveButton = 20, belowSheet = 14; // free space up to the next bar
constexpr float raysWide = 720;

// --- buttons and fields ---

constexpr float mainButtonHigh = 62; // in the footer of a page
constexpr float buttonHigh = 44, rowButtonHigh = 52, tileButtonHigh = 40;
constexpr float rowButton = 96, oneOfTwo = 82; // widths at the end of a row
constexpr float roundButton = 58, widestButton = 280;
constexpr float tabHigh = 54, tabLower = 6, tabGap = 6, tabInset = 10; // tabLower: for tabs not chosen
constexpr float checkHigh = 36, checkText = 42;                        // checkText: where the text begins
constexpr float sliderHigh = 40, inputHigh = 58, textAreaHigh = 132;
constexpr int buttonsInLine = 4, tabsInLine = 5, checksInLine = 2;

// --- pictures ---

constexpr float portrait = 104, oneOfMany = 92;               // on a card: alone; beside others
constexpr float inRow = 74, inRewardRow = 58, inSlimRow = 52; // in a row; beside rewards; in a row of a single line
constexpr float speaker = 92;                                 // beside a speech balloon
constexpr float hero = 200, loneThing = 128;                  // on a card with little else
constexpr float furtherPicture = 46;                          // all but the first picture on a card
constexpr float viewShape = .42f;                             // height of a landscape as a part of its width
constexpr float thing = 84;                                   // in a list
constexpr float lyingThing = 72;                              // in a list that scrolls sideways
constexpr float rewardInRow = 50, loneReward = 68;            // at the end of a row; in a row with little else
constexpr float meterHigh = 20, tagHigh = 26, widestTag = 70;
constexpr float badge = 26, dot = 20;                          // on a corner
constexpr float purseIcon = 34, purseHigh = 30, purseOut = 27; // purseOut: how far an icon sticks out of its plate
constexpr int aFew = 12;                                       // this many things need no scrolling and are centred

} // namespace theme
