#include "arena/ArenaHub.h"
#include "arena/Arena2Panel.h"
#include "arena/ladder/ArenaPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/HubRows.h"

void ArenaHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> ladder{this, &ArenaHub::showArenaPanel}, arena{this, &ArenaHub::showArena2Panel};
    for (auto fight : {Fight::Ladder, Fight::Ladder2}) {
        hub.route(fight, ladder);
        hub.land(fight, [] { return "Arena"; });
    }
    hub.route(Fight::Arena, arena);
    hub.land(Fight::Arena, [] { return "Arena"; });
    hub.land(Fight::Guest, [this] { return fights_ ? "Arena" : ""; }); // a replay opened in the arena
    hub.menu({
        .name = "LadderPanel",
        .button = "arenaBtn",
        .open = ladder,
        .link = ladder,
        .waits = {role.ladder},
        .guide = {15002},
    });
    hub.menu({
        .name = "ArenaPanel",
        .button = "arena2Btn",
        .open = arena,
        .link = arena,
        .waits = {role.arena_tips},
        .guide = {116002},
    });
}

void ArenaHub::showArena2Panel() { arena2Panel.show(); }

void ArenaHub::showArenaPanel() { arenaPanel.show(); }

void ArenaHub::showAwardPanel(int) { awardPanel.load().show(1); }

void ArenaHub::panels(PanelList& all) {
    auto arena = [this] { showArena2Panel(); };
    all.add("Arena2Panel", arena);
    auto climbed = [this] { // shows a better place than at the last visit
        Data->of<ArenaData>().last_rank = 17;
        showArena2Panel();
    };
    all.add("Arena2Panel.risen", climbed).after(2);
    all.add("Arena2Panel.rewards", arena).press("boxBtn");
    all.made<Award2Panel>("Award2Panel", [](auto& panel) { // three evenings wait
        Data->of<ArenaData>().reward = {.id = 4,
            .rank = 12,
            .evenings = 3,
            .res = "2:arena_glory:208;2:arena_point:154;2:coin:104000"};
        panel.show();
    });
    all.add("Arena2Panel.tier", arena).press("btn4");
    all.add("Arena2Panel.chest", arena).press("scoreBtn");
    all.add("Arena2Panel.ranking", arena).press("rankBtn");
    all.add("Arena2Panel.fights", arena).press("listBtn");
    all.add("Arena2Panel.goals", arena).press("contributeBtn");
    all.add("Arena2Panel.shop", arena).press("shopBtn");

    auto ladder = [this] { showArenaPanel(); };
    all.add("ArenaPanel.result", ladder);
    all.add("ArenaPanel", ladder).press("player1");
    all.add("ArenaPanel.risen",
           [this] {
               Data->of<LadderData>().look({.id = 5, .gid = 12, .rank = 10});
               showArenaPanel();
           })
        .after(2.5f);
    all.add("ArenaPanel.card", ladder).press("player3").press("menu/cardBtn");
    all.add("ArenaPanel.good", ladder).press("list/#1/card");
    all.add("ArenaPanel.bad", ladder).press("list/#2/card");
    all.add("ArenaPanel.cards", ladder).press("cardListBtn");
    all.add("ArenaPanel.fights", ladder).press("hisBtn");
    all.add("ArenaPanel.rewards", ladder).press("settlement/boxBtn");
    all.add("ArenaPanel.ranking", [this] {
        showArenaPanel();
        Socket->Send(CMD.Ladder_getrank);
    });
}
