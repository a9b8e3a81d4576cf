#include "pieces/people/HeroRow.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "heroes/HeroData.h"
#include "pieces/people/HeroChoice.h"

void HeroRowItem::onCreate() {
    con->onClick = {this, [this] {
                        if (info) row_->choose(info->pid);
                    }};
}

void HeroRowItem::show(int pos) {
    if (pos > Data->role->fight_max) return lock(pos);
    auto& heroes = Data->hero->fightList;
    auto hero = heroes.find(pos);
    HeroPlace::show(hero == heroes.end() ? nullptr : hero->second);
    if (!info) return;
    if (row_->says) starLabel->set(row_->says(*info));
}

HeroPtr HeroRow::hero() const { return Data->hero->getHeroInfo(pid_); }

void HeroRow::show() {
    lying = true;
    constexpr int places = 15;
    int pos = 0;
    for (auto* place : rows())
        place->show(++pos);
    while (pos < places)
        addItem(++pos);
    if (panel_) pid_ = panel_->hero();
    auto& heroes = Data->hero->fightList;
    HeroPtr now = hero();
    if ((!now || now->pos <= 0) && !heroes.empty()) pid_ = heroes.begin()->second->pid;
    choose(pid_);
}

void HeroRow::choose(int pid) {
    pid_ = pid;
    if (panel_) panel_->choose(pid);
    for (auto* place : rows()) {
        bool chosen = place->info && place->info->pid == pid;
        place->mark(chosen);
        place->tip->show(place->info && !chosen && waits && waits(*place->info));
        if (chosen) reveal(place->node());
    }
    if (HeroPtr now = hero()) onChoose(now);
}
