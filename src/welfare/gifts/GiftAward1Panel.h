// Shows the gift for the next level. The player stands at a door post with a notch for each level, and the gifts lie on
// shelves at the height of their levels. A player who has reached the level receives the gift.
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
    Field<Label> title1Txt{this, "title1Txt"}; // the levels still missing, or that the level was reached
    Field<Label> title2Txt{this, "title2Txt"}; // name of the gift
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

private:
    void placeNotches(int level, int next);
    void grow();
    void unpack();
    void claim();
    Field<Moves> moves_{this, ""};
    const act_level_gift* row_ = nullptr;
    Mode mode_ = Preview;
};

// The button of the next gift, on the road below the town.
class LevelGift1 : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> ring{this, "ring", Hidden};               // the gift can be claimed, or soon
    Field<Sprite> plate{this, "plate"}, icon{this, "icon"}; // plate: in the colour of the first thing in the pack
    Field<Sprite> firstSp{this, "firstSp", Hidden};
    Field<Label> countTxt{this, "countTxt"}, levelTxt{this, "levelTxt"}; // countTxt: how many of it
    void show(const act_level_gift& row, bool near);
    void onCreate() override;
};
