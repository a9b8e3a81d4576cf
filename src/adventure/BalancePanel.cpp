#include "adventure/BalancePanel.h"
#include "adventure/AdventureHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/GameDay.h"
#include "core/tools/RenewHours.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "pieces/people/BaseAvatar.h"

void BalancePanel::onCreate() {
    okBtn->onClick = {this, &BalancePanel::claim};
    black->onClick = {this, [this] {
                          if (refused_) close();
                      }};
}

void BalancePanel::show() {
    auto& earned = Data->role->balanceInfo.get();
    if (!earned.time && !earned.coin && !earned.exp && !earned.hero_exp && earned.res.empty()) return;
    refused_ = false;
    timeTxt->set(tr("BalancePanel.timeTxt", StringUtil::timeFormat(earned.time, true)));
    showHour();
    showHeroes();
    showItems();
    setActive(true);
}

void BalancePanel::showHour() {
    static constexpr struct {
        const char *picture, *greeting;
    } hours[] = {{"nightBG", "4"}, {"morningBG", "1"}, {"duskBG", "2"}, {"nightBG", "3"}};
    auto& now = hours[hourOfDay() / 6];
    showBg->set(now.picture);
    constexpr int64_t longTime = 3 * GameDay::length;
    const bool missed = Data->role->balanceInfo.get().away >= longTime;
    constexpr int64_t words = 3; // one after the other, day by day
    const auto day = std::to_string(1 + (Data->role->now() + GameDay::zone) / GameDay::length % words);
    tipTxt->set(tr(missed ? "BalancePanel.missed" : std::string("BalancePanel.showStr.") + now.greeting + "." + day));
}

void BalancePanel::showHeroes() {
    static constexpr Vec2 places[] = {{-118, 66}, {96, 76}, {186, 60}};
    if (Data->hero->fightList.empty()) invoke(.3f, &BalancePanel::showHeroes); // heroes not loaded yet
    size_t i = 0;
    for (auto& [pos, hero] : Data->hero->fightList) {
        if (i == heroes.size()) break;
        heroes[i].pose(hero->mod, {places[i], 150});
        heroes[i++].node().depth = -1;
    }
}

void BalancePanel::showItems() {
    auto& earned = Data->role->balanceInfo.get();
    for (auto& box : itemList)
        box->setActive(false);
    size_t next = 0;
    auto add = [&](auto show) {
        if (next == itemList.size()) return;
        ItemBox& box = itemList[next++];
        show(box);
        box.setActive(true);
    };
    for (auto& sum : {std::pair("exp", earned.exp), {"team_exp", earned.hero_exp}, {"coin", earned.coin}})
        if (sum.second > 0) add([&](ItemBox& box) { box.show(sum.first, Quality::Red, sum.second); });
    for (auto& item : ResInfo::str2itemList(earned.res))
        add([&](ItemBox& box) { box.show(item); });
    constexpr size_t inLine = 5;
    const Vec2 middle{0, next > inLine ? -162.f : -150.f};
    for (size_t i = 0; i < next; ++i)
        itemList[i].node().moveTo(middle + inMiddle(i, next, {98, 92}, inLine));
}

void BalancePanel::claim() {
    Handler<const Message&> taken{this, [this](auto&) {
                                      Data->role->balance = JsonValue();
                                      Data->role->balanceInfo = {};
                                      close();
                                  }};
    // Without an answer it is unknown whether the earnings were claimed. If not, the server sends them again, and the
    // window opens again.
    auto lost = [this] {
        const bool first = Socket->refused() && !std::exchange(refused_, true);
        if (!first) close();
    };
    Socket->Ask(CMD.RoleExplore_update, {{"type", ""}, {"login", 1}}, taken, {this, lost});
}

void BalancePanel::close() { main->adventure->hideBanlance(); }
