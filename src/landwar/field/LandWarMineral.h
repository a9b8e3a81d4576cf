// A mine on the field of the land war, with the player who digs there. Ground, clothes and name show whether it belongs
// to the player's order, to another one, or to nobody. It shows a record of the model. When a holder is driven out, the
// new record is valid at once, and only the animation takes time.
//
//   mineral[i].stand(places.at(i));
//   mineral[i].show(gem); // at the start, and for each new record from the server
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

// Stars that twinkle above a mine, one at a time.
class LandWarStars : public BaseBehaviour {
public:
    Fields<Sprite> starList{this, "star#", 6, Hidden};
    void showStar();
    void hideStar();

private:
    void twinkle();
    bool isShow = false;
};

// Texts that rise above a mine and fade out. The newest one is the lowest.
class MineWords : public BaseBehaviour {
public:
    Field<Label> first{this, "first", Hidden}, last{this, "last"};
    Field<Moves> moves{this, ""};
    void rise(const std::string& text, const char* letters, Handler<> gone);
};

class LandWarMineral : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> mineral{this, "mineral"};
    Field<Sprite> light{this, "light", Hidden}; // around the player's own figure
    Field<Sprite> pad{this, "pad", Hidden};     // under the figure
    Field<LandWarStars> stars{this, "stars"};

    Field<Sprite> pole{this, "pole", Hidden};
    Field<KnightBadge> shortNameTxt{this, "shortNameTxt", Hidden}; // the order of the player who digs there
    Field<BaseAvatar> avatar{this, "avatar", Hidden};
    Field<Sprite> nameBg{this, "nameBg", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden};
    Field<Gauge> hpProgress{this, "hpProgress", Hidden};

    Field<Sprite> clickSign{this, "clickSign", Hidden}; // shown if the mine is free
    Field<Label> clickTxt{this, "clickTxt", Hidden};
    Field<Label> noneTxt{this, "noneTxt", Hidden}; // shown if no minerals are left
    Field<Label> countTimeTxt{this, "countTimeTxt", Hidden};

    Field<BaseAvatar> loser{this, "loser", Hidden}; // the last holder, who flies away
    Field<Sprite> burst{this, "burst", Hidden}, dust{this, "dust", Hidden}, way{this, "way", Hidden},
        thrown{this, "thrown", Hidden};
    Field<Sprite> blow{this, "blow", Hidden};
    Field<Moves> flight{this, "loser"}, coming{this, "avatar"}, trembling{this, ""};
    Field<Node> words{this, "words"};

    void stand(Vec2 foot);
    void show(LandWarData::Gem& record);          // resets record.fly after reading it
    void showGemChange(LandWarData::Gem& record); // after each round of digging; resets record.score after reading it
    void showUserHurt(const std::string& text);
    void showCD(int value);                    // counts down to 1
    enum Side { Ours = 1, Theirs, Own, Free }; // the numbers of the pictures
    static Side sideOf(const LandWarData::Gem& mine);
    Side side() const { return sideOf(gemInfo); }
    bool held() const { return !gemInfo.owner.empty() && !exhausted_; }
    const LandWarData::Gem& record() const { return gemInfo; }
    void onCreate() override;

private:
    void tap();
    void showRecord();
    void showGem();
    void showAvatar();
    void showHolder(bool on); // the holder's figure with name and badge
    void showHp();
    void showUserOut(const LandWarData::Gem& who);
    void showUserIn();
    void landed();
    void showCount();
    void showTipText(const std::string& text, const char* letters);
    float high() const; // height of the figure
    LandWarData::Gem gemInfo;
    bool known_ = false;     // show() was called
    bool leaving_ = false;   // the last holder is still flying away
    bool exhausted_ = false; // no minerals are left
    float grow_ = 1;         // scale; mines in front are larger
    int nowCD = 0;
    Pool<MineWords> pool_;
};
