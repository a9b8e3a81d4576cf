#include "worldwar/society/WorldSocietyHub.h"
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldWarChatData.h"
#include "worldwar/society/WorldWarSocietyData.h"
#include "worldwar/society/news/Wow3NewsPanel.h"
#include "worldwar/society/news/Wow3TargetPanel.h"
#include "worldwar/society/post/Wow3EmailPanel.h"
#include "worldwar/society/post/Wow3EmailWritePanel.h"
#include "worldwar/society/post/Wow3RankingPanel.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/society/talk/Wow3ChatPanel.h"
#include "worldwar/society/talk/Wow3FirendPanel.h"
#include "worldwar/society/talk/Wow3InformationPanel.h"

void WorldSocietyHub::join(HubRows& hub) {
    hub.menu({.name = "Wow3ChatPanel", .screen = {this, [this](int) {
                                                      main->worldMap->showWorldWarPanel();
                                                      showWow3ChatPanel();
                                                  }}});
}

void WorldSocietyHub::onWow3ChatMsg(const Message& msg) {
    Data->worldWarChat->AddMsg(BaseData::json2info<WorldWarChatMsg>(msg.data()));
}

void WorldSocietyHub::showTargetDone(int id) {
    auto* target = Cache->WowMissonList[id];
    main->town->indexPanel->showBanner(target ? tr("IndexPanel.targetTxt", target->title) : "");
}

void WorldSocietyHub::showWow3TargetPanel() { wow3TargetPanel.show(); }
void WorldSocietyHub::showWow3NewsPanel() { wow3NewsPanel.show(); }

void WorldSocietyHub::onLoginReward(const Message& msg) {
    auto& society = *Data->worldWarSociety;
    society.updateLoginRewardInfoList(msg.data());
    society.deleteTipList(WorldWarSocietyData::loginTip);
}

void WorldSocietyHub::onDay(const Message&) { // one more day with a city
    if (Data->worldWarSociety->_loginInfo) Socket->Send(CMD.WorldWar_getinfo);
}

void WorldSocietyHub::panels(PanelList& all) {
    auto targets = [this] { // the server tells the map which ones are open
        Socket->Send(CMD.WorldWar_tips);
        Socket->Ask(CMD.WorldWar_getinfo, {}, {this, [this](const Message& msg) {
                                                   Data->worldWar->target_open = msg.data()["target_open"].number();
                                                   Data->worldWar->alliance_id = msg.data()["alliance_id"].text();
                                                   Data->worldWarSociety->initLoginInfo(msg.data()["login"]);
                                                   showWow3TargetPanel();
                                               }});
    };
    all.add("Wow3TargetPanel", targets).after(2);
    auto page = [&](const char* name, const char* tab) {
        all.add(std::string("Wow3TargetPanel.") + name, targets)
            .after(1.5f)
            .press(std::string("Wow3TargetTabsPanel/tabs/") + tab);
    };
    page("alliance", "tabBtn10");
    page("limited", "tabBtn14");
    page("login", "tabBtn4");
    page("siege", "tabBtn5");
    page("season", "tabBtn6");
    page("rules", "tabBtn3");
    auto news = [&](const char* name, const char* page) { // as the server would tell it
        auto open = [this, page] {
            Data->worldWar->city = 3;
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
    all.add("Wow3NewsPanel", [this] { showWow3NewsPanel(); }).after(2);
}
// --- talk ---

void WorldSocietyHub::showWow3ChatPanel(const std::string&) { wow3ChatPanel.showOver(); }
void WorldSocietyHub::showWow3InformationPanel(const std::string&, int) { wow3InformationPanel.showOver(); }
void WorldSocietyHub::showWow3FirendPanel() { wow3FirendPanel.showOver(); }

// --- post and rankings ---

void WorldSocietyHub::showWow3EmailPanel(int players, int alliance, int game) {
    wow3EmailPanel.show().show(players, alliance, game);
}

void WorldSocietyHub::showWow3EmailWritePanel(const std::string& name, const std::string& uid) {
    wow3EmailWritePanel.load().showServerInfo(name, uid, Wow3EmailWritePanel::Personal);
    wow3EmailWritePanel.showOver();
}

void WorldSocietyHub::writeToAlliance() {
    wow3EmailWritePanel.load().showServerInfo("", "", Wow3EmailWritePanel::Alliance);
    wow3EmailWritePanel->contactBtn->setActive(false);
    wow3EmailWritePanel.showOver();
}

void WorldSocietyHub::writeLetter() {
    wow3EmailWritePanel.load().showWrite();
    wow3EmailWritePanel.showOver();
}

void WorldSocietyHub::showWow3RankingPanel() { wow3RankingPanel.show(); }

static void postPanels(PanelList& all, WorldSocietyHub& society) {
    auto mail = [&](const char* name) -> PanelList::Row& {
        return all.add(name, [&society] { society.showWow3EmailPanel(1, 1, 1); });
    };
    mail("Wow3EmailPanel");
    mail("Wow3EmailPanel.alliance").press("tabBtn2");
    mail("Wow3EmailPanel.game").press("tabBtn3");
    constexpr const char* first = "Wow3EmailPersonaltem/openBtn";
    mail("Wow3EmailPanel.thread").press(first);
    mail("Wow3EmailPanel.order").press("tabBtn2").press(first);
    mail("Wow3EmailPanel.gifts").press("tabBtn3").press(first);
    all.add("Wow3EmailWritePanel", [&society] { society.showWow3EmailWritePanel("月亮请假了", "101544"); });
    all.add("Wow3EmailWritePanel.alliance", [&society] { society.writeToAlliance(); });
    all.made<Wow3EmailWritePanel>("Wow3EmailWritePanel.fixed", [](auto& p) { p.show("月亮请假了", "101544", false); });
    all.add("Wow3EmailWritePanel.contacts", [&society] { society.writeLetter(); }).press("contactBtn");
    all.made<Wow3CoordinateItem>("Wow3CoordinateItem", [](auto& row) { row.show(436, 838, 0, 0); });
    all.add("Wow3RankingPanel", [&society] { society.showWow3RankingPanel(); });
    all.add("Wow3RankingPanel.alliances", [&society] { society.showWow3RankingPanel(); }).press("tabBtn2");
}

void WorldSocietyHub::panels(PanelList& all) { postPanels(all, *this); }
void WorldSocietyHub::showWow3ChatPanel(const std::string& text) {
    wow3ChatPanel.showOver();
    if (!text.empty()) wow3ChatPanel->write(text);

void WorldSocietyHub::showWow3InformationPanel(const std::string& uid, int type) {
    wow3InformationPanel.showOver().show(uid, type);

void WorldSocietyHub::showWow3FirendPanel() { wow3FirendPanel.showOver().show(); }

static void talkPanels(PanelList& all, WorldSocietyHub& society) {
    all.add("Wow3ChatPanel", [&] { society.showWow3ChatPanel(); });
    all.add("Wow3ChatPanel.country", [&] { society.showWow3ChatPanel(); }).press("tabBtn2");
    all.add("Wow3ChatPanel.alliance", [&] { society.showWow3ChatPanel(); }).press("tabBtn3");
    auto card = [&](const std::string& name, const char* uid, int type = 1) {
        auto open = [&society, uid, type] {
            Services::main->worldMap->showWorldWarPanel(); // which tells whose friends they are
            society.showWow3InformationPanel(uid, type);
        };
        all.add(name, open).after(2);
    card("Wow3InformationPanel", "105230");
    card("Wow3InformationPanel.ally", "105344");
    card("Wow3InformationPanel.contact", "101902", 2);
    all.add("Wow3FirendPanel", [&] { society.showWow3FirendPanel(); }).press("list/#1/checkBoxBtn");
    all.add("Wow3FirendPanel.blocked", [&] { society.showWow3FirendPanel(); }).press("tabBtn2");

void WorldSocietyHub::panels(PanelList& all) { talkPanels(all, *this); }
