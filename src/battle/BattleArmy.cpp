#include "battle/BattleArmy.h"
#include "battle/Battle.h"
#include "battle/BattleTables.h"
#include "core/aids/Debuger.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"

BattleEffects& BattleArmy::effects() const { return *battle->effects; }

void BattleArmy::onCreate() {
    for (auto& fighter : addedMonsters)
        fighter->army = this;
}

// --- a new fight ---

BattleAvatar* BattleArmy::creatHeros(int pos) { // uses the next free place if pos is taken; null: there is none
    int all = int(addedMonsters.size());
    if (pos < 1 || pos > all) return nullptr;
    for (int i = 0; i < all; ++i) {
        int at = (pos - 1 + i) % all;
        BattleAvatar& fighter = addedMonsters[size_t(at)];
        if (fighter.isActive()) continue;
        fighter.setActive(true);
        return &fighter;
    }
    return nullptr;
}

void BattleArmy::show(WalkTable<BattleData::Hero>& heros, bool isLeft, const Formation& formation) {
    left = isLeft;
    setActive(true);
    for (auto& fighter : addedMonsters)
        fighter->setActive(false);
    allHeros.clear();
    for (auto& hero : heros) {
        BattleAvatar* fighter = creatHeros(hero.pos);
        if (!fighter) {
            Debuger::Log("no place " + std::to_string(hero.pos) + " for " + std::to_string(hero.index));
            continue;
        }
        fighter->info = &hero;
        fighter->left = left;
        fighter->changeState = BaseAvatar::stand;
        fighter->show(hero.mod);
        fighter->showInit(formation.stands.at(hero.index));
        allHeros[hero.index] = fighter;
    }
    bringForward(false);
}

void BattleArmy::showState(BaseAvatar::Action state) {
    for (auto& fighter : addedMonsters)
        fighter->changeState = state;
}

BattleAvatar* BattleArmy::getHeroFromAll(int index) const {
    for (auto& army : {battle->army1.get(), battle->army2.get()})
        if (auto hero = army->allHeros.find(index); hero != army->allHeros.end()) return hero->second.get();
    Debuger::Log("找不到hero index->" + std::to_string(index));
    return nullptr;
}

// The attacking army is drawn in front of the other. An army with a giant is always behind.
void BattleArmy::bringForward(bool strikes) {
    const bool giant = std::ranges::any_of(allHeros, [](auto& hero) { return hero.second && hero.second->giant(); });
    node().depth = giant ? -1 : strikes;
}

// --- actions ---

void BattleArmy::showAct(const BattleData::Action& action, const BattleData::Actions& triggers, CallBack callback) {
    BattleAvatar* hero = getHeroFromAll(action.from);
    if (!hero) return callback();
    switch (action.type) {
    case BattleData::ACT_NORMAL_ATTACK:
    case BattleData::ACT_SKILL_ATTACK: return attack(action, triggers, callback);
    case BattleData::ACT_ADD_BUFF: return addBuff(*hero, action.data.buffid, callback);
    case BattleData::ACT_DEL_BUFF: return hero->removeBuff(action.data.buffid, callback);
    case BattleData::ACT_TRIGGER_SKILL: return showTrigger(action, callback);
    default: Debuger::Log("nothing to show for an action of type " + std::to_string(action.type)); return callback();
    }
}

BattleArmy::Aim BattleArmy::aimOf(const BattleData::Action& action) const {
    Aim aim;
    for (auto& hit : action.to) {
        BattleAvatar* target = getHeroFromAll(hit.id);
        if (!target) continue;
        aim.targets.push_back(target);
        aim.front = {std::min(aim.front.x, std::abs(target->standInit.x) - target->broad()),
            std::min(aim.front.y, target->standInit.y)};
        aim.heart = aim.heart + target->chest();
    }
    if (!aim.targets.empty()) aim.heart = aim.heart * (1 / float(aim.targets.size()));
    return aim;
}

GreatSkill::Aim BattleArmy::greatAim(const BattleData::Action& action) const {
    GreatSkill::Aim aim{.way = left ? 1.f : -1.f, .crit = action.crit()};
    if (auto* striker = getHeroFromAll(action.from)) aim.from = striker->weaponAt();
    for (auto* target : aimOf(action).targets) {
        aim.feet.push_back(target->feet());
        aim.high = target->node().size.y;
    }
    return aim;
}

void BattleArmy::attack(const BattleData::Action& action, const BattleData::Actions& triggers, CallBack callback) {
    BattleAvatar* striker = getHeroFromAll(action.from);
    const Skill_info* skill = Cache->SkillInfo[action.data.skillid];
    const int weapon = striker->info->weapon_type;
    const GreatSkill great(skill, weapon);
    const Aim aim = aimOf(action);

    battle->skillTalkShow1->show(*striker, action);
    if (great) {
        effects().showEffect(action.crit(), aim.heart, great.veil());
        great.begin(effects(), greatAim(action));
        SoundUtils::PlaySFX("gather");
    }
    for (auto& army : {battle->army1.get(), battle->army2.get()}) {
        army->showBlack(striker, aim.targets);
        army->bringForward(army == this);
    }
    if (striker->crowded()) battle->showEvening();

    std::vector<Vec2> cuts;
    if (weapon == Weapon::Sword)
        for (auto* target : aim.targets)
            cuts.push_back(target->chest());
    auto landed = [this, hero = Ref(striker), triggers, suck = action.data.suck, cuts, callback] {
        showCuts(cuts);
        for (auto* trigger : triggers)
            showTrigger(*trigger);
        effects().hideEffect();
        if (hero) showSuck(*hero, suck);
        callback();
    };
    auto strike = [this, hero = Ref(striker), &action, skill, front = aim.front, weapon, great] {
        if (!hero) return;
        if (great && great.form != GreatSkill::Sweeps) { // the blow comes from the sky or the ground
            hero->showAttack();
            return great.play(effects(), greatAim(action), {hero.get(), &BattleAvatar::handBack});
        }
        if (great) great.play(effects(), greatAim(action));
        switch (weapon) {
        case Weapon::Sword:
        case Weapon::Lance: return hero->rush(front, weapon);
        case Weapon::Bow:
        case Weapon::Staff: return hero->throwBall(action, weapon);
        case Weapon::Lantern: return hero->showAddHP(skill);
        default: Debuger::Log("nobody strikes with a weapon of type " + std::to_string(weapon)); hero->handBack();
        }
    };
    striker->showSkillLight({this, strike}, {this, landed});
}

void BattleArmy::showCuts(const std::vector<Vec2>& at) { // marks of a blade
    for (Vec2 place : at)
        effects().spread({.name = "battleCut", .at = place, .size = {120, 150}, .mirrored = !left},
            {.seconds = .26f, .from = .75f, .to = 1.2f});
}

void BattleArmy::showTrigger(const BattleData::Action& action, CallBack callback) {
    BattleAvatar* hero = getHeroFromAll(action.from);
    if (!hero) return callback();
    const Skill_info* skill = Cache->SkillInfo[action.data.skillid];
    hero->showArrow(skill ? skill->name : "", true, callback);
}

void BattleArmy::nameBuffs(const BattleData::Actions& group) {
    constexpr size_t many = 4;
    std::map<std::pair<bool, int>, std::vector<Vec2>> places;
    for (auto* action : group)
        if (auto* hero = action->type == BattleData::ACT_ADD_BUFF ? getHeroFromAll(action->from) : nullptr)
            places[{hero->left, action->data.buffid}].push_back(hero->chest());
    named_.clear();
    for (auto& [buff, all] : places) {
        auto* row = Cache->of<BattleTables>().BuffInfo[buff.second];
        if (!row || all.size() < many) continue;
        constexpr float line = 52;
        Vec2 midst{0, line * float(named_.size())}; // each name has its own line
        for (Vec2 place : all)
            midst = midst + place * (1 / float(all.size()));
        named_.insert(buff);
        effects().word({.text = plain(BattleAvatar::nameOf(*row)),
            .at = midst,
            .letters = BattleAvatar::lettersOf(*row),
            .size = 40,
            .rise = 40,
            .seconds = .8f});
    }
}

void BattleArmy::addBuff(BattleAvatar& hero, int id, CallBack callback) {
    const buff_info* buff = Cache->of<BattleTables>().BuffInfo[id];
    if (!buff) {
        Debuger::Log("no buff " + std::to_string(id));
        return callback();
    }
    if (!named_.contains({hero.left, id})) hero.sayBuff(*buff);
    if (buff->movie.empty()) Debuger::Log("buff movie " + std::to_string(id) + "填写错误");
    hero.addBuff(*buff, buff->movie.empty() ? "Storm" : buff->movie, callback);
}

void BattleArmy::showSuck(BattleAvatar& hero, int64_t suck) {
    if (suck <= 0) return;
    hero.showEffectOnce("suckbloodword", suck, "green");
    hero.showHP(hero.info->hp + suck);
    showDamage(hero, suck);
}

void BattleArmy::showDamage(BattleAvatar& hero, int64_t value, std::string letters, bool great) {
    if (value == 0) return;
    std::string text = value > 0 ? "+ " + std::to_string(value) : std::to_string(value);
    BattleEffects::Word word{.text = text, .at = hero.numberAt(), .letters = value > 0 ? "green" : std::move(letters)};
    word.size = hero.numberSize();
    word.rise = float(hero.numberSize()) * .5f; // stays close to the fighter
    if (great) {
        word.size = word.size * 9 / 8;
        word.behind = "battleSplash";
    }
    effects().word(word);
}

void BattleArmy::showBlack(const BattleAvatar* striker, const std::vector<BattleAvatar*>& targets) {
    std::vector<BattleAvatar*> struck = targets;
    std::ranges::sort(struck, std::greater(), [](auto* hero) { return hero->standInit.y; });
    const bool forward = stepsForward(striker, targets.size());
    for (auto& [index, hero] : allHeros) {
        if (!hero) continue;
        const auto target = std::ranges::find(struck, hero.get());
        if (hero != striker && target == struck.end())
            hero->showBlack();
        else if (hero == striker || !forward)
            hero->showLit();
        else
            hero->stepForward((target - struck.begin()) % 2 ? 96 : 6); // different distances, so that nobody is covered
    }
}

// In a crowd, targets step forward; but not if there are many of them, or if a giant strikes.
bool BattleArmy::stepsForward(const BattleAvatar* striker, size_t struck) {
    constexpr size_t several = 6;
    return struck <= several && !(striker && striker->giant());
}

// --- other ways to act ---

void BattleArmy::showBack(const BattleAvatar* but) {
    for (auto& [index, hero] : allHeros)
        if (hero && hero != but) hero->back();
}

void BattleArmy::addTeamBuff(const BattleData::Action& action, CallBack callback) {
    size_t left = allHeros.size();
    for (auto& [index, hero] : allHeros)
        addBuff(*hero, action.data.buffid, --left ? CallBack() : callback);
}

void BattleArmy::removeTeamBuff(const BattleData::Action& action, CallBack callback) {
    size_t left = allHeros.size();
    for (auto& [index, hero] : allHeros)
        hero->removeBuff(action.data.buffid, --left ? CallBack() : callback);
}

BattleArmy& BattleArmy::getOppsiteArmy() const { return battle->army1 == this ? *battle->army2 : *battle->army1; }
