// One place of a formation, as the card of a player shows it: the hero who stands there, or the lock on it.
#pragma once
#include "battle/BaseAvatar.h"
#include "heroes/HeroInfo.h"

class HeroInfoItem : public BaseBehaviour {
public:
    Field<Sprite> ring{this, "ring"}; // on which the hero stands
    Field<Sprite> lockImg{this, "lockImg", Hidden};
    Field<BaseAvatar> Avatar{this, "Avatar", Hidden};
    Field<Label> levelLabel{this, "levelLabel"}, starLabel{this, "starLabel"};
    Field<Sprite> major{this, "major"}, classSign{this, "classSign"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, cpiTxt{this, "cpiTxt"};
    Field<Button> con{this, ""};
    HeroPtr info; // empty: nobody stands here

    void lock(int pos);             // tells when this place opens
    void show(const HeroPtr& hero); // empty: nobody
    void onCreate() override;

private:
    enum State { Free, Locked };
    void clear(State state, const std::string& text);
    void onClick();
};
