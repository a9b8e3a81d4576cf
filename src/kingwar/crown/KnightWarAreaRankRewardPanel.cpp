#include "kingwar/crown/KnightWarAreaRankRewardPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "kingwar/KingWarData.h"
#include "kingwar/crown/KnightWarRankPanel.h"

void KnightWarAreaRankRewardPanel::onCreate() {
    btnClose->onClick = {this, [this] { setActive(false); }};
    btnGetReward->onClick = {this, &KnightWarAreaRankRewardPanel::OnGetReward};
}

void KnightWarAreaRankRewardPanel::show(int area, std::vector<RankBand> rewards) {
    currentAreaID = area;
    rewards_ = std::move(rewards);
    draw();
    if (isActive()) return;
    setActive(true);
    seekOwn();
    decree->play({{decree, Motion::Shift, Vec2{0, -336}, Vec2{}, .3f}});
}

void KnightWarAreaRankRewardPanel::draw() {
    const bool crown = currentAreaID < 0;
    auto& war = Data->of<KingWarData>();
    auto& area = war.areaRank;
    const int rank = crown ? war.emperorRank->rank : area->rank;
    const int state = crown ? war.emperorRank->state : area->state;
    const bool ranked = crown ? !war.emperorRank->list.empty() : !area->list.empty();
    const bool takesPart = crown || !area->union_name.empty();
    areaIcon->set(crown ? "Competition" : "Division" + std::to_string(currentAreaID));
    rankTxt->set(tr("KnightWarAreaRankRewardPanel.rankTxt", rank));
    rankTxt->setActive(takesPart && rank > 0);
    rewardTxt->set(tr(!takesPart   ? "KnightWarAreaRankRewardPanel.rewardTxt"
                      : state == 1 ? "KnightWarAreaRankRewardPanel.rewardTxt2"
                      : state != 0 ? "KnightWarAreaRankRewardPanel.rewardTxt3"
                      : ranked     ? "KnightWarAreaRankRewardPanel.rewardTxt"
                                   : "KnightWarAreaRankRewardPanel.rewardTxt1"));
    btnGetReward->show(takesPart ? ClaimButton::State(state) : ClaimButton::NotYet);
    const bool claimed = takesPart && state == ClaimButton::Claimed;
    btnGetReward->setActive(!claimed);
    seal->setActive(claimed);
    place_ = takesPart ? rank : 0;
    scrollView->fill(rewards_, place_);
    if (isActive()) seekOwn();
}

void KnightWarAreaRankRewardPanel::seekOwn() { // scrolls to the reward of the player's place
    for (auto* row : scrollView->rows())
        if (row->holds(place_)) scrollView->reveal(row->node());
}

void KnightWarAreaRankRewardPanel::OnGetReward() {
    auto got = [this, area = currentAreaID](const Message&) {
        auto& war = Data->of<KingWarData>();
        if (area < 0 && war.emperorRank) war.emperorRank->state = ClaimButton::Claimed;
        if (area > 0 && war.areaRank && war.areaRank->areaid == area) war.areaRank->state = ClaimButton::Claimed;
        rankPanel->claimed(area);
        if (area != currentAreaID) return;
        draw();
        process().tween(seal->node(), Motion::Scale, Vec2{2.6f, 2.6f}, Vec2{1, 1}, .25f).with(Ease::In);
    };
    if (currentAreaID < 0)
        Socket->Ask(CMD.KingWar_fetchEmperorRes, {}, {this, got});
    else
        Socket->Ask(CMD.KingWar_fetchAreaRes, {{"areaid", currentAreaID}}, {this, got});
}
