// Tells which heroes have reached a new level, one after the other, wherever the player is.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"
#include "pieces/people/HeroInfo.h"
#include <deque>

class HeroLevelUp : public BaseBehaviour {
public:
    Field<Node> banner{this, "banner"};
    Field<BaseAvatar> avatar{this, "banner/avatar"};
    Field<Label> nameTxt{this, "banner/nameTxt"}, levelTxt{this, "banner/levelTxt"};
    Field<Sprite> levelUpEffect{this, "banner/levelUpEffect", Hidden};
    Field<Label> levelUpSign{this, "banner/levelUpSign", Hidden}; // rises from the hero's head
    void show(const std::vector<HeroPtr>& risen);                 // behind those who still wait

private:
    void next();
    void showMovie(const HeroInfo& hero);
    Field<Moves> moves_{this, ""};
    std::deque<HeroPtr> list; // still to be told; the first one is shown
};
