#include "adventure/story/StoryHub.h"
#include "adventure/older/CGPanel1.h"
#include "adventure/older/FirstMoviePanel.h"
#include "adventure/older/SelectFoodPanel.h"
#include "adventure/story/EventPanels.h"
#include "adventure/story/NewFirstMoviePanel.h"
#include "adventure/story/OpenMoviePanel.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "data/records/Menus.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/ClockHub.h"

void StoryHub::showTalkPanel(std::string_view lines, const std::string& left, const std::string& right,
    Handler<> done) {
    talkPanel.load().show(lines, left, right, std::move(done));
}

void StoryHub::showMonsterPanel(const main_event& fight) { monsterPanel.load().show(fight); }
void StoryHub::showGivePanel(const main_event& gift) { givePanel.load().show(gift); }
void StoryHub::showChestPanel(const main_event& chest) { chestPanel.load().show(chest); }
void StoryHub::showFightNotenoughPanel(const ::main* site) { fightNotenoughPanel.load().show(site); }

// --- films for new players ---

void StoryHub::showNewFirstMoviePanel() {
    main->reveal(*this); // announcements wait until the player is in the town
    newFirstMoviePanel.show().show();
}

void StoryHub::resumeStory() {
    if (newFirstMoviePanel.loaded()) newFirstMoviePanel.show().goOn();
}

void StoryHub::hideNewFirstMovie() {
    newFirstMoviePanel.close();
    main->showIndexPanel();
}

void StoryHub::showOpenMoviePanel() { openMoviePanel.showOver(); }

void StoryHub::hideOpenMovie() {
    openMoviePanel.close();
    main->reveal(*this, 0);
    main->clock->playIndexMusic();
    checkFirstGuide();
}

void StoryHub::checkFirstGuide() {
    constexpr int firstEvent = 10001;
    main->guide->showGuide(firstEvent);
}

void StoryHub::showFirstMoviePanel(int index) { firstMoviePanel.show().show(index); }

void StoryHub::hideFirstMovie() {
    firstMoviePanel.close();
    main->showIndexPanel();
}

void StoryHub::listStories(PanelList& all) {
    constexpr float arrived = 1.8f;
    auto event = [](int id) -> const main_event& { return *Cache->MainEventList[id]; };
    all.add("TalkPanel", [this, event] { showTalkPanel(event(2).event_des, "", event(2).model, {}); }).after(arrived);
    all.add("TalkPanel.long",
           [this] {
               showTalkPanel(
                   "住在磨坊后面的老爷爷#npc_miller#"
                   "那天夜里风很大，灯一盏一盏地灭了。只有桥头那一盏还亮着，一直亮到天亮，谁也不知道是为什么。",
                   "", "npc_miller", {});
           })
        .after(arrived);
    all.add("MonsterAttackPanel", [this, event] { showMonsterPanel(event(1)); }).after(arrived);
    all.add("MonsterAttackPanel.answer", [this, event] { showMonsterPanel(event(1)); }).after(arrived).press("okBtn");
    all.add("GivePanel", [this, event] { showGivePanel(event(5)); }).after(arrived);
    all.add("ChestPanel", [this, event] { showChestPanel(event(3)); }).after(arrived);
    auto openChest = [this, event] {
        showChestPanel(event(3));
        process().after(1, {this, [this] { chestPanel->showOpen(Cache->MainEventList[3]->award); }});
    };
    all.add("ChestPanel.open", openChest).after(2.6f);
    for (int step = 1; step <= 10; ++step) {
        auto film = [this, step] {
            newFirstMoviePanel.close();
            newFirstMoviePanel.show().showFrom(step);
        };
        all.add(step == 1 ? "NewFirstMoviePanel" : "NewFirstMoviePanel." + std::to_string(step), film)
            .after(step == 8 ? .6f : 2.4f);
    }
    all.add("FirstMoviePanel", [this] { showFirstMoviePanel(1); }).after(7);
    all.add("FirstMoviePanel.world", [this] { showFirstMoviePanel(2); }).after(5);
    all.add("OpenMoviePanel", [this] { showOpenMoviePanel(); }).after(4.5f);
    all.made<CGPanel1>("CGPanel1").after(4);
    all.made<SelectFoodPanel>("SelectFoodPanel");
    all.add("FightNotenoughPanel", [this] { showFightNotenoughPanel(Cache->mainList[4]); });
    all.add("FightNotenoughPanel.level", [this] { showFightNotenoughPanel(Cache->mainList[10]); });
}
