#include "pieces/AwardGivePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include <algorithm>

void AwardGivePanel::show(const std::string& resStr, bool showNow, const std::string& heading) {
    const bool alike = waiting_.empty() || heading == heading_;
    if (!showNow || !alike) return showLater(resStr, heading);
    heading_ = heading;
    waiting_ += (waiting_.empty() ? "" : ";") + resStr;
    cancelInvoke(&AwardGivePanel::showWaiting);
    constexpr float more = .2f; // may come until then
    invoke(more, &AwardGivePanel::showWaiting);
    Tip->letPass(more);
}

void AwardGivePanel::showLater(const std::string& resStr, const std::string& heading) {
    main->addShowList({this, [=, this] { showAward(resStr, heading); }});
}

void AwardGivePanel::showWaiting() { showAward(std::exchange(waiting_, {}), heading_); }

void AwardGivePanel::showAward(const std::string& resStr, const std::string& heading) {
    if (main->inBattle()) return showLater(resStr, heading); // which began in the meantime
    showItem(resStr);
    title->at("~text").need<Label>().set(tr(heading));
    hero->show(Data->role->icon.get());
    hero->play("cheer");
    setActive(true);
    showMovie();
}

// --- the things ---

std::string AwardGivePanel::nameOf(const ResInfo& res, const ItemInfo& item) {
    if (res.type == ResInfo::TYPE_RUNE) {
        auto* rune = Cache->WowRuneInfoList[toNumber(res.key)];
        return rune ? ItemConstants::getColorNameByQuality(rune->name, rune->quality) : "";
    }
    bool enhanced = item.baseInfo && item.baseInfo->type == ItemInfo::TypeEquip && !item.prams.empty();
    return ItemConstants::getColorNameByQuality(item) + (enhanced ? "+" + item.prams : "");
}

static int qualityOf(const ResInfo& res) {
    auto& cache = *Services::Cache;
    auto* rune = res.type == ResInfo::TYPE_RUNE ? cache.WowRuneInfoList[toNumber(res.key)] : nullptr;
    auto* thing = cache.ItemList[res.key]; // also diamonds and coins
    return rune ? rune->quality : thing ? thing->appraise : 0;
}

void AwardGivePanel::showItem(const std::string& resStr) {
    auto things = ResInfo::str2list(resStr);
    std::erase_if(things, [](auto& res) { return !res.type; }); // the entry could not be read
    if (things.size() > itembox.size()) std::ranges::stable_sort(things, std::greater(), qualityOf);
    size_t i = 0;
    for (auto& res : things) {
        if (i == itembox.size()) break;
        itembox[i].show(res);
        itemTxt[i].set(nameOf(res, itembox[i].itemInfo));
        itembox[i++].setActive(true);
    }
    tipTxt->set(things.size() > i ? tr("AwardGivePanel.more", things.size() - i) : tr("AwardGivePanel.tipTxt"));
    place(i);
}

// Places the things in centred lines of three; a single line has larger boxes. The card hangs below the title.
void AwardGivePanel::place(size_t count) {
    const bool few = count <= 3;
    const float side = few ? 128 : 100, step = few ? 178 : 172, line = side + 58, lines = few ? 1 : 2;
    constexpr float top = 214, underTitle = 52, foot = 46, name = 34;
    const float high = underTitle + lines * line + foot;
    const Vec2 middle{0, top - underTitle - side / 2 - line * (lines - 1) / 2};
    bg->size = {576, high};
    bg->moveTo({0, top - high / 2});
    tipTxt->node().moveTo({0, top - high + 28});
    for (size_t n = 0; n < itembox.size(); ++n) {
        auto& box = itembox[n];
        box.node().size = {side, side};
        box.node().moveTo(middle + inMiddle(n, count, {step, line}, 3));
        itemTxt[n].node().moveTo({0, -side / 2 - name / 2});
        if (n >= count) box.setActive(false);
    }
}

// --- the entrance ---

void AwardGivePanel::showMovie() {
    Moves::Rows slideIn;
    float delay = 0;
    for (auto& box : itembox) {
        if (!box->node().active()) continue;
        slideIn.push_back({box, Motion::Shift, Vec2{-450, 0}, Vec2{}, .15f, delay});
        slideIn.push_back({box, Motion::Alpha, 0, 1, .15f, delay});
        delay += .05f;
    }
    unfold("gift").then(std::move(slideIn));
}
