// Hero cards that are collected in daily pieces. The panel shows the hero in a broken mirror, and each day restores a
// piece of the glass. With all pieces the player can wear the hero as their own figure.
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/DynamicScrollView.h"
#include "core/panels/Moves.h"
#include "core/popups/Balloon.h"
#include "core/popups/TipsManager.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/rows/GiftLine.h"
#include "promotions/PromotionData.h"

struct card_collect_list;
struct card_collect_reward;

// A card in the list, shown as a small mirror.
class CardCollectItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> kuang{this, "kuang"}, icon{this, "round/icon"};
    Field<Label> nameTxt{this, "nameTxt"}, dateTxt{this, "dateTxt"};
    Field<TipSign> tipNum{this, "tipNum", Hidden};
    void show(const PromotionData::CardCollectListInfo& card);
    void select(bool on);
    int id() const { return id_; }
    void onCreate() override;

private:
    Around<class CardCollectPanel> panel_{this};
    int id_ = 0;
};

// The rewards on a missing piece of the mirror.
class CardCollectDayItem : public BaseBehaviour {
public:
    Field<Button> itself{this, ""}; // claims today's piece; holding a finger on it names its rewards
    Field<GiftLine> gifts{this, "gifts"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> signBtn{this, "signBtn", Hidden}; // claims a missed day for diamonds
    Field<PriceTag> priceTxt{this, "signBtn/priceTxt"};
    void show(const card_collect_reward& reward, PromotionData::CardCollectCardInfo::Piece piece);
};

class CardCollectPanel : public BaseBehaviour {
public:
    static constexpr int pieces = 7;
    Field<Stage> stage{this, "stage"};
    Field<Label> moduletitleTxt{this, "moduletitleTxt"}, endTimeTxt{this, "endTimeTxt"};
    Field<Button> returnBtn{this, "returnBtn"}, tipBtn{this, "tipBtn"};

    Field<BaseAvatar> heroBox{this, "heroBox"}; // the hero in the mirror
    Fields<Sprite> shard{this, "shard#", pieces};
    Field<Sprite> glass{this, "glass"}; // the cracks
    Fields<CardCollectDayItem> day{this, "day#", pieces, Hidden};
    Field<Button> titleBtn{this, "titleBtn"}; // the hero's name; holding a finger on it explains the card
    Field<Label> nameTxt{this, "titleBtn/nameTxt"}, starTxt{this, "starTxt"};
    Field<Balloon> talk{this, "talk", Hidden};
    Field<BaseAvatar> own{this, "own"}; // the player's figure in front of the mirror

    Field<Button> dailyBtn{this, "dailyBtn"}; // the gift for every day
    Field<TipSign> dailyTip{this, "dailyBtn/dailyTip", Hidden};
    Field<DynamicScrollView<CardCollectItem>> mainScrollView{this, "mainScrollView"};

    Field<Button> tryBtn{this, "tryBtn"};
    Field<Label> tipTxt{this, "tryBtn/tipTxt"};
    Field<Button> getBtn{this, "getBtn"}; // claims today's piece
    Field<Label> getTxt{this, "getBtn/getTxt"};
    Field<Button> setAvatarBtn{this, "setAvatarBtn", Hidden}, cancelAvatarBtn{this, "cancelAvatarBtn", Hidden};
    Field<Moves> moves{this, ""};

    void choose(int card);
    void onCreate() override;
    void onEnable() override;
    void onDisable() override { cancelInvokes(); }

private:
    using Card = PromotionData::CardCollectCardInfo;
    Card& seen() const;                   // the card in the mirror; all buttons are for this card
    const card_collect_list* row() const; // null: not in the design tables
    PromotionData::CardCollectListInfo* listed(int card) const;
    bool over() const;                  // the card in the mirror has ended; the server decides when
    Card::Piece pieceOf(int day) const; // if the card has ended, all pieces count as taken
    void onInfo(const Message& msg);
    void dressForChannel();
    void mark(int card);
    void show();
    void showPieces();
    void showWords();
    void showButtons();
    void take(std::string_view command, const JsonObject& data);
    void takeToday();
    void makeUp(int day);
    void onPiece(const Message& msg);
    void wear(bool on);
    void tryOn();
    void countDown();
    std::string rewardsOf(const card_collect_reward& reward) const;
    Replies replies{this, {
                              {CMD.ActCollectCard_getinfo, {this, &CardCollectPanel::onInfo}, Replies::State},
                          }};
    int countTime = 0;   // seconds left of trying the figure on; 0: not trying
    Choice<int> chosen_; // in the list; the card may be still on its way to the mirror
};
