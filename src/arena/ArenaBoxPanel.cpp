#include "arena/ArenaBoxPanel.h"
#include "arena/ArenaData.h"
#include "arena/ArenaTables.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"

void ArenaBoxPanel::onCreate() {
    okBtn->onClick = {this, &ArenaBoxPanel::open};
    resetTxt->set(tr("ArenaBoxPanel.resetTxt", Cache->setting("arena_balance_time")));
}

void ArenaBoxPanel::follow(Bindings& bind) {
    bind(Data->role->arena_point, {this, [this](const int& num) { scoreTxt->set(StringUtil::formatCount(num)); }},
        AtOnce);
}

int ArenaBoxPanel::left() const {
    int period = Cache->number("arena_box_free_period");
    auto& arena = Data->of<ArenaData>();
    return arena.box_free || period <= 0 ? 0 : period - arena.box_num % period;
}

std::string ArenaBoxPanel::price() const {
    auto* row = rowOrLastButOne(Cache->of<ArenaTables>().ArenaBoxPayList, Data->of<ArenaData>().box_num + 1);
    return row ? row->req : "";
}

void ArenaBoxPanel::show() {
    fill();
    if (Data->of<ArenaData>().box_free) Tip->show(tr("ArenaBoxPanel.show.tip"));
    rest();
    setActive(true);
}

void ArenaBoxPanel::fill() {
    auto& arena = Data->of<ArenaData>();
    auto* tier = Cache->ArenaInfoList[arena.id];
    rankTxt->set(tier ? tr("ArenaBoxPanel.rankTxt", tier->name) : "");
    showItems(itembox, tier ? tier->box_reward : "");
    bool free = arena.box_free;
    countTxt->setActive(left() > 0);
    countTxt->set(tr("ArenaBoxPanel.countTxt", left()));
    ResInfo cost = ResInfo::str2info(price()).value_or(ResInfo());
    free ? costTxt->set(tr("ArenaBoxPanel.free")) : costTxt->show(cost);
    okBtn->enable(arena.Init && (free || cost.num > 0)); // without a known price it can't be opened
}

void ArenaBoxPanel::rest() {
    chest->set("arenaTreasure0");
    lightRound->node().alpha = .35f;
}

void ArenaBoxPanel::open() {
    if (main->reveals(*this)) return; // the last one is still opening
    Socket->Ask(CMD.Arena_box, {}, {this, &ArenaBoxPanel::opened});
}

void ArenaBoxPanel::opened(const Message& msg) {
    auto& arena = Data->of<ArenaData>();
    arena.box_num = msg.data()["box_num"].number();
    arena.box_free = msg.data()["box_free"].number();
    if (!isActive()) return; // the player has closed the panel
    show();
    main->reveal(*this, 1.5f); // the lid opens, and there is light
    auto lid = [this] {
        SoundUtils::PlaySFX(SoundUtils::levelup);
        chest->set("arenaTreasure1");
    };
    box->play({{chest, Motion::Turn, -5, 5, .08f}});
    for (float side : {-6.f, 5.f, 0.f})
        box->then({{chest, Motion::Turn, {}, side, .08f}});
    box->then({this, lid})
        .together({{chest, Motion::Scale, Vec2{1.14f, 1.14f}, Vec2{1, 1}, .3f, 0, Ease::OutBack},
            {lightRound, Motion::Alpha, 0, 1, .25f}, {lightRound, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .35f}});
    box->after(2, {this, &ArenaBoxPanel::rest});
}
