// What there is to do in this world: somebody shows four pictures, and a tap sends the player off.
#pragma once
#include "adventure/story/Film.h"

class OpenMoviePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Film> film{this, "film"};
    int moving = 0; // taps so far; from 2 on the next one ends it
    void show();
    void onClick();
    void moveOut();
    void onCreate() override;
    void onEnable() override { show(); }

private:
    Field<Moves> leaving_{this, "black"};
};
