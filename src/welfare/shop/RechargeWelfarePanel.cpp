#include "welfare/shop/RechargeWelfarePanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareData.h"

void RechargeWelfarePanel::onCreate() {
    leftBtn->onClick = {this, [this] { turn(-1); }};
    rightBtn->onClick = {this, [this] { turn(1); }};
    getBtn->onClick = {this, [this] {
                           if (nowInfo) Socket->Ask(CMD.Vip_gift, {{"id", nowInfo->level}});
                       }};
}

void RechargeWelfarePanel::showInfo() {
    auto& cards = Data->of<WelfareData>().rechargeInfo.cards;
    auto waiting = std::ranges::find(cards, 1, &WelfareData::VipCard::gift);
    const int level = waiting != cards.end() ? waiting->id : 1;
    if (auto* row = Cache->VipList[level]) show(*row);
}

void RechargeWelfarePanel::turn(int by) {
    if (!nowInfo) return;
    if (auto* row = Cache->VipList[nowInfo->level + by]) show(*row);
}

void RechargeWelfarePanel::show(const vip& row) {
    static constexpr const char *colors[] = {"00CACA", "AE00AE", "D9B300"},
                                *parcels[] = {"package4", "package3", "package1"};
    nowInfo = &row;
    const size_t tier = size_t(std::clamp(row.level, 1, 3)) - 1;
    auto* offer = Cache->PayInfo[row.level];
    const std::string name = offer ? offer->name : "";
    auto* card = Data->of<WelfareData>().rechargeInfo.card(row.level);
    titleTxt->set(tr("RechargeWelfarePanel.titleTxt", colors[tier], name));
    giftSp->set(parcels[tier]);
    giftTxt->set(tr("RechargeWelfarePanel.giftTxt", name));
    showItems(itemList, row.special_offer);
    descTxt->set(row.desc);
    leftBtn->enable(Cache->VipList[row.level - 1]);
    rightBtn->enable(Cache->VipList[row.level + 1]);
    getBtn->show(!card ? ClaimButton::NotYet : card->gift == 1 ? ClaimButton::Open : ClaimButton::Claimed);
}
