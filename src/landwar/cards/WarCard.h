// Cards that the orders play on each other while they fight for the lands, kind ones and mean ones.
//
//   Field<LandWarCardFace> myCard{this, "myCard"};               // its size is that of its place
//   myCard->show(Data->of<LandWarData>().landInfo.card);
//   Field<LandWarBigCard> bigCard{this, "bigCard", Hidden};      // somebody has played one
//   bigCard->showMovie(used, placesOfTheMines);                  // as seen from the middle of the canvas
//   Fields<LandWarNoticeItem> noticeItem{this, "noticeItem#", 3, Hidden};
//   noticeItem[i].onReply = {this, &LandWarPanel::showReplayPanel};
//   noticeItem[i].show(log);                                     // null: the line is hidden
#pragma once
#include "core/panels/Moves.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"

// Green for good cards, red for bad ones.
constexpr const char* inkOf(bool good) { return good ? "[00ff00]" : "[ff0000]"; }

class LandWarCardFace : public BaseBehaviour {
public:
    Field<Sprite> badge{this, ""};
    Field<Sprite> signSp{this, "signSp"}; // its picture
    Field<Sprite> propertySign{this, "propertySign"};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const union_war_card* card); // null: nobody knows which one it is
};

// Light that flies from a card to the mines that it concerns.
class CardSparks : public Visual {
public:
    void fly(std::vector<Vec2> to, bool good); // seen from the middle of the card
    void onUpdate() override;
    void draw(Canvas&) override;
    Visual* copy() const override { return new CardSparks; }

private:
    std::vector<Vec2> to_;
    std::string spark_;
    double since_ = 0;
};

// The film of a card that was played: it turns, tells what it does and who played it on whom, and leaves.
class LandWarBigCard : public BaseBehaviour {
public:
    Field<CardSparks> sparks{this, "sparks"};
    Field<Sprite> bigLight{this, "bigLight", Hidden};
    Field<Node> lift{this, "lift"};
    Field<LandWarCardFace> card{this, "lift/card"};
    Field<Label> descTxt{this, "lift/card/descTxt"};
    Field<Sprite> back{this, "lift/card/back", Hidden}; // of the card
    Field<Node> cardTipBg{this, "cardTipBg", Hidden};
    Field<Label> useTxt{this, "cardTipBg/useTxt"};
    Field<Moves> moves{this, "lift"}, turning{this, "sparks"}, band{this, ""};

    float timeShow = .5f, keepTime = 3, initScale = .2f;
    // Takes the place of one that is still seen. Nothing is shown for a card that nobody knows.
    void showMovie(const LandWarData::UseCardInfo& used, std::vector<Vec2> mines = {});
    void hideCard();

private:
    void tellWho();
    std::vector<Vec2> mines_;
    bool good_ = false;
};

// What an order has played on the player's: a line with the way to answer.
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
