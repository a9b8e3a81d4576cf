#include "game/Panels.h"
#include "battle/older/FightPanel.h"
#include "battle/older/TestPanel.h"
#include "core/login/LoginMain.h"
#include "core/older/Trials.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "game/Samples.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"

// Shows a part that is otherwise only seen inside other panels.
struct SamplePanel : BaseBehaviour {
    Field<CommonResPanel> res{this, "res"};
};

static void shared(PanelList& all) {
    constexpr auto& dialog = Services::Dialog;
    all.add("DialogManager", [] { dialog->show(tr("DialogDefaultTitle"), tr("GameSocket.Dialog2")); });
    all.add("DialogManager.notice",
        [] { dialog->show(tr("SystemDialogTitle"), tr("IndexMain.onKickInfo.tip"), {}, DialogManager::Yes); });
    all.add("DiamondsDialogManager", [] {
        Services::DiamondsDialog->show(tr("DialogDefaultTitle"), tr("GameManager.exitCallback.descTxt"), false);
    });
    all.add("Tips", [] { Services::Tip->show(tr("GameManager.exitCallback.descTxt")); });
    all.add("Tooltip", [] { Tooltip::show(Services::main->TopPanel->heroHead->node(), tr("LoadingTip.4")); });
    all.made<SamplePanel>("SamplePanel");
    listSamples(all);
}

static void trials(PanelList& all) { // experiments of developers
    all.made<ZarboAdPanel>("ZarboAdPanel");
    all.made<TestPanel>("TestPanel");
    all.made<FightPanel>("FightPanel");
}

static void login(LoginMain& scene, PanelList& all) {
    all.add("Notice16Panel", [&scene] { scene.serverSelect->notice16Btn->tap(); });
    all.made<WaitingPanel>("WaitingPanel", [](auto& panel) { panel.show(1200); });
    all.add("LoginLoadingPanel",
           [&scene] {
               scene.loading->tipTxt->set(tr("LoadingTip.0"));
               scene.loading->setActive(true);
           })
        .after(1.5f);
    all.add("BanquanPanel", [&scene] { scene.banquan->setActive(true); });
}

PanelList panelsHere(Process& process) {
    PanelList all;
    Node* scene = process.scenes().scene();
    if (auto* start = scene ? scene->get<LoginMain>() : nullptr) login(*start, all);
    if (auto* hub = scene ? scene->get<IndexMain>() : nullptr) {
        shared(all);
        trials(all);
        hub->listPanels(all);
    }
    return all;
}

void closePanels(Process& process, const std::vector<Ref<Node>>& but) {
    auto* hub = Services::main.get();
    if (hub) hub->guide->skip();
    process.one<TipsManager>().panel->destroyChildren();
    for (Node* page : std::vector(process.pages())) {
        if (!page->live() || page->get<TipsManager>() || std::ranges::find(but, page) != but.end()) continue;
        if (hub && page->parent() == hub->panels.get())
            page->destroyNow();
        else
            page->setActive(false);
    }
    if (hub) hub->showIndexPanel();
}
