#include "factionwar/siege/SiegeSupplies.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "factionwar/siege/SiegeTables.h"
#include "items/BagData.h"

static int64_t held(std::string_view setting) { // of the item that this setting names
    return Services::Data->bag->getItemCount(Services::Cache->setting(setting));
}
static int64_t flags() { return held("league_war_life_item"); }
static int64_t horns() { return held("league_war_add_morale_item_id"); }

void SiegeSupplies::onCreate() {
    aliveBtn->onClick = {this, &SiegeSupplies::inspire};
    buyFlagBtn->onClick = {this, &SiegeSupplies::buyLife};
}

void SiegeSupplies::show() {
    auto& war = Data->of<LeagueWarData>();
    moraleTxt->set(tr("LeagueBattleWar.moraleTxt", war.morale, war.hurt >= 1 ? "+" : "", war.hurt));
    restTxt->set(tr("LeagueBattleWar.restTxt", war.num));
    flagNumTxt->set(tr("LeagueBattleWar.flagNumTxt", flags()));
    hasTxt->set(horns() ? tr("LeagueBattleWar.hasTxt.2", horns())
                        : tr("LeagueBattleWar.hasTxt.1", priceOf("league_war_add_morale_pay")));
    for (auto* badge : {&flagNumTxt, &hasTxt}) // a price is longer than a number of horns
        (*badge)->node().size.x = std::max(34.f, (*badge)->measure().x + 18);
}

bool SiegeSupplies::fallen() const {
    return Data->bag->getItemCount("life") + flags() == 0 && Data->of<LeagueWarData>().num == 0;
}

void SiegeSupplies::inspire() {
    auto told = [](const Message& msg) {
        auto& war = Data->of<LeagueWarData>();
        war.hurt = msg.data()["hurt"].number();
        war.morale.update(msg.data()["morale"].number());
    };
    auto ask = [this, told] { Socket->Ask(CMD.League_inspire, {}, {this, told}); };
    if (horns() > 0) return ask();
    const auto price = priceOf("league_war_add_morale_pay");
    confirmSpend(DiamondsTip::LeagueWarMorale, tr("LeagueBattleWar.aliveBtn.DiamondsDialog", price), {this, ask});
}

void SiegeSupplies::buyLife() {
    auto* card = Cache->VipList[Data->role->vip];
    const int most = card ? card->league_war_life : 0, bought = Data->of<LeagueWarData>().life_num;
    if (bought >= most)
        return Tip->show(tr(most ? "LeagueBattleWar.buyFlagBtn.tip" : "LeagueBattleWar.buyFlagBtn.vip"));
    auto& prices = Cache->of<SiegeTables>().LeagueWarLifeList;
    auto told = [](const Message& msg) { Data->of<LeagueWarData>().life_num.update(msg.data()["life_num"].number()); };
    auto buy = [this, told] { Socket->Ask(CMD.League_buylife, {}, {this, told}); };
    confirmSpend(DiamondsTip::LeagueWarLife,
        tr("LeagueBattleWar.buyFlagBtn.DiamondsDialog", priceOf(prices, bought + 1, &league_war_life::buy_num),
            priceOf(prices, bought + 1, &league_war_life::req), most - bought),
        {this, buy}, {this, [] { return Data->of<LeagueWarData>().life_num.get(); }});
}
