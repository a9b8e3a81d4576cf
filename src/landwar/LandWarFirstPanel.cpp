#include "landwar/LandWarFirstPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/RenewHours.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "knights/home/KnightHomeHub.h"
#include "landwar/LandWarHub.h"
#include "pieces/people/BaseAvatar.h"

// False until the server has sent the state of the war.
static bool known() { return Services::Data->of<LandWarData>().Init; }

void LandWarHolding::showHolder(const LandWarData::Held& holder) {
    const bool held = !holder.uname.empty();
    const bool badged = !holder.uname_short.empty();
    badge->setActive(badged);
    badge->show(holder.uname_short);
    constexpr float besideBadge = 28;
    unameTxt->node().shift.x = badged ? 0 : -besideBadge;
    unameTxt->setActive(known());
    unameTxt->set(
        held ? Data->of<LandWarData>().inkOf(holder.uname) + plain(holder.uname) : tr("LandWarFirstPanel.shortTxt"));
}

void LandWarRelationItem::show(const LandWarData::relationInfo* relation) {
    waitBtn->setActive(!relation && known());
    showIf(relation, badge, shortName, effectSign, reduceBtn);
    if (!relation) return;
    badge->show(Data->of<LandWarData>().badgeOf(relation->name));
    shortName->set(plain(relation->name));
    effectSign->set(tr(relation->alive == 1 ? "LandWarFirstPanel.alive" : "LandWarFirstPanel.waits"));
    effectSign->color = relation->alive == 1 ? Color{170, 240, 140} : Color{190, 199, 230};
}

void LandWarTopItem::show(const LandWarData::TopPlayer& player) {
    unAvatar->setActive(false);
    avatar->pose(player.mod, {.high = 176});
    avatar->isEmotion(true);
    heroNameTxt->setActive(true);
    heroNameTxt->set(HeroConstants::getHeroName(plain(player.role_name), player.quality));
}

void LandWarFirstPanel::onCreate() {
    tipBtn->onClick = {this, [this] { tipPanel->setActive(true); }};
    shopBtn->onClick = {this, [] { main->knightHome->showKnightHomePanel(); }};
    goodBtn->onClick = {this, &LandWarFirstPanel::applaud};
    enterBtn->onClick = {this, &LandWarFirstPanel::enter};
    for (size_t i = 0; i < land.size(); ++i) {
        land[i].setActive(int(i) < LandView::count());
        land[i].LandView::show(int(i) + 1);
    }
    for (int place = 1; place <= LandWarData::relations; ++place) {
        auto& slot = relation[size_t(place - 1)];
        slot.itself->onClick = {this, [this, place] { choose(place); }};
        slot.reduceBtn->onClick = {this,
            [place] { Socket->Ask(CMD.UnionWar_relation, {{"pos", place}, {"unionid", ""}}); }};
    }
    show();
}

// In a tall window the rows below the scene get more space.
void LandWarFirstPanel::fit() {
    constexpr float usual = 1136, gaps = 6;
    const float all = (process().canvasSize().y - usual) / 2 / gaps, air = all - std::exchange(air_, all);
    if (air == 0) return;
    auto lower = [air](Node& node, float rows) { node.moveTo(node.rest() - Vec2{0, air * rows}); };
    for (size_t i = 0; i < land.size(); ++i)
        lower(land[i].node(), float(i / 3 + 1));
    for (auto* caption : {&enemyTxt, &firendTxt})
        lower((*caption)->node(), 4);
    for (auto& slot : relation)
        lower(slot->node(), 4);
    lower(effectTxt->node(), 5);
}

void LandWarFirstPanel::bindMedals(Bindings& bind) {
    auto count = [this](const auto& medals) { medalTxt->set(StringUtil::formatCount(medals)); };
    bind(Data->role->union_medal, {this, count}, AtOnce);
}

void LandWarFirstPanel::ask() { replies.ask(); }

void LandWarFirstPanel::onInfo(const Message& msg) {
    Data->of<LandWarData>().initData(msg.data());
    show();
}

void LandWarFirstPanel::show() {
    auto& war = Data->of<LandWarData>();
    zoneSp->setActive(war.zone == 1);
    for (size_t i = 0; i < land.size(); ++i)
        land[i].showHolder(LandWarData::ofLand(war.held.get(), int(i) + 1));
    for (size_t i = 0; i < std::min(top.size(), war.top->size()); ++i)
        top[i].show(war.top.get()[i]);
    showRelations();
    goodBtn->enable(war.agree == 1, known() ? tr("LandWarFirstPanel.agreed") : "");
    goodeffect->setActive(war.agree == 1);
    unState->setActive(known() && war.step == 0);
    startState->setActive(war.step > 0);
    perTxt->set(tr("LandWarFirstPanel.perTxt", war.step));
    showTime();
}

void LandWarFirstPanel::showRelations() {
    int enemies = 0, friends = 0;
    for (auto& slot : relation)
        slot->show(nullptr);
    auto& war = Data->of<LandWarData>();
    for (auto& one : war.relation.get()) {
        if (one.pos < 1 || one.pos > LandWarData::relations) continue;
        relation[size_t(one.pos - 1)].show(&one);
        ++(one.pos > LandWarData::rivals ? friends : enemies);
    }
    effectTxt->setActive(known());
    effectTxt->set(tr("LandWarFirstPanel.effectTxt", enemies, friends, war.add));
}

void LandWarFirstPanel::showTime() {
    cancelInvoke(&LandWarFirstPanel::awaitWar);
    auto& war = Data->of<LandWarData>();
    const int left = war.open_time - Data->role->now();
    const bool today = main->landWar->isWarDay(), waits = left >= 0 && war.open == 0;
    endTimeTxt->setActive(today);
    constexpr float patience = 5; // seconds; the server may be late
    if (war.open == 0 && war.open_time) invoke(patience, &LandWarFirstPanel::awaitWar);
    if (today)
        endTimeTxt->set(waits ? tr("LandWarFirstPanel.endTimeTxt.today", GameDay::clock(war.open_time))
                              : tr("LandWarFirstPanel.endTimeTxt.2"));
    else
        endTimeTxt->showUntil(waits ? war.open_time : 0, {}, CountdownLabel::Hours);
}

void LandWarFirstPanel::awaitWar() { // by the clock, which goes on while the device sleeps
    if (renewedUntil() < Data->of<LandWarData>().open_time) return invoke(1, &LandWarFirstPanel::awaitWar);
    ask(); // once: without a connection each request takes the place of one that waits for it
}

void LandWarFirstPanel::choose(int place) {
    if (!known()) return;
    if (Data->of<LandWarData>().open != 0) return Tip->show(tr("LandWarFirstPanel.Tip"), 20);
    choicePanel->show(place > LandWarData::rivals ? LandWarData::Ally : LandWarData::Rival, place - 1);
}

void LandWarFirstPanel::applaud() {
    auto heard = [this](const Message&) {
        Data->of<LandWarData>().agree = 0;
        show();
        for (auto& one : top)
            if (one->avatar->isActive()) one->avatar->showEmotion(BaseAvatar::Love);
    };
    Socket->Ask(CMD.UnionWar_agree, {}, {this, heard});
}

void LandWarFirstPanel::enter() {
    auto entered = [](const Message& msg) {
        Data->of<LandWarData>().enter(msg.data());
        main->landWar->showLandListPanel(0); // which leads back to this panel
    };
    Socket->Ask(CMD.UnionWar_enter, {}, main->ifStaying({this, entered}));
}
