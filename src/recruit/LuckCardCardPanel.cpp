#include "recruit/LuckCardCardPanel.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "engine/system/Utf.h"
#include "pieces/ItemBox.h"
#include "recruit/LuckCardPanel.h"

static constexpr int best = 1, longest = 18; // best: the level that brings a wish; longest: UTF-16 units in a wish

std::string LuckCardCardPanel::levelName(int level) {
    return level >= 1 && level <= 5 ? tr("LuckCardPanel.jiStr.lucky" + std::to_string(6 - level)) : "";
}

int LuckCardCardPanel::levelQuality(int level) {
    static constexpr std::array colours{int(Quality::Golden), int(Quality::Violet), int(Quality::Blue),
        int(Quality::Green), int(Quality::Ordinary)};
    return level >= 1 && level <= 5 ? colours[size_t(level - 1)] : int(Quality::Ordinary);
}

void LuckCardCardPanel::onCreate() {
    closeBtn->onClick = okBtn->onClick = {this, &LuckCardCardPanel::CloseMovie};
    againBtn->onClick = {this, [this] {
                             setActive(false);
                             luckPanel->draw();
                         }};
    writeBtn->onClick = {this, &LuckCardCardPanel::write};
    wishTxt->limit = longest;
    wishTxt->hint = tr("LuckCardCardPanel.hint");
    for (auto& box : checkBox)
        box->group = true;
}

void LuckCardCardPanel::show(const LuckCardNotify& drawn) {
    if (drawn.type >= 1 && drawn.type <= 3)
        titileTxt->set(tr("LuckCardCardPanel.titileTxt" + std::to_string(drawn.type)));
    jiSp->set("luckSeal" + std::to_string(levelQuality(drawn.level)));
    jiTxt->set(levelName(drawn.level));
    contentTxt->set(drawn.desc);
    showItems(itemBox, drawn.res);
    const bool both = itemBox[1].node().active();
    itemBox[0].node().moveTo({both ? -66.f : 0.f, -52});
    bigJi->setActive(drawn.level == best);
    otherJi->setActive(drawn.level != best);
    auto* next = drawn.pay_id ? Cache->PayInfo[drawn.pay_id] : nullptr;
    nextTxt->set(next ? tr("LuckCardCardPanel.next", luckPanel->costOf(*next), amountOf(drawn.next_res))
                      : tr("LuckCardPanel.endSign"));
    againBtn->setActive(next);
    okBtn->node().moveTo({next ? -100.f : 0.f, 0});
    wishTxt->set("");
    checkBox[size_t(process().chance.between(0, 2))].set(true);
    setActive(true);
    OpenMovie();
}

void LuckCardCardPanel::onDisable() { luckPanel->hangCard(); }

void LuckCardCardPanel::OpenMovie() {
    constexpr Vec2 small{.1f, .1f}, over{1.1f, 1.1f}, full{1, 1};
    moves
        ->play({{BG, Motion::Scale, small, over, .3f}, {effectStar, Motion::Scale, small, full, .3f},
            {effectStar, Motion::Alpha, 1, .6f, .5f}})
        .then({{BG, Motion::Scale, over, full, .15f}});
}

void LuckCardCardPanel::CloseMovie() {
    constexpr Vec2 small{.1f, .1f}, over{1.1f, 1.1f}, full{1, 1};
    effectStar->setActive(false);
    moves->play({{BG, Motion::Scale, full, over, .1f}})
        .then({{BG, Motion::Scale, over, small, .15f}})
        .then({this, [this] { setActive(false); }});
}

void LuckCardCardPanel::write() {
    if (wishTxt->text().find_first_not_of(' ') == std::string::npos) return Tip->show(tr("LuckCardCardPanel.empty"));
    int type = 0;
    for (size_t i = 0; i < checkBox.size(); ++i)
        if (checkBox[i].on()) type = int(i) + 1;
    luckPanel->wish(type, cutTo(wishTxt->text(), longest));
}
