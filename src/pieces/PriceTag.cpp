#include "pieces/PriceTag.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/Record.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "items/BagData.h"

int64_t heldOf(std::string_view key) {
    constexpr auto& data = Services::Data;
    if (key == "gold") return int64_t(data->role->gold) + data->role->ticket;
    if (auto* currency = data->role->property(key)) return wholeNumber(currency->text());
    return data->bag->getItemCount(key);
}

void PriceTag::show(std::string_view resStr) { show(ResInfo::str2info(resStr).value_or(ResInfo())); }

void PriceTag::show(const ResInfo& res, int64_t times) {
    if (res.key.empty()) { // it costs nothing
        icon_.clear();
        return set("");
    }
    static constexpr std::string_view roomForIcon = "\u3000  ";
    const int64_t price = res.num * times;
    auto item = ItemInfo::createItemInfoByBaseId(res.key, price);
    icon_ = item.baseInfo ? item.baseInfo->icon : "";
    std::string number = StringUtil::formatCount(price);
    set(std::string(roomForIcon) + (heldOf(res.key) < price ? "[FF0000]" + number + "[-]" : number));
}

void PriceTag::draw(Canvas& c) {
    Label::draw(c);
    if (icon_.empty()) return;
    const float side = float(size ? size : 18) * 1.4f, left = block().left(0, node().size.x, align);
    c.sprite(icon_, {side, side}, {}, {left + side / 2 - 2, 0});
}

Visual* PriceTag::copy() const {
    auto* made = new PriceTag;
    made->like(*this);
    made->icon_ = icon_;
    return made;
}
