#include "worldwar/runes/growth/RuneDecPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/Prices.h"
#include "heroes/HeroData.h"

using runes::model;

void RuneDecPanel::onCreate() {
    RuneWorkPage::onCreate();
    btnDec->onClick = {this, &RuneDecPanel::ask};
    tipTxt->set(Cache->setting("wow_rune_resolve_des"));
}

std::string RuneDecPanel::resID() const { return StringUtil::join(selRuneId.all(), ","); }

void RuneDecPanel::dress(RuneBowl& bowl, const RuneInfo& rune) const { // what is being eaten has left its bowl
    bowl.bed->set("ecmBed" + std::to_string(int(selRuneId.has(rune.id))));
    bowl.runeIcon->node().alpha = selRuneId.has(rune.id) ? .15f : 1;
    bowl.upTxt->set(rune.upgrade ? "+" + std::to_string(rune.upgrade) : "");
}

void RuneDecPanel::tap(int id) {
    if (moves->playing()) return;
    selRuneId.tap(id);
    refresh();
    preview();
    if (selRuneId.has(id) && selRuneId.all().size() <= size_t(seen)) { // it sinks in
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
    for (size_t i = 0; i < heap.size(); ++i) {
        heap[i].setActive(i < chosen);
        if (i < chosen) heap[i].show(model().GetRuneInfoById(there[i])->info());
    }
    enchant_stoneTxt->set(std::to_string(std::max<int64_t>(0, yield_)));
    btnDec->enable(chosen && yield_ >= 0, chosen ? "" : tr("RuneDecPanel.none"));
    keeper->changeDirect = BaseAvatar::Right;
    keeper->show(Data->hero->master->mod);
    keeper->standAt({-180, -236}, 220);
    showEmpty(model().runeList && list->Length() == 0 && !otherPanel->any());
}

void RuneDecPanel::ask() {
    auto agreed = [this](bool yes) {
        if (!yes) return;
        Socket->Ask(CMD.WorldWar_resolveRune, {{"id", resID()}}, {this, [this](const Message&) { broken(); }});
    };
    const Subject theseRunes{this, [this] { return resID(); }};
    Dialog->show(tr("DialogDefaultTitle"), tr("RuneDecPanel.DecTip1", selRuneId.all().size(), yield_), theseRunes,
        {this, agreed});
}

void RuneDecPanel::broken() { // it chews, a hiccup, and stones hop out
    auto swallows = [this] {
        SoundUtils::PlaySFX("magic");
        selRuneId.clear();
        yield_ = 0;
        refresh();
    };
    static constexpr Vec2 places[stones] = {{96, -116}, {140, -166}, {196, -190}, {262, -192}, {226, -216}};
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
            {gem[size_t(i)], Motion::Place, Vec2{70, 40}, places[i], .35f, .07f * float(i)}});
    moves->after(.4f, {this, [this] {
                           for (auto& one : gem)
                               one->setActive(false);
                       }});
}
