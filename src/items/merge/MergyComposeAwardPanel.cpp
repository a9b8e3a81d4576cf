#include "items/merge/MergyComposeAwardPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/SoundUtils.h"
#include "data/HeroConstants.h"
#include "data/ItemConstants.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "items/EquipData.h"
#include "items/ItemsHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

void MergyComposeAwardPanel::onCreate() {
    celebration->closes(*black, {this, [this] { setActive(false); }});
    wearBtn->onClick = {this, &MergyComposeAwardPanel::wear};
}

void MergyComposeAwardPanel::wear() {
    auto& items = *main->items;
    const auto [piece, team] = std::pair(item_, team_);
    items.hideMergePanel1();
    items.showEquipPanel(piece, team);
}

void MergyComposeAwardPanel::show(const ItemInfo& item) {
    item_ = item;
    itemName->set(item.title());
    showPiece(item);
    const int opens = item.opensAt();
    descTxt->set((opens ? "[FFDE96]" + tr("EquipPanel.opensAt", opens) + "[-]　" : "") +
                 (item.baseInfo ? item.baseInfo->desc : ""));
    showWorn(item);
    setActive(true);
    play(item);
}

// Name and size of the picture. A blade looks larger here than as an icon.
static Ahead pictureOf(const ItemInfo& item) {
    constexpr Vec2 blade{172, 344}, other{230, 230};
    if (!item.baseInfo) return {"99999", other};
    if (item.baseInfo->equip_type == ItemInfo::EquipMainhand) return {"blade" + std::to_string(item.quality), blade};
    return {item.baseInfo->icon, other};
}

void MergyComposeAwardPanel::prepare(const ItemInfo& item) { process().picture().prepare({pictureOf(item)}); }

void MergyComposeAwardPanel::showPiece(const ItemInfo& item) {
    auto picture = pictureOf(item);
    icon->set(picture.name);
    icon->node().size = picture.size;
}

void MergyComposeAwardPanel::showWorn(const ItemInfo& item) {
    auto [team, before] = Data->equip->weakestWorn(item.baseInfo ? item.baseInfo->equip_type : "");
    const int gain = item.cpi - (before ? before->cpi : 0);
    defTxt->set(gain ? (gain > 0 ? "+" : "") + std::to_string(gain) : "");
    defTxt->letters = gain > 0 ? "green" : "red";
    worn->setActive(bool(before));
    if (before) {
        Res->showItemIcon(*wornIcon, *before);
        wornTxt->set(tr("MergyComposeAwardPanel.wornTxt", HeroConstants::getTypeStr(team), before->cpi));
    }
    props->show(compared(valuesOf(item), before ? valuesOf(*before) : Values()));
    HeroPtr wearer;
    for (auto& [place, who] : Data->hero->fightList) {
        const int type = who->baseInfo ? who->baseInfo->weapon_type : 0;
        if (!type || !Data->equip->compare(item, type)) continue;
        if (!wearer || type == team) wearer = who;
        if (type == team) break; // whose piece stands beside it comes first
    }
    hero->setActive(bool(wearer));
    if (wearer) hero->show(wearer->mod);
    team_ = wearer ? wearer->baseInfo->weapon_type : 0;
    wearBtn->setActive(team_ && !main->guide->isGuide()); // the tutorial shows the usual way
}

// When this begins, the materials have been burning for half a second.
void MergyComposeAwardPanel::play(const ItemInfo& item) {
    constexpr Vec2 point{.01f, .01f}, flat{1, .01f}, full{1, 1}, outside{-637, 0};
    constexpr float unfolds = .3f, rests = .5f; // seconds until the background is open, and until the name is there
    const int grade = item.baseInfo ? item.baseInfo->effect_base : 0;
    showIf(false, effectRound, effect1, effect2);
    hero->hideEmotion();
    celebration->begin("win", {{mBg, Motion::Scale, flat, full, unfolds}});
    Moves::Rows rows{
        {icon, Motion::Scale, Vec2{.4f, .4f}, full, unfolds, 0, Ease::OutBack},
        {icon, Motion::Flash, 1, 0, rests},
        {infoBg, Motion::Shift, outside, Vec2{}, rests - unfolds, unfolds},
    };
    if (grade > 0) {
        effectRound->set("magicr" + std::to_string(grade));
        rows.push_back({effectRound, Motion::Scale, point, full, .3f, rests});
        rows.push_back({effect1, Motion::Alpha, 1, 0, .2f, rests});
        rows.push_back({effect2, Motion::Alpha, 1, 0, .3f, rests + .2f});
    }
    moves->play(std::move(rows)).then({this, &MergyComposeAwardPanel::welcome});
    props->grow(rests);
    score_ = item.cpi;
    scoreTxt->set("0");
    invoke(rests, &MergyComposeAwardPanel::count);
}

void MergyComposeAwardPanel::count() { scoreTxt->showCount(score_); }

void MergyComposeAwardPanel::welcome() {
    if (hero->isActive()) hero->showEmotion(BaseAvatar::Love);
}
