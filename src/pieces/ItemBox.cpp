#include "pieces/ItemBox.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/ResourceManager.h"
#include "data/records/WorldWar.h"

// --- one icon ---

void ItemIcon::onCreate() {
    button->tells = [this] {
        return openPress && itemInfo.baseInfo ? itemInfo.title() + "\n" + itemInfo.baseInfo->desc : "";
    };
}

void ItemIcon::frame(const std::string& sprite, int64_t count, Number number) {
    box->set(sprite);
    constexpr int64_t longest = 9'999'999; // that has room
    const bool whole = number == InFull && count <= longest;
    countTxt->set("x" + (whole ? std::to_string(count) : StringUtil::formatCount(count)));
    countTxt->setActive(number != NoNumber);
}

void ItemBox::place(const ItemInfo& info, float scale, float up) { // resets what the box showed before
    itemInfo = info;
    icon->node().scale = heroBg->node().scale = {scale, scale};
    icon->node().shift = {0, up};
}

void ItemBox::show(const ItemInfo& info, Number number) {
    int quality = info.baseInfo ? info.baseInfo->appraise : 0;
    bool hero = info.baseInfo && info.baseInfo->type == ItemInfo::TypeHero;
    Res->showItemIcon(*icon, info);
    place(info, hero ? .86f : 1); // heads are as large as the icon and would hide the frame
    heroBg->setActive(hero);
    if (hero) heroBg->set("iconColor" + std::to_string(quality));
    frame(ItemConstants::getBoxNameByQuality(quality), info.num, number);
}

void ItemBox::showPiece(const ItemInfo& piece) {
    show(piece, NoNumber);
    if (piece.quality) box->set(ItemConstants::getBoxNameByQuality(piece.quality));
}

void ItemBox::show(const ResInfo& res, Number number) {
    const wow_rune_info* rune = res.type == ResInfo::TYPE_RUNE ? Cache->WowRuneInfoList[toNumber(res.key)] : nullptr;
    if (rune)
        return show(std::to_string(rune->icon_2), std::to_string(rune->icon_1), rune->quality, res.num, rune->shape,
            number);
    ItemInfo item = ItemInfo::createItemInfoByBaseId(res.key, res.num);
    item.prams = res.prams;
    show(item, number);
}

void ItemBox::show(const std::string& iconStr, int quality, int64_t count, Number number) {
    Res->showItemIcon(*icon, iconStr);
    place({});
    heroBg->setActive(false);
    frame(ItemConstants::getBoxNameByQuality(quality), count, number);
}

void ItemBox::show(const std::string& runeShape, const std::string& runeIcon, int quality, int64_t count, int shape,
    Number number) {
    Res->showItemIcon(*icon, runeIcon);
    Res->showItemIcon(*heroBg, runeShape);
    place({}, 1, shape == 2 ? -10.f : shape == 4 ? 5.f : 0); // moved to the free area of the shape
    heroBg->setActive(true);
    frame(ItemConstants::getBoxNameByQuality(quality), count, number);
}

void SmallIconItem::show(const ItemInfo& info) {
    itemInfo = info;
    Res->showItemIcon(*icon, info);
    frame("smallBox" + std::to_string(info.baseInfo ? info.baseInfo->appraise : 0), info.num, WithNumber);
}

void LooseItem::show(const ResInfo& res, Number number) {
    itemInfo = ItemInfo::createItemInfoByBaseId(res.key, res.num);
    itemInfo.prams = res.prams;
    setActive(itemInfo.baseInfo);
    if (!itemInfo.baseInfo) return process().log.error("a reward names an item that nobody knows: " + res.key);
    Res->showItemIcon(*icon, itemInfo);
    frame("", res.num, number);
}

// --- several boxes ---

std::vector<ItemBox*> ItemGrid::boxes() const {
    std::vector<ItemBox*> all;
    for (auto& c : node().children())
        if (auto* box = c->get<ItemBox>()) all.push_back(box);
    return all;
}

ItemBox& ItemGrid::add() { return Template<ItemBox>("").make(node()); }

template <class Things>
static void fill(ItemGrid& grid, const Things& things, ItemBox::Number number) { // existing boxes are used again
    auto boxes = grid.boxes();
    for (size_t i = 0; i < std::max(boxes.size(), things.size()); ++i) {
        ItemBox& box = i < boxes.size() ? *boxes[i] : grid.add();
        if (i < things.size()) box.show(things[i], number);
        box.setActive(i < things.size());
    }
}

void ItemGrid::show(std::string_view resStr, ItemBox::Number number) { fill(*this, ResInfo::str2list(resStr), number); }
void ItemGrid::show(const std::vector<ItemInfo>& items, ItemBox::Number number) { fill(*this, items, number); }

template <class Box> static size_t fill(const Fields<Box>& boxes, std::string_view resStr, ItemIcon::Number number) {
    auto all = ResInfo::str2list(resStr);
    for (size_t i = 0; i < boxes.size(); ++i) {
        boxes[i].setActive(i < all.size());
        if (i < all.size()) boxes[i].show(all[i], number);
    }
    return std::min(all.size(), boxes.size());
}

size_t showItems(const Fields<ItemBox>& boxes, std::string_view resStr, ItemBox::Number number) {
    return fill(boxes, resStr, number);
}
size_t showItems(const Fields<LooseItem>& items, std::string_view resStr) {
    return fill(items, resStr, ItemIcon::WithNumber);
}
