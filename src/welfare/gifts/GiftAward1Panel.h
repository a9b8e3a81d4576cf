// What the next levels bring. The player stands at a door post, where children are measured, and the gifts stand on
// shelves that one has to grow up to. Who has reached a level is given its gift.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "engine/widgets/Stage.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

struct act_level_gift;

class GiftAward1Panel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title1Txt{this, "title1Txt"}; // how many levels are missing, or that it was reached
    Field<Label> title2Txt{this, "title2Txt"}; // what the gift is
    Field<Button> closeBtn{this, "closeBtn"};
    Field<BaseAvatar> avatar{this, "avatar"}, guide{this, "guide"};
    Field<Sprite> book{this, "book"};
    Fields<Label> notchTxt{this, "notchTxt#", 4};
    Field<Sprite> roundlight{this, "roundlight"}, gift{this, "gift"}, later{this, "later", Hidden};
    Field<Label> giftTxt{this, "giftTxt"}, laterTxt{this, "laterTxt", Hidden};
    Fields<ItemBox> itembox{this, "itembox#", 4, Hidden};
    Field<Label> talkTxt{this, "talkTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> determineTxt{this, "okBtn/determineTxt"};

    enum Mode { Preview, Claim };
    void show(const act_level_gift& row, Mode mode);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;

private:
    void placeNotches(int level, int next);
    void grow();
    void unpack();
    void claim();
    Field<Moves> moves_{this, ""};
    const act_level_gift* row_ = nullptr;
    Mode mode_ = Preview;
};

// The next gift, on the road below the town.
class LevelGift1 : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> ring{this, "ring", Hidden}; // it can be claimed
    Field<Sprite> icon{this, "icon"};
    Field<Sprite> firstSp{this, "firstSp", Hidden};
    Field<Label> levelTxt{this, "levelTxt"};
    void show(const act_level_gift& row, bool reached);
    void onCreate() override;
};
