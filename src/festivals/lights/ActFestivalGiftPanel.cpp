#include "festivals/lights/ActFestivalGiftPanel.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"
#include "engine/draw/Figure.h"
#include "festivals/FestivalData.h"
#include "festivals/Offers.h"
#include "festivals/lights/ActFestivalPanel.h"
#include "hub/IndexMain.h"
#include "items/ItemsHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareHub.h"

static ActFestival& festival() { return Services::Data->of<FestivalData>().actFestival; }

// --- a boat ---

static constexpr const char* crews[] = {"tobi", "keke", "lilisi", "yaselan"};

void GiftBoat::onCreate() { // the first boat needs no card, so it never has this button
    const std::string number = std::to_string(node().number);
    hull->set("festGiftBoat" + number);
    titleTxt->set(tr("GiftBoat.titleTxt" + number));
    if (node().number > 1) rechargeTxt->set(tr("GiftBoat.rechargeTxt" + number));
    rechargeBtn->onClick = {main->welfare, &WelfareHub::showRechargePanel};
}

static constexpr Vec2 places[] = {{-118, 8}, {-18, 0}, {-108, 18}}; // for each state, from the landing

void GiftBoat::show(const std::string& res, State state, bool card) {
    static constexpr float clear[] = {.9f, 1, .4f}; // how clearly the gifts are seen in each state
    gifts->show(res);
    gifts->node().alpha = clear[state];
    light->setActive(state == Moored);
    lantern->setActive(state == Homeward);
    floats->setActive(state == RopedOff);
    hull->node().tint = state == RopedOff ? Color{150, 165, 215} : Color{};
    getBtn->show(ClaimButton::Open);
    getBtn->setActive(state == Moored);
    rechargeBtn->setActive(!card);
    getedTxt->setActive(state == Homeward);
    constexpr float above = 46; // the button, if the card has run out since the gifts were taken
    const Vec2 landing = rechargeBtn->node().rest();
    getedTxt->node().moveTo(landing + Vec2{0, card ? 0 : above});
    cancelInvoke(&GiftBoat::sailHome);
    sail(state, 0);
    setActive(true);
    crew->changeDirect = state == Homeward ? BaseAvatar::Left : BaseAvatar::Right;
    crew->show(holding(crews[node().number - 1], Tool::Lantern));
    crew->model->play(state == Moored ? "wave" : "stand");
}

void GiftBoat::castOff() {
    sail(Moored, 0);
    invoke(.3f, &GiftBoat::sailHome, .3f);
}

void GiftBoat::sailHome() { // as soon as the player has looked at the gifts
    if (main->items->awardGivePanel.visible()) return;
    cancelInvoke(&GiftBoat::sailHome);
    sail(Homeward, 3);
}

void GiftBoat::sail(State to, float seconds) {
    const Vec2 near{1, 1}, farther{.9f, .9f};
    process().tweenTo(*boat, Motion::Place, places[to], seconds).with(Ease::InOut);
    process().tweenTo(*boat, Motion::Scale, to == Homeward ? farther : near, seconds).with(Ease::InOut);
}

// --- gifts ---

void ActFestivalGiftPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    closeBtn->onClick = {this, [this] { festivalPanel_->show(); }};
    keeper->show(holding("xierwei", Tool::Lantern));
    lights->horizon = 292;
    lights->far = 70;
    lights->near = 0;
    for (int type = 0; type < int(boats.size()); ++type)
        boats[size_t(type)].getBtn->onClick = {this, [this, type] { claim(type); }};
}

static bool has(const std::vector<int>& all, int type) { return std::ranges::find(all, type) != all.end(); }

void ActFestivalGiftPanel::showBoat(int type) {
    auto& gifts = festival().gift;
    if (type >= int(gifts.list.size())) return boats[size_t(type)].setActive(false);
    const bool open = type == 0 || has(gifts.cards, type); // the first boat needs no card
    const auto state = has(gifts.done, type) ? GiftBoat::Homeward : open ? GiftBoat::Moored : GiftBoat::RopedOff;
    boats[size_t(type)].show(gifts.list[size_t(type)], state, open);
}

void ActFestivalGiftPanel::show() {
    for (int type = 0; type < int(boats.size()); ++type)
        showBoat(type);
    qipaoTxt->set(tr(festival().gift.list.empty() ? "ActFestivalGiftPanel.none" : "ActFestivalGiftPanel.qipaoTxt"));
    setActive(true);
}

void ActFestivalGiftPanel::claim(int type) {
    auto taken = [this, type](const Message&) {
        festival().gift.done.push_back(type);
        showBoat(type);
        boats[size_t(type)].castOff();
    };
    Socket->AskInTurn(CMD.ActFestival_giftres, {{"type", type}}, {this, taken});
}

// --- the shop ---

void LiftedGood::look(State now) {
    constexpr float farUp = 34;
    const bool gone = now == State::Gone;
    tray->set("festTray" + std::to_string(now));
    light->set(gone ? "festSpark" : "festSail");
    light->node().shift = {0, gone ? farUp : 0};
    light->grey = now == State::Missing;
    light->tint = light->grey ? Color{90, 100, 170, 255} : Color();
    itemBox->node().alpha = gone ? .4f : 1;
}

void ActFestivalShopPanel::onCreate() {
    prayTxt->show("pray_ticket");
    exchangeTxt->show("clover");
    closeBtn->onClick = {this, [this] { festivalPanel_->show(); }};
    keeper->show(holding("lilisi", Tool::Lantern));
}

std::vector<Exchange> ActFestivalShopPanel::offers() {
    auto taken = [this](const Message& msg) {
        countTaken(festival().shop, msg.data());
        scrollView->update(offers());
    };
    return offersOf(festival().shop, CMD.ActFestival_exchange, {this, taken});
}

void ActFestivalShopPanel::show() {
    scrollView->fill(offers());
    setActive(true);
}
