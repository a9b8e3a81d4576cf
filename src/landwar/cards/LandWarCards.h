// The war cards on the field: the one that the own order holds, what others have played on it, and the film of each
// that is played. They bring their own windows and hear all that the server says of cards.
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
    Field<CountdownLabel> flashTxt{this, "flashTxt"}; // until the order holds another one
    Fields<LandWarNoticeItem> cardLogList{this, "noticeItem#", 3, Hidden};
    Field<Label> tipTxt{this, "tipTxt", Hidden}; // nobody has played any
    Field<LandWarBigCard> bigCard{this, "bigCard", Hidden};
    Field<LandWarCardPanel> cardPanel{this, "cardPanel", Hidden};
    Field<LandWarReplyPanel> replayPanel{this, "replayPanel", Hidden};

    std::function<std::vector<Vec2>(const std::string& order)> minesOf; // where its members dig
    void play(const std::string& order);                                // the own card, on this order
    void showCard(const LandWarData::UseCardInfo& used);
    void showReplayPanel(const LandWarData::CardLog& log) { replayPanel->show(log); }
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    void showSelfCard();
    void showCardLogs();
    void showChange(); // of the card, in all windows
    void askNext();
    void onRefresh(const Message& msg);
    void onCard(const Message& msg);
    void onLog(const Message& msg);
    Replies replies{this, {
                              {CMD.UnionWar_refresCard, {this, &LandWarCards::onRefresh}},
                              {CMD.UnionWar_card, {this, &LandWarCards::onCard}},
                              {CMD.UnionWar_cardlog, {this, &LandWarCards::onLog}},
                          }};
    int askedAfter_ = -1; // the end of the card after which the next one was asked for
};
