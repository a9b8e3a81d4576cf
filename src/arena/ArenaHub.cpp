#include "arena/ArenaHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"

void ArenaHub::join(HubRows& hub) {
    auto& role = *Data->role;
    Handler<> ladder{this, &ArenaHub::showArenaPanel}, arena{this, &ArenaHub::showArena2Panel};
    for (auto fight : {Fight::Ladder, Fight::Ladder2})
        hub.route(fight, ladder);
    hub.route(Fight::Arena, arena);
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
