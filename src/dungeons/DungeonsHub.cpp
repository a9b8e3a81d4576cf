#include "dungeons/DungeonsHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/session/Packing.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "dungeons/collection/CollectBattleResultPanel.h"
#include "dungeons/collection/CollectData.h"
#include "dungeons/collection/CollectPanel.h"
#include "dungeons/collection/CollectRewardPanel.h"
#include "dungeons/maze/MazeData.h"
#include "dungeons/maze/MazePanel.h"
#include "dungeons/quests/QuestAndHeroPanel.h"
#include "heroes/HeroData.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

void DungeonsHub::joinSession(HubRows& hub) {
    hub.section(10, "quest", {this, &DungeonsHub::onQuest});
    hub.changes(10, "quest", {this, &DungeonsHub::updateQuest});
    hub.route(Fight::Maze, {this, &DungeonsHub::showMazePanel});
    hub.land(Fight::Maze, [] { // landscapes: below a tower, in a mine, below the palace
        constexpr const char* sites[] = {"Site6", "Site7", "Site10"};
        return sites[std::clamp(Data->of<MazeData>().type - 1, 0, 2)];
    });
}

void DungeonsHub::join(HubRows& hub) {
    joinSession(hub);
    auto& role = *Data->role;
    Handler<> maze{this, &DungeonsHub::showMazePanel}, book{this, &DungeonsHub::showCollectPanel},
        quests{this, &DungeonsHub::showQuestAndHeroPanel};
    hub.menu({
        .name = "MazePanel1",
        .button = "mazeBtn",
        .open = maze,
        .link = maze,
        .waits = {role.maze1, {role.maze2, "MazePanel2"}, {role.maze3, "MazePanel3"}},
        .guide = {130001},
        .runs = [] { return !GlobalTools::current().isReviewBuild; },
    });
    hub.menu({
        .name = "CollectPanel",
        .button = "listBtn",
        .open = book,
        .link = book,
        .waits = {Data->of<CollectData>().collectTip},
        .guide = {19001},
        .count = [&book = Data->of<CollectData>()] { return int(book.collectTip || book.waits()); },
    });
    hub.menu({
        .name = "QuestAndHeroPanel",
        .button = "taskBtn",
        .open = quests,
        .link = quests,
        .waits = {Data->of<QuestData>().doneCount, Data->hero->storyTip},
        .counts = true,
        .guide = {16001},
    });
}

void DungeonsHub::showQuestDone(const quest_info* quest) {
    std::string kind = quest ? process().texts("Quest.type." + std::to_string(quest->type)) : "";
    std::string text = quest ? tr("IndexPanel.questTxt", quest->title, kind) : "";
    Handler<> fly{this, [text] { main->town->indexPanel->showBanner(text); }};
    process().after(0, {this, [fly] { main->addShowList(fly); }}); // behind rewards and levels that came with it
}

// --- quests ---

void DungeonsHub::onQuest(Json data) {
    auto& quests = Data->of<QuestData>();
    quests.initData(data);
    quests.init();
}

void DungeonsHub::onQuestDone(const Message& msg) {
    Data->of<QuestData>().updateQuest(msg.as<QuestData::QuestInfo>());
    if (questAndHeroPanel.loaded()) questAndHeroPanel->quest->addQuestItems();
}

void DungeonsHub::showQuestAndHeroPanel() {
    questAndHeroPanel.load().show(QuestAndHeroPanel::Quests);
    questAndHeroPanel.show();
}

// id is the number of the quest that replaces it, which may be its own.
void DungeonsHub::updateQuest(std::string_view id, Json quest) {
    int next = toNumber(id, -1);
    if (next < 0) throw BadData("no quest has the number " + std::string(id));
    auto now = BaseData::json2info<QuestData::QuestInfo>(quest);
    now.nextid = next;
    now = Data->of<QuestData>().updateQuest(now);
    if (questAndHeroPanel.visible()) questAndHeroPanel->quest->changed();
    if (now.state != 1) return;
    main->guide->checkShow("quest:" + std::to_string(now.id));
    showQuestDone(now.info);
}

// --- mazes ---

void DungeonsHub::showMazePanel() {
    mazePanel.show();
    main->expPanel->setActive(true);
}

// --- the collection book ---

void DungeonsHub::onStart() {
    askCollection(Data->role->level);
    invoke(10, &DungeonsHub::initData);
}

void DungeonsHub::follow(Bindings& bind) { bind(Data->role->level, {this, &DungeonsHub::askCollection}); }

void DungeonsHub::askCollection(const int& level) {
    if (Socket && !Data->of<CollectData>().Init && level >= Cache->number("hero_collect_alert_level"))
        Socket->Send(CMD.Collect_getinfo);
}

void DungeonsHub::infoCollectBack(const Message& msg) {
    auto& book = Data->of<CollectData>();
    if (book.Init) return;
    book.initData(msg.data());
    book.init();
    book.collectTip.tell();
}

void DungeonsHub::showCollectPanel() { collectPanel.show(); }
void DungeonsHub::showCollection(int id) { collectPanel.show().openAt(id); }

void DungeonsHub::showCollectRewardPanel(int chapter) {
    collectRewardPanel.load().show(chapter);
    collectRewardPanel.showOver();
}

void DungeonsHub::showCollectBattleResultPanel(Json combo) {
    if (!combo.empty()) collectBattleResultPanel.load().show(combo);
}

void DungeonsHub::initData() { // loads the table early, so that the first use is fast
    if (main->town->indexPanel->listBtn->enabled) Cache->HeroCollectInfoList.load();
}

void DungeonsHub::panels(PanelList& all) {
    all.add("QuestAndHeroPanel", [this] { showQuestAndHeroPanel(); });
    all.add("QuestAndHeroPanel.stories", [this] { showQuestAndHeroPanel(); }).press("storyBtn");
    all.add("QuestAndHeroPanel.story", [this] { showQuestAndHeroPanel(); })
        .press("storyBtn")
        .press("story/list/#1/openBtn")
        .after(2.6f);
    all.made<ProfilePanel>("ProfilePanel");

    all.add("MazePanel", [this] { showMazePanel(); }).after(1.5f);
    all.made<MazeMonsterPanel>("MazeMonsterPanel",
           [](auto& panel) {
               panel.show({.icon = "feilong_ice",
                              .model = "feilong_ice",
                              .event_des = "冰龙#feilong_ice#再往前一步，冬天就会跟着你出去。",
                              .cpi = 400000},
                   {12, 0});
           })
        .after(2.5f);
    all.add("MazePanel.fire", [this] { showMazePanel(); }).press("tabBtn2").after(1.5f);
    all.add("MazePanel.abyss", [this] { showMazePanel(); }).press("tabBtn3").after(1.5f);

    all.add("CollectPanel", [this] { showCollectPanel(); }).after(1.2f);
    all.add("CollectPanel.oath", [this] { showCollectPanel(); }).press("btn3").after(1);
    all.add("CollectPanel.combos", [this] { showCollectPanel(); }).press("battleBtn").after(1);
    all.add("CollectRewardPanel", [this] {
        showCollectPanel();
        showCollectRewardPanel(1);
    });
    auto combo = [this](const char* changes) {
        return [this, changes] { showCollectBattleResultPanel(JsonValue(boost::json::parse(changes))); };
    };
    all.add("CollectBattleResultPanel", combo(R"({"7":2})")).after(1.5f);
    all.add("CollectBattleResultPanel.ended", combo(R"({"3":0})")).after(1.5f);
}
