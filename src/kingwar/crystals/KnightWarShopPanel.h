// The wardrobe of the theatre, a shop where crystals are spent. Each item hangs there as a costume in the colour of its
// quality. A ghost behind the counter tries on the chosen one.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/models/BaseData.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "engine/widgets/Stage.h"
#include "pieces/rows/ExchangeList.h"

struct kingwar_crystal_exchange;

class KnightWarShopItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> cape{this, "cape"}, icon{this, "icon"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    void show(const kingwar_crystal_exchange& row);
    int id() const { return id_; }

private:
    Around<class KnightWarShopPanel> panel_{this};
    int id_ = 0;
};

class KnightWarShopScrollView : public DynamicScrollView<KnightWarShopItem> { // two rails, which scroll sideways
public:
    void show(const std::vector<const kingwar_crystal_exchange*>& goods);
};

class KnightWarShopPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, numTxt{this, "numTxt"};
    Field<Button> addBtn{this, "addBtn"}; // opens the page where crystals are earned
    Field<KnightWarShopScrollView> scrollView{this, "scrollView"};
    Field<BaseAvatar> keeper{this, "keeper"};
    Field<Moves> fitting{this, "worn"}; // the costume on the ghost
    Field<Sprite> cape{this, "worn/cape"}, icon{this, "worn/icon"};
    Field<Label> countTxt{this, "countTxt"}, nameTxt{this, "nameTxt"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<ExchangeButton> exchangeBtn{this, "exchangeBtn"};
    Field<PriceTag> priceTxt{this, "exchangeBtn/priceTxt"};

    void choose(int id);
    void onCreate() override;
    void onEnable() override;

private:
    void show(const kingwar_crystal_exchange& row);
    void buy(const kingwar_crystal_exchange& row);
    void toRewards();
    Around<class KnightWarPanel> knightWarPanel{this};
    int chosen_ = 0;
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
