// Heroes and monsters, painted from the name of their model.
#pragma once
#include "engine/draw/Art.h"
#include "engine/paint/paint.h"

// listed: the entry for this model; words: entries for parts of names. The same name always gives the same figure.
Figure figureOf(const std::string& name, const Figure& listed, const std::map<std::string, Figure>& words);
Figure stranger(); // shown for unknown models

// action: one of those listed at Animation, or: statue (all of gold, doesn't move), stir (only its head is alive),
// awaken (the gold breaks off; then it stands). high: height of a person in pixels. Figures look to the left.
constexpr int figureFrames = 8; // in every action
void paintFigure(Picture& p, const Figure& f, std::string_view action, int frame, Vec2 feet, float high);
bool repeats(std::string_view action); // true if the action goes on until another one is played
float figureTop(const Figure& f);      // height of the head; 1 is the height of a person
void paintPortrait(Picture& p, const Figure& f);
