#include "worldwar/army/soldiers/Wow3RecruitPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/sound/Sound.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "pieces/people/HeroInfo.h"
#include "worldwar/army/WorldArmyHub.h"
#include "worldwar/army/soldiers/Muster.h"
#include "worldwar/army/troops/SoldierCost.h"

static constexpr const char* keys[] = {"wood", "food", "iron", "rock"};
static constexpr size_t paid = 3; // wood, food and iron: soldiers cost no rock

void MusterStore::show(int64_t taken, int64_t held) {
    const int64_t part = held > 0 ? std::clamp<int64_t>(taken * 100 / held, 0, 100) : taken > 0 ? 100 : 0;
    stock->set("musterStore" + std::to_string(part));
    resTxt->set(StringUtil::formatCount(held) + "/" + StringUtil::formatCount(taken));
}

void Wow3RecruitPanel::onCreate() {
    MusterSheet::onCreate();
    for (size_t i = 0; i < itemList.size(); ++i)
        itemList[i].cancelBtn->onClick = {this, [this, i] { cancel(soldiersOf(stock_.takers[i].id)); }};
    for (size_t i = 0; i < store.size(); ++i)
        store[i].icon->set(keys[i]);
    recruitBtn->onClick = {this, &Wow3RecruitPanel::recruit};
    checkBox->onChange = {this, [this](bool) {
                              chooseNone();
                              refresh();
                          }};
    cook->pose("daixi", {{-196, 244}, 168});
}

void Wow3RecruitPanel::begin() {
    chooseNone();
    checkBox->set(false);
    const auto* troop = troopOf(troop_);
    const bool atHome = !troop || !troop->place; // the reserve waits there
    checkBox->setActive(atHome);
    prepareTxt->setActive(atHome);
}

void Wow3RecruitPanel::follow(Bindings& bind) {
    for (auto* stock : {&Data->role->wood, &Data->role->food, &Data->role->iron})
        bind(*stock, {this, &Wow3RecruitPanel::onStock});
}

void Wow3RecruitPanel::refresh() {
    if (over_) return;
    const auto& role = *Data->role;
    SharedStock stock{.held = {role.wood, role.food, role.iron}};
    const bool prepared = checkBox->on();
    if (prepared) stock.held.push_back(reserve());
    for (int pid : Data->of<WorldWarArmyData>().places(troop_)) {
        auto& one = stock.takers.emplace_back(SharedStock::Taker{.id = pid});
        const auto& entry = soldiersOf(pid);
        const HeroPtr hero = Data->hero->getHeroInfo(pid);
        if (!hero || !hero->baseInfo || entry.conscript) continue;
        const auto costs = SoldierCost::of(hero->baseInfo->weapon_type);
        if (costs.empty()) continue; // no soldiers use this weapon
        one.room = std::max(0, entry.max - entry.num);
        one.price.resize(paid);
        for (auto& cost : costs)
            for (size_t i = 0; i < paid; ++i)
                if (cost.sysid == keys[i]) one.price[i] += cost.num;
        if (prepared) one.price.push_back(1);
    }
    choose(std::move(stock));
    for (size_t i = 0; i < places; ++i)
        showItem(i);
    showTotals();
}

void Wow3RecruitPanel::showItem(size_t index) {
    Wow3RecruitItem& one = itemList[index];
    const auto* troop = troopOf(troop_);
    const auto& entry = soldiersOf(stock_.takers[index].id);
    const bool comes = entry.conscript, chooses = entry.heroid && !comes;
    one.num1Txt->setActive(entry.heroid);
    one.num2Txt->setActive(false);
    one.timeTxt->setActive(comes);
    one.cancelBtn->setActive(comes);
    if (!entry.heroid) return one.showNone(troop && int(index) >= troop->posmax);
    one.showHero(entry);
    one.num1Txt->set(comes ? tr("Wow3RecruitItem.num1Txt.1", entry.num, entry.conscript)
                           : tr("Wow3RecruitItem.num1Txt.2", entry.num, entry.max));
    const int num = stock_.takers[index].num;
    one.lay({.room = entry.max,
        .helmets = entry.num,
        .guests = entry.num + (comes ? entry.conscript : num),
        .from = entry.num,
        .most = chooses ? stock_.most(index) : 0,
        .chosen = num});
    if (comes) {
        one.timeTxt->show(entry.expire, {}, CountdownLabel::Hours);
        one.cancelBtn->node().moveTo(one.seat(entry.num + entry.conscript / 2, entry.max));
        constexpr float over = 8, apart = 32; // places at the end of the table; numbers of neighbours don't overlap
        one.timeTxt->node().moveTo(one.seat(1, 1) + Vec2{0, index % 2 ? -over : apart - over});
    }
    if (!chooses || !num) return;
    one.num2Txt->setActive(true);
    one.num2Txt->set(tr("Wow3RecruitItem.num2Txt", num));
    one.placeOverPot(one.num2Txt->node());
}

void Wow3RecruitPanel::showTotals() {
    showResTxt();
    leftTxt->set(std::to_string(stock_.left()));
    prepareTxt->set(tr("Wow3RecruitPanel.prepareTxt", reserve()));
    recruitTxt->set(stock_.taken() ? tr("Wow3RecruitPanel.sum", stock_.taken()) : tr("Wow3RecruitPanel.recruitTxt"));
    int longest = 0;
    int64_t arrived = 0; // when those who are under way are here
    for (auto& one : stock_.takers) {
        longest = std::max(longest, one.num);
        const auto& entry = soldiersOf(one.id);
        if (entry.conscript) arrived = std::max<int64_t>(arrived, entry.expire);
    }
    const double chosen = checkBox->on() ? 0 : double(secondsEach()) * longest,
                 left = double(arrived - Data->role->now());
    const bool later = left > chosen;
    cancelInvoke(&Wow3RecruitPanel::showTotals);
    if (later) {
        timeTxt->show(arrived, {}, CountdownLabel::Hours);
        invoke(float(left - chosen), &Wow3RecruitPanel::showTotals); // from then on the chosen ones take longer
    } else {
        timeTxt->set(StringUtil::timeFormat(chosen, true));
    }
    stayTxt->set(tr(later || chosen > 0 ? "Wow3RecruitPanel.stays" : "Wow3RecruitPanel.atOnce"));
}

void Wow3RecruitPanel::showResTxt() {
    const int64_t held[] = {Data->role->wood, Data->role->food, Data->role->iron, Data->role->rock};
    for (size_t i = 0; i < store.size(); ++i)
        store[i].show(i < paid ? stock_.used(i) : 0, held[i]);
}

// --- what the player decides ---

void Wow3RecruitPanel::recruit() {
    const auto* troop = troopOf(troop_);
    if (!troop || over_) return;
    if (troop->num == troop->max) return Tip->show(tr("Wow3RecruitPanel.recruitBtn.1"));
    const std::string list = stock_.list();
    if (list.empty()) return Tip->show(tr("Wow3RecruitPanel.recruitBtn.2"));
    Socket->Ask(CMD.WorldWar_conscript, {{"troopid", troop->id}, {"list", list}, {"reserve", int(checkBox->on())}},
        {this, &Wow3RecruitPanel::OnConscript}, {this, &Wow3RecruitPanel::lost});
}

void Wow3RecruitPanel::OnConscript(const Message& msg) { serve(msg.data()["reserve"].number()); }

void Wow3RecruitPanel::cancel(const WorldWarArmyData::Soldiers& entry) {
    if (!entry.conscript || over_) return;
    auto call = [this, pid = entry.heroid] {
        Socket->Ask(CMD.WorldWar_cancel, {{"heroid", pid}}, {this, [this](const Message&) { refresh(); }});
    };
    tipPanel->show(entry, entry.conscript, Wow3RecTipPanel::Cancels, {this, call});
}

// The cook strikes the kettle, hats fly up along the tables, and the people from the tent run to their seats. Then the
// sheet closes.
void Wow3RecruitPanel::serve(bool prepared) {
    std::vector<size_t> fed;
    for (size_t i = 0; i < places; ++i)
        if (stock_.takers[i].num) fed.push_back(i);
    chooseNone();
    refresh();
    over_ = true;
    cook->showAttack();
    process().sound().effect(prepared ? "mugs" : "bell");
    Moves::Rows rows{{steam, Motion::Scale, Vec2{1, 1}, Vec2{2.2f, 1.7f}, .35f, .1f},
        {steam, Motion::Alpha, 1, 0, .35f, .2f}};
    for (size_t i = 0; i < hat.size() && !fed.empty(); ++i) {
        const float row = 1 + float(Muster::rows - 2) * float(i) / float(hat.size()), side = i % 2 ? 1 : -1;
        const Vec2 seat = Muster::at(int(fed[i % fed.size()]), row) + Vec2{26 * side, 24};
        hat[i].set(prepared ? "musterRunner" + std::to_string(i) : "musterHat");
        hat[i].node().scale = Vec2{1, 1} * Muster::size(seat.y);
        prepared ? run(rows, hat[i], seat, .04f * float(i)) : fly(rows, hat[i], seat, side, .2f + .06f * row);
    }
    for (size_t i : fed)
        itemList[i].Avatar->model->play("cheer");
    moves->play(std::move(rows)).after(.35f, {this, [this] { closeBtn->tap(); }});
}

void Wow3RecruitPanel::fly(Moves::Rows& rows, const Sprite& hat, Vec2 seat, float side, float late) {
    rows.push_back({hat, Motion::Place, seat, seat + Vec2{20 * side, 150}, .5f, late});
    rows.push_back({hat, Motion::Turn, 0, -200 * side, .5f, late});
    rows.push_back({hat, Motion::Alpha, 1, 0, .2f, late + .3f});
}

void Wow3RecruitPanel::run(Moves::Rows& rows, const Sprite& soldier, Vec2 seat, float late) {
    constexpr Vec2 tent{214, 236};
    rows.push_back({soldier, Motion::Place, tent, seat, .6f, late, Ease::InOut});
    rows.push_back({soldier, Motion::Alpha, 1, 0, .12f, late + .55f});
}
