#include "items/merge/MergyHerosPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/Record.h"
#include "data/records/Items.h"
#include "dungeons/collection/CollectData.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "items/BagData.h"
#include "items/ItemsHub.h"
#include "items/MergyData.h"
#include "pieces/AwardGivePanel.h"
#include "recruit/RecruitHub.h"

static constexpr size_t needed = 5; // number of cards for a merge

// --- merging with one tap ---

void QuickPanelItem::show(int group, size_t count) {
    nameTxt->set(tr("QuickPanel.group." + std::to_string(group)));
    countTxt->set(StringUtil::ofNeeded(int64_t(count), needed));
    mergeBtn->enable(count >= needed, tr("QuickPanel.sendMerge.tip"));
}

void QuickPanel::onCreate() {
    for (int i = 0; i < int(group.size()); ++i)
        group[size_t(i)].mergeBtn->onClick = {this, [this, i] { sendMerge(i + 1); }};
}

void QuickPanel::onEnable() {
    main->guide->bind(group[0].mergeBtn, {18004});
    main->guide->bind(closeBtn, {18005});
}

void QuickPanel::show() {
    checkBtns();
    setActive(true);
}

std::vector<ItemPtr> QuickPanel::cardsOf(int group) {
    auto cards = Data->bag->getItemByType(ItemInfo::TypeHero);
    std::erase_if(cards, [=](auto& card) { return card->is_lock || card->baseInfo->hero_compose_index != group; });
    return cards;
}

void QuickPanel::checkBtns() {
    for (auto& one : group)
        one->setActive(false);
    for (auto [number, day] : pairsOf<int, int>(Cache->setting("hero_compose_day"))) { // group and its first day
        if (number < 1 || number > int(group.size()) || Data->role->server_day < day) continue;
        auto& opened = group[size_t(number) - 1];
        opened.show(number, cardsOf(number).size());
        opened.setActive(true);
    }
}

void QuickPanel::sendMerge(int group) {
    auto cards = cardsOf(group);
    if (cards.size() < needed) return Tip->show(tr("QuickPanel.sendMerge.tip"));
    cards.resize(needed);
    auto merge = [this, cards] {
        setActive(false);
        page_->mergeQuickly(cards);
    };
    if (cards[0]->baseInfo->appraise < Quality::Orange) return merge();
    const std::string names =
        StringUtil::join(cards, "、", [](auto& card) { return ItemConstants::getColorNameByQuality(*card); });
    confirm(tr("QuickPanel.ask", names), {this, merge}, {this, [group] { return cardsOf(group).size(); }});
}

// --- the page ---

void MergyHerosPanel::onCreate() {
    selectPanel->fills(item, slots_, MergyItemPanel::hero, {this, &MergyHerosPanel::fill});
    autoBtn->onClick = {this, [this] {
                            tipAuto->hide();
                            quickPanel->show();
                        }};
    okBtn->onClick = {this, &MergyHerosPanel::merge};
    callBtn->onClick = {this, [] {
                            main->items->hideMergePanel1();
                            main->recruit->showTavernPanel();
                        }};
}

void MergyHerosPanel::onEnable() {
    auto& guide = *main->guide;
    guide.bind(autoBtn, {18003});
    guide.bind(callBtn, {18006});
    guide.bind(quickPanel->closeBtn, {18010});
    tipAuto->show(Data->of<MergyData>().heroTip);
    quickly_ = false;
    slots_.clear();
    fill();
}

void MergyHerosPanel::onBag(const Message&) { // what was selected stays, unless a card has gone
    if (!Data->bag->holds(slots_.filled())) slots_.clear();
    fill();
}

void MergyHerosPanel::follow(Bindings& bind) {
    auto show = [this](const int& soul) {
        soulTxt->set(tr("MergyHerosPanel.soulTxt", soul));
        souls->setActive(soul > 0);
    };
    bind(Data->role->hero_soul, {this, show}, AtOnce);
}

void MergyHerosPanel::fill() {
    for (size_t i = 0; i < item.size(); ++i)
        item[i].show(slots_[i]);
    okBtn->enable(slots_.filled().size() == needed, tr("MergyHerosPanel.tooFew"));
}

void MergyHerosPanel::mergeQuickly(const std::vector<ItemPtr>& cards) {
    slots_.put(cards);
    fill();
    quickly_ = true;
    merge();
}

void MergyHerosPanel::merge() {
    Socket->Ask(CMD.RoleMerge_hero, {{"data", StringUtil::join(slots_.filled(), ",", &ItemInfo::id)}},
        {this, &MergyHerosPanel::onMerged}, {this, &MergyHerosPanel::goOn});
}

void MergyHerosPanel::goOn() {
    if (std::exchange(quickly_, false)) quickPanel->show();
}

void MergyHerosPanel::onMerged(const Message& msg) {
    Data->of<CollectData>().collectTip.update(0);
    if (!isActive()) return; // the player has closed the page; the card is in the bag
    main->reveal(*this);
    Json data = msg.data();
    std::string res = "3:" + data["heroid"].text() + ":1";
    if (int64_t soul = data["soul"].big()) res += ";2:hero_soul:" + std::to_string(soul);
    okBtn->enable(false); // the cards are used up already
    light->melt(item, {this, [this, res] { showResult(res); }});
}

void MergyHerosPanel::showResult(const std::string& res) {
    slots_.clear();
    fill();
    goOn();
    main->items->awardGivePanel.load().show(res, true);
    main->reveal(*this, 1); // what else there is to tell about the new card comes behind it
}
