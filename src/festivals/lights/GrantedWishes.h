// What the wind brings for ten wishes: as many lanterns rise, one after the other opens with its present, the best one
// last and largest, and then it stands there in sum. A tap hurries them, a second one shows the end, the next closes
// it.
//
//   Field<GrantedWishes> granted{this, "granted", Hidden};
//   granted->show({"3:clover:5", …}, hands, {this, &Panel::goOn});   // one reward text for each lantern
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/ItemInfo.h"

// One lantern. It opens like a flower, and its present stands in it.
class GrantedWish : public BaseBehaviour {
public:
    Field<Sprite> light{this, "light"}, sail{this, "sail"}, back{this, "back"}, gift{this, "gift"},
        front{this, "front"};
    Field<Label> numTxt{this, "numTxt"};
    void hold(const ItemInfo& present);
    void pose(Vec2 at, float grown, float opened); // both from 0 to 1
};

class GrantedWishes : public BaseBehaviour {
public:
    static constexpr int others = 9, kinds = 5;
    Field<Button> veil{this, "veil"}; // all of it takes the tap
    Field<Sprite> rays{this, "rays"}, wave{this, "wave"};
    Fields<GrantedWish> wish{this, "wish#", others};
    Field<GrantedWish> best{this, "best"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Node> sum{this, "sum"};
    Fields<Sprite> sumIcon{this, "sum/icon#", kinds, Hidden};
    Fields<Label> sumTxt{this, "sum/numTxt#", kinds, Hidden};
    Field<Label> hintTxt{this, "hintTxt"};
    Handler<> onBest; // the great one opens
    void show(const std::vector<std::string>& presents, Vec2 hands, Handler<> end);
    void leave(); // as it was: at once
    void onCreate() override;
    void onUpdate() override;

private:
    void tap();
    void pose();
    void sound(float before) const;
    void showSum(const std::vector<ItemInfo>& presents);
    Vec2 hands_;
    Handler<> end_;
    double last_ = 0, ended_ = 0;
    float time_ = 0, speed_ = 1; // seconds since the first one was let go, as they are seen
};
