#include "factions/LeagueSelectPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/SoundUtils.h"
#include "factions/FactionsHub.h"
#include "hub/IndexMain.h"
#include "pieces/Faction.h"
#include "pieces/people/BaseAvatar.h"

static std::string gift() { return Services::Cache->setting("league_select_res"); }

// --- the faction chosen by chance ---

void LeagueSuccessPanel::onCreate() {
    Handler<> enter{this, [this] {
                        setActive(false);
                        main->factions->showLeaguePanel(0);
                    }};
    okBtn->onClick = enter;
    backBtn->onClick = enter;
}

void LeagueSuccessPanel::show(const league_info& info) {
    setActive(true);
    descTxt->set(tr("LeagueSuccessPanel.descTxt", info.name));
    icon->set("icon" + std::to_string(info.id));
    grid->show(gift());
    celebration->begin("levelup").together({{icon, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .35f, 0, Ease::OutBack}});
}

// --- the choice ---

void LeagueChoiceItem::show(const league_info& info) {
    cloth->set("choiceCloth" + std::to_string(info.id));
    avatar->show(Faction::inClothes(std::string(Faction::somebody(info.id)), info.id));
    nameTxt->set(info.name);
    descTxt->set(info.desc);
}

void LeagueSelectPanel::onCreate() {
    autoBtn->onClick = {this, [this] { join(0); }};
    for (int id = 1; id <= Faction::count; ++id) {
        Handler<> chosen{this, [this, id] { choose(id); }};
        btn[size_t(id) - 1].joinBtn->onClick = chosen;
        btn[size_t(id) - 1].whole->onClick = chosen;
    }
}

void LeagueSelectPanel::onEnable() {
    success->setActive(false);
    light(0);
    for (int id = 1; id <= Faction::count; ++id)
        if (auto* faction = Faction::row(id)) btn[size_t(id) - 1].show(*faction);
    grid->show(gift());
}

void LeagueSelectPanel::choose(int id) {
    auto* faction = Faction::row(id);
    if (!faction) return;
    confirm(tr("LeagueSelectPanel.onClick.Dialog", faction->name), {this, [this, id] { join(id); }});
}

void LeagueSelectPanel::join(int id) {
    auto answered = [this, byChance = !id](const Message& msg) { joined(msg.data()["id"].number(), byChance); };
    Socket->Ask(CMD.League_join, {{"id", id}}, {this, answered}); // refuses a second choice until the answer
}

void LeagueSelectPanel::joined(int id, bool byChance) {
    auto* faction = Faction::row(id);
    if (!faction) return CacheData::report("League.join", "there is no faction " + std::to_string(id));
    Data->role->league_id.update(id);
    if (!isActive()) return; // the player has gone elsewhere in the meantime
    byChance ? wander(id) : main->factions->showLeaguePanel(0);
}

void LeagueSelectPanel::onReturn(const Message&) {
    // The answer to the choice may be lost. If the button rests, chance has chosen, and the player watches that.
    if (Data->role->league_id && autoBtn->enabled) main->factions->showLeaguePanel(0);
}

void LeagueSelectPanel::light(int id) {
    constexpr Color dark{104, 98, 132};
    for (int one = 1; one <= Faction::count; ++one) {
        auto& flag = btn[size_t(one) - 1];
        const bool lit = !id || id == one;
        flag.node().tint = lit ? Color{} : dark;
        flag.joinBtn->enable(!id);
        flag.whole->enable(!id);
        if (id == one) process().tween(flag.node(), Motion::Press, 1.06f, 1, .3f);
    }
    autoBtn->enable(!id);
    backBtn->setActive(!id); // the player is a member by now and is shown the faction next
    if (id) SoundUtils::PlaySFX("page");
}

void LeagueSelectPanel::wander(int id) {
    constexpr float quick = .07f, slow = .34f, look = .8f;
    constexpr int rounds = 4;
    const int hops = rounds * Faction::count + id;
    float moment = 0;
    for (int hop = 0; hop < hops; ++hop) {
        moment += quick + slow * std::pow(float(hop) / float(hops), 3.f);
        process().after(moment, {this, [this, flag = hop % Faction::count + 1] { light(flag); }});
    }
    process().after(moment + look, {this, [this, id] { success->show(*Faction::row(id)); }});
}
