// News, targets and login days of the world war: their rows in the list of panels, and how they are opened.
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/older/WowDailyRewardPanel.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/news/Wow3NewsPanel.h"
#include "worldwar/society/news/Wow3TargetPanel.h"

void WorldSocietyHub::showTargetDone(int id) {
    auto* target = Cache->WowMissonList[id];
    announce(target ? tr("IndexPanel.targetTxt", target->title) : "");
}

void WorldSocietyHub::announce(const std::string& text) {
    auto& town = main->town->indexPanel;
    if (!town.visible() && !text.empty()) return Tip->show(text); // the banner would wait for the return to the town
    town->showBanner(text);
}

void WorldSocietyHub::showWow3TargetPanel() { wow3TargetPanel.show(); }
void WorldSocietyHub::showWow3NewsPanel() { wow3NewsPanel.show(); }

void WorldSocietyHub::onLoginReward(const Message& msg) {
    Data->of<WorldWarSocietyData>().updateLoginRewardInfoList(msg.data());
}

void WorldSocietyHub::onDay(const Message&) { // another day with a city
    if (Data->of<WorldWarSocietyData>()._loginInfo) Socket->Send(CMD.WorldWar_getinfo);
}

void WorldSocietyHub::newsPanels(PanelList& all) {
    auto targets = [this] { // the server's message about open targets
        Socket->Send(CMD.WorldWar_tips);
        Socket->Ask(CMD.WorldWar_getinfo, {}, {this, [this](const Message& msg) {
                                                   auto& world = Data->of<WorldWarData>();
                                                   world.target_open = msg.data()["target_open"].number();
                                                   world.alliance_id = msg.data()["alliance_id"].text();
                                                   Data->of<WorldWarSocietyData>().initLoginInfo(msg.data()["login"]);
                                                   showWow3TargetPanel();
                                               }});
    };
    all.add("Wow3TargetPanel", targets).after(2);
    auto page = [&](const char* name, const char* tab) -> PanelList::Row& {
        return all.add(std::string("Wow3TargetPanel.") + name, targets)
            .after(1.5f)
            .press(std::string("Wow3TargetTabsPanel/tabs/") + tab);
    };
    page("alliance", "tabBtn10");
    page("limited", "tabBtn14");
    page("login", "tabBtn4");
    page("siege", "tabBtn5");
    page("season", "tabBtn6");
    page("explained", "tabBtn6").press("SeasonPanel/detBtn");
    page("rules", "tabBtn3");
    auto behind = [this, targets] { // the player's alliance isn't among the best
        targets();
        auto turn = [this] {
            if (wow3TargetPanel.loaded()) wow3TargetPanel->tabs->tabBtn6->itself->tap();
        };
        process().after(1.5f, {this, turn});
    };
    all.add("Wow3TargetPanel.behind", behind).after(3.5f);
    auto news = [this] {
        Data->of<WorldWarData>().city = 3;
        showWow3NewsPanel();
    };
    for (auto* page : {"", ".settled", ".ranking", ".notices", ".quiet"})
        all.add(std::string("Wow3NewsPanel") + page, news).after(2);
    all.made<WowDailyRewardPanel>("WowDailyRewardPanel");
}
