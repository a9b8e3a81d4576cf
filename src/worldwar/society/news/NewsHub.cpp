// News, targets and login days of the world war: their rows in the list of panels, and how they are opened.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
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
        auto tell = [] {
            JsonValue season = boost::json::parse(R"({"score": 12, "rank": [{"name": "云上来客", "score": 5120},
                {"name": "雪线之上", "score": 4020}, {"name": "半山茶馆", "score": 2210}]})");
            const int64_t end = Data->role->now() + 12 * GameDay::length;
            season.as_object()["end_time"] = end;
            season.as_object()["reward_end_time"] = end + 3 * GameDay::length;
            Socket->receive({std::string(CMD.WorldWar_getFInfo), {{"data", std::move(season)}}});
        };
        auto turn = [this] {
            if (wow3TargetPanel.loaded()) wow3TargetPanel->tabs->tabBtn6->itself->tap();
        };
        process().after(1.5f, {this, turn});
        process().after(2.5f, {this, tell});
    };
    all.add("Wow3TargetPanel.behind", behind).after(3.5f);
    auto news = [&](const char* name, const char* page) { // a news message of the server
        auto open = [this, page] {
            Data->of<WorldWarData>().city = 3;
            showWow3NewsPanel();
            auto turn = [page] {
                Socket->receive({std::string(CMD.WorldWar_getNewInfo), {{"data", boost::json::parse(page)}}});
            };
            process().after(.5f, {this, turn});
        };
        all.add(std::string("Wow3NewsPanel.") + name, open).after(2);
    };
    news("welcome", R"({"key": 90, "type": 1, "res": ""})");
    news("settled", R"({"key": 91, "type": 2, "res": "", "type2": {"name": "麦浪之约", "owner": "铁匠老周",
        "country_name": "赤峡", "city_id": 600, "power_ranks": "铁匠老周,6;麦穗上的风,5", "hurt_ranks": "不睡觉的猫,5"}})");
    news("ranking", R"({"key": 92, "type": 4, "res": "2:gold:30", "type4": {"num": 12, "list": [
        {"rank": 1, "name": "云上邮差", "country_name": "霜林", "alliance_name": "守夜人", "power": 1284000},
        {"rank": 2, "name": "第七封信", "country_name": "晨原", "alliance_name": "", "power": 99000}]}})");
    news("notices", R"({"key": 93, "type": 5, "res": "", "type5": [
        {"type": 1, "time": 1325, "country_name": "霜林", "name_a": "守夜人", "name_b": "北风之约", "city_id": 150},
        {"type": 2, "time": 754, "country_name": "晨原", "name": "", "city_id": 301}]})");
    news("quiet",
        R"({"key": 94, "type": 6, "res": "2:gold:1;2:coin:1;3:food_1:1;3:food_2:1;3:food_3:1;2:wood:1;2:rock:1",
        "type6": []})");
    all.made<WowDailyRewardPanel>("WowDailyRewardPanel");
    all.add("Wow3NewsPanel", [this] { showWow3NewsPanel(); }).after(2);
}
