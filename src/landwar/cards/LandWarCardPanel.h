// The windows of the war cards: to whom the own order's card can be given and what lies on the own order, and the
// answer to an order that has played cards on it. Both belong to LandWarCards, which plays the card.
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
    Field<CountdownLabel> flashTxt{this, "flashTxt", Hidden}; // the card was used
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
    Fields<Label> effectList{this, "effectTxt#", 5}; // the cards of the setting union_war_buff_order, and what adds
    Field<Label> detailsTxt{this, "detailsTxt"};
    Field<DynamicScrollView<LandWarCardKnightItem>> list{this, "list"};
    void show(); // as the model has it
    void onEnable() override;

private:
    void showEffects();
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_cardinfo, {this, &LandWarCardPanel::onInfo}, Replies::State}}};
};

class LandWarReplyPanel : public BaseBehaviour {
public:
    Field<Sprite> titleBg{this, "titleBg"}, sign{this, "sign"}; // a favour to return, a blow to answer
    Field<Label> titleTxt{this, "titleTxt"};
    Field<KnightBadge> badge{this, "badge"};
    Field<Label> shortNameTxt{this, "shortNameTxt"}, talkTxt{this, "talkTxt"}, msgTxt{this, "msgTxt"};
    Field<LandWarCardFace> card{this, "card"}; // which would be the answer
    Field<Label> tipTxt{this, "tipTxt", Hidden};
    Field<CountdownLabel> flashTxt{this, "flashTxt", Hidden};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Button> replayBtn{this, "replayBtn", Hidden}, backBtn{this, "backBtn", Hidden}; // returns it, strikes back
    void show(const LandWarData::CardLog& log);
    void showCard(); // whether the card that is held can answer
    void onCreate() override;

private:
    Around<LandWarCards> cards_{this};
    LandWarData::CardLog info_;
};
