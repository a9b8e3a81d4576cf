#include "worldwar/runes/RuneListPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/RuneTexts.h"
#include <tuple>

// --- one rune ---

void RuneListItem::onCreate() {
    itself->onClick = {this, [this] { panel_->tap(id_, false); }};
    btnEqu->onClick = btnCha->onClick = {this, [this] { panel_->tap(id_, true); }};
}

void RuneListItem::show(int id) {
    id_ = id;
    auto& runes = Data->of<WorldWarRuneData>();
    auto* rune = runes.GetRuneInfoById(id);
    setActive(rune);
    if (!rune) return;
    auto* worn = runes.worn(panel_->hero(), panel_->place());
    const bool fits = rune->shape() == panel_->place(), own = worn && worn->id == id;
    runeIcon->show(rune->info());
    runeNameTxt->set(RuneTexts::grown(*rune));
    runeFightNum->set(
        tr("RunePanel.gradeTxt", rune->cpi()) + "  " + tr("RunePanel.EcmTxt", rune->enchant, rune->room()));
    proTxt->set(StringUtil::join(RuneTexts::properties(*rune), " "));
    const std::string wearer = RuneTexts::wearer(*rune);
    runeHeroNameTxt->set(wearer.empty() ? "" : tr("RuneListItem.isEquiping", wearer));
    difShapeTxt->set(fits ? "" : tr("RuneListItem.difShape"));
    btnEqu->setActive(fits && !worn);
    btnCha->setActive(fits && worn);
    btnCha->node().need<Label>().set(tr(own ? "RuneListItem.takeoffTxt" : "RuneListItem.changeTxt"));
}

// --- the list ---

void RuneListPanel::onCreate() { filter->onChange = {this, &RuneListPanel::refresh}; }

void RuneListPanel::show(int shape, const HeroInfo& hero) {
    place_ = shape;
    hero_ = hero.pid;
    setActive(true);
    filter->Reset();
    refresh();
}

void RuneListPanel::refresh() {
    auto rank = [this](const RuneInfo& r) {
        return std::tuple(r.shape() != place_, r.shape(), r.heroid != 0, -r.cpi(), -r.enchant, -r.upgrade);
    };
    auto& runes = Data->of<WorldWarRuneData>();
    runes.sort(rank);
    std::vector<int> ids;
    auto* worn = runes.worn(hero_, place_);
    for (auto& rune : *runes.runeList)
        if (filter->matches(rune)) ids.push_back(rune.id);
    if (worn && !filter->any()) // the worn rune comes first
        if (auto own = std::ranges::find(ids, worn->id); own != ids.end()) std::rotate(ids.begin(), own, own + 1);
    list->fill(std::move(ids));
}

void RuneListPanel::tap(int id, bool button) {
    auto& runes = Data->of<WorldWarRuneData>();
    auto* rune = runes.GetRuneInfoById(id);
    if (!rune) return;
    if (!button) return node().around<RunePanel>()->detail(*rune);
    auto* worn = runes.worn(hero_, place_);
    if (worn && worn->id == id) return set(WorldWarRuneData::TakeOff, id);
    const std::string wearer = RuneTexts::wearer(*rune);
    if (wearer.empty()) return set(WorldWarRuneData::PutOn, id);
    auto agreed = [this, id] { set(WorldWarRuneData::PutOn, id); };
    const Subject sameWearer{this, [id] {
                                 auto* now = Data->of<WorldWarRuneData>().GetRuneInfoById(id);
                                 return now ? now->heroid : -1;
                             }};
    confirm(tr(worn ? "RuneListItem.changeDialog" : "RuneListItem.equipDialog", wearer), {this, agreed}, sameWearer);
}

void RuneListPanel::set(int type, int rune) {
    auto done = [this](const Message& msg) {
        setActive(false);
        onSet(msg);
    };
    Socket->Ask(CMD.WorldWar_setRune, {{"type", type}, {"heroid", hero_}, {"pos", place_}, {"id", rune}}, {this, done});
}
