#include "worldwar/runes/growth/RuneDecPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RuneTexts.h"

// --- one rune ---

void RuneDecItem::onCreate() {
    itself->onClick = {this, [this] { panel_->tap(id_); }};
}

void RuneDecItem::show(int id) {
    id_ = id;
    auto* rune = Data->of<WorldWarRuneData>().GetRuneInfoById(id);
    setActive(rune);
    if (!rune) return;
    const State state = panel_->stateOf(*rune);
    const bool thrown = state == Chosen, startled = state == Startled;
    runeBg->set("decTile" + std::to_string(rune->quality() * 10 + state));
    runeIcon->show(rune->info());
    runeIcon->node().alpha = thrown ? .2f : 1;
    crab->set(startled ? "decCrab1" : "decCrab0");
    crab->setActive(startled || state == Guarded);
    runeNameTxt->set(rune->upgrade ? RuneTexts::grown(*rune) : RuneTexts::name(*rune));
    runeNameTxt->node().alpha = thrown ? .6f : 1;
    worth->setActive(!startled);
    askTxt->setActive(startled);
    runeFightNum->set(tr("RuneDecItem.runeFightNum", rune->cpi()));
    runeFumoValue->set(RuneTexts::enchants(*rune));
    int best = 1; // shows the moth of the best enchant; pale: the rune has none
    for (auto& [place, enchant] : rune->pro_ex)
        best = std::max(best, enchant.quality);
    wings->set("ecmWings" + std::to_string(100 + std::min(best, 8)));
    wings->node().alpha = runeFumoValue->node().alpha = rune->enchant ? 1 : .5f;
}

// --- the page ---

void RuneDecPanel::onCreate() {
    RuneWorkPage::onCreate();
    btnDec->onClick = {this, &RuneDecPanel::ask};
    tipTxt->set(Cache->setting("wow_rune_resolve_des"));
}

std::string RuneDecPanel::resID() const { return StringUtil::join(selRuneId.all(), ","); }

void RuneDecPanel::chooseAnew() {
    selRuneId.clear();
    startled_ = 0;
    weighed_.clear();
    yield_ = 0;
}

RuneDecItem::State RuneDecPanel::stateOf(const RuneInfo& rune) const {
    if (selRuneId.has(rune.id)) return RuneDecItem::Chosen;
    if (!rune.precious()) return RuneDecItem::Lies;
    return rune.id == startled_ ? RuneDecItem::Startled : RuneDecItem::Guarded;
}

void RuneDecPanel::tap(int id) {
    moves->finish();
    auto* rune = Data->of<WorldWarRuneData>().GetRuneInfoById(id);
    if (!rune) return;
    const bool guarded = stateOf(*rune) == RuneDecItem::Guarded;
    startled_ = guarded ? id : 0;
    if (guarded) return RuneListPage::refresh();
    selRuneId.tap(id);
    refresh();
    if (selRuneId.has(id) && selRuneId.all().size() <= size_t(seen)) { // the chosen rune sinks into the shell
        keeper->showAttack();
        Node& thrown = heap[selRuneId.all().size() - 1].node();
        const Vec2 to = thrown.rest();
        process().tween(thrown, Motion::Place, to + Vec2{0, 150}, to, .3f).with(Ease::In);
    }
}

void RuneDecPanel::refresh() {
    RuneListPage::refresh();
    preview();
}

void RuneDecPanel::preview() {
    const std::string runes = resID();
    if (runes == weighed_) return;
    auto told = [this, runes](const Message& msg) {
        if (runes != resID()) return; // the choice has changed since the request
        yield_ = amountOf(msg.data()["res"].text());
        weighed_ = runes;
        showChosen();
    };
    Socket->AskNewest(CMD.WorldWar_resolveRes, {{"id", runes}}, {this, told});
}

void RuneDecPanel::showRune(const RuneInfo*) {
    std::vector<int> there;
    auto& runes = Data->of<WorldWarRuneData>();
    for (int id : selRuneId.all())
        if (auto* one = runes.GetRuneInfoById(id); one && !one->heroid) there.push_back(id);
    selRuneId.among(there); // some runes may no longer exist
    rune->setActive(false);
    const size_t chosen = there.size();
    lid->set("pearlLid1");
    lip->set(chosen ? "pearlLip1" : "pearlLip0");
    nameTxt->set(tr("RuneDecPanel.chosen", chosen));
    nameTxt->setActive(chosen);
    tipTxt->setActive(!chosen);
    for (size_t i = 0; i < heap.size(); ++i) {
        heap[i].setActive(i < chosen);
        if (i < chosen) heap[i].show(runes.GetRuneInfoById(there[i])->info());
    }
    enchant_stoneTxt->set(std::to_string(chosen ? yield_ : 0));
    BtnResTxt->color = chosen ? Color{92, 48, 10} : Color{170, 178, 206};
    btnDec->enable(chosen && weighed_ == resID(), chosen ? "" : tr("RuneDecPanel.none"));
    keeper->pose(Data->hero->master->mod, {{-202, 20}, 196});
    showEmpty(runes.runeList && list->Length() == 0 && !otherPanel->any());
}

void RuneDecPanel::ask() {
    auto agreed = [this] {
        Socket->Ask(CMD.WorldWar_resolveRune, {{"id", resID()}}, {this, [this](const Message&) { broken(); }});
    };
    const Subject theseRunes{this, [this] { return resID(); }};
    const auto precious = std::ranges::count_if(selRuneId.all(), [](int id) {
        auto* rune = Data->of<WorldWarRuneData>().GetRuneInfoById(id);
        return rune && rune->precious();
    });
    const std::string question =
        tr(precious ? "RuneDecPanel.DecTip2" : "RuneDecPanel.DecTip1", selRuneId.all().size(), yield_, precious);
    confirm(question, {this, agreed}, theseRunes);
}

void RuneDecPanel::broken() { // the shell chews and hiccups, and stones hop out
    auto swallows = [this] {
        SoundUtils::PlaySFX("magic");
        chooseAnew();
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
