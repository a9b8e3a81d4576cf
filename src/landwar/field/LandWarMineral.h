// A mine on the field of the land war: whether it is free, who digs there, and what happens to them. Ours, theirs and
// free ones are told apart by ground, clothes and name. What it shows is a record of the model; when a holder is driven
// out the new record holds at once, only the picture takes its time.
//
//   mineral[i].stand(places.at(i));
//   mineral[i].show(gem); // laid out, or another record from the server
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"
#include "pieces/forward.h"

// Stars that twinkle over a mine, one at a time.
class LandWarStars : public BaseBehaviour {
public:
    Fields<Sprite> starList{this, "star#", 6, Hidden};
    void showStar();
    void hideStar();

private:
    void twinkle();
    bool isShow = false;
};

// Words that rise over a mine and fade: the last line is what counts.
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
    Field<Sprite> light{this, "light", Hidden}; // around the player
    Field<Sprite> pad{this, "pad", Hidden};     // under who digs there
    Field<LandWarStars> stars{this, "stars"};

    Field<Sprite> pole{this, "pole", Hidden};
    Field<KnightBadge> shortNameTxt{this, "shortNameTxt", Hidden}; // their order
    Field<BaseAvatar> avatar{this, "avatar", Hidden};
    Field<Sprite> nameBg{this, "nameBg", Hidden};
    Field<Label> heroNameTxt{this, "heroNameTxt", Hidden};
    Field<Gauge> hpProgress{this, "hpProgress", Hidden};

    Field<Sprite> clickSign{this, "clickSign", Hidden}; // it is free
    Field<Label> clickTxt{this, "clickTxt", Hidden};
    Field<Label> noneTxt{this, "noneTxt", Hidden}; // nothing is left
    Field<Label> countTimeTxt{this, "countTimeTxt", Hidden};

    Field<BaseAvatar> loser{this, "loser", Hidden}; // driven out, on their way through the air
    Field<Sprite> burst{this, "burst", Hidden}, dust{this, "dust", Hidden}, way{this, "way", Hidden},
        thrown{this, "thrown", Hidden};
    Field<Sprite> blow{this, "blow", Hidden};
    Field<Moves> flight{this, "loser"}, coming{this, "avatar"}, trembling{this, ""};
    Field<Node> words{this, "words"};

    void stand(Vec2 foot);
    void show(LandWarData::Gem& record);          // fly is told once
    void showGemChange(LandWarData::Gem& record); // after a turn of digging; what was gained is told once
    void showUserHurt(const std::string& text);
    void showCD(int value);                    // counts down to 1
    enum Side { Ours = 1, Theirs, Own, Free }; // as the pictures are numbered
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
    void showHolder(bool on); // with all that names them
    void showHp();
    void showUserOut(const LandWarData::Gem& who);
    void showUserIn();
    void landed();
    void showCount();
    void showTipText(const std::string& text, const char* letters);
    float high() const; // of who digs there
    LandWarData::Gem gemInfo;
    bool known_ = false;     // there is a record
    bool leaving_ = false;   // the one before is still in the air
    bool exhausted_ = false; // nothing is left
    float grow_ = 1;         // what is nearer is larger
    int nowCD = 0;
    Pool<MineWords> pool_;
};
