// A picture of the player's team, to be shared outside the game.
//   popUp->GenerateShareImage();      // then popUp->imagePath names the file; each one takes the place of the last
#pragma once
#include "engine/widgets/Stage.h"
#include "pieces/people/HeroPlace.h"

class HeroSharePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Sprite> headTex{this, "headTex"};                     // the player's head
    Field<BaseAvatar> bestModel{this, "bestModel"};             // the strongest hero
    Field<Sprite> bestPan{this, "bestPan"}, ring{this, "ring"}; // what that hero stands on
    Field<Label> heroNameTxt{this, "heroNameTxt"}, heroCpiTxt{this, "heroCpiTxt"};
    Field<Label> nameTxt{this, "nameTxt"}, channelTxt{this, "channelTxt"}, timeTxt{this, "timeTxt"};
    Field<Label> majorTxt{this, "majorTxt"}, cpiTxt{this, "cpiTxt"};
    Fields<HeroPlace> items{this, "team/FormationItem#", 15};
    void initData();
};

class GameUISharePopUp : public BaseBehaviour {
public:
    std::string imagePath; // empty: no picture was made
    void GenerateShareImage();
    void GenerateShareScreenshot() { keep("pic.jpg"); } // a picture of the whole screen

private:
    void take();
    void keep(const std::string& name);
    Ref<HeroSharePanel> picture_;
};
