// The opening story of a new player, in ten steps: how they came, who found them, and the first morning. Between the
// eighth and the ninth they fight. Most steps wait for a tap.
#pragma once
#include "adventure/story/Film.h"

class NewFirstMoviePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Film> film{this, "film"};
    Fields<Node> steps{this, "film/step#", 10, Hidden};
    Field<FilmMotes> light{this, "film/step1/light"}, pollen{this, "film/step9/pollen"};
    Field<FilmMotes> fireflies{this, "film/plain/fireflies"}, others{this, "film/pass/fireflies"};
    Field<Node> strip{this, "film/step8/strip"}, window{this, "film/step8/strip/window"}; // with the hero's eyes
    Field<Label> s1Txt{this, "s1Txt", Hidden}, nameTxt{this, "nameTxt", Hidden};
    Field<Label> nextTxt{this, "nextTxt", Hidden};
    Field<Label> againTxt{this, "againTxt", Hidden}; // the fight did not come
    int step = 1;
    void show();               // this step
    void showAlone(int which); // to look at it
    void goOn();               // after the fight, however it ended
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
    bool inAnim = false;
    bool asked_ = false; // for the fight
    int refusals_ = 0;
};
