// Makes a button golden while it is the one to tap, and blue otherwise. Its caption takes the colour that fits.
//   standOut(*batchBtn, hasGifts());
#pragma once
#include "engine/widgets/Widgets.h"

inline void standOut(Button& button, bool on) {
    button.node().dress.look = on ? "primary" : "button";
    button.node().touch(); // draws the caption again
}
