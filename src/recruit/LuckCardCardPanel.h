// The lucky card that was drawn: its level, its words and what it brings. The best one offers a wish, all others the
// next draw.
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
    Fields<Toggle> checkBox{this, "BG/bigJi/checkBox#", 3}; // the paper of the wish
    Field<Input> wishTxt{this, "BG/bigJi/wishTxt"};
    Field<Button> writeBtn{this, "BG/bigJi/writeBtn"};
    Field<Node> otherJi{this, "BG/otherJi", Hidden};
    Field<Label> nextTxt{this, "BG/otherJi/nextTxt"}; // what the next draw costs and brings
    Field<Button> okBtn{this, "BG/otherJi/okBtn"}, againBtn{this, "BG/otherJi/againBtn"};
    Field<Button> closeBtn{this, "BG/closeBtn"};

    void show(const LuckCardNotify& drawn);
    void CloseMovie();
    void onCreate() override;
    void onDisable() override;

    static std::string levelName(int level); // 大吉 … 末吉
    static int levelQuality(int level);      // the colour that it has everywhere

private:
    void OpenMovie();
    void write();
    Around<class LuckCardPanel> luckPanel{this};
};
