#include "worldwar/runes/growth/RuneWorkPage.h"
#include "core/models/DataManager.h"
#include "core/popups/TipsManager.h"
#include "heroes/HeroData.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/RuneTexts.h"

void RuneBowl::onCreate() {
    itself->onClick = {this, [this] { page_->tap(id_); }};
    itself->often = true;
}

void RuneBowl::show(int id) {
    id_ = id;
    auto* rune = Data->of<WorldWarRuneData>().GetRuneInfoById(id);
    setActive(rune);
    if (!rune) return;
    runeIcon->show(rune->info());
    page_->dress(*this, *rune);
}

void RuneWorkPage::onCreate() {
    topLeftTxt->show("enchant_stone");
    otherPanel->onChange = {this, &RuneWorkPage::filter};
    runeBtn->onClick = {this, [this] {
                            if (auto* rune = chosen()) node().around<RunePanel>()->detail(*rune);
                        }};
    emptyBtn->onClick = {this, [this] { node().around<RunePanel>()->toWorkshop(); }};
}

void RuneBowlPage::onCreate() {
    RuneWorkPage::onCreate();
    list->arrangeDirection = LoopScroll::Left_to_Right;
}

void RuneWorkPage::onDisable() {
    moves->finish();
    talk->hush();
}

const RuneInfo* RuneWorkPage::chosen() const { return Data->of<WorldWarRuneData>().GetRuneInfoById(chosen_); }

std::vector<int> RuneWorkPage::listed() const {
    std::vector<int> ids;
    auto& runes = Data->of<WorldWarRuneData>();
    if (runes.runeList)
        for (auto& rune : *runes.runeList)
            if (lists(rune) && otherPanel->matches(rune)) ids.push_back(rune.id);
    auto first = otherPanel->any() ? ids.end() : std::ranges::find(ids, first_);
    if (first != ids.end()) std::rotate(ids.begin(), first, first + 1);
    return ids;
}

void RuneWorkPage::open(int rune) {
    first_ = rune;
    otherPanel->Reset();
    chosen_ = 0;
    filter();
}

void RuneWorkPage::sort() {
    if (Data->of<WorldWarRuneData>().runeList) arrange();
    runes().used = false; // also after a row was tapped
}

void RuneWorkPage::putFirst(int rune) {
    first_ = rune;
    sort();
}

void RuneWorkPage::doneElsewhere(const char* key) {
    if (isActive()) Tip->show(tr(key));
    refresh();
}

void RuneWorkPage::filter() {
    sort();
    auto ids = listed();
    if (!ids.empty() && std::ranges::find(ids, chosen_) == ids.end()) chosen_ = ids.front();
    lay(std::move(ids));
    runes().Reposition();
    showChosen();
}

void RuneWorkPage::renew() {
    if (!runes().used) sort();
    refresh();
}

void RuneWorkPage::refresh() { // keeps the order under the player's finger
    auto ids = listed();
    if (std::ranges::find(ids, chosen_) == ids.end()) chosen_ = ids.empty() ? 0 : ids.front();
    lay(std::move(ids));
    showChosen();
}

void RuneWorkPage::tap(int id) {
    moves->finish();
    chosen_ = id;
    refresh();
}

void RuneWorkPage::showEmpty(bool none) { // the way to the workshop replaces the golden button
    emptyTxt->setActive(none);
    emptyBtn->setActive(none);
    runes().setActive(!none);
    otherPanel->setActive(!none);
}

void RuneWorkPage::showChosen() {
    auto& runes = Data->of<WorldWarRuneData>();
    const bool none = runes.runeList && runes.runeList->empty();
    showEmpty(none);
    auto* now = chosen();
    rune->setActive(now);
    if (now) {
        rune->show(now->info());
        nameTxt->set(RuneTexts::grown(*now));
    } else {
        nameTxt->set("");
    }
    showRune(now);
}
