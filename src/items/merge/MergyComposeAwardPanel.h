// Shows a new piece of equipment from the forge next to the worn one, with the difference in combat power.
//   awardPanel->show(item);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/DynamicCountLabel.h"
#include "core/popups/Celebration.h"
#include "data/ItemInfo.h"
#include "pieces/forward.h"
#include "pieces/people/Comparison.h"

class MergyComposeAwardPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Sprite> effectRound{this, "effectRound", Hidden}; // turns behind the piece, in the colour of its quality
    Field<Sprite> icon{this, "icon"};
    Field<Sprite> effect1{this, "effect1", Hidden}, effect2{this, "effect2", Hidden}; // flashes
    // The piece that it would replace: the weakest one that a team wears in this slot
    Field<Node> worn{this, "worn", Hidden};
    Field<Sprite> wornIcon{this, "worn/wornIcon"};
    Field<Label> wornTxt{this, "worn/wornTxt"};
    Field<BaseAvatar> hero{this, "hero", Hidden}; // a hero who would wear it

    Field<Node> infoBg{this, "infoBg"};
    Field<Label> itemName{this, "infoBg/itemName"};
    Field<DynamicCountLabel> scoreTxt{this, "infoBg/scoreTxt"};
    Field<Label> defTxt{this, "infoBg/defTxt"};
    Field<Node> mBg{this, "mBg"};
    Field<Comparison> props{this, "mBg/props"};
    Field<Label> descTxt{this, "mBg/descTxt"}, tipTxt{this, "mBg/tipTxt"};
    Field<Button> wearBtn{this, "wearBtn"}; // leads to the team that gains by the piece

    Handler<> closed;
    void prepare(const ItemInfo& item); // call this while the materials burn: loads the picture
    void show(const ItemInfo& item);
    void onCreate() override;
    void onDisable() override { closed(); }

private:
    void showPiece(const ItemInfo& item);
    void showWorn(const ItemInfo& item);
    void play(const ItemInfo& item);
    void count();
    void welcome();
    void wear();
    ItemInfo item_;
    int score_ = 0, team_ = 0; // team_: 0: no team gains
};
