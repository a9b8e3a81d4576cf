// What changes for the player: takes in what the server says of the role, and celebrates levels and combat power.
#pragma once
#include "core/popups/Diamond.h"
#include "hub/HubPart.h"
#include "hub/session/Celebrations.h"

class ResBar;

class RoleHub : public HubPart {
public:
    PanelSlot<LevelUpPanel> levelUpPanel{this, {.name = "LevelUpPanel", .first = true}};
    PanelSlot<Diamond> diamond{this, {.name = "Diamond"}};
    PanelSlot<FightUp> fightUp{this, {.name = "FightUpPanel"}};

    // A whole number of the role: the new value, or what is added to it. Tells whoever shows it.
    void checkBalance(std::string_view propName, int value, bool balance);
    // What was won flies there: a picture, how many, and where it was won (Diamond.h).
    void fly(const std::string& thing, int64_t count, const Node& to, const Node* from = nullptr);
    // All that a reward text names flies from there to its purse above; what has none there, to the player's power.
    //   main->role->flyHome(box.res, getBtn->node());
    void flyHome(std::string_view reward, const Node& from);
    bool levelWaits() const { return levelWaits_; } // the player has a new level, and reads something else first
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
    void showFightUp(); // once a new level has been read
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
    int lastLevel = 0, lastCpi = 0;
    bool levelWaits_ = false;
};
