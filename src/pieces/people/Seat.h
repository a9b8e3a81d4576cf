// A seat that is taken or free: at the court of a faction, and for the four leaders on the war map.
//
//   Fields<Seat> seat{this, "seat#", 4};
//   seat[i].show({.uid = m.uid, .name = m.role_name, .mod = m.mod, .quality = m.quality, .badge = "2icon"});
//   seat[i].showFree(tr("LeagueWar.heroNameTxt"));
//   seat[i].chair->set("woodenSeat" + std::to_string(faction));    // "throne1", "goldenSeat1": with its number
//
//   "seat#": {"places": [[-228, 60], [-76, 60], [76, 60], [228, 60]]}     in a layout, about 150 apart
//
// A tap on the holder shows their card. Those on the right half of a scene should look to the left:
//   seat[i].avatar->changeDirect = BaseAvatar::Left;
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct Holder {
    std::string uid, name, mod;
    int quality = 0;
    std::string badge; // picture of the post; empty: none
};

class Seat : public BaseBehaviour {
public:
    Field<Sprite> chair{this, "chair"};
    Field<Sprite> shadow{this, "shadow", Hidden};
    Field<BaseAvatar> avatar{this, "avatar", Hidden};
    Field<Button> look{this, "look", Hidden};
    Field<Sprite> posSign{this, "posSign", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const Holder& holder);
    void showFree(const std::string& text);
    bool taken() const { return taken_; }
    void onCreate() override;

private:
    void showHolder(bool there);
    std::string uid_;
    bool taken_ = false;
};

class Throne : public Seat {};  // larger, for a higher post
class LowSeat : public Seat {}; // smaller, for a lower post
