// For developers: two sides of six fight by themselves, to try movements.
#pragma once
#include "battle/older/SuperAvatar.h"
#include "engine/widgets/Stage.h"

class FightPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Stage> stage{this, "stage"};
    Field<Node> field{this, "field"};
    Field<Button> testBtn{this, "testBtn"}, closeBtn{this, "closeBtn"};
    std::map<int, Ref<SuperAvatar>> addedMonsters; // 1 to 6 on the left, 101 to 106 on the right

    void onCreate() override;
    void testAttack(bool left); // one turn; the next ones follow by themselves
    bool checkAllDead(bool left) const { return living(left).empty(); }

private:
    using Army = std::vector<SuperAvatar*>;
    Army living(bool left) const;
    void listArmy(bool left);
    void strike(SuperAvatar& attacker, SuperAvatar& target, bool left);
    Template<SuperAvatar> heroTemplate{"BattleAvatar"};
};
