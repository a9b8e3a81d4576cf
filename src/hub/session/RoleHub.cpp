#include "hub/session/RoleHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/RoleReport.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "data/records/Items.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

// --- changes from the server ---

// Applied in this order, after all other numbers of the role (takeNumber).
static constexpr std::string_view members[] = {"fight_max", "cpi", "exp", "level", "icon", "mod", "coin", "ticket"};

void RoleHub::join(HubRows& hub) {
    hub.otherChanges({this, &RoleHub::takeNumber});
    int rank = 200;
    for (auto member : members)
        hub.change(rank++, member, {this, [this, member](Json value) { change(member, value); }});
}

void RoleHub::change(std::string_view member, Json value) {
    auto& role = *Data->role;
    if (member == "cpi" && value.isNumber()) return checkBalance(member, value.number(), false);
    if (member == "exp") role.lastExp = value.number(role.lastExp);
    if (member == "coin") role.lastCoin = value.big(role.lastCoin);
    if (member == "ticket") showGain(int64_t(value.number()) - role.ticket);
    role.update(member, value);
}

// Applies all members without a row of their own, such as states of events, counters of red dots, and points.
void RoleHub::takeNumber(std::string_view member, Json value) {
    if (value.isObject() || value.isArray()) return;
    if (auto* number = dynamic_cast<Property<int>*>(Data->role->property(member))) BaseData::update(*number, value);
}

const ResBar& RoleHub::bar() const {
    return main->TopPanel->isActive() ? *main->TopPanel->res.get() : static_cast<const ResBar&>(*main->resPanel);
}

void RoleHub::showGain(int64_t tickets) {
    if (tickets <= 0) return;
    main->tellGain({this, [this, tickets] { fly("ticket", tickets, bar().ticketTxt->node()); }});
}

void RoleHub::fly(const std::string& thing, int64_t count, const Node& to, const Node* from) {
    diamond.load().setActive(true);
    diamond->show(thing, count, to, from);
}

void RoleHub::flyHome(std::string_view reward, const Node& from) {
    auto& purses = bar();
    const Node &power = purses.cpi2Txt->node(), *road = main->town->indexPanel->road->find("expBar/expTxt");
    const std::pair<std::string_view, const Node*> places[] = {{"coin", &purses.coinTxt->node()},
        {"gold", &purses.goldTxt->node()}, {"ticket", &purses.ticketTxt->node()},
        {"exp", main->expPanel->isActive() ? &main->expPanel->expTxt->node()
                : road && road->live()     ? road
                                           : &power}};
    for (auto& item : ResInfo::str2itemList(reward)) {
        if (!item.baseInfo || item.sysid == "ticket") continue; // tickets fly by themselves: see showGain
        auto place = std::ranges::find(places, item.sysid, &std::pair<std::string_view, const Node*>::first);
        const Node& to = place == std::end(places) ? power : *place->second;
        const std::string& icon = item.baseInfo->icon;
        fly(item.baseInfo->type == ItemInfo::TypeHero ? "head_" + icon : icon, item.num, to, &from);
    }
}

void RoleHub::checkBalance(std::string_view propName, int value, bool balance) {
    auto* property = Data->role->property(propName);
    int64_t before = balance || !property ? 0 : toNumber<int64_t>(property->text());
    Data->role->update(propName, JsonValue(before + value));
}

// --- celebrations ---

void RoleHub::follow(Bindings& bind) {
    auto& role = *Data->role;
    lastCpi = role.cpi;
    updateLevel(role.level);
    bind(role.level, {this, &RoleHub::updateLevel});
    bind(role.cpi, {this, &RoleHub::showCpi});
    bind(role.icon, {this, &RoleHub::updateIcon});
}

void RoleHub::updateLevel(const int& value) {
    int before = std::exchange(lastLevel, value);
    main->town->indexPanel->openLevelMenu(value);
    if (!before || before >= value) return;
    Manager->setExtData(RoleReport::levelUp());
    newLevels_.push_back(value);
    if (newLevels_.size() > 1) return;              // the pop-up is already on its way
    main->addShowList({this, &RoleHub::showLevel}); // the player first looks at what caused it
}

void RoleHub::updateIcon(const std::string& value) { Data->role->mod = value; }

void RoleHub::showLevel() {
    levelUpPanel.load().show();
    for (int level : std::exchange(newLevels_, {}))
        main->guide->checkShow("level:" + std::to_string(level));
}

void RoleHub::showCpi(const int&) { invoke(0, &RoleHub::showFightUp); } // the level may change as well

void RoleHub::showFightUp() {
    int now = Data->role->cpi;
    if (!newLevels_.empty() || levelUpPanel.visible() || main->revealing())
        return main->addShowList({this, &RoleHub::showFightUp});
    int64_t more = int64_t(now) - std::exchange(lastCpi, now);
    if (main->showsPower()) fightUp.load().show(now, more);
}

void RoleHub::panels(PanelList& all) {
    all.add("LevelUpPanel", [this] { levelUpPanel.load().show(); });
    all.add("FightUp");
}
