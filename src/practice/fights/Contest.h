// One fight, blow by blow. How it ends is known before: each side has its toll to pay, the hit points that it loses
// until then, and blows are as hard as that takes. The losers pay evenly, until the time is over. The winners keep a
// little ahead of them: so the losers are in front for a while when it ends narrowly, and both strike up to the end.
//
// Players see hit points only where a blow tells them. What is lost or regained in between is shown as a number but
// not on the bar, so nobody falls by it: "shown" keeps what the bar tells.
#pragma once
#include "battle/BattleTables.h"
#include "practice/fights/Fights.h"
#include "practice/fights/SkillUse.h"
#include <random>
#include <set>

namespace practice {

struct Target {
    int id = 0, damage = 0, hp = 0, crit = 0, back = 0, miss = 0, revive = 0;
};
BOOST_DESCRIBE_STRUCT(Target, (), (id, damage, hp, crit, back, miss, revive))

struct Act {
    enum Type { Blow, Skill, AddBuff, EndBuff, RenewBuff, Trigger = 8 };
    Type type = Blow;
    int from = 0, round = 0;
    int skill = 0, buff = 0, suck = 0;
    std::map<int, std::map<std::string, int>> effects; // by fighter, then by value
    std::vector<Target> to;
};
using Step = std::vector<Act>; // shown in this order

class Contest {
public:
    Contest(CacheData& design, const Army& left, const Army& right, unsigned seed, const Ending& end);
    double amiss() const;                 // 0: it came to its end by itself and in time, and the bars show just that
    std::vector<double> standing() const; // what the bar of each fighter shows at the end, 0 to 1
    const std::vector<Step>& steps() const { return steps_; }

private:
    struct Lying { // a buff on somebody
        const buff_info* buff;
        int rounds, by;
    };
    struct Body {
        const Fighter& who;
        int index, side;
        double hp, shown;
        std::vector<Lying> buffs;
        std::set<int> spent; // skills that work once
        bool alive() const { return hp >= 1; }
    };
    using Bodies = std::vector<Body*>;

    bool goesOn() const { return owes(!winner_) >= 1; }
    bool atOnce() const { return length_ <= 0; } // a single blow of the winners ends it
    void open();
    void beginRound();
    void act(Body& body);
    void strike(Body& body, const SkillUse* skill);
    void hit(Body& body, const SkillUse* skill, Body& enemy, Act& blow, Step& step);
    bool misses(Body& body, Body& enemy);
    bool crits(Body& body, Body& enemy);
    bool blocks(Body& enemy, Step& step);
    double sharpness(const Body& body, const Body& enemy);
    double share(Body& enemy, double amount, Act& blow, Step& step);
    bool strikesBack(Body& enemy, Body& body, Act& blow, Step& step);
    void help(Body& body, const SkillUse& skill);
    void revive(Body& body, const SkillUse& skill);
    void bless(Body& body, const SkillUse& skill, const Bodies& friends, Step& step);
    void putBuff(Body& on, int buff, const Body& by, Step& step);
    void endBuffs(Body& of, const Body& by, Step& step); // those that harm a friend or help an enemy
    void add(Step step);
    Act begin(Act::Type type, const Body& from, int skill = 0);

    const SkillUse* choose(const Body& body);
    Bodies aims(const Body& body, SkillUse::Aim aim);
    Bodies side(int side, bool alive = true);
    Body& body(int index);
    double owes(int side) const;                               // what is left of its toll
    double paid(int side) const;                               // the part of it that is, 0 to 1
    double late(int side) const;                               // the part of it that should be paid by now, and isn't
    int weigh(const Body& body, std::string_view value) const; // the sum of all buffs, in percent
    int lose(Body& body, double amount, Act& act);             // a loss beside a blow; returns what it really was
    bool knows(const Body& body, int skill) const;             // has the skill and can still use it
    bool can(const Body& body, int skill) const;               // the same, right now
    bool stopped(const Body& body) const;
    int chance(int below) { return int(chance_() % unsigned(below)); }

    CacheData& design_;
    std::mt19937 chance_;
    const int winner_; // 0 left, 1 right
    double toll_[2] = {};
    bool spared_[2] = {}; // somebody of this side stands in the end
    std::vector<Body> bodies_;
    std::vector<Step> steps_;
    int round_ = 1;
    int forced_ = 0;               // so often somebody was missed only because it has to end like that
    double time_ = 2, length_ = 0; // seconds, at twice the speed
};

// The report of a fight, worked out or thought up.
JsonObject reportOf(Fight::Type type, const Army& left, const Army& right, const std::vector<Step>& steps, bool won);

} // namespace practice
