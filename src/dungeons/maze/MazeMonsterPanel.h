// The boss of a maze speaks before the fight.
#pragma once
#include "adventure/story/TalkPanel.h"
#include "dungeons/maze/MazeData.h"

class MazeMonsterPanel : public Encounter {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> descTxt{this, "descTxt"};
    void show(const fb_event& info, MazePlace at);

private:
    void finish() override;
    MazePlace at_;
};
