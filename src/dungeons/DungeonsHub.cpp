#include "dungeons/DungeonsHub.h"
#include "core/DataManager.h"
#include "core/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "dungeons/CollectData.h"
#include "dungeons/QuestData.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/IndexPanel.h"
#include "hub/TownHub.h"

void DungeonsHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> maze{this, &DungeonsHub::showMazePanel}, book{this, &DungeonsHub::showCollectPanel}, quests{this, &DungeonsHub::showQuestAndHeroPanel};
    Handler<> dice{this, [this] { showMysteryPanel(0); }};
    hub.menu({.name = "MazePanel1",
        .button = "mazeBtn",
        .open = maze,
        .link = maze,
        .waits = {role.maze1, {role.maze2, "MazePanel2"}, {role.maze3, "MazePanel3"}},
        .guide = {130001}});
    hub.menu({.name = "MysteryPanel", .button = "secBtn", .open = dice, .link = dice, .waits = {role.rich}, .guide = {17001}, .count = [] {
                  return Data->role->rich >= Cache->number("dungeon_no_hint_num");
              }});
    hub.menu({.name = "CollectPanel", .button = "listBtn", .open = book, .link = book, .waits = {Data->collect->collectTip}, .guide = {19001}});
    hub.menu({.name = "QuestAndHeroPanel",
        .button = "taskBtn",
        .open = quests,
        .link = quests,
        .waits = {Data->quest->doneCount, Data->hero->storyTip},
        .guide = {16001}});
}

void DungeonsHub::showQuestDone() {
    auto* quest = Data->quest->getDoneQuest();
    bool known = quest && quest->info;
    std::string kind = known ? process().texts("Quest.type." + std::to_string(quest->info->type)) : "";
    main->town->indexPanel->showBanner(known ? tr("IndexPanel.questTxt", quest->info->title, kind) : "");
}
