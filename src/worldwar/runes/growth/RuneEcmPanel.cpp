#include "worldwar/runes/growth/RuneEcmPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RuneTexts.h"
#include <tuple>

void RuneEcmPanel::onCreate() {
    RuneBowlPage::onCreate();
    for (int slot = 1; slot <= most; ++slot)
        wingsBtn[size_t(slot - 1)].onClick = {this, [this, slot] { choose(slot); }};
    btnEcm->onClick = {this, &RuneEcmPanel::act};
}

void RuneEcmPanel::arrange() const {
    auto rank = [](const RuneInfo& rune) { return std::tuple(rune.heroid == 0, -rune.cpi()); };
    Data->of<WorldWarRuneData>().sort(rank);
}

void RuneEcmPanel::dress(RuneBowl& bowl, const RuneInfo& rune) const {
    const int studs = std::min(rune.enchant, rune.room());
    bowl.bed->set("ecmBed" + std::to_string(100 * rune.room() + 10 * studs + (rune.id == chosen_)));
}

int RuneEcmPanel::slotOf(const RuneInfo& rune) const {
    auto slot = proSlot_.find(rune.id);
    return slot != proSlot_.end() && rune.pro_ex.contains(slot->second) ? slot->second : 1;
}

// Up to four sit around the flower; if there are five or six, they are smaller.
void RuneEcmPanel::placeMoths(int room) {
    static constexpr Vec2 few[] = {{-196, 306}, {198, 310}, {-200, 70}, {198, 64}},
                          many[] = {{-214, 330}, {214, 330}, {-230, 176}, {230, 176}, {-204, 24}, {206, 20}};
    const bool crowded = room > int(std::size(few));
    for (int i = 0; i < most; ++i) {
        const Vec2 at = crowded ? many[i] : few[i % int(std::size(few))];
        const float side = at.x < 0 ? -1 : 1, size = crowded ? .72f : .94f;
        auto put = [&](Node& node, Vec2 to, float scale) {
            node.moveTo(to);
            node.scale = {scale, scale};
        };
        put(wings[size_t(i)].node(), at, size);
        put(cocoon[size_t(i)].node(), at + Vec2{side * 14, -24}, size);
        put(secondProList[size_t(i)].node(), at + Vec2{side * 18, -100 * size}, 1);
    }
}

void RuneEcmPanel::showRune(const RuneInfo* rune) {
    const int room = rune ? rune->room() : 0;
    const bool recasts = rune && canRes(*rune);
    flower->set(recasts ? "ecmFlower4" : "ecmFlower0");
    placeMoths(room);
    for (int slot = 1; slot <= most; ++slot) {
        const size_t i = size_t(slot - 1);
        const WorldWarRuneData::RunePro* enchant = nullptr;
        if (rune)
            if (auto found = rune->pro_ex.find(slot); found != rune->pro_ex.end()) enchant = &found->second;
        wings[i].setActive(enchant);
        secondProList[i].setActive(enchant);
        cocoon[i].setActive(!enchant && slot <= room);
        const bool next = rune && slot == rune->enchant + 1; // the next cocoon has a crack
        cocoon[i].set(next ? "ecmCocoon1" : "ecmCocoon0");
        if (!next) cocoon[i].node().scale = cocoon[i].node().scale * .6f;
        if (!enchant) continue;
        wings[i].set("ecmWings" + std::to_string(100 * (1 + (slot - 1) % 4) + std::clamp(enchant->quality, 1, 8)));
        secondProList[i].set(RuneTexts::enchant(*enchant));
        const bool picked = recasts && slot == slotOf(*rune);
        if (!picked) continue;
        wings[i].node().scale = wings[i].node().scale * 1.14f;
        halo->node().moveTo(wings[i].node().rest());
    }
    halo->setActive(recasts);
    btnEcm->calm = recasts; // the enchant that was there doesn't come back
    actTxt->set(tr(recasts ? "RuneEcmItem.btnResTxt" : "RuneEcmItem.btnEcmTxt"));
    constTxt->setActive(room > 0);
    if (room > 0) constTxt->show(recasts ? Cache->setting("wow_recast_material") : rune->nextPrice());
    btnEcm->enable(room > 0, tr(rune ? "RuneEcmPanel.cannot" : "RuneEcmPanel.emptyTxt"));
    HeroPtr wearer = rune ? Data->hero->getHeroInfo(rune->heroid) : nullptr;
    const std::string who = wearer ? wearer->mod : "ailasha";
    keeper->pose(who, {.feet = {34, -254}, .high = 280, .looks = BaseAvatar::Right});
}

void RuneEcmPanel::choose(int slot) {
    moves->finish();
    auto* rune = chosen();
    if (!rune || !canRes(*rune)) return;
    proSlot_[rune->id] = slot;
    showRune(rune);
}

void RuneEcmPanel::act() {
    if (moves->playing()) return moves->finish(); // the player sees this enchant before another one replaces it
    auto* rune = chosen();
    if (!rune) return;
    if (canRes(*rune)) {
        const int slot = slotOf(*rune);
        Socket->Ask(CMD.WorldWar_recastRune, {{"id", rune->id}, {"pos", slot}},
            {this, [this, slot](const Message& msg) { enchanted(msg, slot, true); }});
    } else {
        const int slot = rune->enchant + 1;
        Socket->Ask(CMD.WorldWar_enchantRune, {{"id", rune->id}},
            {this, [this, slot](const Message& msg) { enchanted(msg, slot, false); }});
    }
}

void RuneEcmPanel::enchanted(const Message& msg, int slot, bool again) {
    const int id = msg.data()["id"].number();
    Data->of<WorldWarRuneData>().RefreshRuneList(msg.data());
    proSlot_[id] = msg.data()["pos"].number(1);
    if (id != chosen_ || slot < 1 || slot > most)
        return doneElsewhere(again ? "RuneEcmPanel.resSucc" : "RuneEcmPanel.ecmSucc");
    hatch(slot, again);
}

// The cocoon trembles and cracks; after a pause it bursts, and the wings unfold. When an enchant is recast, its moth
// spins a new cocoon first.
void RuneEcmPanel::hatch(int slot, bool again) {
    const size_t i = size_t(slot - 1);
    Node &shell = again ? silk->node() : cocoon[i].node(), &moth = wings[i].node(), &value = secondProList[i].node();
    const Vec2 at = moth.rest();
    silk->node().moveTo(at);
    const float side = at.x < 0 ? -1 : 1;
    beam->node().scale = {side, 1};
    beam->node().moveTo({side < 0 ? -76.f : 146.f, at.y > 100 ? -18.f : -78.f});
    const Vec2 full = cocoon[i].node().scale;
    say(again ? "RuneEcmPanel.again" : "RuneEcmPanel.talk");
    SoundUtils::PlaySFX("magic");
    moves->play({{dusk, Motion::Alpha, 0, .45f, .2f}});
    if (again)
        moves->together({{moth, Motion::Scale, {}, Vec2{.2f, .5f}, .4f}, {value, Motion::Alpha, 1, 0, .2f},
            {silk, Motion::Scale, Vec2{.7f, .1f}, Vec2{.9f, .9f}, .5f}, {silk, Motion::Alpha, 0, 1, .1f}});
    else
        moves->together({{beam, Motion::Alpha, 0, 1, .3f}});
    auto open = [this, &shell] {
        SoundUtils::PlaySFX(SoundUtils::levelup);
        shell.setActive(false);
        beam->setActive(false);
        refresh();
    };
    moves
        ->then({{shell, Motion::Shift, Vec2{-5, 0}, Vec2{5, 0}, .08f},
            {shell, Motion::Shift, Vec2{5, 0}, Vec2{-6, 2}, .08f, .08f},
            {shell, Motion::Shift, Vec2{-6, 2}, Vec2{}, .08f, .16f}})
        .after(.2f, {this, open})
        .then({{moth, Motion::Scale, Vec2{.2f, .2f}, Vec2{1.2f, 1.2f}, .3f}, {moth, Motion::Flash, 1, 0, .4f},
            {value, Motion::Alpha, 0, 1, .3f, .2f}, {dusk, Motion::Alpha, .45f, 0, .3f}})
        .then({{moth, Motion::Scale, Vec2{1.2f, 1.2f}, full, .15f}})
        .then({this, [this, again] {
                   showChosen();
                   Tip->show(tr(again ? "RuneEcmPanel.resSucc" : "RuneEcmPanel.ecmSucc"));
               }});
}
