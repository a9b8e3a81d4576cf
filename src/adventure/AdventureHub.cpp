#include "adventure/AdventureHub.h"
#include "adventure/AdventureData.h"
#include "adventure/BalancePanel.h"
#include "adventure/BoxTipPanel.h"
#include "adventure/WorldPanel.h"
#include "adventure/older/AdventrueGroup.h"
#include "adventure/road/AdventrueMovie.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "data/records/Menus.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void AdventureHub::join(HubRows& hub) {
    hub.section(60, "explore", {this, &AdventureHub::onExplore});
    hub.route(Fight::Adventure, {this, [] {
                                     main->guide->checkShow("fight:" + Data->of<AdventureData>().id.text());
                                     main->showIndexPanel();
                                 }});
    hub.land(Fight::Other, [] {
        auto* site = Data->of<AdventureData>().nowMain;
        return site ? "Site" + std::to_string(site->id) : "";
    });
    hub.land(Fight::First, [] { return "Site0"; });
    hub.route(Fight::First, {this, &AdventureHub::resumeStory});
}

void AdventureHub::onCreate() {
    if (main) adventrue = &main->town->indexPanel->road->add<AdventrueMovie>();
}

void AdventureHub::onStart() { Data->role->level == 1 ? showNewFirstMoviePanel() : showBanlance(); }

void AdventureHub::onExplore(Json data) {
    auto& story = Data->of<AdventureData>();
    const int event = story.getCrossCount();
    story.initData(data);
    story.init();
    if (adventrue) adventrue->show();
    if (story.getCrossCount() == event) return;
    givePanel.close(); // what they show is over, though that answer was lost
    chestPanel.close();
}

void AdventureHub::showHeroLevelUp(int pid) { adventrue->heroes->showHeroLevelUp(pid); }
void AdventureHub::showScreen(bool on) { adventrue->chat->showScreen(on); }

void AdventureHub::pickUp() {
    main->showIndexPanel(); // the map may lie over it
    adventrue->loot->pickUp();
}

void AdventureHub::onEventBack(const Message& msg) {
    auto& story = Data->of<AdventureData>();
    if (!story.current->id) return;
    auto& site = story.current.edit();
    if (msg.data().has("events")) site.events = msg.as<decltype(site.events)>("events");
    site.openid = msg.data()["openid"].number();
    site.waits = msg.data()["waits"].big();
    if (site.openid > 0) {
        story.openid.update(site.openid);
        adventrue->showNewSite();
    }
    adventrue->updateTime();
    main->guide->checkShow("main:" + std::to_string(site.id) + ":" + std::to_string(story.getCrossCount() - 1));
}

void AdventureHub::onBalance(const Message& msg) {
    if (!msg.data().has("balance")) return;
    Data->role->balance = msg.data()["balance"].value();
    Data->role->initBalance();
    showBanlance();
}

void AdventureHub::follow(Bindings& bind) {
    power_ = Data->role->cpi;
    bind(Data->role->cpi, {this, &AdventureHub::onPower});
}

// Who was beaten on the road and has the power by now is told at once.
void AdventureHub::onPower(const int& power) {
    const int64_t before = std::exchange(power_, power);
    auto& site = Data->of<AdventureData>().current;
    if (before < site->waits && power >= site->waits) Tip->show(tr("AdventureHub.enough"));
}

void AdventureHub::showBanlance() { balancePanel.load().show(); }
void AdventureHub::showWorldPanel() { worldPanel.showOver(); }
void AdventureHub::showBoxTip() { boxTipPanel.load().show(); }

void AdventureHub::panels(PanelList& all) {
    all.add("WorldPanel", [this] { showWorldPanel(); });
    all.add("WorldSelectPanel", [this] { worldPanel.showOver().selectPanel->show(5); });
    all.add("BalancePanel");
    all.add("BalancePanel.away");
    listStories(all);
    all.made<AdventrueGroup>("AdventrueGroup", [](auto& group) { group.node().page = true; });
    all.add("BoxTipPanel", [this] { showBoxTip(); });
}
