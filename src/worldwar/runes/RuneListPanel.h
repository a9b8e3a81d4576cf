// All runes for one place of a hero, to put on, exchange or take off.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/session/GameSocket.h"
#include "pieces/people/HeroInfo.h"
#include "worldwar/runes/RuneFace.h"
#include "worldwar/runes/RuneFilter.h"

class RuneListItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<RuneFace> runeIcon{this, "runeIcon"};
    Field<Label> runeNameTxt{this, "runeNameTxt"}, runeFightNum{this, "runeFightNum"}, proTxt{this, "proTxt"},
        runeHeroNameTxt{this, "runeHeroNameTxt"}, difShapeTxt{this, "difShapeTxt"};
    Field<Button> btnEqu{this, "btnEqu"}, btnCha{this, "btnCha"};
    void show(int rune);
    void onCreate() override;

private:
    Around<class RuneListPanel> panel_{this};
    int id_ = 0;
};

class RuneListPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> btnClose{this, "btnClose"};
    Field<RuneFilter> filter{this, "filter"};
    Field<LoopScrollView<RuneListItem>> list{this, "list"};
    Handler<const Message&> onSet;
    void show(int shape, const HeroInfo& hero);
    void refresh();
    void tap(int rune, bool button); // button: the card's button was tapped, not the card
    int hero() const { return hero_; }
    int place() const { return place_; }
    void onCreate() override;

private:
    void set(int type, int rune);
    int hero_ = 0, place_ = 1;
};
