// One side of a fight: fifteen places with their fighters. It acts out what the report says of them and hands back when
// a blow has landed; what that does to others is shown by the screen.
//
// Places are told by numbers: 1 to 5 in front, 6 to 10 behind them, 11 to 15 last; in each line the middle comes first.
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
    // Acts it out; triggers are the skills that work by themselves at its blow.
    void showAct(const BattleData::Action& action, const BattleData::Actions& triggers, CallBack callback = {});
    void nameBuffs(const BattleData::Actions& group); // before they are acted out: what falls on many is named once
    BattleAvatar* getHeroFromAll(int index) const;    // of either side; null: nobody
    void showDamage(BattleAvatar& hero, int64_t value, std::string letters = "white", bool great = false);
    GreatSkill::Aim greatAim(const BattleData::Action& action) const; // where a great skill of this side strikes
    BattleEffects& effects() const;
    void onCreate() override;

    // Further ways to act, for fights that are told otherwise.
    void showSkill(const BattleData::Action& action, CallBack callback) { attack(action, {}, std::move(callback)); }
    void showBack(const BattleAvatar* but); // all others return to their places
    void addTeamBuff(const BattleData::Action& action, CallBack callback);
    void removeTeamBuff(const BattleData::Action& action, CallBack callback);
    BattleArmy& getOppsiteArmy() const;
    const Fields<BattleAvatar>& getOppsiteMonster() const { return getOppsiteArmy().addedMonsters; }
    void showDamage(BattleAvatar& hero, const BattleData::Action& action) { showDamage(hero, action.data.hp); }

private:
    BattleAvatar* creatHeros(int pos);
    std::set<std::pair<bool, int>> named_; // buffs of the left and of the right side whose name stands there already
    struct Aim {                           // of a blow
        std::vector<BattleAvatar*> targets;
        Vec2 front{500, 500}; // before the lowest and nearest of them: there it strikes
        Vec2 heart;           // their middle
    };
    Aim aimOf(const BattleData::Action& action) const;
    void attack(const BattleData::Action& action, const BattleData::Actions& triggers, CallBack callback);
    void addBuff(BattleAvatar& hero, int buff, CallBack callback);
    void showCuts(const std::vector<Vec2>& at);
    void showTrigger(const BattleData::Action& action, CallBack callback = {});
    void showSuck(BattleAvatar& hero, int64_t suck);
    void bringForward(bool strikes);
    static bool stepsForward(const BattleAvatar* striker, size_t struck);
    void showBlack(const BattleAvatar* striker, const std::vector<BattleAvatar*>& targets); // all others
};
