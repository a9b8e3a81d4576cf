#include "battle/BattleHub.h"
#include "battle/BattleData.h"
#include "core/models/DataManager.h"
#include "core/panels/PanelList.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "pieces/PriceTag.h"

void BattleHub::join(HubRows& hub) {
    for (auto fight : {Fight::Guest, Fight::Other})
        hub.route(fight, {this, &BattleHub::showBefore});
}

void BattleHub::showBefore() {
    if (main->inBattle()) main->showLastPanel();
}

void BattleHub::onCreate() {
    auto& report = Data->of<BattleData>();
    report.removeAllBattleCallBack();
    for (auto& [fight, back] : main->rows().routes())
        report.addBattleCallback(fight, {this, [back = back](int) { back(); }});
}

void BattleHub::onCombatCompleteBack(const Message& msg) {
    auto& report = Data->of<BattleData>();
    report.initBattle(msg.data());
    if (!report.complete()) return leave(); // nothing to show
    showBattlePanel();
}

// --- loot ---

static std::string rewardOf(const std::shared_ptr<const Message>& answer) {
    return answer ? (*answer)["change"]["give"].text() : "";
}

// Friendly and ranked fights bring points, of which the answer only tells the new amounts. What it calls "res" is shown
// by the panel to which the player returns.
static std::string pointsOf(const std::shared_ptr<const Message>& answer) {
    if (answer && !answer->data()["res"].text().empty()) return "";
    static constexpr std::string_view points[] = {"friendship", "courage_medal", "champion_medal", "arena_point",
        "arena_glory", "league_medal", "union_medal"};
    std::string all;
    for (auto key : points) {
        const Json now = answer ? (*answer)["change"][key] : Json();
        if (const int64_t more = now ? now.big() - heldOf(key) : 0; more > 0)
            all += (all.empty() ? "2:" : ";2:") + std::string(key) + ":" + std::to_string(more);
    }
    return all;
}

std::string BattleHub::loot() const {
    if (Data->of<BattleData>().winner != 0) return "";
    const auto answer = Socket->held();
    const std::string reward = rewardOf(answer);
    return reward.empty() ? pointsOf(answer) : reward;
}

int64_t BattleHub::waits() const {
    const auto answer = Socket->held();
    return answer ? answer->data()["waits"].big() : 0;
}

void BattleHub::takeLoot() { taken_ = Socket->held(); }

bool BattleHub::hasShown(std::string_view reward) const { return !reward.empty() && rewardOf(taken_.lock()) == reward; }

// --- return ---

// Not every way back opens a panel. Then the player returns to the panel before the fight.
void BattleHub::leave() {
    Data->of<BattleData>().showCallBack();
    showBefore();
}

void BattleHub::panels(PanelList& all) {
    constexpr const char *stronger = "101820", *weaker = "102377";
    auto fight = [](const char* uid) {
        return [uid] { Socket->Ask({CMD.Friend_fight, CMD.Combat_complete}, {{"uid", uid}}); };
    };
    auto end = [this] {
        if (main->inBattle()) battlePanel->showResult();
    };
    all.add("Battle", fight(stronger)).after(6);
    for (auto [name, rival] : {std::pair{"Battle.victory", weaker}, {"Battle.defeat", stronger}})
        all.add(name,
               [this, begin = fight(rival), end] {
                   begin();
                   process().after(1, {this, end});
               })
            .after(3);
}
