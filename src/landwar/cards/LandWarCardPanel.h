// The windows for war cards. One chooses an order on which the card is played and lists the cards in force on the
// player's own order; the other answers an order that has played cards. Both belong to LandWarCards, which plays the
// card.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/CountdownLabel.h"
#include "core/session/Replies.h"
#include "landwar/cards/WarCard.h"

class LandWarCards;

// An order on which the card can be played.
class LandWarCardKnightItem : public BaseBehaviour {
public:
    Field<KnightBadge> shortNameTxt{this, "shortNameTxt"};
    Field<Label> heroNameTxt{this, "heroNameTxt"}, stateTxt{this, "stateTxt"};
    Field<Button> useBtn{this, "useBtn", Hidden};
    Field<CountdownLabel> flashTxt{this, "flashTxt", Hidden}; // shown after the card was used, until the next one
    void show(const LandWarData::CardTarget& target);
    void onCreate() override;

private:
    Around<LandWarCards> cards_{this};
    std::string id_;
};

class LandWarCardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<LandWarCardFace> cardSign{this, "cardSign"};
    Field<Label> descTxt{this, "descTxt"};
    Field<CountdownLabel> flashTxt{this, "flashTxt"};
    Fields<Sprite> effectSign{this, "effectSign#", 3};
    Fields<Label> effectList{this, "effectTxt#", 5}; // setting union_war_buff_order lists them
    Field<Label> detailsTxt{this, "detailsTxt"};
    Field<DynamicScrollView<LandWarCardKnightItem>> list{this, "list"};
    void show(); // shows the model's data
    void onEnable() override;

private:
    void showEffects();
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_cardinfo, {this, &LandWarCardPanel::onInfo}, Replies::State}}};
};

class LandWarReplyPanel : public BaseBehaviour {
public:
    Field<Sprite> titleBg{this, "titleBg"}, sign{this, "sign"}; // depend on whether the cards were good or bad
    Field<Label> titleTxt{this, "titleTxt"};
    Field<KnightBadge> badge{this, "badge"};
    Field<Label> shortNameTxt{this, "shortNameTxt"}, talkTxt{this, "talkTxt"}, msgTxt{this, "msgTxt"};
    Field<LandWarCardFace> card{this, "card"}; // the card that would be played in reply
    Field<Label> tipTxt{this, "tipTxt", Hidden};
    Field<CountdownLabel> flashTxt{this, "flashTxt", Hidden};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Button> replayBtn{this, "replayBtn", Hidden}; // answers good cards
    Field<Button> backBtn{this, "answerBtn", Hidden};   // answers bad ones
    void show(const LandWarData::CardLog& log);
    void showCard(); // updates whether the card held can be a reply
    void onCreate() override;

private:
    Around<LandWarCards> cards_{this};
    LandWarData::CardLog info_;
};
