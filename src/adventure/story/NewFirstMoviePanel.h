// The opening story for new players, in ten steps. There is a fight between steps eight and nine. Most steps wait for a
// tap.
#pragma once
#include "adventure/story/Film.h"

class NewFirstMoviePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Film> film{this, "film"};
    Fields<Node> steps{this, "film/step#", 10, Hidden};
    Field<FilmMotes> light{this, "film/step1/light"}, pollen{this, "film/step9/pollen"};
    Field<FilmMotes> fireflies{this, "film/plain/fireflies"}, others{this, "film/pass/fireflies"};
    Field<Node> strip{this, "film/step8/strip"}, window{this, "film/step8/strip/window"}; // the hero's eyes
    Field<Label> s1Txt{this, "s1Txt", Hidden}, nameTxt{this, "nameTxt", Hidden};
    Field<Label> nextTxt{this, "nextTxt", Hidden};
    Field<Label> againTxt{this, "againTxt", Hidden}; // shown if the fight couldn't be loaded
    int step = 1;
    void show();              // plays the current step
    void showFrom(int which); // begins with this step
    void goOn();              // call this after the fight, whoever has won
    void onCreate() override;

private:
    void OnClick();
    void play();
    void prepare(int next);
    void showBG1toBG2();
    void showBG2toIndex();
    void fight();
    void keepMorning();
    void fightLate();
    void fightFails();
    bool begins_ = true; // no step was played yet
    bool inAnim = false;
    bool asked_ = false; // the fight was requested
    int refusals_ = 0;   // how often the server has refused the fight
};
