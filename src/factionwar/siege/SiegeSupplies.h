// What the player has left for the fights over cities: morale, which horns raise, and lives, which flags replace. Both
// can be had for diamonds.
#pragma once
#include "core/models/DataManager.h"
#include "factionwar/LeagueWarData.h"

class SiegeSupplies : public BaseBehaviour {
public:
    Field<Label> moraleTxt{this, "moraleTxt"};
    Field<Button> buyFlagBtn{this, "buyFlagBtn"};
    Field<Label> flagNumTxt{this, "flagNumTxt"}; // flags held; each is worth a life
    Field<Button> aliveBtn{this, "aliveBtn"};    // raises morale
    Field<Label> hasTxt{this, "hasTxt"};         // horns held, or the price
    Field<Label> restTxt{this, "restTxt"};       // lives left

    void show();         // also after a change of the bag
    bool fallen() const; // neither a life nor a flag is left
    void onCreate() override;

private:
    void inspire();
    void buyLife();
    Bindings bindings{this, [this](auto& bind) {
                          auto& war = Data->of<LeagueWarData>();
                          for (auto* told : {&war.num, &war.life_num, &war.morale, &war.hurt})
                              bind(*told, {this, [this](auto&) { show(); }}, AtOnce);
                      }};
};
