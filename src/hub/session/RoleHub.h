// Changes of the player's role: applies what the server sends, and celebrates new levels and combat power.
#pragma once
#include "core/popups/Diamond.h"
#include "hub/HubPart.h"
#include "hub/session/Celebrations.h"

class ResBar;

class RoleHub : public HubPart {
public:
    PanelSlot<LevelUpPanel> levelUpPanel{this, {.name = "LevelUpPanel", .first = true}};
    PanelSlot<Diamond> diamond{this, {.name = "Diamond"}};
    PanelSlot<FightUp> fightUp{this, {.name = "FightUpPanel", .popUp = true}}; // the next one would cover it

    // Changes a whole number of the role and updates all labels. value: with "balance" the new value, otherwise the
    // difference.
    void checkBalance(std::string_view propName, int value, bool balance);
    // Things fly to where their amount is shown: name of the picture, number, and where they were won (Diamond.h).
    void fly(const std::string& thing, int64_t count, const Node& to, const Node* from = nullptr);
    // Everything in a reward text flies to its place on the bars. Things without a place fly to the combat power.
    //   main->role->flyHome(box.res, getBtn->node());
    void flyHome(std::string_view reward, const Node& from);
    void join(HubRows& hub) override;
    void panels(PanelList& all) override;

private:
    void change(std::string_view member, Json value);
    void takeNumber(std::string_view member, Json value);
    void showGain(int64_t tickets);
    const ResBar& bar() const;
    void updateLevel(const int& value);
    void updateIcon(const std::string& value);
    void showLevel();
    void showCpi(const int& value);
    void showFightUp(); // waits until a new level was confirmed, or the player has seen what has brought the power
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    int lastLevel = 0, lastCpi = 0;
    std::vector<int> newLevels_; // not yet announced; the player reads of the last one only
};
