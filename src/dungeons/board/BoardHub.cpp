#include "dungeons/board/BoardHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "data/CacheData.h"
#include "dungeons/board/MysteryData.h"
#include "dungeons/board/MysteryPanel.h"
#include "engine/widgets/Widgets.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"

void BoardHub::join(HubRows& hub) {
    Handler<> open{this, [this] { showMysteryPanel(0); }};
    for (auto fight : {Fight::Dice, Fight::Dice2, Fight::DiceOutside})
        hub.route(fight, open);
    auto land = [] { return Data->of<MysteryData>().now.battle_bg; };
    hub.land(Fight::Dice, land);
    hub.land(Fight::Dice2, land);

    // true while the player has many dice: then there is no hint in the town
    auto rich = [] { return Data->role->rich >= Cache->number("dungeon_no_hint_num"); };
    hub.menu({
        .name = "MysteryPanel",
        .button = "secBtn",
        .open = open,
        .link = open,
        .waits = {Data->role->rich},
        .guide = {17001},
        .count = rich,
        .dress = {this,
            [rich](Node& n) {
                bool glows = rich() && n.get<Button>()->enabled;
                n.at("~face").need<Sprite>().set(glows ? "Mining Button2" : "Mining Button");
            }},
    });
}

void BoardHub::showMysteryPanel(int floor) { mysteryPanel.show().enter(floor); }

void BoardHub::panels(PanelList& all) {
    all.add("MysteryPanel", [this] { showMysteryPanel(0); });
    // Opens something on the board when the board is ready.
    auto later = [this](std::function<void(MysteryPanel&)> open) {
        return [this, open] {
            showMysteryPanel(0);
            process().after(.5f, {this, [this, open] { open(*mysteryPanel.get()); }});
        };
    };
    auto met = [later](int event, auto screen, int cell = 0) {
        return later([=](MysteryPanel& board) {
            auto* row = Cache->of<BoardTables>().DungeonEventList[event];
            dungeon_event one = row ? *row : dungeon_event{.id = dungeon_event::Stone, .item = "3"};
            if (cell) one.id = cell;
            (*board.cell.*screen)->show(one);
        });
    };
    constexpr float theyHaveMet = 2.2f;
    auto dig = [](MysteryPanel& board) {
        Data->of<MysteryData>().id = 1; // on other floors stones are dug by themselves
        board.cell->digPanel->show({.id = dungeon_event::Stone, .item = "3"});
    };
    all.add("DigPanel", later(dig)).after(theyHaveMet);
    all.add("ClickGamePanel", met(10, &CellEvents::clickGamePanel)).after(theyHaveMet);
    all.add("ClickGamePanel.chest", met(12, &CellEvents::clickGamePanel)).after(theyHaveMet);
    all.add("NpcGivePanel", met(16, &CellEvents::givePanel)).after(theyHaveMet);
    all.add("CaravanPanel", met(21, &CellEvents::caravanPanel)).after(theyHaveMet);
    all.add("BuffPanel", met(14, &CellEvents::buffPanel)).after(theyHaveMet);
    all.add("BuffPanel.trap", met(15, &CellEvents::buffPanel)).after(theyHaveMet);
    all.add("MonsterPanel", met(100, &CellEvents::monsterPanel)).after(theyHaveMet);
    all.add("MonsterPanel.boss", met(139, &CellEvents::monsterPanel, dungeon_event::Boss)).after(theyHaveMet);

    constexpr float opened = 1.2f;
    all.add("FloorSelectPanel", later([](auto& board) { board.freshBtn->tap(); })).after(opened);
    all.add("DicePanel", later([](auto& board) { board.goldBtn->tap(); })).after(opened);
    all.add("QuickAutoPanel", later([](auto& board) { board.quickAutoBtn->tap(); })).after(opened);
    all.add("AutoRulePanel", later([](auto& board) { board.autoBtn->tap(); })).after(opened);
    all.add("CurtainPanel", later([](auto& board) { board.shading->show(13); })).after(opened);
    all.add("LootPanel", later([](auto& board) { board.loot->show("3:iron_ore:14;2:coin:1200;3:stone_atk_1:2"); }))
        .after(opened);
    auto run = [later](int state) {
        return later([state](MysteryPanel& board) {
            auto& data = Data->of<MysteryData>();
            data.state = state;
            data.give = state == MysteryData::Beaten
                            ? "3:iron_ore:24;2:coin:800"
                            : "3:iron_ore:64;3:forge_hammer:5;3:stone_def_2:3;2:coin:9200;3:food_1:4;3:dice:2";
            board.runs->autoPanel->show(0, {{.point = 1, .res = "3:iron_ore:14"}});
        });
    };
    all.add("AutoPanel", run(MysteryData::FloorDone)).after(1.4f);
    all.add("AutoReportPanel", run(MysteryData::FloorDone)).after(3);
    all.add("AutoReportPanel.dice", run(MysteryData::DiceGone)).after(3);
    all.add("AutoReportPanel.beaten", run(MysteryData::Beaten)).after(3);
}
