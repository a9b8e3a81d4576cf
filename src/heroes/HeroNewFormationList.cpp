#include "heroes/HeroNewFormationList.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "heroes/Benches.h"
#include "heroes/HeroData.h"
#include "heroes/NewFormationPanel.h"
#include "items/BagData.h"
#include "pieces/people/BaseAvatar.h"
#include <algorithm>

// --- a seat ---

void HeroBenchItem::onCreate() {
    HeroUpItem::onCreate();
    onClick = {panel_.get(), &NewFormationPanel::choose};
    onTake = {panel_.get(), &NewFormationPanel::carried};
}

void HeroBenchItem::show(const HeroPtr& hero, bool sits) {
    HeroUpItem::show(hero);
    node().alpha = hero ? 1 : 0;
    if (!hero) return;
    const bool asleep = HeroNewFormationList::sleeps(*hero);
    node().at("~card").setActive(!sits);
    ring->setActive(!sits);
    Avatar->shadow->setActive(!sits);
    Avatar->node().scale = Vec2{1, 1} * (sits ? 1.4f : 1);
    Avatar->model->play(asleep ? "doze" : sits ? "sit" : "stand");
    if (asleep) {
        Avatar->node().silhouette = HeroNewFormationList::moonlight;
        levelLabel->set("");
        classSign->set("");
    }
    sleep->setActive(asleep && hero->sysid % 4 == 3); // one in four snores
    mark(hero->pid == panel_->chosenPid());
}

// --- the bench ---

static int64_t strength(const HeroPtr& hero) { return int64_t(hero->cpi) * 10 + hero->quality; }

void HeroNewFormationList::seat(std::vector<HeroPtr> all) {
    std::ranges::stable_sort(all, std::greater(), strength);
    findSleepers();
    all.insert(all.end(), sleepers_.begin(), sleepers_.end());
    next_ = sleepers_.empty() ? nullptr : *std::ranges::max_element(all, {}, strength);
    if (sits_ && !all.empty()) all = keepSeats(seats_, std::move(all), &HeroInfo::pid); // nobody moves under the finger
    seats_.clear();
    for (auto& hero : all)
        seats_.push_back(hero ? hero->pid : 0);
    update(std::move(all), sits_);
    if (!sits_) return;
    // The flow would find one row only. If there are more heroes than room, the next ones are seen in part.
    constexpr int room = 10;
    cells.each = 2;
    cells.step = Length() > room ? 112 : 124;
    cells.left = 10;
    cells.next = Benches::line;
    cells.row = {108, 0};
    cells.room = node().size.x;
    node().touch();
}

// One sleeper for each hero that the player doesn't have yet. Further cards of the hero stay in the bag for evolution.
void HeroNewFormationList::findSleepers() {
    sleepers_.clear();
    if (Data->role->level >= Cache->number("hero_to_bag_level")) return;
    for (auto& card : Data->bag->getItemByType(ItemInfo::TypeHero)) {
        const hero_info* who = Data->hero->newcomer(*card);
        if (!who || card->is_lock || std::ranges::count(sleepers_, who->uid, &HeroInfo::sysid)) continue;
        auto& sleeper = sleepers_.emplace_back(std::make_shared<HeroInfo>(HeroInfo::beginner(*who)));
        sleeper->pid = -card->id;
    }
    std::ranges::stable_sort(sleepers_, std::greater(), strength);
}

HeroBenchItem* HeroNewFormationList::seatOf(const HeroInfo& hero) {
    const auto seat = std::ranges::find(seats_, hero.pid);
    if (seat == seats_.end()) return nullptr;
    const int place = int(seat - seats_.begin());
    reveal(place);
    return row(place);
}

HeroBenchItem* HeroNewFormationList::first() const {
    for (int i = 0; i < Length(); ++i)
        if (auto* seat = row(i); seat && seat->info) return seat;
    return nullptr;
}
