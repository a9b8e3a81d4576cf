// The current fight report, and the callbacks for the end of each type of fight. The server has computed the whole
// fight: the report names the two sides, their fighters, and each action in order.
#pragma once
#include "battle/WalkTable.h"
#include "core/models/BaseData.h"
#include "data/Fight.h"

struct hero_info;
struct monster_info;

class BattleData : public BaseData {
public:
    BattleData();
    ~BattleData() override;

    enum ActionType {
        ACT_NORMAL_ATTACK = 0,
        ACT_SKILL_ATTACK = 1,
        ACT_ADD_BUFF = 2,
        ACT_DEL_BUFF = 3,
        ACT_UPDATE_BUFF = 4, // shows nothing
        ACT_TRIGGER_SKILL = 8,
    };

    struct Team { // one side
        int index = 0;
        std::string name;
        int64_t hp = 0, cpi = 0; // cpi: combat power
        int def = 0, dodge = 0;
        std::string sign; // called out at the beginning
        int tenacity = 0;
    };

    struct Hero {      // one fighter
        int index = 0; // actions refer to the fighter by this number
        std::string name;
        int sysid = 0, npc = 0; // sysid: a monster_info if npc is 1, else a hero_info
        int teamid = 0;
        int atk = 0, crit = 0, hit = 0, def = 0, dodge = 0, tenacity = 0, speed = 0;
        int pos = 0; // place in the formation, 1 to 15
        int64_t hp = 0, hp_max = 0;
        std::vector<int> skills, ps_skills, co_skills;
        std::string mod; // name of the figure
        std::string sound_attack, sound_hurt;
        int weapon_type = 0; // Weapon::Sword …
        const hero_info* heroInfo = nullptr;
        const monster_info* monsterInfo = nullptr;
        int64_t hpAtStart = 0, hpMaxAtStart = 0; // hp and hp_max change during the fight; these don't
        void init();
    };

    struct Effect_hero { // changes of a fighter's values, apart from blows
        int index = 0;   // the fighter
        int64_t hp = 0;
        int def = 0, dodge = 0, tenacity = 0, atk = 0, hit = 0, crit = 0;
    };
    using Effects = WalkTable<Effect_hero>; // by fighter

    struct ActionData {
        int64_t hp = 0;
        int skillid = 0, buffid = 0;
        int64_t suck = 0;                  // hit points that the attacker gains
        std::string effects;               // text of the server, parsed by init()
        std::shared_ptr<Effects> heroList; // null: the action has none
        void init();
    };

    struct To { // a target of an action
        int id = 0;
        int64_t damage = 0, hp = 0; // damage: negative for a loss; hp: what is left
        int crit = 0, back = 0, miss = 0, revive = 0;
    };

    struct Action {
        int id = 0;
        int count = 0; // the step, from 0
        int type = 0;  // ActionType
        int from = 0;  // the acting fighter
        int round = 0;
        ActionData data;
        std::vector<To> to;
        int side = -1; // 0 left, 1 right, -1 neither; set when the action is played
        bool crit() const { return std::ranges::find(to, 1, &To::crit) != to.end(); }
    };
    using Actions = std::vector<Action*>;

    Property<int> winner{this, "winner"}; // 0: the left side
    Property<int> type{this, "type"};     // a Fight::Type
    Property<std::string> combatid{this, "combatid"};
    Property<std::vector<int>> skills{this, "skills"}; // ids of all skills in the fight
    std::vector<Team> teamArr;
    WalkTable<Action> actionArr;
    WalkTable<Hero> heroArr1, heroArr2; // left and right side

    // Fields that are missing in the report keep their last value.
    void initBattle(Json report);
    bool complete() const { return teamArr.size() > 1; } // the report has both sides, so it can be shown
    bool damaged = false; // a fighter is missing, or listed twice: the player can leave at once
    const Team& team1() const { return teamArr.at(0); }
    const Team& team2() const { return teamArr.at(1); }
    void restart(); // resets all hit points

    Actions getRoundAction(int count) const; // all actions of a step
    int getTeamByHero(int index) const;      // 0 left, 1 right, -1 neither
    Hero* getHeroInfo(int index);

    struct End {                  // of the fight, watched or skipped
        int striker = 0;          // who struck last
        std::map<int, double> hp; // what is left of each fighter
        bool close = false; // of the winners no more than a third stands, or less than a third of their hit points
    };
    End end() const;

    // Callbacks for the end of a fight get the winner.
    void addBattleCallback(Fight::Type ftype, Handler<int> callback) { handler[ftype].push_back(std::move(callback)); }
    void removeBattleCallBack(Fight::Type ftype, const Handler<int>& callback);
    void removeAllBattleCallBack() { handler.clear(); }
    void showCallBack() const; // calls them; the player leaves the fight

private:
    void readFighters(Json heroes);
    void readActions(Json actions);
    std::map<int, Actions> steps_;
    std::map<int, std::vector<Handler<int>>> handler;
};
BOOST_DESCRIBE_STRUCT(BattleData::Team, (), (index, name, hp, cpi, def, dodge, sign, tenacity))
BOOST_DESCRIBE_STRUCT(BattleData::Hero, (),
    (index, name, sysid, npc, teamid, atk, crit, hit, def, dodge, tenacity, speed, pos, hp, hp_max, skills, ps_skills,
        co_skills, mod, sound_attack, sound_hurt, weapon_type))
BOOST_DESCRIBE_STRUCT(BattleData::Effect_hero, (), (hp, def, dodge, tenacity, atk, hit, crit))
BOOST_DESCRIBE_STRUCT(BattleData::ActionData, (), (hp, skillid, buffid, suck, effects))
BOOST_DESCRIBE_STRUCT(BattleData::To, (), (id, damage, hp, crit, back, miss, revive))
BOOST_DESCRIBE_STRUCT(BattleData::Action, (), (id, count, type, from, round, data, to))
