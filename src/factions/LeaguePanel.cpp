#include "factions/LeaguePanel.h"

void LeaguePanel::show(int type) {
    if (!type) return;
    btn.choose(0);
    info->showCourt(type);
}

void LeaguePanel::turnTo(LeaguePage page) {
    if (page == LeaguePage::None) return;
    info->turnTo(page);
    btn.choose(0);
}
