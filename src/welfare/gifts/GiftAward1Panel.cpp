#include "welfare/gifts/GiftAward1Panel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/Events.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/session/RoleHub.h"
#include "welfare/WelfareHub.h"
#include "welfare/gifts/Growth.h"

static constexpr Vec2 feet{-34, -306}, arms{96, -70};
static constexpr float high = 610;

void GiftAward1Panel::onCreate() {
    okBtn->onClick = {this, &GiftAward1Panel::claim};
    guide->pose("ailin", {{222, -330}, 372, "point"});
    for (auto& box : itembox)
        box->box->setActive(false); // only the items, without their frames
}

void GiftAward1Panel::onEnable() { main->guide->bind(okBtn, {150001}); }

void GiftAward1Panel::show(const act_level_gift& row, Mode mode) {
    row_ = &row;
    mode_ = mode;
    const int level = Data->role->level, missing = mode == Claim ? 0 : std::max(1, row.level - level);
    const Growth growth{level, missing};
    stage->set("growHall" + std::to_string(growth.number()));
    title1Txt->set(mode == Claim ? tr("GiftAward1Panel.reached", row.level) : tr("GiftAward1Panel.title1Txt", missing));
    const std::string name = row.name.empty() ? tr("GiftAward1Panel.title2Txt.state1") : row.name;
    title2Txt->set(tr("GiftAward1Panel.title2Txt.state2", name));
    title2Txt->setActive(mode == Claim);
    determineTxt->set(tr(mode == Claim ? "GiftAward1Panel.get" : "GiftAward1Panel.ok"));
    talkTxt->set(tr(mode == Claim ? "GiftAward1Panel.talk.reached" : "GiftAward1Panel.talk"));
    closeBtn->setActive(mode == Preview);
    okBtn->enable(true);

    avatar->pose(Data->role->icon, {feet, high, mode == Claim ? "stand" : "tiptoe"});
    avatar->node().scale = {1, 1};
    placeNotches(level, mode == Claim ? 0 : row.level);

    const Vec2 stands{82, growth.shelf() + 77};
    gift->node().plain();
    gift->node().moveTo(stands);
    giftTxt->set(name);
    giftTxt->node().moveTo({176, growth.shelf() - 22});
    giftTxt->setActive(mode == Preview);
    roundlight->node().moveTo(stands);
    auto* next = Cache->ActLevelGiftList[row.id + 1];
    later->setActive(next);
    laterTxt->setActive(next);
    if (next) {
        later->node().moveTo({188, growth.later() + 56});
        laterTxt->set(next->name);
        laterTxt->node().moveTo({190, growth.later() - 18});
    }
    showItems(itembox, row.reward);
    for (size_t i = 0; i < itembox.size(); ++i) // beside the gift
        itembox[i].node().moveTo(stands + Vec2{106 + 78 * float(i % 2), -22 + (i > 1 ? 76.f : 0)});
    setActive(true);
    moves_->stop();
    if (mode == Claim) grow();
}

void GiftAward1Panel::placeNotches(int level, int next) {
    const Growth growth{level, next ? std::max(1, next - level) : 0};
    const int first = std::max(0, level / 5 * 5);
    for (size_t i = 0; i < notchTxt.size(); ++i) {
        const int at = first + int(i) * 5;
        const float y = growth.heightOf(float(at - level));
        notchTxt[i].set(std::to_string(at));
        notchTxt[i].setActive(at > 0 && y < 500 && std::abs(y - Growth::head - 12) > 22); // the book would hide it
        notchTxt[i].node().moveTo({at == next ? -234.f : -180.f, y});
        notchTxt[i].letters = at == next ? "gold" : "";
        notchTxt[i].size = at == next ? 36 : 26;
    }
}

// The figure grows until the book pushes the gift off its shelf into the figure's arms.
void GiftAward1Panel::grow() {
    const Vec2 stands = gift->node().rest(), tips = stands + Vec2{-34, 46};
    for (auto& box : itembox)
        box->node().alpha = 0;
    moves_
        ->play({
            {avatar, Motion::Scale, Vec2{.94f, .94f}, Vec2{1, 1}, .4f, .2f, Ease::InOut},
            {book, Motion::Shift, Vec2{0, -26}, Vec2{}, .4f, .2f, Ease::InOut},
        })
        .then({{gift, Motion::Place, stands, tips, .12f}, {gift, Motion::Turn, 0, 14, .12f}})
        .then({{gift, Motion::Place, tips, arms, .3f, 0, Ease::In}, {gift, Motion::Turn, 14, 0, .3f}})
        .then({this, &GiftAward1Panel::unpack});
}

void GiftAward1Panel::unpack() {
    avatar->model->play("cheer");
    roundlight->node().moveTo(arms);
    size_t many = 0;
    for (auto& box : itembox)
        many += box->isActive();
    Moves::Rows rows{{roundlight, Motion::Scale, Vec2{.2f, .2f}, Vec2{1, 1}, .25f}};
    for (size_t i = 0; i < many; ++i) {
        const Vec2 to = arms + Vec2{92, 132} + inMiddle(i, many, {80, 0});
        rows.push_back({itembox[i], Motion::Place, arms, to, .25f, .1f * float(i), Ease::OutBack});
        rows.push_back({itembox[i], Motion::Alpha, 0, 1, .1f, .1f * float(i)});
    }
    moves_->then(std::move(rows));
}

void GiftAward1Panel::claim() {
    if (mode_ == Preview || !row_) return main->welfare->hideGiftAward1();
    moves_->finish();
    auto fly = [row = row_](const Message&) { // without a word, as the next gift may lie there already
        Services::main->role->flyHome(row->reward, Services::main->welfare->node());
    };
    Handler<const Message&> taken{main->welfare, fly};
    // If the answer is lost, close the panel so that the player can go on. The button on the road opens it again.
    Handler<> lost{main->welfare, [] { Services::main->welfare->hideGiftAward1(); }};
    Socket->Ask(CMD.ActLevelGift_reward, {{"level", row_->level}}, taken, lost);
}

// --- the button on the road ---

void LevelGift1::onCreate() {
    itself->onClick = {this, [] { main->welfare->openLevelGift(); }};
    process()
        .tween(ring->node(), Motion::Scale, Vec2{.9f, .9f}, Vec2{1.1f, 1.1f}, .6f)
        .with(Ease::InOut)
        .looping(Play::PingPong);
}

void LevelGift1::show(const act_level_gift& row, bool near) {
    ring->setActive(near);
    firstSp->setActive(row.id == 1);
    levelTxt->set(tr("LevelGift1.level", row.level));
    const auto things = ResInfo::str2itemList(row.reward);
    const bool known = !things.empty() && things[0].baseInfo;
    plate->setActive(known);
    countTxt->setActive(known && things[0].num > 1);
    setActive(true);
    if (!known) return;
    plate->set("iconColor" + std::to_string(things[0].baseInfo->appraise));
    constexpr int64_t many = 10000; // there is room for four digits
    const int64_t num = things[0].num;
    countTxt->set(num < many ? "x" + std::to_string(num) : tr("LevelGift1.countTxt", num / many));
}
