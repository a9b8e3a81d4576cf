#include "welfare/days/SignInPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "data/ItemConstants.h"
#include "data/Prices.h"
#include "engine/Process.h"
#include "engine/system/Log.h"
#include "hub/IndexMain.h"
#include "welfare/SignInData.h"
#include "welfare/WelfareTables.h"

// --- a day ---

void SignInItem::tap() { panel_->makeUp(day_); }

void SignInItem::show(const gift_sign_in& record, int day) {
    static constexpr int special[] = {2, 7, 12, 17, 22};
    day_ = day;
    if (auto reward = ResInfo::str2info(record.base_res)) item->show(*reward);
    const bool more = std::ranges::find(special, day) != std::end(special);
    this->day->setActive(more);
    if (more) this->day->set(std::to_string(day) + "d");
    dayTxt->set(tr("SignInItem.day", day));
    showChange();
}

void SignInItem::showChange() {
    auto& calendar = Data->of<SignInData>();
    const bool claimed = calendar.getSignState(day_), missed = !claimed && day_ < calendar.count,
               now = day_ == calendar.count;
    gou->setActive(claimed);
    gou->set("signSeal" + std::to_string(day_));
    gou->node().turn = float(day_ * 37 % 44) - 22; // so that no two seals look alike
    bu->setActive(missed);
    box->onClick = item->button->onClick = missed ? Handler<>(this, &SignInItem::tap) : Handler<>();
    today->setActive(now);
    box->node().dress.look = missed ? "paperGrey" : now && !claimed ? "paperGold" : "paper";
    for (auto* part : {&item->box, &item->heroBg, &item->icon}) // the amount can be read on the seal, too
        (*part)->node().alpha = claimed ? .5f : 1;
    item->node().shift = {0, missed ? 12.f : 0};
    node().scale = now && !claimed ? Vec2{1.1f, 1.1f} : Vec2{1, 1};
    node().depth = now ? 5 : 0;
    node().touch();
}

void SignInItem::press() {
    moves_->play({
        {gou, Motion::Scale, Vec2{2.4f, 2.4f}, Vec2{1, 1}, .15f, 0, Ease::In},
        {gou, Motion::Alpha, 0, 1, .1f},
        {node(), Motion::Shift, {}, Vec2{0, -4}, .06f, .15f},
        {node(), Motion::Shift, {}, Vec2{}, .16f, .24f},
    });
}

// --- the reward ---

void SignInDetailPanel::show(const gift_sign_in& record) {
    dayTxt->set(tr("SignInDetailPanel.dayTxt", record.count));
    if (auto reward = ResInfo::str2info(record.base_res)) {
        item->show(*reward, ItemBox::InFull);
        nameTxt->set(item->itemInfo.title());
    }
    auto extra = ResInfo::str2list(record.extra_res);
    const size_t count = std::min(extra.size(), items.size());
    const float alone = count ? 0 : -46; // without extra rewards the item is in the middle
    item->node().moveTo({0, 96 + alone});
    nameTxt->node().moveTo({0, 8 + alone});
    for (size_t i = 0; i < items.size(); ++i) {
        items[i].setActive(i < count);
        if (i >= count) continue;
        items[i].show(extra[i], ItemBox::InFull);
        items[i].node().moveTo(inMiddle(i, count, {104, 0}) - Vec2{0, 84});
    }
    setActive(true);
    Moves::Rows open{{item, Motion::Scale, Vec2{.3f, .3f}, Vec2{1, 1}, .3f, 0, Ease::OutBack}};
    for (size_t i = 0; i < count; ++i) {
        open.push_back({items[i], Motion::Shift, Vec2{0, 120}, Vec2{}, .2f, .1f * float(i)});
        open.push_back({items[i], Motion::Alpha, 0, 1, .15f, .1f * float(i)});
    }
    celebration->begin("dingdong").together(std::move(open));
}

// --- the panel ---

static constexpr float runsFrom = 220, trips = 100, falls = 120; // positions of the run into the ink

void SignInPanel::onCreate() {
    keeper->pose("saixili", {{-228, 424}, 124});
    keeper->node().depth = -6; // behind the window
    signBtn->onClick = {this, &SignInPanel::run};
    signTxt->face = Face::Bold;
    Handler<> leave{this, [this] { closeBtn->tap(); }}; // closing the reward also closes the calendar
    panel->okBtn->onClick = leave;
    black->onClick = leave;
    panel->celebration->closes(*panel->black, leave);
}

void SignInPanel::onDisable() {
    if (!main || !main->isActive()) return; // the session is ending
    if (running_) sendSign();               // the player has closed the panel during the run: claim the reward anyway
}

const gift_sign_in* SignInPanel::rowOf(int day) const {
    return day >= 1 && day <= int(roundList.size()) ? roundList[size_t(day - 1)] : nullptr;
}

// The days of this round, or of the last round in the table.
static std::vector<const gift_sign_in*> rowsOf(int round) {
    auto& all = Services::Cache->of<WelfareTables>().SignInList;
    int last = 0;
    for (auto& row : all)
        last = std::max(last, row.round);
    std::vector<const gift_sign_in*> rows;
    for (int wanted : {round, last}) {
        for (auto& row : all)
            if (row.round == wanted) rows.push_back(&row);
        if (!rows.empty()) break;
    }
    std::ranges::sort(rows, {}, &gift_sign_in::count);
    return rows;
}

void SignInPanel::show() {
    auto& calendar = Data->of<SignInData>();
    roundList = rowsOf(calendar.round);
    bool whole = roundList.size() == SignInData::days;
    for (size_t i = 0; whole && i < roundList.size(); ++i)
        whole = roundList[i]->count == int(i) + 1;
    if (!whole) {
        process().log.error("打卡配置错误！！");
        roundList.clear();
    }
    for (size_t i = 0; i < roundList.size(); ++i)
        itemList[i].show(*roundList[i], int(i) + 1);
    tipTxt->setActive(calendar.count == SignInData::days);
    avatar->pose(Data->role->icon, {{-runsFrom, 46}, 128}); // hats end below the last row of days
    avatar->node().depth = 1;                               // before the ink pad, into which it falls
    showButton();
}

void SignInPanel::showButton() {
    const bool open = Data->role->signin == 0 && !running_;
    signBtn->enable(open, running_ ? "" : tr("SignInPanel.signed"));
    signBtn->node().dress.look = open ? "primary" : "off";
    signTxt->color = open ? Color{92, 48, 10} : Color{176, 180, 206};
    signTxt->set(tr(Data->role->signin == 0 ? "SignInPanel.signBtnTxt" : "SignInPanel.signedTxt"));
}

// --- today ---

void SignInPanel::run() {
    constexpr float seconds = 1, wholeMovie = 3, intoInk = 1.35f;
    running_ = true;
    showButton();
    invoke(wholeMovie, &SignInPanel::sendSign);
    Handler<> puzzled{this, [this] {
                          avatar->showEmotion(BaseAvatar::Questionmark);
                          avatar->lookLeftAndRight({}, 3, .3f);
                      }};
    avatar->showMoveFallDown(0, true, avatar->node().rest().y, puzzled, seconds, runsFrom, trips, falls);
    ink_->play({{splash, Motion::Scale, Vec2{.4f, .4f}, Vec2{1.2f, 1.2f}, .25f, intoInk},
                   {splash, Motion::Alpha, 1, 0, .35f, intoInk + .1f, Ease::In}})
        .then({this, [this] { splash->setActive(false); }});
}

void SignInPanel::sendSign() {
    cancelInvoke(&SignInPanel::sendSign);
    running_ = false;
    Socket->Ask(CMD.Sign_start, {{"point", "0"}}, {}, {this, &SignInPanel::showButton});
}

// --- missed days ---

void SignInPanel::makeUp(int day) {
    auto time = [] { return Data->of<SignInData>().add + 1; };
    auto* price = Cache->of<WelfareTables>().SignAddList[time()];
    if (!price) return Tip->show(tr("SignInPanel.noMore"));
    Handler<> pay{this, [day] { Socket->Ask(CMD.Sign_start, {{"point", day}}); }};
    confirmSpend(DiamondsTip::SignIn, tr("SignInItem.bu.DiamondsDialog", amountOf(price->req)), pay, {this, time});
}

void SignInPanel::onSign(const Message& msg) { // WelfareHub has already updated the data
    const int day = msg.data()["pos"].number();
    showButton();
    const auto* row = rowOf(day);
    if (!row) return;
    SignInItem& item = itemList[size_t(day - 1)];
    item.showChange();
    item.press();
    process().after(.6f, {this, [this, row] { showRewards(*row); }}); // by then a new round may have begun
}

void SignInPanel::showRewards(const gift_sign_in& day) {
    panel->show(day);
    bg->setActive(false);
    closeBtn->setActive(false);
}
