// What the wind brings for a wish, or for ten: a lantern rises for each present and opens with it, the best one last
// and largest. Then all that came stands there in sum. A tap hurries them, a second one shows the end, and once that
// was seen the next one closes it.
//
//   Field<GrantedWishes> granted{this, "granted", Hidden};
//   const int opening = granted->show(came, 10, hands); // for ten wishes; less when fewer things came
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

// Divides what came, the best kind first, over so many lanterns: the kinds take one in turn, as long as there is
// something to put into it. So the first present is the best, and together they are all that came. When there are more
// kinds than lanterns, the last ones are left out.
std::vector<ItemInfo> shareOut(const std::vector<ItemInfo>& came, size_t lanterns);

// One lantern. It opens like a flower, and its present stands in it.
class GrantedWish : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light"}, sail{this, "sail"}, back{this, "back"}, gift{this, "gift"},
        front{this, "front"};
    Field<Label> numTxt{this, "numTxt"};
    void hold(const ItemInfo& present);
    void pose(Vec2 at, float grown, float opened); // both from 0 to 1
};

// So much of a kind came in all.
class GrantedKind : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> numTxt{this, "numTxt"};
};

class GrantedWishes : public BaseBehaviour {
public:
    Field<Button> veil{this, "veil"}; // takes every tap
    Field<Sprite> rays{this, "rays"}, wave{this, "wave"};
    Fields<GrantedWish> wish{this, "wish#", 9, Hidden}; // a wreath around the best one
    Field<GrantedWish> best{this, "best"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Node> sum{this, "sum"}, kinds{this, "sum/kinds"};
    Field<Label> hintTxt{this, "hintTxt"};
    Handler<> onBest; // the great one opens
    Handler<> onEnd;  // the player has seen it all

    // They rise from the hands. Gives back how many of them open: none when nothing came.
    int show(std::vector<ItemInfo> came, int lanterns, Vec2 hands);
    void leave();
    void onCreate() override;
    void onUpdate() override;

private:
    void showSum(const std::vector<ItemInfo>& came);
    void tap();
    void runTo(float time);
    void pose();
    Vec2 hands_;      // from where they rise
    int wreath_ = 0;  // so many open before the best one
    float time_ = 0;  // seconds since the first one was let go, as they are seen: all that is shown follows from it
    float speed_ = 1; // of this time
};
