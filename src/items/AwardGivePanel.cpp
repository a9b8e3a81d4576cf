#include "items/AwardGivePanel.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/ToolKit.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"

void AwardGivePanel::onCreate() {
    celebration->closes(*black, SoundUtils::clicked({this, [this] { setActive(false); }}));
}

void AwardGivePanel::show(const std::string& resStr, bool showNow) {
    Handler<> now{this, [=, this] { showAward(resStr); }};
    if (!showNow) return main->addShowList(now);
    ToolKit::stopDelayCallByID(node().name);
    ToolKit::delayCall(.2f, now, node().name);
}

void AwardGivePanel::showAward(const std::string& resStr) {
    if (main->inBattle()) return;
    showItem(resStr);
    setActive(true);
    showMovie();
}

// --- what there is ---

static std::string nameOf(const ResInfo& res, const ItemInfo& item) {
    if (res.type == ResInfo::TYPE_RUNE) {
        auto* rune = Services::Cache->WowRuneInfoList[ToolKit::str2Int(res.key)];
        return rune ? ItemConstants::getColorNameByQuality(rune->name, rune->quality) : "";
    }
    bool enhanced = item.baseInfo && item.baseInfo->type == ItemInfo::TypeEquip && !item.prams.empty();
    return ItemConstants::getColorNameByQuality(item) + (enhanced ? "+" + item.prams : "");
}

void AwardGivePanel::showItem(const std::string& resStr) {
    size_t i = 0;
    for (auto& res : ResInfo::str2list(resStr)) {
        if (i == itembox.size()) break;
        if (!res.type) continue; // damaged
        itembox[i].show(res);
        itemTxt[i].set(nameOf(res, itembox[i].itemInfo));
        itembox[i++].setActive(true);
    }
    for (size_t n = 0; n < itembox.size(); ++n) { // in lines of three, each in the middle
        size_t line = n / 3, inLine = std::min<size_t>(i - std::min(i, line * 3), 3);
        float x = (float(n % 3) - float(inLine - 1) / 2) * 150, y = (i > 3 ? 75.f : 0.f) - 150 * float(line);
        itembox[n].node().moveTo({x, y});
        if (n >= i) itembox[n].setActive(false);
    }
}

// --- how it comes ---

void AwardGivePanel::showMovie() {
    constexpr Vec2 full{1, 1};
    Moves::Rows slideIn;
    float delay = 0;
    for (auto& box : itembox) {
        if (!box->node().active()) continue;
        slideIn.push_back({box, Motion::Shift, Vec2{-450, 0}, Vec2{}, .15f, delay});
        slideIn.push_back({box, Motion::Alpha, 0, 1, .15f, delay});
        delay += .05f;
    }
    title->setActive(false);
    celebration->begin("", {{bg, Motion::Scale, Vec2{1, .1f}, full, .1f}})
        .together({{title, Motion::Scale, Vec2{.1f, .1f}, full, .15f}})
        .then(std::move(slideIn));
}
