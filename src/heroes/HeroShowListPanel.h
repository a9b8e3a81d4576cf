// The catalogue of all heroes that exist in the game so far, with filters for quality, weapon and kind.
#pragma once
#include "core/lists/DropDown.h"
#include "core/lists/LoopScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

struct hero_info;

// A hero of the design data; a tap opens the card.
class HeroListHeadItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<HeroBox> hero{this, "hero"};
    Field<Label> nameTxt{this, "nameTxt"};
    Field<Sprite> major{this, "major"}, classSign{this, "classSign"};
    Field<Sprite> newSign{this, "newSign", Hidden}, kingSign{this, "kingSign", Hidden};
    void show(const hero_info* who); // null: an empty frame
    void onCreate() override;

private:
    const hero_info* info = nullptr;
};

class HeroShowListPanel : public BaseBehaviour {
public:
    enum Order { ByQuality, NewFirst };
    Field<Label> title{this, "title"}, countTxt{this, "countTxt"};
    Field<Button> returnBtn{this, "returnBtn"};
    Field<DropDown> qualityType{this, "filters/qualityType"}, newType{this, "filters/newType"},
        majorType{this, "filters/majorType"}, kindType{this, "filters/kindType"};
    Field<LoopScrollView<HeroListHeadItem>> heroList{this, "heroList"};
    Field<Label> downTipTxt{this, "downTipTxt"};

    // 0 means all. quality 6 also includes everything above.
    static std::vector<const hero_info*> getHeroList(int major, int quality, Order order, int kind);
    void onCreate() override;
    void onEnable() override { showList(); }

private:
    void showList();
    std::vector<int> kinds_{0}; // the kind behind each entry of kindType
};
