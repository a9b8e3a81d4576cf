#include "pieces/PriceTag.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/Record.h"
#include "data/records/Items.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/system/Numbers.h"
#include "items/BagData.h"

int64_t heldOf(std::string_view key) {
    constexpr auto& data = Services::Data;
    if (key == "gold") return int64_t(data->role->gold) + data->role->ticket;
    if (auto* currency = data->role->property(key)) return toNumber<int64_t>(currency->text());
    return data->bag->getItemCount(key);
}

void PriceTag::show(std::string_view resStr) { show(ResInfo::str2info(resStr).value_or(ResInfo())); }

void PriceTag::showNeed(std::string_view resStr) { showNeed(ResInfo::str2info(resStr).value_or(ResInfo())); }

void PriceTag::showNeed(const ResInfo& res, int64_t times) {
    tellsHeld_ = true;
    show(res, times);
}

void PriceTag::show(const ResInfo& res, int64_t times) {
    price_ = res;
    price_.num = productOf(res.num, times);
    const item_info* row = res.key.empty() ? nullptr : ItemInfo::createItemInfoByBaseId(res.key, 1).baseInfo;
    icon_ = row ? row->icon : "";
    write();
}

void PriceTag::showMoney(int yuan) { set(tr("PriceTag.money", yuan)); }

void PriceTag::set(std::string text) {
    price_ = {};
    icon_.clear();
    Label::set(std::move(text));
}

void PriceTag::write() {
    if (price_.key.empty()) return Label::set("");
    static constexpr std::string_view roomForIcon = "\u3000  ";
    held_ = heldOf(price_.key);
    const std::string number = StringUtil::formatCount(price_.num);
    const bool enough = held_ >= price_.num;
    Label::set(std::string(roomForIcon) + (enough          ? number
                                              : tellsHeld_ ? StringUtil::ofNeeded(held_, price_.num)
                                                           : StringUtil::inked(false, number)));
}

void PriceTag::onUpdate() {
    if (!price_.key.empty() && heldOf(price_.key) != held_) write();
}

void PriceTag::draw(Canvas& c) {
    Label::draw(c);
    if (icon_.empty()) return;
    const float side = float(shownSize()) * 1.4f, left = block().left(0, node().size.x, align);
    c.sprite(icon_, {side, side}, {}, {left + side / 2 - 2, 0});
}

Visual* PriceTag::copy() const {
    auto* made = new PriceTag;
    made->like(*this);
    made->icon_ = icon_;
    return made;
}

void HeldTag::show(std::string key, std::string text) {
    key_ = std::move(key);
    text_ = std::move(text);
    held_ = -1;
    onUpdate();
}

void HeldTag::onUpdate() {
    const int64_t held = key_.empty() ? held_ : key_ == "gold" ? Services::Data->role->gold : heldOf(key_);
    if (std::exchange(held_, held) == held) return;
    const std::string number = StringUtil::formatCount(held);
    set(text_.empty() ? number : tr(text_, number));
}
