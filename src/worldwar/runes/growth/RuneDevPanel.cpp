#include "worldwar/runes/growth/RuneDevPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RuneTexts.h"
#include <tuple>

// --- the copies ---

void RuneDevSelectItem::onCreate() {
    itself->onClick = {this, [this] { panel_->tap(id_); }};
    itself->often = true;
}

void RuneDevSelectItem::show(int id) {
    id_ = id;
    auto* rune = Data->of<WorldWarRuneData>().GetRuneInfoById(id);
    setActive(rune);
    if (!rune) return;
    runeIcon->show(rune->info());
    runeNameTxt->set(RuneTexts::grown(*rune));
    proTxt->set(tr("RunePanel.EcmTxt", rune->enchant, rune->room()));
}

void RuneDevSelPanel::onCreate() {
    btnOk->onClick = {this, [this] {
                          setActive(false);
                          onChosen(selRuneId.all());
                      }};
}

void RuneDevSelPanel::show(const RuneInfo& rune) {
    std::vector<const RuneInfo*> all;
    for (auto& one : *Data->of<WorldWarRuneData>().runeList)
        if (!one.heroid && one.sysid == rune.sysid && one.id != rune.id) all.push_back(&one);
    std::ranges::stable_sort(all, {}, [](auto* one) { return std::tuple(one->upgrade, one->enchant); });
    needNum = size_t(WorldWarRuneData::upgradeNeeds(rune));
    selRuneId.clear();
    std::vector<int> ids;
    for (auto* one : all)
        ids.push_back(one->id);
    setActive(true);
    list->fill(ids);
    UpdateSelTxt();
}

void RuneDevSelPanel::tap(int rune) {
    selRuneId.tap(rune);
    UpdateSelTxt();
}

void RuneDevSelPanel::UpdateSelTxt() {
    selRuneId.mark(*list);
    const size_t chosen = selRuneId.all().size();
    selectTxt->set(tr("RuneDevSelPanel.hasChoose", chosen, needNum));
    btnOk->enable(chosen == needNum, tr("RuneDevSelPanel.hasChoose", chosen, needNum));
}

// --- the shell ---

void RuneDevPanel::onCreate() {
    RuneBowlPage::onCreate();
    btnOpt->onClick = {this, [this] {
                           moves->finish();
                           if (auto* rune = chosen()) runeDevSelectPanel->show(*rune);
                       }};
    runeDevSelectPanel->onChosen = {this, &RuneDevPanel::evolve};
}

void RuneDevPanel::onDisable() {
    runeDevSelectPanel->setActive(false);
    RuneWorkPage::onDisable();
}

void RuneDevPanel::arrange() const {
    auto rank = [](const RuneInfo& rune) {
        return std::tuple(rune.heroid == 0, !Data->of<WorldWarRuneData>().canUpgrade(rune), -rune.cpi());
    };
    Data->of<WorldWarRuneData>().sort(rank);
}

void RuneDevPanel::dress(RuneBowl& bowl, const RuneInfo& rune) const {
    bowl.bed->set("ecmBed" + std::to_string(int(rune.id == chosen_)));
    bowl.upTxt->set(rune.upgrade ? "+" + std::to_string(rune.upgrade) : "");
    bowl.bubble->setActive(Data->of<WorldWarRuneData>().canUpgrade(rune));
}

void RuneDevPanel::showRune(const RuneInfo* rune) {
    constexpr int mostLayers = 5;
    lid->set("pearlLid0");
    lip->set("pearlLip0");
    pearl->setActive(rune);
    const int needed = rune ? WorldWarRuneData::upgradeNeeds(*rune) : 0,
              free = rune ? Data->of<WorldWarRuneData>().GetRuneCanUseCount(*rune) : 0;
    const bool top = rune && !needed;
    if (rune) {
        pearl->set("pearlBall" + std::to_string(std::min(rune->upgrade, mostLayers)));
        currentEffTxt->set(RuneTexts::evolution(rune->upgrade));
        nextEffTxt->set(top ? "" : RuneTexts::evolution(rune->upgrade + 1));
    }
    currentEffTxt->setActive(rune);
    nextEffTxt->setActive(rune && !top);
    MaxLevelTxt->setActive(top);
    for (int i = 0; i < copies; ++i) { // a missing copy is an empty bubble
        bubble[size_t(i)].setActive(i < needed);
        copy[size_t(i)].setActive(i < needed && i < free);
        if (rune) copy[size_t(i)].show(rune->info());
    }
    btnOpt->setActive(!top);
    btnOpt->enable(rune, tr("RuneEcmPanel.emptyTxt"));
    constTxt->set(rune ? StringUtil::ofNeeded(free, needed) : "");
    HeroPtr wearer = rune ? Data->hero->getHeroInfo(rune->heroid) : nullptr;
    keeper->pose(wearer ? wearer->mod : Data->hero->master->mod, {{-180, -236}, 220});
}

void RuneDevPanel::evolve(const std::vector<int>& eaten) {
    auto evolved = [this](const Message& msg) {
        const int id = msg.data()["id"].number();
        Data->of<WorldWarRuneData>().RefreshRuneList(msg.data());
        putFirst(id);
        grow(id);
    };
    Socket->Ask(CMD.WorldWar_upgradeRune, {{"id", chosen_}, {"data", StringUtil::join(eaten, ",")}}, {this, evolved});
}

// The copies turn into light, the shell closes and chews; then it opens, and the new layer shines.
void RuneDevPanel::grow(int id) {
    if (id != chosen_) return doneElsewhere("RuneEcmPanel.upSucc");
    auto chews = [this] {
        lid->set("pearlLid1");
        lip->set("pearlLip1");
        SoundUtils::PlaySFX("magic");
    };
    auto opens = [this] {
        refresh();
        SoundUtils::PlaySFX(SoundUtils::levelup);
    };
    say("RuneDevPanel.talk");
    moves->play({});
    float wait = 0;
    for (int i = 0; i < copies; ++i) {
        Node& one = copy[size_t(i)].node();
        if (!one.active()) continue;
        const Vec2 from = one.rest();
        moves->together({{one, Motion::Place, from, pearl->node().rest(), .35f, wait, Ease::In},
            {one, Motion::Scale, Vec2{1, 1}, Vec2{.3f, .3f}, .35f, wait, Ease::In}});
        one.moveTo(from);
        wait += .12f;
    }
    Node &shell = lip->node(), &grown = pearl->node();
    moves->then({this, chews})
        .then({{shell, Motion::Scale, Vec2{1, 1}, Vec2{1.02f, .96f}, .12f},
            {shell, Motion::Scale, Vec2{1.02f, .96f}, Vec2{1, 1}, .12f, .12f},
            {shell, Motion::Scale, Vec2{1, 1}, Vec2{1.02f, .96f}, .12f, .24f},
            {shell, Motion::Scale, Vec2{1.02f, .96f}, Vec2{1, 1}, .12f, .36f}})
        .after(.1f, {this, opens})
        .together({{grown, Motion::Scale, Vec2{.8f, .8f}, Vec2{1.1f, 1.1f}, .2f}, {grown, Motion::Flash, 1, 0, .4f},
            {rune, Motion::Flash, 1, 0, .4f}})
        .then({{grown, Motion::Scale, Vec2{1.1f, 1.1f}, Vec2{1, 1}, .15f}})
        .then({this, [this] {
                   showChosen();
                   Tip->show(tr("RuneEcmPanel.upSucc"));
               }});
}
