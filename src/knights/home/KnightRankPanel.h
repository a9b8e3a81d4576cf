// The ranking of this server's orders by stars: a hall with the banners of all. The player can vote for one of the
// three best.
#pragma once
#include "core/lists/LoopScrollView.h"
#include "core/panels/Moves.h"
#include "core/panels/RankBadge.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "knights/KnightData.h"
#include "pieces/KnightBadge.h"

class KnightRankItem : public BaseBehaviour { // the banner of an order
public:
    Field<Sprite> cloth{this, "cloth"};
    Field<RankBadge> rankTxt{this, "rankTxt"};
    Field<KnightBadge> shortName{this, "shortName"};
    Field<Label> nameTxt{this, "nameTxt"}, leagueName{this, "leagueName"}, levelTxt{this, "levelTxt"},
        numTxt{this, "numTxt"}, starTxt{this, "starTxt"};
    Field<Button> lookBtn{this, "lookBtn"};
    Field<Button> goodBtn{this, "goodBtn"}; // votes for the order, if it is one of the best
    void show(const KnightData::RankInfo& info);
    void showLike();
    const std::string& id() const { return id_; }
    void onCreate() override;

protected:
    void showOrder(const KnightData::RankInfo& info);
    bool own() const; // true for the player's order
    Around<class KnightRankPanel> panel_{this};

private:
    std::string id_;
};

// One of the three best.
class KnightRankBanner : public KnightRankItem {
public:
    Field<Sprite> yellowBox{this, "yellowBox", Hidden}; // marks the player's order
    void show(const KnightData::RankInfo& info);
};

class KnightRankPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<KnightRankBanner> best{this, "best#", 3, Hidden};
    Field<Label> rankTxt{this, "rankTxt"}; // rank of the player's order
    Field<LoopScrollView<KnightRankItem>> list{this, "list"};
    Field<Node> hearts{this, "hearts"};
    void like(const KnightRankItem& banner);
    void look(const std::string& id);
    void onUpdate() override;

private:
    void onList(const Message& msg);
    void showLike();
    void raiseHearts(Vec2 from);
    Pool<Sprite> flying_;
    Replies replies{this, {
                              {CMD.Union_getRankList, {this, &KnightRankPanel::onList}, Replies::State},
                          }};
};
