// An earlier opening story in two parts, each with pictures and a button at the end.
//   main->adventure->showFirstMoviePanel(1);
#pragma once
#include "adventure/story/Film.h"

class FirstMoviePanel : public BaseBehaviour {
public:
    Field<Film> film{this, "film"};
    Fields<Node> parts{this, "film/part#", 2, Hidden};
    Field<Button> firstCombatBtn{this, "firstCombatBtn", Hidden}, goToWorldBtn{this, "goToWorldBtn", Hidden};
    Field<Label> dreamTxt{this, "firstCombatBtn/dreamTxt"}, adventure{this, "goToWorldBtn/adventure"};
    void show(int index); // 1: up to the first fight; 2: after it
    void onCreate() override;
};
