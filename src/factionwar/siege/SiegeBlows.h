// The player's blows, from the tap until their rewards. An ordinary one is a fight; enough of them gather the strength
// for a great one. When the result is known, points rise from the crystal, then come the rewards. If the player watches
// the fight, both are shown afterwards, whichever arrives first.
#pragma once
#include "core/models/DataManager.h"
#include "core/panels/CountdownLabel.h"
#include "factionwar/results/LeagueWarWinPanel.h"
#include "factionwar/siege/SiegeCrowd.h"
#include "factionwar/siege/SiegeSupplies.h"

class SiegeBlows : public BaseBehaviour {
public:
    Field<SiegeCrowd> crowd{this, ""};
    Field<SiegeSupplies> supplies{this, ""};
    Field<WarInfoItem> warItem{this, "warItem"};
    Field<Button> atkBtn{this, "atkBtn"};
    Field<CountdownLabel> cdTxt{this, "cdTxt", Hidden}; // how long the player still rests
    Field<Sprite> skillEffect{this, "skillEffect", Hidden};
    Field<Button> skillBtn{this, "skillBtn"};
    Field<Gauge> fill{this, "fill"}; // strength gathered for a great blow
    Field<Sprite> skillSign{this, "skillSign"};
    Field<Label> skillTxt{this, "skillTxt"};
    Field<Toggle> onceBtn{this, "onceBtn"};          // on: one fight, which is shown; off: several fights, not shown
    Field<Label> pointTxt{this, "pointTxt", Hidden}; // points for the last blow
    Field<LeagueWarWinPanel> winPanel{this, "winPanel", Hidden};

    void show() { watches_ = false; } // the player has entered a city
    void onCreate() override;
    void onEnable() override { busy_ = false; }
    void onDisable() override;

private:
    bool striking() const;
    bool meets(); // opens the event that waits behind the rewards, because the next blow may bring another one
    void attack();
    void superAttack();
    void strike(SiegeCrowd::Blow blow);
    void land(SiegeCrowd::Blow blow, int city);
    void flyBall();
    void onCombatInfo(const Message& msg);
    void showPoints(const std::string& told);
    void showRewards();
    void showStrength();
    bool busy_ = false;    // a blow is under way
    bool watches_ = false; // the report of the fight is under way, or is being shown
    Pool<Sprite> power_;
    // The report arrives when the fight is over.
    Replies replies{this,
        {{CMD.Combat_complete, {this, [this](const Message&) { watches_ = false; }}, Replies::Alive}}};
    Bindings bindings{this, [this](auto& bind) {
                          auto wait = [this](int end) { cdTxt->showUntil(end, {}, CountdownLabel::Minutes); };
                          bind(Data->of<LeagueWarData>().cd, {this, wait}, AtOnce);
                          bind(Data->of<LeagueWarData>().super, {this, [this](int) { showStrength(); }}, AtOnce);
                      }};
};
