// The boss of a maze has something to say before the fight.
#pragma once
#include "battle/cast/AvatarPanel.h"
#include "dungeons/maze/MazeData.h"
#include "heroes/HeroBox.h"

class MazeMonsterPanel : public BaseBehaviour {
public:
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<HeroBox> hero{this, "talk/hero"};
    Field<Label> nameTxt{this, "talk/nameTxt"}, talkTxt{this, "talk/talkTxt"};
    Field<Label> descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    Field<Label> okTxt{this, "okBtn/Label"};
    void show(const fb_event& info, MazePlace at);
    void onCreate() override;

private:
    void say(); // the next line
    void go();
    std::vector<std::string> _sayInfo;
    size_t count = 0; // lines that were said
    fb_event _info;
    MazePlace at_;
};
