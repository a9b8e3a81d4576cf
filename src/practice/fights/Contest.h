// One fight, blow by blow. It is worked out several times, until it has the length and the end that it should have:
// "force" sharpens all blows, "favour" the blows of one side, "heat" those of the side that is behind.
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
    struct Weights {
        double force = 1, favour = 1; // favour: above 1 for the left side, below it for the right one
        double heat = 0;
        int sweeps = -1;       // the plain blows of this side reach everybody and never miss: a hero among slimes
        double yields[2] = {}; // for each side: it gives up when no more than this part of it is left
    };
    Contest(CacheData& design, const Army& left, const Army& right, unsigned seed, Weights weights);
    int winner() const { return winner_; } // 0 left, 1 right, -1 nobody within reasonable time
    double seconds() const;                // one watches it so long, at twice the speed
    double suspense() const;               // how far the winner was behind, and how little of it is left
    std::vector<double> standing() const;  // what the bar of each fighter shows at the end, 0 to 1
    double standing(int side) const { return health(side, &Body::shown); } // all bars of a side together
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

    void open();
    void beginRound();
    void act(Body& body);
    void strike(Body& body, const SkillUse* skill);
    void hit(Body& body, const SkillUse* skill, Body& enemy, Act& blow, Step& step);
    bool misses(Body& body, Body& enemy);
    bool crits(Body& body, Body& enemy);
    bool blocks(Body& enemy, Step& step);
    double sharpness(Body& body, Body& enemy);
    double share(Body& enemy, double amount, Act& blow, Step& step);
    bool strikesBack(Body& enemy, Body& body, Act& blow, Step& step);
    void help(Body& body, const SkillUse& skill);
    void revive(Body& body, const SkillUse& skill);
    void bless(Body& body, const SkillUse& skill, const Bodies& friends, Step& step);
    void putBuff(Body& on, int buff, const Body& by, Step& step);
    void add(Step step);
    Act begin(Act::Type type, const Body& from, int skill = 0);

    const SkillUse* choose(const Body& body);
    Bodies aims(const Body& body, SkillUse::Aim aim);
    Bodies side(int side, bool alive = true);
    Body& body(int index);
    double health(int side, double Body::*hp = &Body::hp) const; // the part that is left of a side, 0 to 1
    int weigh(Body& body, std::string_view value) const;         // the sum of all buffs, in percent
    int lose(Body& body, double amount, Act& act);               // a loss beside a blow; returns what it really was
    bool knows(const Body& body, int skill) const;               // has the skill and can still use it
    bool can(const Body& body, int skill) const;                 // the same, right now
    bool stopped(const Body& body) const;
    int chance(int below) { return int(chance_() % unsigned(below)); }

    CacheData& design_;
    std::mt19937 chance_;
    Weights weights_;
    std::vector<Body> bodies_;
    std::vector<Step> steps_;
    int round_ = 1, winner_ = -1;
    double ahead_[2] = {}; // the greatest lead of each side
};

// The report of a fight, worked out or thought up.
JsonObject reportOf(Fight::Type type, const Army& left, const Army& right, const std::vector<Step>& steps, bool won);

} // namespace practice
