#include "game/FirstTen.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/HerosPanel.h"
#include "heroes/NewFormationPanel.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"

namespace {

constexpr int firstId = 990001; // ids for heroes and cards that no server uses

// Turns the grown role into a new player's while this is shown.
class FirstTen : public Component, public Services {
public:
    void begin() {
        role_ = {Data->role->level, Data->role->fight_max, Data->role->cpi};
        heroes_ = Data->hero->heroList;
        cards_ = Data->bag->getItemByType(ItemInfo::TypeHero);
        auto lead = std::make_shared<HeroInfo>(*Data->hero->master);
        std::tie(lead->pos, lead->level, lead->cpi) = std::tuple(1, 8, 2600);
        lead->wake_level = lead->upgrade_level = 0;
        lead->exp = lead->expLast = 0;
        setRole({8, 4, 7404});
        setHeroes({lead, hero(1001, 2, 6, 1431), hero(1025, 3, 5, 3373)});
        for (auto& card : cards_)
            Data->bag->delItem(card->id);
        for (int who : sleepers)
            Data->bag->addItem(
                Json(JsonValue{{"id", firstId + who}, {"sysid", "hero_" + std::to_string(who)}, {"num", 1}}));
    }
    HeroPtr wake(int who) {
        auto all = Data->hero->heroList;
        all.push_back(hero(who, 4, 1, Cache->heroList[who]->comprehensive));
        setHeroes(all);
        Data->bag->delItem(firstId + who);
        Data->role->cpi.update(Data->role->cpi + all.back()->cpi);
        return all.back();
    }
    void onDisable() override {
        setRole(role_);
        setHeroes(heroes_);
        for (int who : sleepers)
            Data->bag->delItem(firstId + who);
        for (auto& card : cards_)
            Data->bag->addItem(Json(toJson(*card)));
    }

private:
    static constexpr int sleepers[] = {1003, 1006, 1005, 1011, 1013, 1008, 1020, 1007, 1002, 1010};
    using Role = std::tuple<int, int, int>; // level, places in the formation, combat power
    static void setRole(const Role& role) {
        std::tie(Data->role->level, Data->role->fight_max, Data->role->cpi) = role;
    }
    static HeroPtr hero(int who, int pos, int level, int cpi) {
        auto hero = std::make_shared<HeroInfo>(HeroInfo::beginner(*Cache->heroList[who]));
        std::tie(hero->pid, hero->pos, hero->level, hero->cpi) = std::tuple(firstId + who, pos, level, cpi);
        return hero;
    }
    static void setHeroes(const std::vector<HeroPtr>& all) {
        auto& heroes = *Data->hero;
        heroes.heroList = all;
        heroes.heroHash.clear();
        heroes.fightList.clear();
        for (auto& hero : all) {
            heroes.heroHash[hero->pid] = hero;
            if (hero->pos) heroes.fightList[hero->pos] = hero;
        }
    }
    Role role_;
    std::vector<HeroPtr> heroes_;
    BagData::Items cards_;
};

FirstTen& show() {
    auto& heroes = *Services::main->heroes;
    auto& state = heroes.herosPanel.load().node().child("~").add<FirstTen>();
    state.begin();
    heroes.showHerosPanel(HerosPanel::Formation);
    return state;
}

void showWaking() {
    constexpr int lilisi = 1011;
    constexpr Vec2 seat{0, -175};
    HeroPtr hero = show().wake(lilisi);
    Services::Data->hero->showList.update(1);
    auto& page = *Services::main->heroes->herosPanel.node()->find("panel1")->get<NewFormationPanel>();
    page.wakes->show(*hero, seat, page.places[3]);
}

} // namespace

void listFirstTen(PanelList& all) {
    all.add("HerosPanel.cards", [] { show(); });
    all.add("HerosPanel.wakes", showWaking).after(.1f);
}
