#include "practice/fights/Contest.h"
#include "data/CacheData.h"
#include "engine/draw/Figure.h"
#include <algorithm>
#include <cmath>

using namespace practice;

static constexpr double blowTime = 1.3; // seconds
static int line(const Fighter& who) { return (who.pos - 1) / 5; }
static int row(const Fighter& who) { // 0 is the upper one
    static constexpr int rows[] = {2, 1, 3, 0, 4};
    return rows[(who.pos - 1) % 5];
}

Contest::Contest(CacheData& design, const Army& left, const Army& right, unsigned seed, const Ending& end)
    : design_(design), chance_(seed), winner_(end.won ? 0 : 1) {
    double stands[] = {end.left, end.right};
    stands[winner_] = std::max(.05, stands[winner_]); // somebody has to win
    bodies_.reserve(left.fighters.size() + right.fighters.size());
    for (auto* army : {&left, &right}) {
        const bool side = army == &right;
        spared_[side] = stands[side] > 0;
        for (auto& who : army->fighters) {
            bodies_.push_back({who, int(bodies_.size()) + 1, side, who.hp, who.hp, {}, {}});
            toll_[side] += who.hp * (1 - stands[side]);
        }
    }
    // The less the winners lose, the shorter it is. Who loses nothing needs one blow, and the leader strikes it.
    const double longest = std::min(80., 10 + 2.5 * double(bodies_.size()));
    if (stands[winner_] < 1) length_ = longest * (.9 - stands[winner_] / 2);
    open();
    constexpr int rounds = 40;
    for (; round_ <= rounds && goesOn(); ++round_) {
        if (round_ > 1) beginRound();
        std::vector<std::pair<int, Body*>> order[2]; // of each side, the quickest first
        for (auto& body : bodies_) {
            const int leads = atOnce() && body.who.sysid < 1000 ? 200 : 0;
            const int speed = int(body.who.speed) * (100 + weigh(body, "speed")) / 100 + chance(12) + leads;
            if (body.alive()) order[body.side].emplace_back(-speed, &body);
        }
        for (auto& side : order)
            std::ranges::sort(side);
        // The sides take turns, so that few strike as often as many.
        const bool first = order[1] < order[0];
        for (size_t turns = std::max(order[0].size(), order[1].size()); turns > 0; --turns) {
            for (auto* side : {&order[first], &order[!first]}) {
                std::erase_if(*side, [](auto& one) { return !one.second->alive(); });
                if (side->empty() || !goesOn()) continue; // whoever comes back to life acts in the next round
                std::rotate(side->begin(), side->begin() + 1, side->end());
                act(*side->back().second);
            }
        }
    }
}

// --- who and whom ---

Contest::Bodies Contest::side(int side, bool alive) {
    Bodies all;
    for (auto& body : bodies_)
        if (body.side == side && body.alive() == alive) all.push_back(&body);
    return all;
}

Contest::Body& Contest::body(int index) { return bodies_[size_t(index) - 1]; }

bool Contest::knows(const Body& body, int skill) const {
    return !body.spent.contains(skill) && std::ranges::find(body.who.skills, skill) != body.who.skills.end();
}

bool Contest::can(const Body& body, int skill) const { return body.alive() && !stopped(body) && knows(body, skill); }

bool Contest::stopped(const Body& body) const {
    return std::ranges::any_of(body.buffs, [](auto& b) { return b.buff->effect == "stop"; });
}

double Contest::owes(int side) const {
    double lost = 0;
    for (auto& body : bodies_)
        if (body.side == side) lost += body.who.hp - std::max(0., body.hp);
    return std::max(0., toll_[side] - lost);
}

double Contest::paid(int side) const { return 1 - owes(side) / std::max(1., toll_[side]); }

double Contest::late(int side) const {
    const double due = side == winner_ ? std::pow(paid(!winner_), .7) : time_ / std::max(1., length_);
    return due - paid(side);
}

double Contest::amiss() const {
    double off[2] = {-toll_[0], -toll_[1]}, whole[2] = {1, 1};
    for (auto& body : bodies_) {
        off[body.side] += body.who.hp - std::max(0., body.shown);
        whole[body.side] += body.who.hp;
    }
    constexpr double each = .03, patience = 1.15;
    const double longer = atOnce() ? 0 : std::max(0., time_ / length_ - patience);
    return std::abs(off[0]) / whole[0] + std::abs(off[1]) / whole[1] + each * forced_ + longer;
}

std::vector<double> Contest::standing() const {
    std::vector<double> all;
    for (auto& body : bodies_)
        all.push_back(std::max(0., body.shown) / std::max(1., body.who.hp));
    return all;
}

int Contest::weigh(const Body& body, std::string_view value) const {
    int all = 0;
    for (auto& lying : body.buffs)
        if (lying.buff->effect == value) all += lying.buff->value;
    return std::max(all, -60);
}

Contest::Bodies Contest::aims(const Body& body, SkillUse::Aim aim) {
    using S = SkillUse;
    bool friends = aim >= S::Self;
    Bodies all = side(friends ? body.side : !body.side, aim != S::Fallen);
    auto health = [](Body* b) { return b->hp / b->who.hp; };
    if (aim == S::Self) return {&this->body(body.index)};
    if (all.empty() || aim == S::All || aim == S::Allies) return all;
    if (aim == S::Weakest || aim == S::Ally || aim == S::Fallen) return {*std::ranges::min_element(all, {}, health)};

    // Plain blows meet the first line, and there whoever stands nearest to the own row.
    auto lineOf = [](Body* b) { return line(b->who); };
    int first = lineOf(*std::ranges::min_element(all, {}, lineOf)),
        last = lineOf(*std::ranges::max_element(all, {}, lineOf));
    auto distance = [&](Body* b) { return std::abs(row(b->who) - row(body.who)); };
    int wanted = aim == S::Behind || aim == S::Back ? last : first;
    if (aim == S::Two || aim == S::Four || aim == S::Six) {
        std::ranges::shuffle(all, chance_);
        all.resize(std::min<size_t>(all.size(), aim == S::Two ? 2 : aim == S::Four ? 4 : 6));
        return all;
    }
    Bodies near;
    std::ranges::copy_if(all, std::back_inserter(near), [&](Body* b) { return lineOf(b) == wanted; });
    if (aim == S::Front || aim == S::Back) return near;
    Body* one = *std::ranges::min_element(near, {}, distance);
    if (aim != S::Column) return {one};
    std::erase_if(all, [&](Body* b) { return row(b->who) != row(one->who); });
    return all;
}

// --- what is told ---

Act Contest::begin(Act::Type type, const Body& from, int skill) {
    return {.type = type, .from = from.index, .round = round_, .skill = skill};
}

void Contest::add(Step step) { // the times are those of the battle screen
    for (auto& act : step) {
        const bool first = &act == step.data() || (&act)[-1].type != act.type;
        if (act.type <= Act::Skill) time_ += blowTime;
        if (act.type == Act::AddBuff && first) time_ += .7;
        if (act.type == Act::EndBuff && first) time_ += .45;
        if (act.type == Act::Trigger && &act == step.data()) time_ += .7;
    }
    if (!step.empty() || steps_.empty()) steps_.push_back(std::move(step));
}

int Contest::lose(Body& body, double amount, Act& act) {
    constexpr double least = .7; // of what the bar tells: nobody falls while it is full
    int lost = int(std::min({amount, owes(body.side), body.hp - std::max(1., least * body.shown)}));
    if (lost < 1) return 0;
    body.hp -= lost;
    act.effects[body.index]["hp"] -= lost;
    return lost;
}

void Contest::putBuff(Body& on, int id, const Body& by, Step& step) {
    auto* buff = design_.of<BattleTables>().BuffInfo[id];
    if (!buff || !on.alive()) return;
    auto there = std::ranges::find(on.buffs, buff, &Lying::buff);
    bool renewed = there != on.buffs.end();
    if (renewed)
        there->rounds = buff->last_round;
    else
        on.buffs.push_back({buff, buff->last_round, by.index});
    Act act = begin(renewed ? Act::RenewBuff : Act::AddBuff, on);
    act.buff = id;
    bool stat = buff->value && buff->effect != "hp" && buff->effect != "speed";
    if (stat && !renewed) act.effects[on.index][buff->effect] = buff->value;
    step.push_back(std::move(act));
}

void Contest::endBuffs(Body& of, const Body& by, Step& step) {
    const bool harmful = of.side == by.side;
    std::erase_if(of.buffs, [&](auto& lying) {
        if ((lying.buff->buff == 1) != harmful) return false;
        step.push_back(begin(Act::EndBuff, of));
        step.back().buff = lying.buff->id;
        return true;
    });
}

// --- the course ---

void Contest::open() {
    if (atOnce()) return add({});
    Step step;
    for (int side : {0, 1}) {
        int told = 0; // at most two heroes of a side begin with a skill
        for (Body* body : this->side(side)) {
            for (int id : body->who.skills) {
                if (auto* skill = skillUse(id); skill && skill->when == SkillUse::Opening && told < 2) {
                    bless(*body, *skill, aims(*body, skill->aim), step);
                    ++told;
                }
            }
        }
    }
    add(std::move(step));
}

void Contest::beginRound() {
    Step gone;
    for (auto& body : bodies_) {
        for (auto& lying : body.buffs) {
            if (!--lying.rounds) {
                gone.push_back(begin(Act::EndBuff, body));
                gone.back().buff = lying.buff->id;
            }
        }
    }
    for (auto& body : bodies_)
        std::erase_if(body.buffs, [](auto& b) { return b.rounds <= 0; });
    add(std::move(gone));

    // What works by itself is shown at once, under the name of the first skill.
    Step alone;
    for (auto& body : bodies_) {
        if (!body.alive()) continue;
        for (int id : body.who.skills) {
            auto* skill = skillUse(id);
            if (!skill || skill->when != SkillUse::Round || chance(2)) continue;
            Act act = begin(Act::Trigger, body, id);
            double amount = body.who.atk * skill->percent / 100;
            for (Body* b : aims(body, skill->aim)) {
                if (b->side != body.side) {
                    lose(*b, sharpness(body, *b) * skill->percent / 100, act);
                } else if (int healed = int(std::min(amount, b->who.hp - b->hp)); healed > 0) {
                    b->hp += healed;
                    act.effects[b->index]["hp"] += healed;
                }
            }
            if (!act.effects.empty()) alone.push_back(std::move(act));
        }
        for (auto& lying : body.buffs) {
            if (lying.buff->effect != "hp" || !this->body(lying.by).alive()) continue;
            bool burns = lying.buff->type;
            const Body& by = this->body(lying.by);
            Act act = begin(Act::Trigger, by, burns ? Fire : Venom);
            if (lose(body, sharpness(by, body) * lying.buff->value / 100, act)) alone.push_back(std::move(act));
        }
    }
    add(std::move(alone));
}

const SkillUse* Contest::choose(const Body& body) {
    if (atOnce()) return nullptr;
    std::vector<const SkillUse*> all;
    auto friends = side(body.side);
    bool hurt = std::ranges::any_of(friends, [](Body* b) { return b->hp < b->who.hp * .5; });
    bool fallen = !side(body.side, false).empty();
    for (int id : body.who.skills) {
        auto* skill = skillUse(id);
        if (!skill || skill->when != SkillUse::Turn || body.spent.contains(id)) continue;
        bool heals = skill->aim >= SkillUse::Self && skill->percent, bare = skill->aim >= SkillUse::Self && !heals;
        if (skill->aim == SkillUse::Fallen ? !fallen : heals ? !hurt : bare && chance(3)) continue;
        all.push_back(skill);
        if (skill->aim == SkillUse::Fallen) return skill;
    }
    if (all.empty() || chance(100) < (body.who.weapon == Weapon::Lantern ? 25 : 45)) return nullptr; // a plain blow
    return all[size_t(chance(int(all.size())))];
}

void Contest::act(Body& body) {
    if (stopped(body) || (atOnce() && body.side != winner_)) return;
    auto* skill = choose(body);
    if (!skill || skill->aim < SkillUse::Self)
        strike(body, skill);
    else if (skill->aim == SkillUse::Fallen)
        revive(body, *skill);
    else
        help(body, *skill);
}

void Contest::strike(Body& body, const SkillUse* skill) {
    Step step;
    Act blow = begin(skill ? Act::Skill : Act::Blow, body, skill ? skill->id : 0);
    double before = 0, after = 0;
    auto enemies = side(!body.side);
    for (Body* b : enemies)
        before += b->hp;
    const auto plain = atOnce() ? SkillUse::All : SkillUse::One;
    for (Body* enemy : aims(body, skill ? skill->aim : plain))
        if (enemy->alive()) hit(body, skill, *enemy, blow, step);
    for (Body* b : enemies)
        after += std::max(0., b->hp);
    if (skill && skill->suck)
        blow.suck = int(std::min((before - after) * skill->suck / 100, body.who.hp - std::max(body.hp, body.shown)));
    if (blow.suck > 0) {
        body.hp += blow.suck;
        body.shown += blow.suck;
    }
    blow.suck = std::max(0, blow.suck);
    step.insert(step.begin(), std::move(blow));
    add(std::move(step));
}

void Contest::hit(Body& body, const SkillUse* skill, Body& enemy, Act& blow, Step& step) {
    auto toldOf = [&](Body& b) { return std::ranges::find(blow.to, b.index, &Target::id); };
    if (toldOf(enemy) != blow.to.end()) return; // already hit, as they have taken a part for somebody else
    Target& target = blow.to.emplace_back(Target{.id = enemy.index, .hp = int(enemy.shown)});
    if (misses(body, enemy)) return void(target.miss = 1);
    if (blocks(enemy, step)) return;
    target.crit = crits(body, enemy);
    double amount = sharpness(body, enemy) * (skill ? skill->percent : 100) / 100 * (target.crit ? 1.7 : 1);
    const double most = (64 + chance(10)) / 100.; // of a whole life at once: nobody sound falls by a single blow
    amount = atOnce() ? enemy.hp : std::min(amount, enemy.hp - enemy.shown + most * enemy.who.hp);
    if (spared_[enemy.side]) amount = std::min(amount, owes(enemy.side));
    constexpr size_t last = 4; // they fall one by one, whatever the blow
    const bool felled = std::ranges::any_of(blow.to, [](auto& other) { return other.hp < 1; });
    if (felled && !atOnce() && side(enemy.side).size() < last) amount = std::min(amount, enemy.hp / 2);
    amount = std::max(1., share(enemy, amount, blow, step)); // may add others, so "target" is no longer valid
    Target& mine = *toldOf(enemy);
    mine.damage = -int(amount);
    enemy.hp = std::max(0., std::floor(enemy.hp) + mine.damage);
    if (!enemy.alive() && knows(enemy, Endure)) {
        enemy.spent.insert(Endure);
        enemy.hp = 1;
        step.push_back(begin(Act::Trigger, enemy, Endure));
    }
    enemy.shown = enemy.hp;
    mine.hp = int(enemy.hp);
    if (!enemy.alive()) return enemy.buffs.clear();
    if (skill && skill->id == Dispel) endBuffs(enemy, body, step);
    if (skill && skill->buff && chance(100) < 55) putBuff(enemy, skill->buff, body, step);
    mine.back = strikesBack(enemy, body, blow, step) && !mine.crit; // the critical hit is told, and the skill's name
}

bool Contest::misses(Body& body, Body& enemy) {
    const double left = owes(enemy.side);
    if (left < 1 || (enemy.side == winner_ && left < sharpness(body, enemy) / 2)) {
        ++forced_;
        return true;
    }
    if (atOnce()) return false;
    double dodge = (enemy.who.dodge - body.who.hit) / std::max(1., enemy.who.atk) * 40;
    return chance(100) < std::clamp(7 + dodge + weigh(enemy, "dodge") - weigh(body, "hit"), 2., 30.);
}

bool Contest::crits(Body& body, Body& enemy) {
    double crit = (body.who.crit - enemy.who.tenacity) / std::max(1., body.who.atk) * 60;
    return chance(100) < std::clamp(9 + crit + weigh(body, "crit") - weigh(enemy, "tenacity"), 3., 40.);
}

bool Contest::blocks(Body& enemy, Step& step) { // a shield that lies on them helps, or a skill
    auto shield = std::ranges::find_if(enemy.buffs, [](auto& b) { return b.buff->effect == "shield"; });
    if (shield != enemy.buffs.end()) {
        step.push_back(begin(Act::EndBuff, enemy));
        step.back().buff = shield->buff->id;
        enemy.buffs.erase(shield);
        return true;
    }
    bool blocked = can(enemy, Block) && chance(100) < 12;
    if (blocked) step.push_back(begin(Act::Trigger, enemy, Block));
    return blocked;
}

// How hard a plain blow hits: the enemies' toll is paid with as many as the time allows, a strong fighter's is harder,
// and so are all if the enemies are late with it.
double Contest::sharpness(const Body& body, const Body& enemy) {
    const Bodies friends = side(body.side);
    double attack = 0; // of one of them, on average
    for (Body* one : friends)
        attack += one->who.atk / double(friends.size());
    const double blows = std::max(1., length_ / blowTime / 2);
    return toll_[enemy.side] / blows * body.who.atk / std::max(1., attack) * std::max(.5, 1 + 3 * late(enemy.side)) *
           (100 + weigh(body, "atk") - weigh(enemy, "def")) / 100 * (92 + chance(17)) / 100;
}

double Contest::share(Body& enemy, double amount, Act& blow, Step& step) { // returns what is left for the enemy
    for (Body* guard : side(enemy.side)) {
        double part = amount * skillUse(Share)->percent / 100;
        bool free = std::ranges::find(blow.to, guard->index, &Target::id) == blow.to.end();
        if (!free || !can(*guard, Share) || chance(100) >= 16 || guard->hp <= part + 1) continue;
        guard->hp = guard->shown = std::floor(guard->hp - part);
        blow.to.push_back({.id = guard->index, .damage = -std::max(1, int(part)), .hp = int(guard->hp)});
        step.push_back(begin(Act::Trigger, *guard, Share));
        return amount - part;
    }
    return amount;
}

bool Contest::strikesBack(Body& enemy, Body& body, Act& blow, Step& step) {
    for (int id : {int(Counter), int(Reflect)}) {
        if (!can(enemy, id) || chance(100) >= 25) continue;
        if (!lose(body, sharpness(enemy, body) * skillUse(id)->percent / 100, blow)) continue;
        step.push_back(begin(Act::Trigger, enemy, id));
        return id == Counter;
    }
    return false;
}

void Contest::bless(Body& body, const SkillUse& skill, const Bodies& friends, Step& step) {
    if (skill.buff)
        for (Body* b : friends)
            putBuff(*b, skill.buff, body, step);
}

void Contest::help(Body& body, const SkillUse& skill) {
    Step step;
    auto friends = aims(body, skill.aim);
    if (skill.percent) {
        Act act = begin(Act::Skill, body, skill.id);
        for (Body* b : friends) {
            int healed = int(std::min(body.who.atk * skill.percent / 100, b->who.hp - b->hp));
            if (healed < 1) continue;
            b->hp += healed;
            b->shown = b->hp;
            act.to.push_back({.id = b->index, .damage = healed, .hp = int(b->hp)});
        }
        if (!act.to.empty()) step.push_back(std::move(act));
    }
    if (skill.id == Cleanse)
        for (Body* b : friends)
            endBuffs(*b, body, step);
    bless(body, skill, friends, step);
    add(std::move(step));
}

void Contest::revive(Body& body, const SkillUse& skill) {
    body.spent.insert(skill.id);
    Body& fallen = *aims(body, skill.aim).front();
    fallen.hp = fallen.shown =
        std::max(1., std::floor(std::min(fallen.who.hp / 2, body.who.atk * skill.percent / 100)));
    Act act = begin(Act::Skill, body, skill.id);
    act.to.push_back({.id = fallen.index, .hp = int(fallen.hp), .revive = 1});
    add({std::move(act)});
}
