#include "kingwar/crystals/KnightWarShopPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "kingwar/KingWarTables.h"
#include "kingwar/KnightWarPanel.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"

static int qualityOf(const ItemInfo& item) { return item.baseInfo ? std::clamp(item.baseInfo->appraise, 1, 8) : 1; }
static std::string pictureOf(const ItemInfo& item) { return item.baseInfo ? item.baseInfo->icon : ""; }
static std::string capeOf(const ItemInfo& item, bool worn) {
    return "crownCape" + std::to_string(qualityOf(item) * 10 + worn);
}

// --- the items on the rails ---

void KnightWarShopItem::show(const kingwar_crystal_exchange& row) {
    id_ = row.id;
    auto item = ResInfo::str2item(row.res).value_or(ItemInfo());
    cape->set(capeOf(item, false));
    icon->set(pictureOf(item));
    priceTxt->show(row.req);
    itself->onClick = {this, [this] { panel_->choose(id_); }};
}

void KnightWarShopScrollView::show(const std::vector<const kingwar_crystal_exchange*>& goods) {
    static constexpr Vec2 places[] = {{-260, 112}, {-140, 112}, {-20, 112}, {100, 112}, {220, 112}, {-260, -98},
        {-146, -98}, {134, -98}, {248, -98}}; // leaves room for the ghost
    constexpr size_t each = std::size(places);
    constexpr float width = 602; // the next page looks in
    clear();
    for (size_t i = 0; i < goods.size(); ++i)
        addItem(*goods[i]).node().moveTo(places[i % each] + Vec2{width * float(i / each) - offset, 0});
    node().clip = true; // in a wide window the next page would hang beside the rails
    lying = true;
    length = width * float((goods.size() + each - 1) / each);
}

// --- the panel ---

void KnightWarShopPanel::onCreate() {
    addBtn->onClick = {this, &KnightWarShopPanel::toRewards};
    keeper->pose("youling_white", {.feet = {14, -196}, .high = 500, .shadow = false});
}

void KnightWarShopPanel::toRewards() { knightWarPanel->turnTo(KnightWarPanel::Rewards); }

void KnightWarShopPanel::follow(Bindings& bind) {
    auto count = [this](const int& crystals) { numTxt->set(StringUtil::formatCount(crystals)); };
    bind(Data->role->crystal, {this, count}, AtOnce);
}

void KnightWarShopPanel::onEnable() {
    std::vector<const kingwar_crystal_exchange*> goods;
    for (auto& row : Cache->of<KingWarTables>().KingwarCrystalExchangeList) {
        if (ResInfo::str2item(row.res) && ResInfo::str2info(row.req))
            goods.push_back(&row);
        else
            process().log.error("king war: the shop can't sell " + std::to_string(row.id));
    }
    std::ranges::sort(goods, {}, &kingwar_crystal_exchange::id);
    scrollView->show(goods);
    exchangeBtn->setActive(!goods.empty());
    if (goods.empty()) return;
    const bool known = std::ranges::find(goods, chosen_, &kingwar_crystal_exchange::id) != goods.end();
    choose(known ? chosen_ : goods.front()->id);
}

void KnightWarShopPanel::choose(int id) {
    auto* row = Cache->of<KingWarTables>().KingwarCrystalExchangeList[id];
    if (!row) return;
    const bool other = std::exchange(chosen_, id) != id;
    for (auto* one : scrollView->rows())
        one->node().alpha = one->id() == id ? .35f : 1; // its hanger is empty
    if (!other || !isActive()) return show(*row);
    // The ghost puts the old costume back, slips into the new one and turns round.
    fitting->play({{fitting, Motion::Scale, {}, Vec2{.1f, 1}, .12f}})
        .then({this, [this, row] { show(*row); }})
        .together({{fitting, Motion::Scale, Vec2{.1f, 1}, Vec2{1, 1}, .2f, 0, Ease::OutBack}});
}

void KnightWarShopPanel::show(const kingwar_crystal_exchange& row) {
    auto item = ResInfo::str2item(row.res).value_or(ItemInfo());
    cape->set(capeOf(item, true));
    icon->set(pictureOf(item));
    countTxt->setActive(item.num > 1);
    countTxt->set(tr("KnightWarShopItem.countTxt", StringUtil::formatCount(item.num)));
    nameTxt->set(item.baseInfo ? item.title() : "");
    exchangeBtn->show({
        .goods = row.res,
        .price = row.req,
        .go = {this, [this, &row] { buy(row); }},
        .unchecked = true,
    });
    talk->say(tr("KnightWarShopPanel.talk"), {150, -76}, {.stay = 2.5f, .side = Balloon::Right});
}

void KnightWarShopPanel::buy(const kingwar_crystal_exchange& row) {
    const Exchange offer{.goods = row.res, .price = row.req};
    auto bought = [this](const Message&) {
        talk->say(tr("KnightWarShopPanel.thanks"), {150, -76}, {.stay = 2.5f, .side = Balloon::Right});
        SoundUtils::PlaySFX(SoundUtils::dingdong);
    };
    auto ask = [this, id = row.id, bought] { Socket->Ask(CMD.KingWar_exchange, {{"id", id}}, {this, bought}); };
    auto about = [this] { return chosen_; };
    confirmSpend(DiamondsTip::KingWarExchange, offer.question(), {this, ask}, {this, about});
}
