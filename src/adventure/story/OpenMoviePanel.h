// An overview of the game for new players: somebody shows four pictures, and a tap closes them.
#pragma once
#include "adventure/story/Film.h"

class OpenMoviePanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Film> film{this, "film"};
    int moving = 0; // number of taps; from 2 on, the next one closes the panel
    void show();
    void onClick();
    void moveOut();
    void onCreate() override;
    void onEnable() override { show(); }

private:
    void speak();
    Field<Moves> leaving_{this, "black"};
};
