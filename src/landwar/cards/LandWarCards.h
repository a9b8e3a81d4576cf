// The war cards on the field: the card of the player's order, the cards that others have played on it, and an animation
// for each card played. This component owns its windows and handles all messages about cards.
//
//   Field<LandWarCards> cards{this, "cards"};
//   cards->minesOf = [this](const std::string& order) { return std::vector<Vec2>{…}; }; // on the canvas
#pragma once
#include "core/session/Replies.h"
#include "landwar/cards/LandWarCardPanel.h"

class LandWarCards : public BaseBehaviour {
public:
    Field<LandWarCardFace> myCard{this, "myCard"};
    Field<Button> detailBtn{this, "detailBtn"};
    Field<Sprite> usedSign{this, "usedSign", Hidden};
    Field<Label> alreadyTxt{this, "usedSign/alreadyTxt"};
    Field<CountdownLabel> flashTxt{this, "flashTxt"}; // time until the order gets the next card
    Fields<LandWarNoticeItem> cardLogList{this, "noticeItem#", 3, Hidden};
    Field<Label> tipTxt{this, "tipTxt", Hidden}; // shown if nobody has played a card
    Field<LandWarBigCard> bigCard{this, "bigCard", Hidden};
    Field<LandWarCardPanel> cardPanel{this, "cardPanel", Hidden};
    Field<LandWarReplyPanel> replayPanel{this, "replayPanel", Hidden};

    std::function<std::vector<Vec2>(const std::string& order)> minesOf; // where its members dig
    void play(const std::string& order);                                // plays the order's card on this order
    void showCard(const LandWarData::UseCardInfo& used);
    void showReplayPanel(const LandWarData::CardLog& log) { replayPanel->show(log); }
    void show(); // what the model says, also in the windows that are open
    void onCreate() override;
    void onEnable() override { show(); }

private:
    void showSelfCard();
    void showCardLogs();
    void onRefresh(const Message& msg);
    void onCard(const Message& msg);
    void onLog(const Message& msg);
    Replies replies{this, {
                              {CMD.UnionWar_refresCard, {this, &LandWarCards::onRefresh}},
                              {CMD.UnionWar_card, {this, &LandWarCards::onCard}},
                              {CMD.UnionWar_cardlog, {this, &LandWarCards::onLog}},
                          }};
};
