#include "factionwar/loot/LeagueWarLandAwardItem.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/ItemBox.h"

using Award = LeagueWarData::CityInfoData;
static constexpr int Award::* earnedAt[] = {&Award::award_1, &Award::award_2, &Award::award_3, &Award::award_4,
    &Award::award_5};
static constexpr int Award::* claimedAt[] = {&Award::get_1, &Award::get_2, &Award::get_3, &Award::get_4, &Award::get_5};

CityAward CityAward::of(int settlement, int faction) {
    using Res = LeagueWarData::Res;
    using Texts = LeagueWarData::ResInfo;
    static constexpr Texts Res::* factions[] = {&Res::c1, &Res::c2, &Res::c3};
    static constexpr std::string Texts::* texts[] = {&Texts::h1, &Texts::h2, &Texts::h3, &Texts::h4, &Texts::h5};
    const auto& all = Services::Data->of<LeagueWarData>().landAward;
    const auto times = StringUtil::Split(Services::Cache->setting("league_war_balance_time"), ',');
    const size_t i = size_t(settlement - 1), f = size_t(faction - 1);
    const auto& war = Services::Data->of<LeagueWarData>();
    std::string time = i < times.size() ? war.clock(times[i]) : "";
    if (!all || i >= std::size(texts) || f >= std::size(factions)) return {.time = time};
    const bool earned = (*all).*earnedAt[i] == 1;
    const bool before = earned && i < times.size() && war.moment(times[i]) > Services::Data->role->now();
    if (before) time = tr("CityAward.before", settlement); // its hour comes again, so that would name the next one
    return {time, (*all).res.*factions[f].*texts[i], earned, (*all).*claimedAt[i] == 1};
}

void CityAward::claim(int settlement) {
    auto& all = Services::Data->of<LeagueWarData>().landAward;
    if (const size_t i = size_t(settlement - 1); all && i < std::size(claimedAt)) (*all).*claimedAt[i] = 1;
}

void LeagueWarLandAwardItem::onCreate() { getBtn->onClick = {this, &LeagueWarLandAwardItem::claim}; }

void LeagueWarLandAwardItem::show(const std::string& timeStr, const std::string& res, bool state, bool isGet) {
    cdTxt->set(timeStr);
    grid->show(res);
    grid->setActive(!res.empty());
    waitTxt->setActive(res.empty());
    getBtn->setActive(state); // no button if it is not earned or belongs to another faction
    getBtn->show(!state ? ClaimButton::NotYet : isGet ? ClaimButton::Claimed : ClaimButton::Open);
    setActive(true);
}

void LeagueWarLandAwardItem::claim() {
    auto claimed = [this, type = nowType](const Message&) {
        CityAward::claim(type);
        const bool shown = nowType == type && getBtn->state() == ClaimButton::Open; // not another faction's
        if (shown) getBtn->show(ClaimButton::Claimed);
    };
    Socket->AskInTurn(CMD.League_cityAward, {{"h", nowType}}, {this, claimed}); // both may be claimed at once
}
