// The rune workshop: four rough stones on a turning disc. Jewels melt into light, which fills the sign of a stone
// within some hours. A finished stone comes to the front, where its rune can be taken out. A tap on another stone turns
// the disc. The golden button does what the front stone needs.
#pragma once
#include "core/panels/CountdownLabel.h"
#include "core/panels/Moves.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"
#include "worldwar/runes/RuneFace.h"
#include "worldwar/runes/WorldWarRuneData.h"
#include "worldwar/runes/workshop/Wow3WorkshopFormula.h"

// A stone.
class Wow3WorkshopItem : public BaseBehaviour {
public:
    enum State { Locked, Empty, Finished, Making };
    Field<Sprite> body{this, "body"};
    Field<Button> button{this, "hit"}; // narrower than the picture, which has room for light
    Field<CountdownLabel> timeTxt{this, "timeTxt", Hidden};
    Field<Label> stateTxt{this, "stateTxt", Hidden};
    State state = Locked;
    void show(const WorldWarRuneData::WorkShopInfo* info, bool locked); // info null: the stone is empty
    void standAt(float place);                                          // place: 0 in front, then around the disc
    void onUpdate() override;

private:
    Around<class Wow3WorkshopPanel> panel_{this};
    void paint();
    WorldWarRuneData::WorkShopInfo info_;
};

class Wow3WorkshopPanel : public BaseBehaviour {
public:
    static constexpr int places = 4, jewels = 3;
    Field<Stage> stage{this, "stage"};
    Field<Button> btnClose{this, "btnClose"};
    Field<Label> titleTxt{this, "titleTxt"};
    Fields<Wow3WorkshopItem> items{this, "item#", places};
    Field<Sprite> streams{this, "streams", Hidden}; // melted jewels above the front stone
    Field<Sprite> glow{this, "glow", Hidden}, pillar{this, "pillar", Hidden}, rays{this, "rays", Hidden};
    Field<RuneFace> rune{this, "rune", Hidden}; // the rune that is taken out
    Field<Label> runeTxt{this, "runeTxt", Hidden};
    Field<Sprite> dusk{this, "dusk", Hidden};
    Field<BaseAvatar> cutter{this, "cutter"};
    // water, fire, wood, and hourglasses
    Fields<Sprite> drawer{this, "drawer#", jewels + 1};
    Fields<Button> drawerBtn{this, "drawer#", jewels + 1}; // shows the item while it is held
    Fields<HeldTag> hasTxts{this, "hasTxts#", jewels + 1};
    Fields<Sprite> jewel{this, "jewel#", jewels, Hidden}; // jewels on their way to a stone
    Field<Button> actBtn{this, "actBtn"};
    Field<Label> actTxt{this, "actTxt"};
    Field<Wow3WorkshopFormula> wow3WorkshopFormula{this, "formulaPanel", Hidden};
    Field<Moves> moves{this, ""};

    void turnTo(int slot);
    void ready(); // the server reports a finished stone
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onUpdate() override;

private:
    Wow3WorkshopItem& front() const { return items[size_t(front_ - 1)]; }
    const WorldWarRuneData::WorkShopInfo* infoOf(int slot) const;
    void onWorkshop(const Message& msg);
    void onMade(const Message& msg);
    void refresh();
    void touch(int slot);
    void showFront();
    void fillDrawers();
    void act();
    void hurry();
    void speed(int slot, bool gold);
    void onSpeed(const Message& msg);
    void pick();
    void reveal(int slot, const std::string& won);
    void clearSky(); // ends the animation of a finished rune at once
    void goToScience();
    int front_ = 1;
    bool looks_ = false; // the player has chosen the front stone
    float turned_ = 0;   // present turn of the disc, in places
    Replies replies{this, {
                              {CMD.WorldWar_tech, {this, &Wow3WorkshopPanel::onTech}, Replies::State},
                              {CMD.WorldWar_workshop, {this, &Wow3WorkshopPanel::onWorkshop}, Replies::State},
                          }};
    void onTech(const Message& msg);
};
