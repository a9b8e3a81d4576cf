// Announces heroes that reached a new level, one after the other, above whatever is open. Newer ones replace those who
// still wait, so that it never lags behind; whoever comes first while a banner is shown only shines on the road.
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
    Field<Label> levelUpSign{this, "banner/levelUpSign", Hidden}; // rises above the hero's head
    void show(const std::vector<HeroPtr>& risen);

private:
    void next();
    void showMovie(const HeroInfo& hero);
    Field<Moves> moves_{this, ""};
    std::deque<HeroPtr> list; // those who wait
};
