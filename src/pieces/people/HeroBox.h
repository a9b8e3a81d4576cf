// A hero in a frame coloured by quality: only the head, or the whole moving figure.
//
//   Field<HeroBox> hero{this, "hero"};      hero->show(info.mod, info.quality, HeroBox::Whole);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct ItemInfo;

class HeroBox : public BaseBehaviour {
public:
    Field<Sprite> box{this, "box"}, heroBg{this, "heroBg"}, icon{this, "icon"};
    Field<BaseAvatar> avatar{this, "avatar", Hidden};
    enum Part { Head, Whole };
    void onCreate() override;
    void show(const std::string& model, int quality, Part part = Head);
    void show(const ItemInfo& info, Part part = Head); // a hero card
    void hide() { setActive(false); }
};
