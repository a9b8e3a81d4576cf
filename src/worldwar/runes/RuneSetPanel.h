// The stone circle at sunset shows the runes of the chosen hero, their sums, and what is missing. The four stones are
// the hero's four places; light runs from each rune into the ring.
#pragma once
#include "core/panels/Moves.h"
#include "core/popups/TipsManager.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroRow.h"
#include "worldwar/runes/RuneFace.h"
#include "worldwar/runes/RuneListPanel.h"

// A place of the hero.
class RuneStone : public BaseBehaviour {
public:
    Field<Sprite> stone{this, "stone"};
    Field<Button> addRune{this, "stone"};
    Field<Sprite> bed{this, "bed"}, AddImg{this, "AddImg"};
    Field<RuneFace> RuneImg{this, "RuneImg"};
    Field<Node> plate{this, "plate"};
    Field<Label> JinHuaValue{this, "plate/JinHuaValue"}, FuMoValue{this, "plate/FuMoValue"};
    Field<Label> promiseTxt{this, "promiseTxt", Hidden}; // the effect of a suit that lacks one rune
    Field<TipSign> tipSign{this, "tipSign", Hidden};
    // rune null: the place is empty; fits: a free rune is available
    void show(const RuneInfo* rune, bool fits, const std::string& promise);
};

// The runes' total effect on one value.
class RuneSum : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> Key{this, "Key"}, UpValue{this, "UpValue"}, EcmValue{this, "EcmValue"};
    void show(std::string_view prop, int percent, int enchanted);
};

// A complete suit, shown in the sky.
class RuneSuitSign : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Button> button{this, "icon"}; // shows the effect while it is held
    Field<Label> nameTxt{this, "nameTxt"}, rateTxt{this, "rateTxt"};
    void show(int suit, int tier, int worn);
};

class RuneSetPanel : public BaseBehaviour {
public:
    static constexpr int places = WorldWarRuneData::places, sums = 8, suits = 2;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Fields<RuneStone> heroRuneMsg{this, "stone#", places};
    Field<Sprite> ring{this, "ring"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Fields<RuneSuitSign> runeGroup{this, "runeGroup#", suits, Hidden};
    Field<Label> fightAdd{this, "fightAdd"};
    Fields<RuneSum> proAddTran{this, "sum#", sums};
    Field<HeroRow> row{this, "row"};
    Field<RuneListPanel> runeListPanel{this, "runeListPanel", Hidden};
    Field<Moves> moves{this, ""};

    void show();    // starts with the first hero
    void refresh(); // keeps the chosen hero
    void onCreate() override;
    void onDisable() override;

private:
    void showSelectInfo(HeroPtr hero);
    void showStones(const HeroInfo& hero);
    void showSums(const HeroInfo& hero);
    void showSuits(const HeroInfo& hero);
    void tap(int place);
    void onSetRune(const Message& msg);
    void shine(int place, bool complete);
    int pid_ = 0;
};
