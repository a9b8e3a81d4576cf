// The fight report that is being played, and where each type of fight leads back to. The server has worked out the
// whole fight: the report names the two sides, their fighters, and step by step what each of them does.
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
        std::string sign; // is called out at the beginning
        int tenacity = 0;
    };

    struct Hero {      // one fighter
        int index = 0; // by which actions name it
        std::string name;
        int sysid = 0, npc = 0; // its design row: of a monster if npc is 1, else of a hero
        int teamid = 0;
        int atk = 0, crit = 0, hit = 0, def = 0, dodge = 0, tenacity = 0, speed = 0;
        int pos = 0; // in the formation, 1 to 15
        int64_t hp = 0, hp_max = 0;
        std::vector<int> skills, ps_skills, co_skills;
        std::string mod; // model
        std::string sound_attack, sound_hurt;
        int weapon_type = 0; // Weapon::Sword …
        const hero_info* heroInfo = nullptr;
        const monster_info* monsterInfo = nullptr;
        int64_t hpAtStart = 0, hpMaxAtStart = 0; // the others change while the fight is shown
        void init();
    };

    struct Effect_hero { // what changes for one fighter besides the blows
        int index = 0;   // of the fighter
        int64_t hp = 0;
        int def = 0, dodge = 0, tenacity = 0, atk = 0, hit = 0, crit = 0;
    };
    using Effects = WalkTable<Effect_hero>; // by fighter

    struct ActionData {
        int64_t hp = 0;
        int skillid = 0, buffid = 0;
        int64_t suck = 0;                  // hit points that the attacker gains
        std::string effects;               // as the server writes them; read by init
        std::shared_ptr<Effects> heroList; // null: the action has none
        void init();
    };

    struct To { // one who is hit
        int id = 0;
        int64_t damage = 0, hp = 0; // damage: below 0 what is lost; hp: what is left
        int crit = 0, back = 0, miss = 0, revive = 0;
    };

    struct Action {
        int id = 0;
        int count = 0; // the step it belongs to, from 0
        int type = 0;  // ActionType
        int from = 0;  // the fighter
        int round = 0;
        ActionData data;
        std::vector<To> to;
        int side = -1; // 0 left, 1 right, -1 neither; set when it is played
        bool crit() const { return std::ranges::find(to, 1, &To::crit) != to.end(); }
    };
    using Actions = std::vector<Action*>;

    Property<int> winner{this, "winner"}; // 0: the left side
    Property<int> type{this, "type"};     // a Fight::Type
    Property<std::string> combatid{this, "combatid"};
    Property<std::vector<int>> skills{this, "skills"}; // all that are used
    std::vector<Team> teamArr;
    WalkTable<Action> actionArr;
    WalkTable<Hero> heroArr1, heroArr2; // the left and the right side

    // A member that the report leaves out stays as it was in the last one.
    void initBattle(Json report);
    bool complete() const { return teamArr.size() > 1; } // it can be shown
    const Team& team1() const { return teamArr.at(0); }
    const Team& team2() const { return teamArr.at(1); }
    void restart(); // everybody has the hit points of the beginning

    Actions getRoundAction(int count) const; // those of one step
    int getTeamByHero(int index) const;      // 0 left, 1 right, -1 neither
    Hero* getHeroInfo(int index);

    // The ways back are told the winner.
    void addBattleCallback(Fight::Type ftype, Handler<int> callback) { handler[ftype].push_back(std::move(callback)); }
    void removeBattleCallBack(Fight::Type ftype, const Handler<int>& callback);
    void removeAllBattleCallBack() { handler.clear(); }
    void showCallBack() const; // the player leaves the fight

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
