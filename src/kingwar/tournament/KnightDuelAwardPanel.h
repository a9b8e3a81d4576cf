// The tournament's rewards for the members of an order. In a tent stands a prize for each stage that an order can
// reach: the higher the stage, the larger the cup. What the player hasn't earned is still under a cloth.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "engine/widgets/Stage.h"
#include "kingwar/KnightDuelData.h"
#include "pieces/rows/GiftLine.h"

struct union_tournament_reward;

class DuelPrize : public BaseBehaviour {
public:
    Field<Sprite> rays{this, "rays"}, prize{this, "prize"};
    Field<Label> nameTxt{this, "nameTxt"}, orderTxt{this, "orderTxt"};
    Field<GiftLine> gifts{this, "gifts"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Label> getedTxt{this, "getedTxt"};
    void show(const union_tournament_reward& row, const KnightDuelData::AwardInfo& award);
};

class KnightDuelAwardPanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, ruleTxt{this, "ruleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<DynamicScrollView<DuelPrize>> table{this, "table"}; // all other prizes
    Fields<DuelPrize> podium{this, "podium#", 3, Hidden};     // the cups of the best four orders, the champion's last

private:
    void onList(const Message& msg);
    void show();
    void claim(int id);
    std::vector<KnightDuelData::AwardInfo> awards_;
    Replies replies{this, {
                              {CMD.UnionRace_getrewardlist, {this, &KnightDuelAwardPanel::onList}, Replies::State},
                              {CMD.UnionRace_getinfo, {this, [this](const Message&) { replies.ask(); }}}, // it goes on
                          }};
};
