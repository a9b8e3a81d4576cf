// Heroes and monsters, painted from the name of their model.
#pragma once
#include "engine/draw/Art.h"
#include "engine/paint/paint.h"

// listed: what is known of this very model; words: what a part of a name says. The same name always gives the same
// figure.
Figure figureOf(const std::string& name, const Figure& listed, const std::map<std::string, Figure>& words);
Figure stranger(); // who stands in for models that nobody knows

// action: one of those listed above Animation; or statue, all of gold and still; stir, when only the head of that is
// alive; awaken, when the gold breaks off, after which it stands. A person is high pixels tall and looks to the left.
constexpr int figureFrames = 8; // of every action
void paintFigure(Picture& p, const Figure& f, std::string_view action, int frame, Vec2 feet, float high);
bool repeats(std::string_view action); // until something else is played
float figureTop(const Figure& f);      // how high the head reaches, as a share of a person's height
void paintPortrait(Picture& p, const Figure& f);
