#include "festivals/goldsign/ActGoldSignPanel.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "festivals/Offers.h"
#include "hub/IndexMain.h"
#include "pieces/PriceTag.h"
#include "pieces/people/BaseAvatar.h"

using goldsign::event;

std::string dayOfGoldSign(int day, std::string_view form) {
    return GameDay::text(GameDay::begin(event().start_time, day), tr(form));
}

// --- a day ---

void ActGoldSignItem::onCreate() {
    getBtn->onClick = {this, [this] { signPanel_->sign(day_); }};
    signBtn->onClick = {this, [this] { signPanel_->makeUpFor(day_); }};
}

bool ActGoldSignItem::today() const { return day_ == event().day; }

void ActGoldSignItem::show(const GoldSignSign& day) {
    day_ = day.day;
    const bool missed = day.state == GoldSignSign::Missed, done = day.state == GoldSignSign::Signed,
               coming = day.state == GoldSignSign::Coming;
    step->set("goldStep" + std::to_string(std::clamp(day.state, 0, int(GoldSignSign::Signed))));
    carpet->setActive(done);
    roll->setActive(day.state == GoldSignSign::Free);
    titleTxt->set(dayOfGoldSign(day.day, "ActGoldSignItem.titleTxt2"));
    stateTxt->set(missed ? tr("ActGoldSignItem.canSign1") : coming ? tr("ActGoldSignItem.unTxt1") : "");
    stateTxt->node().alpha = coming ? .7f : 1;
    gifts_ = day.res;
    boxList->node().alpha = done ? .5f : 1;
    signBtn->setActive(missed);
    signTxt->show(day.req);
    getBtn->setActive(day.state == GoldSignSign::Free);
    getBtn->show(ClaimButton::Open);
    getedTxt->setActive(done);
    player->setActive(today());
    if (today()) player->show(Data->role->mod);
}

static void place(Node& part, Vec2 at) { // on its step
    placeOnBoard(part, at);
    part.touch();
}

void ActGoldSignItem::stand(float wide, float high) {
    constexpr float seam = 12;             // between the rows of a list
    const float aside = .355f * wide - 14; // the middle between the carpet and a lamp
    node().dress.board.y = high - seam;
    step->node().size = carpet->node().size = {wide, high};
    roll->node().size.x = .46f * wide;
    roll->node().moveTo({0, 16 - high / 2});
    const float gift = today() ? 76 : 60, foot = -high / 2 + (today() ? 32 : 10);
    boxList->node().size = {2 * aside - 124, gift};
    boxList->show(gifts_);
    place(boxList->node(), {0, foot + gift / 2});
    place(player->node(), BaseAvatar::middleOf({-aside, foot - 10}, player->node().size.x));
    place(titleTxt->node(), today() ? Vec2{0, high / 2 - 18} : Vec2{-aside, foot + 38});
    place(stateTxt->node(), {-aside, foot + 14});
    for (Node* button : {&getBtn->node(), &signBtn->node(), &getedTxt->node()})
        place(*button, {aside, foot + gift / 2});
}

void ActGoldSignItem::unroll() {
    constexpr float seconds = .5f;
    const Vec2 foot{0, -step->node().size.y / 2}, top = foot * -1;
    SoundUtils::PlaySFX("whoosh");
    if (today()) player->model->play("wave");
    roll->setActive(true);
    process().tween(roll->node(), Motion::Place, foot, top, seconds);
    process().tween(roll->node(), Motion::Scale, Vec2{1, 1}, Vec2{1, .3f}, seconds);
    process().tween(roll->node(), Motion::Alpha, 1, 0, .15f).delay = seconds - .15f;
    process().tween(carpet->node(), Motion::Place, foot, Vec2{}, seconds);
    process().tween(carpet->node(), Motion::Scale, Vec2{1, 0}, Vec2{1, 1}, seconds);
}

// --- the panel ---

void ActGoldSignPanel::show() {
    auto days = event().sign;
    auto turn = [](const GoldSignSign& day) {
        using enum GoldSignSign::State;
        constexpr std::array turns{Free, Missed, Coming, Signed};
        return std::pair(std::ranges::find(turns, day.state) - turns.begin(), day.day);
    };
    std::ranges::sort(days, {}, turn);
    scrollView->update(days);
    build();
}

void ActGoldSignPanel::onUpdate() {
    if (built_ != process().canvasSize().y) build();
}

void ActGoldSignPanel::build() {
    constexpr float above = 232, below = 122;             // what the window's header, the sun and the tabs cover
    constexpr float lowest = 70, highest = 92, more = 70; // of a step; today's is higher
    constexpr float widest = 624, narrowest = 510, narrower = 12;
    built_ = process().canvasSize().y;
    auto steps = scrollView->rows();
    const float room = built_ - above - below,
                each = std::clamp((room - more) / float(std::max<size_t>(steps.size(), 1)), lowest, highest);
    float high = 0;
    for (size_t i = 0; i < steps.size(); ++i) {
        auto& step = *steps[steps.size() - 1 - i];
        const float own = each + (step.today() ? more : 0);
        step.stand(std::max(narrowest, widest - narrower * float(i)), own);
        high += own;
    }
    constexpr float edges = 8; // a list leaves this much above and below its rows
    Node& list = scrollView->node();
    constexpr float nobody = 300; // the figure that says why there are no steps
    list.size.y = steps.empty() ? nobody : std::min(high, room) + edges;
    list.moveTo({0, below - built_ / 2 + list.size.y / 2 - edges});
    list.touch();
    auto signedIn = [](auto& day) { return day.state == GoldSignSign::Signed; };
    auto& days = event().sign;
    const float risen = days.empty() ? 0 : float(std::ranges::count_if(days, signedIn)) / float(days.size());
    sun->moveTo({0, list.rest().y + list.size.y / 2 + 30 + 36 * risen});
    auto today = std::ranges::find(days, event().day, &GoldSignSign::day);
    const bool glad = today != days.end() && signedIn(*today);
    face->set(glad ? "goldSun3" : "goldSun1");
    gaze->setActive(!glad);
}

void ActGoldSignPanel::sign(int day) {
    auto signedIn = [this, day](const Message&) {
        auto one = std::ranges::find(event().sign, day, &GoldSignSign::day);
        if (one == event().sign.end()) return;
        one->state = GoldSignSign::Signed;
        if (auto* step = scrollView->find([day](auto& shown) { return shown.day() == day; })) {
            step->show(*one);
            step->unroll();
        }
        build();
        constexpr float looks = .8f; // at the carpet
        main->reveal(*this, looks);
        process().after(looks, {this, &ActGoldSignPanel::show}); // it goes down to the others
    };
    Socket->AskInTurn(CMD.ActGoldSign_sign, {{"day", day}}, {this, signedIn});
}

void ActGoldSignPanel::makeUpFor(int day) {
    auto price = [day]() -> std::string {
        auto one = std::ranges::find(event().sign, day, &GoldSignSign::day);
        return one == event().sign.end() || one->state != GoldSignSign::Missed ? "" : one->req;
    };
    payFor(DiamondsTip::ActGoldSignSign, "ActGoldSignItem.DiamondsDialog", {this, price},
        {this, [this, day] { sign(day); }});
}
