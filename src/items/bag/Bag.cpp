#include "items/bag/Bag.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/ItemConstants.h"
#include "data/records/Events.h"
#include "data/records/Heroes.h"
#include "dungeons/DungeonsHub.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "welfare/WelfareHub.h"

// --- a cell ---

void BagItem::show(const ItemInfo& item) {
    ItemBox::show(item, item.num > 1 ? WithNumber : NoNumber);
    lockSign->setActive(item.is_lock == 1);
    arrow->setActive(item.makesWhole());
}

void BagItem::show(const ItemPtr& item, int chosen) {
    show(*item);
    select->setActive(item->id == chosen);
    button->onClick = {this, [this] { bag_->choose(itemInfo.id); }};
}

// --- the puzzle ---

void PiecePuzzle::show(const ItemPtr& piece) {
    const int64_t needed = piece ? piece->neededForWhole() : 0;
    auto* whose =
        needed > 0 ? HeroConstants::getHeroInfo(pairOf<std::string, int>(piece->baseInfo->loot_id).second) : nullptr;
    setActive(whose);
    if (!whose) return;
    const int64_t percent = std::clamp<int64_t>(piece->num, 0, needed) * 100 / needed;
    hero->show(whose->model);
    hero->play(percent == 100 ? "cheer" : "stand");
    gaps->set("puzzleGaps" + std::to_string(percent));
    countTxt->set(StringUtil::ofNeeded(piece->num, needed));
}

// --- details of the selected item ---

static BagData::Items readyPieces() { // pieces that can be merged into a whole item
    auto pieces = Services::Data->bag->getItemByType(ItemInfo::TypePiece);
    std::erase_if(pieces, [](auto& item) { return !item->makesWhole(); });
    return pieces;
}

static int64_t neededToMerge(const ItemInfo& item) {
    constexpr int64_t stones = 3; // make one of the next kind
    const int64_t pieces = item.neededForWhole();
    return pieces ? pieces : stones;
}

// Several of a kind are used as quickly as the player taps. After the last one another thing is shown in its place, so
// the button rests until that can be seen and the finger no longer taps on.
static void takeFromBag(Button& button, std::string_view command, const JsonObject& request, bool last) {
    button.often = true; // until another thing is shown
    if (last)
        Services::Socket->Ask(command, request);
    else
        Services::Socket->AskInTurn(command, request);
}

void BagDetailItem::onCreate() {
    for (auto* button : {&lockBtn, &detailBtn, &sellBtn, &menuBtn, &mergyBtn, &useAllBtn, &useBtn, &onceBtn})
        (*button)->sound = "clickStone";
    useBtn->calm = mergyBtn->calm = true;           // what was used up doesn't come back
    box->openPress = false;                         // its details are next to it already
    useBtn->onClick = {this, [this] { use("1"); }}; // the server expects a single one as text
    useAllBtn->onClick = {this, [this] { use(info_->num); }};
    auto merge = [this] {
        const bool last = info_->num < 2 * neededToMerge(*info_);
        takeFromBag(*mergyBtn, CMD.RoleItem_merge, {{"itemid", info_->sysid}}, last);
    };
    mergyBtn->onClick = {this, merge};
    sellBtn->onClick = {this, &BagDetailItem::sell};
    menuBtn->onClick = {this, [this] { main->town->indexPanel->showPanelByMenu(info_->baseInfo->menu); }};
    detailBtn->onClick = {this, [this] {
                              if (auto* hero = info_->hero()) main->heroes->showCardPanel(*hero);
                          }};
    lockBtn->onClick = {this, &BagDetailItem::turnLock};
    onceBtn->onClick = {this, [this] {
                            std::vector<std::string> ready;
                            for (auto& item : readyPieces())
                                ready.push_back(item->sysid);
                            mergeOneByOne(std::move(ready));
                        }};
}

void BagDetailItem::show(const ItemPtr& item) {
    if (!item || !info_ || item->id != info_->id) useBtn->often = mergyBtn->often = false;
    info_ = item;
    setActive(bool(item));
    if (!item) return;
    auto& row = *item->baseInfo;
    bool hero = row.type == ItemInfo::TypeHero;
    box->show(*item);
    box->countTxt->setActive(false); // the number is next to the name
    nameTxt->set(item->title());
    countTxt->set(tr("BagDetailItem.countTxt", StringUtil::formatCount(Data->bag->getItemCount(item->sysid))));
    descTxt->set(row.desc);
    lockBtn->setActive(hero);
    lockTxt->set(tr(item->is_lock ? "BagDetailItem.unlock" : "BagDetailItem.lock"));
    useBtn->setActive(row.can_use == 1 && !item->is_lock);
    useAllBtn->setActive(row.can_use == 1 && !hero);
    for (auto* button : {&useBtn, &useAllBtn})
        (*button)->enable(!item->opensAt(), tr("BagDetailItem.useBtn.tip", item->opensAt()));
    detailBtn->setActive(hero);
    menuBtn->setActive(row.type == ItemInfo::TypeStuff && !row.menu.empty());
    mergyBtn->setActive(row.can_compose == 1);
    const int64_t missing = neededToMerge(*item) - item->num;
    mergyBtn->enable(missing <= 0, tr("BagDetailItem.mergyBtn.missing", missing));
    sellBtn->setActive(row.can_sell == 1 && !item->is_lock);
    onceBtn->setActive(Data->role->isGm);
    placeButtons();
}

// The available buttons stand in a row, the most usual one last.
void BagDetailItem::placeButtons() {
    constexpr Vec2 size{106, 50}, last{216, -62};
    constexpr float step = 114;
    float x = last.x;
    for (auto* button : {&useBtn, &useAllBtn, &mergyBtn, &menuBtn, &detailBtn, &sellBtn, &onceBtn}) {
        Node& n = (*button)->node();
        if (!n.active()) continue;
        n.size = size;
        n.moveTo({x, last.y});
        x -= step;
    }
}

void BagDetailItem::use(const JsonValue& num) {
    auto go = [this, id = info_->id, num, last = Json(num).big() >= info_->num] {
        takeFromBag(*useBtn, CMD.RoleItem_use, {{"id", id}, {"num", num}}, last);
    };
    auto same = [this](auto& one) { return one.second->baseInfo && one.second->baseInfo->hero_card == info_->sysid; };
    if (std::ranges::none_of(Data->hero->heroHash, same)) return go();
    confirm(tr("BagDetailItem.useBtn.again", ItemConstants::getColorNameByQuality(*info_)), {this, go});
}

void BagDetailItem::sell() {
    auto& row = *info_->baseInfo;
    std::string question = tr("BagDetailItem.sellBtn.Dialog", ItemConstants::getColorNameByQuality(row), info_->num,
        StringUtil::formatCount(row.sell_price * info_->num));
    Subject same{this, [id = info_->id] {
                     auto item = Data->bag->itemList.find(id);
                     return item == Data->bag->itemList.end() ? 0 : item->second->num;
                 }};
    auto sold = [text = tr("BagDetailItem.sold", StringUtil::formatCount(row.sell_price * info_->num))](auto&) {
        Tip->show(text);
    };
    auto sell = [this, sold, id = info_->id, num = info_->num] {
        Socket->Ask(CMD.RoleItem_sell, {{"id", id}, {"num", num}}, {this, sold});
    };
    confirm(question, {this, sell}, same);
}

void BagDetailItem::turnLock() {
    if (info_->is_lock) return setLock(info_, false);
    confirmSpend(DiamondsTip::HeroLock,
        tr("BagDetailItem.lockBtn.DiamondsDialog", ItemConstants::getColorNameByQuality(*info_)),
        {this, [this, item = info_] { setLock(item, true); }}, {this, [this] { return info_ ? info_->id : 0; }});
}

void BagDetailItem::setLock(const ItemPtr& item, bool on) {
    auto locked = [this, item, on](auto&) {
        item->is_lock = on;
        if (auto now = Data->bag->itemList.find(item->id); now != Data->bag->itemList.end()) now->second->is_lock = on;
        bag_->refresh();
    };
    Socket->Ask(CMD.RoleItem_lock, {{"itemid", item->id}}, {this, locked});
}

void BagDetailItem::mergeOneByOne(std::vector<std::string> ready) {
    if (ready.empty()) return;
    std::string first = ready.front();
    ready.erase(ready.begin());
    Socket->Ask(CMD.RoleItem_merge, {{"itemid", first}}, {this, [this, ready](auto&) { mergeOneByOne(ready); }});
}

// --- the bag ---

void Bag::onCreate() {
    autoBtn->onClick = {this, &Bag::mergeAll};
    tabBtn.onChange = {this, &Bag::showGroupItem};
}

void Bag::onEnable() {
    if (only_) showOnly({});
    chosen_.clear();
    refresh();
    Socket->Send(CMD.RoleItem_list);
}

void Bag::onChange(const Message& msg) {
    Json change = msg["change"];
    if (!change["items"]) return;
    refresh();
    if (change["give"]) return; // a reward is announced elsewhere
    for (auto& [id, item] : change["items"]["update"].members())
        if (auto came = ItemInfo::read(item); came.addnum > 0)
            Tip->show(tr("Bag.got", ItemConstants::getColorNameByQuality(came), came.addnum));
}

void Bag::onUsed(const Message& msg) { // new cards may have completed a combo
    main->dungeons->showCollectBattleResultPanel(msg.data()["combo"]);
}

void Bag::showItemsFilter() {
    showOnly([] {
        auto items = Data->bag->getUseItems();
        std::ranges::stable_sort(items, ItemCompare());
        return items;
    });
}

void Bag::showItemByEquipType(const std::string& slot, bool plainFirst) {
    showOnly([=] {
        auto items = Data->bag->getEquipByType(slot);
        std::ranges::stable_sort(items, {},
            [=](auto& item) { return plainFirst ? item->baseInfo->appraise : -item->baseInfo->appraise; });
        return items;
    });
}

void Bag::showOnly(std::function<BagData::Items()> which) {
    only_ = std::move(which);
    for (auto& tab : tabBtn)
        tab->setActive(!only_);
    chosen_.clear();
    refresh();
    scroll->toStart();
}

BagData::Items Bag::sortedItems() const {
    if (only_) return only_();
    static constexpr int types[] = {ItemInfo::TypeNotEquip, ItemInfo::TypeHero, ItemInfo::TypeStuff,
        ItemInfo::TypePiece, ItemInfo::TypeEquip};
    auto items = Data->bag->getItemByType(types[tabBtn.chosen()]);
    std::erase_if(items, [](auto& item) { return item->flag != 0; });
    std::ranges::sort(items, {}, [](auto& item) { return item->id; }); // equal ones keep their places when one is used
    if (tabBtn.chosen() == Pieces)
        std::ranges::stable_sort(items, ItemPieceCompare());
    else
        std::ranges::stable_sort(items, ItemCompare());
    return items;
}

void Bag::showGroupItem(int tab) {
    tabBtn.choose(tab);
    chosen_.clear();
    scroll->used = false; // the other tab has an order of its own
    refresh();
    scroll->toStart();
}

void Bag::refresh() {
    items_ = sortedItems();
    std::vector<int> ids;
    for (auto& item : items_)
        ids.push_back(item->id);
    chosen_.among(ids);
    bagText->set(tr("Bag.bagText", Data->bag->itemList.size()));
    if (tabBtn.chosen() == Pieces) Data->bag->pieceTip.update(0); // the player sees them
    pieceTip->show(Data->bag->pieceTip);
    autoBtn->setActive(Data->role->level >= Cache->number("dungeon_auto_level"));
    list();
}

void Bag::choose(int id) {
    chosen_.tap(id);
    list();
}

void Bag::list() {
    const int id = chosen_.one() ? *chosen_.one() : 0;
    scroll->update(items_, id);
    auto found = std::ranges::find(items_, id, [](auto& item) { return item->id; });
    const ItemPtr item = found == items_.end() ? nullptr : *found;
    detail->show(item);
    constexpr size_t twoLines = 12;
    puzzle->show(tabBtn.chosen() == Pieces && items_.size() <= twoLines ? item : nullptr);
}

void Bag::mergeAll() {
    if (!main->welfare->allows(&vip::bag_item_auto)) return;
    std::string ready = StringUtil::join(readyPieces(), ";",
        [](auto& item) { return item->sysid + ":" + std::to_string(item->num / item->neededForWhole()); });
    if (ready.empty()) return Tip->show(tr("Bag.AutoClick.tip"));
    Socket->Ask(CMD.RoleItem_mergex, {{"data", ready}});
}
