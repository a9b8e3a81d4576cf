#include "worldwar/runes/RunePanel.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "worldwar/runes/RuneSetPanel.h"
#include "worldwar/runes/WorldRunesHub.h"
#include "worldwar/runes/growth/RuneDecPanel.h"
#include "worldwar/runes/growth/RuneDevPanel.h"
#include "worldwar/runes/growth/RuneEcmPanel.h"

void RuneFramePanel::light(int tab) {
    for (int i = 0; i < doors; ++i)
        picture[size_t(i)].set("ecmPage" + std::to_string(i + (i == tab ? 10 : 0)));
}

void RunePanel::onCreate() {
    for (int tab = Set; tab <= Dec; ++tab) {
        frame->btn[size_t(tab)].onClick = {this, [this, tab] { show(tab); }};
        frame->btnTxt[size_t(tab)].set(tr("RunePanel.btn" + std::to_string(tab + 1) + "Txt"));
    }
    frame->returnBtn->onClick = {this, [] { main->worldRunes->runePanel.leave(); }};
}

Node& RunePanel::page(int tab) {
    static constexpr void (*makers[])(Node&) = {
        [](Node& n) { n.add<RuneSetPanel>(); },
        [](Node& n) { n.add<RuneEcmPanel>(); },
        [](Node& n) { n.add<RuneDevPanel>(); },
        [](Node& n) { n.add<RuneDecPanel>(); },
    };
    auto& page = pages_[tab];
    if (page) return *page;
    constexpr float doorsHigh = 92;
    page = &node().child("panel" + std::to_string(tab + 1));
    page->setActive(false);
    page->dress.bars = {ResBar::height, doorsHigh};
    makers[tab](*page);
    frame->node().toLast(); // the frame and its windows lie above the pages
    runeMsgPanel->node().toLast();
    return *page;
}

void RunePanel::show(int tab, int rune) {
    if (tab < Set || tab > Dec) return;
    panelID = tab;
    for (int other = Set; other <= Dec; ++other)
        if (other != tab && pages_[other]) pages_[other]->setActive(false);
    frame->light(tab);
    Node& now = page(tab);
    now.setActive(true);
    if (auto* work = now.get<RuneWorkPage>())
        work->open(rune);
    else
        now.get<RuneSetPanel>()->show();
}

void RunePanel::onRuneList(const Message& msg) {
    Data->of<WorldWarRuneData>().InitRuneList(msg.data());
    refresh();
}

void RunePanel::onHeroRunes(const Message& msg) {
    Data->of<WorldWarRuneData>().InitHeroRuneList(msg.data());
    refresh();
}

void RunePanel::refresh() { // keeps the choice and the scroll position
    if (!replies.told()) return;
    Node& now = page(panelID);
    if (auto* work = now.get<RuneWorkPage>())
        work->renew();
    else
        now.get<RuneSetPanel>()->refresh();
}

void RunePanel::toWorkshop() { main->worldRunes->showWorkShopPanel(); }
