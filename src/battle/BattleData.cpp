#include "battle/BattleData.h"
#include "battle/BattleTables.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "pieces/people/HeroInfo.h"

BattleData::BattleData() = default;
BattleData::~BattleData() = default;

static void note(const std::string& what) { Process::current().log.info("fight report: " + what); }

void BattleData::initBattle(Json report) {
    initData(report);
    if (Json teams = report["team"]; teams.isArray()) teamArr = json2info<std::vector<Team>>(teams);
    if (Json heroes = report["hero"]; heroes.isArray()) readFighters(heroes);
    if (Json actions = report["action"]; actions.isArray()) readActions(actions);
}

void BattleData::readFighters(Json heroes) {
    heroArr1 = {};
    heroArr2 = {};
    damaged = false;
    for (Json row : heroes) {
        Hero hero = json2info<Hero>(row);
        hero.init();
        int index = hero.index;
        bool left = !teamArr.empty() && hero.teamid == team1().index;
        if (!getHeroInfo(index) && (left ? heroArr1 : heroArr2).add(index, std::move(hero))) continue;
        note("two fighters have the index " + std::to_string(index));
        damaged = true;
    }
    damaged |= heroArr1.size() == 0 || heroArr2.size() == 0;
}

// No real step has more actions, even with thirty fighters. More would only take time.
static constexpr size_t mostInStep = 200;

void BattleData::readActions(Json actions) {
    steps_.clear();
    actionArr = {};
    for (Json row : actions) {
        Action action = json2info<Action>(row);
        action.data.init();
        if (action.to.size() > mostInStep) action.to.resize(mostInStep);
        int id = action.id;
        if (!actionArr.add(id, std::move(action))) note("two actions have the id " + std::to_string(id));
    }
    for (auto& action : actionArr)
        damaged |= !getHeroInfo(action.from);
    for (auto& action : actionArr)
        if (auto& step = steps_[action.count]; step.size() < mostInStep) step.push_back(&action);
}

void BattleData::Hero::init() {
    if (npc == 1) {
        monsterInfo = Cache->of<BattleTables>().MonsterInfoList[sysid];
        if (monsterInfo) {
            sound_attack = monsterInfo->sound_attack;
            sound_hurt = monsterInfo->sound_hurt;
            weapon_type = monsterInfo->weapon_type;
            if (mod.empty()) mod = monsterInfo->model;
        } else {
            note("no monster " + std::to_string(sysid));
        }
    } else {
        heroInfo = Cache->heroList[sysid];
        if (heroInfo) {
            weapon_type = heroInfo->weapon_type;
            if (mod.empty()) mod = heroInfo->model;
        } else {
            note("no hero " + std::to_string(sysid));
        }
    }
    if (mod.empty()) mod = HeroInfo::NoModel;
    hpAtStart = hp;
    hpMaxAtStart = hp_max;
}

void BattleData::ActionData::init() {
    if (effects.empty()) return;
    boost::system::error_code wrong;
    JsonValue all = boost::json::parse(effects, wrong);
    heroList = std::make_shared<Effects>();
    for (auto& [name, change] : Json(all).members()) {
        int index = 0;
        if (!readNumber(name, index)) {
            note("an effect on \"" + std::string(name) + "\"");
            continue;
        }
        if (!change.is_object()) continue;
        auto effect = json2info<Effect_hero>(change);
        effect.index = index;
        heroList->add(index, effect);
    }
}

void BattleData::restart() {
    for (auto* side : {&heroArr1, &heroArr2}) {
        for (Hero& hero : *side) {
            hero.hp = hero.hpAtStart;
            hero.hp_max = hero.hpMaxAtStart;
        }
    }
}

BattleData::Actions BattleData::getRoundAction(int count) const {
    auto step = steps_.find(count);
    return step == steps_.end() ? Actions() : step->second;
}

BattleData::End BattleData::end() const {
    End end;
    for (auto* side : {&heroArr1, &heroArr2})
        for (auto& hero : *side)
            end.hp[hero.index] = double(hero.hpAtStart);
    for (auto& [count, actions] : steps_)
        for (auto* action : actions) {
            if (action->type <= ACT_SKILL_ATTACK && !action->to.empty()) end.striker = action->from;
            for (auto& hit : action->to)
                end.hp[hit.id] = double(hit.hp);
            end.hp[action->from] += double(action->data.suck);
            if (!action->data.heroList) continue;
            for (auto& effect : *action->data.heroList)
                end.hp[effect.index] += double(effect.hp);
        }
    double left = 0, whole = 0;
    size_t standing = 0;
    const auto& winners = winner == 0 ? heroArr1 : heroArr2;
    for (auto& hero : winners) {
        left += end.hp[hero.index];
        whole += double(hero.hpAtStart);
        standing += end.hp[hero.index] >= 1;
    }
    end.close = left * 3 < whole || standing * 3 <= winners.size();
    return end;
}

int BattleData::getTeamByHero(int index) const { return heroArr1.find(index) ? 0 : heroArr2.find(index) ? 1 : -1; }

BattleData::Hero* BattleData::getHeroInfo(int index) {
    Hero* left = heroArr1.find(index);
    return left ? left : heroArr2.find(index);
}

void BattleData::removeBattleCallBack(Fight::Type ftype, const Handler<int>& callback) {
    auto ways = handler.find(ftype);
    if (ways == handler.end()) return;
    if (auto way = std::ranges::find(ways->second, callback); way != ways->second.end()) ways->second.erase(way);
}

void BattleData::showCallBack() const {
    auto ways = handler.find(type);
    if (ways == handler.end()) ways = handler.find(Fight::Other);
    if (ways == handler.end()) return;
    for (auto all = ways->second; auto& way : all)
        way(winner); // a copy, as the callbacks may change the list
}
