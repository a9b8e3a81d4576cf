// One side of a fight, with fifteen places. It shows the fighters' movements and calls back when a blow has landed; the
// battle screen shows the effect on others.
//
// Places 1 to 5 are the front line, 6 to 10 the second and 11 to 15 the last. In each line the middle place has the
// lowest number.
#pragma once
#include "battle/BattleAvatar.h"
#include "battle/skills/GreatSkill.h"
#include <set>

class Battle;

class BattleArmy : public BaseBehaviour {
public:
    using CallBack = Handler<>;
    Fields<BattleAvatar> addedMonsters{this, "BattleAvatar#", 15, Hidden}; // by place
    std::map<int, Ref<BattleAvatar>> allHeros;                             // by their index in the report
    Ref<Battle> battle;
    bool left = false;

    void show(WalkTable<BattleData::Hero>& heros, bool isLeft, const Formation& formation);
    void showState(BaseAvatar::Action state);
    // Shows the action. triggers: the skills that it triggers, shown at the same time.
    void showAct(const BattleData::Action& action, const BattleData::Actions& triggers, CallBack callback = {});
    void nameBuffs(const BattleData::Actions& group); // call first: a buff on many fighters is named only once
    BattleAvatar* getHeroFromAll(int index) const;    // searches both sides; null: no such fighter
    void showDamage(BattleAvatar& hero, int64_t value, std::string letters = "white", bool great = false);
    GreatSkill::Aim greatAim(const BattleData::Action& action) const; // positions for a great skill of this side
    BattleEffects& effects() const;
    void onCreate() override;

    // Other ways to act, which the battle screen does not use.
    void showSkill(const BattleData::Action& action, CallBack callback) { attack(action, {}, std::move(callback)); }
    void showBack(const BattleAvatar* but); // all others return to their places
    void addTeamBuff(const BattleData::Action& action, CallBack callback);
    void removeTeamBuff(const BattleData::Action& action, CallBack callback);
    BattleArmy& getOppsiteArmy() const;
    const Fields<BattleAvatar>& getOppsiteMonster() const { return getOppsiteArmy().addedMonsters; }
    void showDamage(BattleAvatar& hero, const BattleData::Action& action) { showDamage(hero, action.data.hp); }

private:
    BattleAvatar* creatHeros(int pos);
    std::set<std::pair<bool, int>> named_; // buffs whose name was already shown, with true for the left side
    struct Aim {                           // target of a blow
        std::vector<BattleAvatar*> targets;
        Vec2 front{500, 500}; // in front of the nearest target, where the attacker stops
        Vec2 heart;           // the middle of all targets
    };
    Aim aimOf(const BattleData::Action& action) const;
    void attack(const BattleData::Action& action, const BattleData::Actions& triggers, CallBack callback);
    void addBuff(BattleAvatar& hero, int buff, CallBack callback);
    void showCuts(const std::vector<Vec2>& at);
    void showTrigger(const BattleData::Action& action, CallBack callback = {});
    void showSuck(BattleAvatar& hero, int64_t suck);
    void bringForward(bool strikes);
    static bool stepsForward(const BattleAvatar* striker, size_t struck);
    void showBlack(const BattleAvatar* striker, const std::vector<BattleAvatar*>& targets); // darkens everybody else
};
