// Shows the lucky card that was drawn: its level, text and rewards. With the best level the player can write a wish;
// with all others the panel offers the next draw.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/panels/Moves.h"
#include "pieces/forward.h"
#include "recruit/LuckCardData.h"

class LuckCardCardPanel : public BaseBehaviour {
public:
    Field<Moves> moves{this, ""};
    Field<Sprite> effectStar{this, "effectStar", Hidden};
    Field<Node> BG{this, "BG"};
    Field<Label> titileTxt{this, "BG/titileTxt"};
    Field<Sprite> jiSp{this, "BG/jiSp"};
    Field<Label> jiTxt{this, "BG/jiTxt"}, contentTxt{this, "BG/contentTxt"};
    Fields<ItemBox> itemBox{this, "BG/itemBox#", 2, Hidden};
    Field<Node> bigJi{this, "BG/bigJi", Hidden};
    Fields<Toggle> checkBox{this, "BG/bigJi/checkBox#", 3}; // choice of the paper for the wish
    Field<Input> wishTxt{this, "BG/bigJi/wishTxt"};
    Field<Button> writeBtn{this, "BG/bigJi/writeBtn"};
    Field<Node> otherJi{this, "BG/otherJi", Hidden};
    Field<Label> nextTxt{this, "BG/otherJi/nextTxt"}; // price and rewards of the next draw
    Field<Button> okBtn{this, "BG/otherJi/okBtn"}, againBtn{this, "BG/otherJi/againBtn"};
    Field<Button> closeBtn{this, "BG/closeBtn"};

    void show(const LuckCardNotify& drawn);
    void CloseMovie();
    void onCreate() override;
    void onDisable() override;

    static std::string levelName(int level); // from 大吉 (1) to 末吉 (5)
    static int levelQuality(int level);      // the quality whose colour stands for this level

private:
    void OpenMovie();
    void write();
    Around<class LuckCardPanel> luckPanel{this};
};
