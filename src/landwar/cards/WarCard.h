// Cards that the orders play on each other in the land war, good ones and bad ones.
//
//   Field<LandWarCardFace> myCard{this, "myCard"};               // takes the size of its place
//   myCard->show(Data->of<LandWarData>().landInfo.card);
//   Field<LandWarBigCard> bigCard{this, "bigCard", Hidden};      // for a card that was played
//   bigCard->showMovie(used, placesOfTheMines);                  // positions from the middle of the canvas
//   Fields<LandWarNoticeItem> noticeItem{this, "noticeItem#", 3, Hidden};
//   noticeItem[i].onReply = {this, &LandWarPanel::showReplayPanel};
//   noticeItem[i].show(log);                                     // null: hides the line
#pragma once
#include "core/panels/Moves.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"

// Markup: green for good cards, red for bad ones.
constexpr const char* inkOf(bool good) { return good ? "[00ff00]" : "[ff0000]"; }

class LandWarCardFace : public BaseBehaviour {
public:
    Field<Sprite> badge{this, ""};
    Field<Sprite> signSp{this, "signSp"}; // the card's picture
    Field<Sprite> propertySign{this, "propertySign"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const union_war_card* card); // null: not known
};

// Sparks that fly from a card to the mines of the order on which it was played.
class CardSparks : public Visual {
public:
    void fly(std::vector<Vec2> to, bool good); // positions from the middle of the card
    void onUpdate() override;
    void draw(Canvas&) override;
    Visual* copy() const override { return new CardSparks; }

private:
    std::vector<Vec2> to_;
    std::string spark_;
    double since_ = 0;
};

// The animation of a card that was played: it turns, shows its effect and both orders, and leaves.
class LandWarBigCard : public BaseBehaviour {
public:
    Field<CardSparks> sparks{this, "sparks"};
    Field<Sprite> bigLight{this, "bigLight", Hidden};
    Field<Node> lift{this, "lift"};
    Field<LandWarCardFace> card{this, "lift/card"};
    Field<Label> descTxt{this, "lift/card/descTxt"};
    Field<Sprite> back{this, "lift/card/back", Hidden}; // back of the card
    Field<Node> cardTipBg{this, "cardTipBg", Hidden};
    Field<Label> useTxt{this, "cardTipBg/useTxt"};
    Field<Moves> moves{this, "lift"}, turning{this, "sparks"}, band{this, ""};

    float timeShow = .5f, keepTime = 3, initScale = .2f;
    // Replaces an animation that is still running. An unknown card shows nothing.
    void showMovie(const LandWarData::UseCardInfo& used, std::vector<Vec2> mines = {});
    void hideCard();

private:
    void tellWho();
    std::vector<Vec2> mines_;
    bool good_ = false;
};

// A line about cards that another order has played on the player's, with a button to answer.
class LandWarNoticeItem : public BaseBehaviour {
public:
    Field<KnightBadge> badge{this, "badge"};
    Field<Sprite> propertySign{this, "propertySign"};
    Field<Label> shortNameTxt{this, "shortNameTxt"}, descTxt{this, "descTxt"};
    Field<Button> revengeBtn{this, "revengeBtn", Hidden}, repayBtn{this, "repayBtn", Hidden};
    Handler<const LandWarData::CardLog&> onReply;
    void show(const LandWarData::CardLog* log);
    void onCreate() override;

private:
    LandWarData::CardLog info_;
};
