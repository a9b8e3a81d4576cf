// Exploring with tickets, or with diamonds if there are too few. The rewards appear on a scroll that unrolls.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"
#include "recruit/LuckCardData.h"

class LuckCardExpAwardPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Button> black{this, "black"}; // a tap anywhere closes the scroll
    Field<Node> paper{this, "paper"};
    Field<Sprite> leftBtn{this, "leftBtn"}, rightBtn{this, "rightBtn"}; // the rollers of the scroll
    Fields<ItemBox> ItemBoxes{this, "Grid/ItemBox#", 10, Hidden};
    void show(const std::vector<std::string>& reslist);
    void onCreate() override;

private:
    void CloseMovie();
};

class LuckCardExplorePanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Node> BG{this, "BG"};
    Field<Label> title{this, "BG/titleTxt"};
    Field<BaseAvatar> explorer{this, "BG/explorer"}; // the leading hero, walking on the map
    Field<Label> descTxt1{this, "BG/descTxt1"}, descTxt2{this, "BG/descTxt2"}, descTxt3{this, "BG/descTxt3"};
    Field<Button> onceBtn{this, "BG/onceBtn"}, tenBtn{this, "BG/tenBtn"};
    Field<Label> priceTxt1{this, "BG/onceBtn/priceTxt1"}, priceTxt2{this, "BG/tenBtn/priceTxt2"};
    Field<Button> closeBtn{this, "BG/closeBtn"};
    Field<LuckCardExpAwardPanel> awardPanel{this, "awardPanel", Hidden};

    enum Entrance { AsItIs, ComesBack, FliesIn };
    void show(const LuckCardShop& shop, Entrance how);
    void onCreate() override;

private:
    void CloseMovie();
    void search(int type);
    Around<class LuckCardPanel> luckPanel{this};
    LuckCardShop info_;
};
