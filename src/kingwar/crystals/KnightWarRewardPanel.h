// The daily rewards of the king war. Crystals grow on the theatre's chandelier, below the burning candles, and the
// player shakes them off. Lucky cards bring gifts, and diamonds can be exchanged for crystals.
#pragma once
#include "core/models/BaseData.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KingWarData.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/GiftLine.h"

class KnightWarLuckCard : public BaseBehaviour { // a gift for lucky cards; a tap claims it
public:
    Field<Button> receiveBtn{this, ""};
    Field<Sprite> paper{this, "paper"};
    Field<Label> freTxt{this, "freTxt"};
    Field<GiftLine> Grid{this, "Grid"};
    Field<Sprite> receivedTxt{this, "receivedTxt", Hidden};
    void show(const KingWarData::GiftLuckcardInfo& gift, int number, int held);
};

class KnightWarExchangePanel : public BaseBehaviour { // exchanges diamonds for crystals
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<ExchangeList> scrollView{this, "scrollView"};
};

class KnightWarRewardPanel : public BaseBehaviour {
public:
    static constexpr int sources = 5, gifts = 3;
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, numTxt{this, "numTxt"};

    // The chandelier swings around its hook, with the player hanging on it.
    Field<Node> swing{this, "swing"};
    Field<Sprite> chandelier{this, "swing/chandelier"};
    Fields<Label> welfareTxt{this, "welfareTxt#", sources, Hidden};
    Field<Sprite> cord{this, "swing/cord"};
    Field<BaseAvatar> self{this, "swing/self"};
    Field<Moves> shaking{this, "shaking"};

    // Four figures hold a curtain that catches the crystals.
    Fields<BaseAvatar> holder{this, "holder#", 4};
    Field<Sprite> heap{this, "heap"}, cloth{this, "cloth"}, rain{this, "rain", Hidden};
    Field<Label> numberTxt{this, "numberTxt"}, additionTxt{this, "additionTxt"};
    Field<Balloon> talk{this, "talk", Hidden};

    Fields<KnightWarLuckCard> card{this, "card#", gifts, Hidden};
    Field<Button> exchangeBtn{this, "exchangeBtn"}, receiveBtn{this, "receiveBtn"};
    Field<KnightWarExchangePanel> exchangePanel{this, "KnightWarExchangePanel", Hidden};

    void onCreate() override;
    void onEnable() override;
    void onDisable() override { shaking->finish(); }

private:
    void show(const Message& msg);
    void showChandelier();
    void showGift();
    void showLuckCard();
    void showExchanges();
    void OnDailyGift();
    void claimCard(int id);
    void shake();
    int burning() const; // bits of the burning candles
    Replies replies{this, {{CMD.KingWar_gift, {this, &KnightWarRewardPanel::show}, Replies::State}}};
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};
