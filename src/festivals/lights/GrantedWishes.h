// Shows the rewards of one or ten prayers. A lantern rises for each reward and opens; the best one comes last and is
// the largest. Then the totals are shown. The first tap speeds this up, the second one skips to the totals, and a later
// one closes it.
//
//   Field<GrantedWishes> granted{this, "granted", Hidden};
//   const int opening = granted->show(came, 10, hands); // number of lanterns with a reward, at most 10
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

// Divides the items among the lanterns. "came" begins with the best kind. The kinds take turns, one lantern each, until
// everything is distributed, so the first lantern holds the best kind. If there are more kinds than lanterns, the last
// kinds are left out.
std::vector<ItemInfo> shareOut(const std::vector<ItemInfo>& came, size_t lanterns);

// A lantern that opens like a flower and shows its reward.
class GrantedWish : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light"}, sail{this, "sail"}, back{this, "back"}, gift{this, "gift"},
        front{this, "front"};
    Field<Label> numTxt{this, "numTxt"};
    void hold(const ItemInfo& present);
    void pose(Vec2 at, float grown, float opened); // grown, opened: from 0 to 1
};

// The total of one kind of item.
class GrantedKind : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> numTxt{this, "numTxt"};
};

class GrantedWishes : public BaseBehaviour {
public:
    Field<Button> veil{this, "veil"}; // takes all taps
    Field<Sprite> rays{this, "rays"}, wave{this, "wave"};
    Fields<GrantedWish> wish{this, "wish#", 9, Hidden}; // in an arc around "best"
    Field<GrantedWish> best{this, "best"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Node> sum{this, "sum"}, kinds{this, "sum/kinds"};
    Field<Label> hintTxt{this, "hintTxt"};
    Handler<> onBest; // called when the best lantern opens
    Handler<> onEnd;  // called when the player closes it

    // The lanterns start at "hands". Returns how many of them hold a reward: 0 if nothing came.
    int show(std::vector<ItemInfo> came, int lanterns, Vec2 hands);
    void leave();
    void onCreate() override;
    void onUpdate() override;

private:
    void showSum(const std::vector<ItemInfo>& came);
    void tap();
    void runTo(float time);
    void pose();
    Vec2 hands_;      // the place from which the lanterns rise
    int wreath_ = 0;  // number of lanterns besides "best"
    float time_ = 0;  // seconds since the start of the animation; everything shown is computed from it
    float speed_ = 1; // speed of time_
};
