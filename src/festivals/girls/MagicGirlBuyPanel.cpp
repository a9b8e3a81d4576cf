#include "festivals/girls/MagicGirlBuyPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "data/records/Items.h"
#include "festivals/FestivalData.h"
#include "festivals/FestivalTables.h"
#include "festivals/girls/MagicGirlPanel.h"
#include "items/BagData.h"
#include "pieces/AwardGivePanel.h"
#include "pieces/ItemBox.h"

using girls::event;
static std::string itemOf(int girl) { return "magical_girl_book_" + std::to_string(girl); }

// --- books ---

int64_t GirlBooks::held(int girl) { return girl == 1 ? event().num : Services::Data->bag->getItemCount(itemOf(girl)); }

std::string GirlBooks::name(int girl) { return tr("MagicGirlItem.book" + std::to_string(girl)); }

int64_t GirlBooks::price(int girl, int64_t num) {
    static constexpr std::string act_magical_girl_buy::* columns[] = {&act_magical_girl_buy::req_1,
        &act_magical_girl_buy::req_2, &act_magical_girl_buy::req_3};
    auto& rows = Services::Cache->of<FestivalTables>().ActMagicalGirlBuyList;
    const int before = event().bought(girl);
    int64_t all = 0;
    for (int i = 1; i <= std::min<int64_t>(num, most); ++i)
        all += priceOf(rows, before + i, columns[std::clamp(girl, 1, 3) - 1]);
    return all;
}

// --- buying books ---

void MagicGirlBuyPanel::onCreate() {
    picker->onChange = {this, &MagicGirlBuyPanel::showPrice};
    auto buy = [this] {
        if (!picker->count()) return Tip->show(tr("MagicGirlBuyPanel.Tip"));
        if (panel_->buy(girl_, picker->count()) != Sent::Dropped) setActive(false);
    };
    okBtn->onClick = {this, buy};
}

void MagicGirlBuyPanel::show(int girl) {
    girl_ = girl;
    book->set("taleSpell" + std::to_string(girl));
    picker->none = true;
    picker->show(GirlBooks::most - event().bought(girl), 0);
    showPrice();
    setActive(true);
}

void MagicGirlBuyPanel::showPrice() {
    const int64_t price = GirlBooks::price(girl_, picker->count());
    descTxt->set(tr("MagicGirlBuyPanel.descTxt", picker->count(), GirlBooks::name(girl_)));
    priceTxt->show("2:gold:" + std::to_string(price));
    const bool told = price > 0 || !picker->count(); // what has no price isn't sold
    okBtn->enable(told && heldOf("gold") >= price, tr("MagicGirlBuyPanel.dear"));
}

// --- rewards of a fight ---

void TaleWord::show(const std::string& word, int count) {
    paper->set("taleWord1");
    wordTxt->set(word);
    countTxt->set("x" + std::to_string(count));
}

void LootItem::show(const ResInfo& res) {
    itemBox->show(res);
    nameTxt->set(AwardGivePanel::nameOf(res, itemBox->itemInfo));
}

void MagicGirlAwardPanel::onCreate() {
    okBtn->onClick = {this, [this] { setActive(false); }};
    // It closes when the next raid begins, not while missing books are offered.
    auto again = [this] { panel_->act(loot_.ten ? GirlDeed::PillageTen : GirlDeed::Pillage, loot_.girl); };
    againBtn->onClick = {this, again};
}

void MagicGirlAwardPanel::show(const Loot& loot) {
    loot_ = loot;
    constexpr float apart = 112;
    size_t shown = 0;
    for (auto& [number, count] : loot.item) {
        auto text = event().chars.find(number);
        if (text == event().chars.end() || shown == word.size()) continue;
        word[shown].setActive(true);
        word[shown++].show(text->second, count);
    }
    for (size_t i = 0; i < word.size(); ++i) {
        if (i >= shown) word[i].setActive(false);
        word[i].node().moveTo(inMiddle(i, shown, {apart, 0}));
    }
    words->setActive(shown);
    title->set(tr(shown ? "MagicGirlAwardPanel.title" : "MagicGirlAwardPanel.loot"));
    itemGrid->fill(ResInfo::str2list(StringUtil::join(loot.res, ";")));
    againTxt->set(tr(loot.ten ? "MagicGirlAwardPanel.tenTxt" : "MagicGirlAwardPanel.onceTxt"));
    setActive(true);
}
