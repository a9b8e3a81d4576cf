// A hero in a frame of their quality: the head, or the whole figure as it moves.
//
//   Field<HeroBox> hero{this, "hero"};      hero->show(info.mod, info.quality);
#pragma once
#include "battle/BaseAvatar.h"

struct ItemInfo;

class HeroBox : public BaseBehaviour {
public:
    Field<Sprite> box{this, "box"}, heroBg{this, "heroBg"}, icon{this, "icon"};
    Field<BaseAvatar> avatar{this, "avatar", Hidden};
    void onCreate() override;
    void show(const std::string& model, int quality, bool isMovie = false);
    void show(const ItemInfo& info, bool isMovie = false); // a hero card
    void hide() { setActive(false); }
};
