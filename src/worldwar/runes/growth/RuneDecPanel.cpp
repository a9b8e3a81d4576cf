#include "worldwar/runes/growth/RuneDecPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RuneTexts.h"

using runes::model;

static bool precious(const RuneInfo& rune) { // somebody has worked on it, or it is rare
    constexpr int red = 6;
    return rune.enchant || rune.upgrade || rune.quality() >= red;
}

// --- one rune ---

void RuneDecItem::onCreate() {
    itself->onClick = {this, [this] { panel_->tap(id_); }};
}

void RuneDecItem::show(int id) {
    id_ = id;
    auto* rune = model().GetRuneInfoById(id);
    setActive(rune);
    if (!rune) return;
    const State state = panel_->stateOf(*rune);
    itself->often = !precious(*rune); // a quick second tap is no yes
    runeBg->set("decTile" + std::to_string(rune->quality() * 10 + state));
    runeIcon->show(rune->info());
    runeIcon->node().alpha = state == Chosen ? .2f : 1;
    crab->setActive(state >= Guarded);
    crab->set(state == Asked ? "decCrab1" : "decCrab0");
    runeNameTxt->set(rune->upgrade ? RuneTexts::grown(*rune) : RuneTexts::name(*rune));
    runeNameTxt->node().alpha = state == Chosen ? .6f : 1;
    cpiTxt->set(state == Asked ? "" : tr("RunePanel.gradeTxt", rune->cpi()));
    wings->set(rune->enchant ? "decWings1" : "decWings0");
    wings->setActive(state != Asked);
    runeFumoValue->set(state == Asked ? "" : RuneTexts::enchants(*rune));
    runeFumoValue->node().alpha = rune->enchant ? 1 : .5f;
    askTxt->set(state == Asked ? tr("RuneDecItem.ask") : "");
}

// --- all of them ---

void RuneDecPanel::onCreate() {
    RuneWorkPage::onCreate();
    btnDec->onClick = {this, &RuneDecPanel::ask};
    tipTxt->set(Cache->setting("wow_rune_resolve_des"));
}

std::string RuneDecPanel::resID() const { return StringUtil::join(selRuneId.all(), ","); }

void RuneDecPanel::onEnable() {
    selRuneId.clear();
    asked_ = 0;
}

void RuneDecPanel::lay(std::vector<int> ids, bool anew) {
    if (anew)
        list->fill(std::move(ids));
    else
        list->update(std::move(ids));
}

RuneDecItem::State RuneDecPanel::stateOf(const RuneInfo& rune) const {
    if (selRuneId.has(rune.id)) return RuneDecItem::Chosen;
    if (!precious(rune)) return RuneDecItem::Lies;
    return rune.id == asked_ ? RuneDecItem::Asked : RuneDecItem::Guarded;
}

void RuneDecPanel::tap(int id) {
    if (moves->playing()) return;
    auto* rune = model().GetRuneInfoById(id);
    if (rune && stateOf(*rune) == RuneDecItem::Guarded) {
        asked_ = id;
        return refresh();
    }
    asked_ = 0;
    selRuneId.tap(id);
    refresh();
    preview();
    if (selRuneId.has(id) && selRuneId.all().size() <= size_t(seen)) { // it sinks in
        keeper->showAttack();
        Node& thrown = heap[selRuneId.all().size() - 1].node();
        const Vec2 to = thrown.rest();
        process().tween(thrown, Motion::Place, to + Vec2{0, 150}, to, .3f).with(Ease::In);
    }
}

void RuneDecPanel::preview() {
    yield_ = selRuneId.all().empty() ? 0 : -1;
    if (yield_ < 0) {
        auto told = [this](const Message& msg) {
            yield_ = amountOf(msg.data()["res"].text());
            showChosen();
        };
        Socket->AskNewest(CMD.WorldWar_resolveRes, {{"id", resID()}}, {this, told});
    }
    showChosen();
}

void RuneDecPanel::showRune(const RuneInfo*) {
    std::vector<int> there;
    for (int id : selRuneId.all())
        if (auto* one = model().GetRuneInfoById(id); one && !one->heroid) there.push_back(id);
    if (there.size() != selRuneId.all().size()) { // some have gone meanwhile
        selRuneId.among(there);
        return preview();
    }
    rune->setActive(false);
    const size_t chosen = there.size();
    lid->set("pearlLid1");
    lip->set(chosen ? "pearlLip1" : "pearlLip0");
    nameTxt->set(tr("RuneDecPanel.chosen", chosen));
    nameTxt->setActive(chosen);
    tipTxt->setActive(!chosen);
    for (size_t i = 0; i < heap.size(); ++i) {
        heap[i].setActive(i < chosen);
        if (i < chosen) heap[i].show(model().GetRuneInfoById(there[i])->info());
    }
    enchant_stoneTxt->set(std::to_string(std::max<int64_t>(0, yield_)));
    BtnResTxt->color = chosen ? Color{92, 48, 10} : Color{170, 178, 206};
    btnDec->enable(chosen && yield_ >= 0, chosen ? "" : tr("RuneDecPanel.none"));
    keeper->changeDirect = BaseAvatar::Right;
    keeper->show(Data->hero->master->mod);
    keeper->standAt({-202, 20}, 196);
    showEmpty(model().runeList && list->Length() == 0 && !otherPanel->any());
}

void RuneDecPanel::ask() {
    auto agreed = [this](bool yes) {
        if (!yes) return;
        Socket->Ask(CMD.WorldWar_resolveRune, {{"id", resID()}}, {this, [this](const Message&) { broken(); }});
    };
    const Subject theseRunes{this, [this] { return resID(); }};
    const auto dear = std::ranges::count_if(selRuneId.all(), [](int id) {
        auto* rune = model().GetRuneInfoById(id);
        return rune && precious(*rune);
    });
    std::string question = tr("RuneDecPanel.DecTip1", selRuneId.all().size(), yield_);
    if (dear) question = tr("RuneDecPanel.dear", dear) + question;
    Dialog->show(tr("DialogDefaultTitle"), question, theseRunes, {this, agreed});
}

void RuneDecPanel::broken() { // it chews, a hiccup, and stones hop out
    auto swallows = [this] {
        SoundUtils::PlaySFX("magic");
        selRuneId.clear();
        asked_ = 0;
        yield_ = 0;
        refresh();
    };
    static constexpr Vec2 places[stones] = {{96, 22}, {140, 4}, {196, 16}, {262, 8}, {226, 30}};
    say("RuneDecPanel.talk");
    Node& shell = lip->node();
    moves
        ->play({{shell, Motion::Scale, Vec2{1, 1}, Vec2{1.02f, .95f}, .14f},
            {shell, Motion::Scale, Vec2{1.02f, .95f}, Vec2{1, 1}, .14f, .14f},
            {shell, Motion::Scale, Vec2{1, 1}, Vec2{1.02f, .95f}, .14f, .28f},
            {shell, Motion::Scale, Vec2{1.02f, .95f}, Vec2{1, 1}, .14f, .42f}})
        .together({this, swallows})
        .then(
            {{shell, Motion::Shift, Vec2{}, Vec2{0, 8}, .06f}, {shell, Motion::Shift, Vec2{0, 8}, Vec2{}, .1f, .06f}});
    for (int i = 0; i < stones; ++i)
        moves->together({{gem[size_t(i)], Motion::Alpha, 1, 1, .01f},
            {gem[size_t(i)], Motion::Place, Vec2{70, 160}, places[i], .35f, .07f * float(i)}});
    moves->after(.4f, {this, [this] {
                           for (auto& one : gem)
                               one->setActive(false);
                       }});
}
