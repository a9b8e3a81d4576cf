#include "recruit/CallPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/Prices.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Preferences.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "heroes/NewHeroPanel.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "items/ItemsHub.h"
#include "pieces/AwardGivePanel.h"
#include "pieces/people/BaseAvatar.h"
#include "recruit/RecruitHub.h"
#include "recruit/RecruitTables.h"
#include "welfare/WelfareHub.h"
#include <cmath>

// Preference: name of the last visitor who was announced.
static constexpr const char* seenHero = "UserInfo.txt?tag=newhero";

static const summon_info* poolOf(int id) { return Services::Cache->of<RecruitTables>().SummonInfoList[id]; }

// --- a visiting hero ---

static std::string priceOf(const hero_info& hero) {
    auto fields = StringUtil::Split(hero.special_exchange_req, ':'); // the amount can have decimals
    double whole = fields.size() > 2 ? toNumber<double>(fields[2]) : 0;
    return "2:summon_soul:" + std::to_string(int64_t(std::ceil(float(whole * hero.discount / 100))));
}

void RecuitNewHeroItem::onCreate() {
    itself->onClick = {this, [this] { main->heroes->showCardPanel(*_info); }};
}

void RecuitNewHeroItem::showInfo(const hero_info* hero) {
    _info = hero;
    setActive(hero);
    if (!hero) return;
    pan->set(HeroConstants::getQualityPan(hero->appraise));
    Avatar->show(hero->model);
    heroName->set(HeroConstants::getHeroName(*hero));
    majorSign->set(HeroConstants::getMajor(*hero));
    classSign->set(HeroConstants::getClassStr(*hero));
    bool cheaper = hero->discount > 0 && hero->discount < 100;
    discountSign->set(cheaper ? std::to_string(hero->discount / 10) + "z" : "");
}

void RecuitNewHeroItem::showLimitTxt(int exchanged) {
    if (!_info) return;
    int limit = _info->exchange_limit, left = std::max(0, limit - exchanged);
    bool any = limit < 0, gone = !any && !left;
    limitTxt->setActive(!any);
    limitTxt->set(tr("RecuitNewHeroItem.limitTxt", StringUtil::ofNeeded(left, limit, left > 0)));
    Handler<> take{this, [this] { panel_->exchange(*_info); }};
    exchangeBtn->show({.price = priceOf(*_info), .sold = gone, .go = take});
}

// --- a gift ---

void CallGiftItem::show(int state, std::string_view reward, const std::string& type) {
    numTxt->set("x" + std::to_string(amountOf(reward)));
    getBtn->show(ClaimButton::State(std::clamp(state, 0, 2)));
    if (state == ClaimButton::NotYet) getBtn->enable(false, tr("CallPanel.gift." + type + ".why"));
}

// --- the panel ---

const CallPanel::Gift CallPanel::gifts[4] = {
    {"daily", "summon_login_daily_res", &CallPanel::daily, &CallData::daily},
    {"weekend", "summon_login_weekend_res", &CallPanel::weekend, &CallData::weekend},
    {"charge", "summon_charge_res", &CallPanel::charge, &CallData::charge},
    {"all", "summon_everyone_res", &CallPanel::all, &CallData::all},
};

// If the drawn hero is still a card in the bag, the player is asked again to use it.
static void guideAfterDraw() {
    constexpr int joins = 80004, wayBack = 80005;
    const auto cards = Services::Data->bag->getItemByType(ItemInfo::TypeHero);
    auto waits = std::ranges::find_if(cards, [](auto& card) { return Services::Data->hero->newcomer(*card); });
    if (waits == cards.end()) return Services::main->guide->showGuide(wayBack);
    Services::main->heroes->showNewHeroOpen(**waits, (*waits)->hero()->comprehensive, NewHeroPanel::Joins);
    Services::main->guide->showGuide(joins);
}

void CallPanel::onCreate() {
    main->guide->bindFinish(150004, {this, [this] { openGuide = true; }});
    constexpr int door = 80001, draws = 80003;
    auto knows = [] { // the game was closed after the draw that this step teaches
        if (Data->of<CallData>().num_2_1) guideAfterDraw();
    };
    auto unseen = [this, knows] { // the answer was lost
        if (isActive() && !showPanel->isActive()) knows();
    };
    main->guide->bindFinish(door, {this, knows});
    main->guide->bindFinish(draws, {this, unseen});
    Tooltip::explain(*tipBtn, tr("CallPanel.Show"));
    listBtn->onClick = {this, [this] {
                            tipNum->hide();
                            main->heroes->showHeroListPanel();
                        }};
    scoutBtn->onClick = {this, [] { main->recruit->showRecuitPanel(); }};
    coinBtn1->onClick = {this, [this] { draw(Tickets, false); }};
    coinBtn2->onClick = {this, [this] { draw(Tickets, true); }};
    goldBtn1->onClick = {this, [this] { drawGold(false); }};
    goldBtn2->onClick = {this, [this] { drawGold(true); }};
    for (auto* button : {&coinBtn1, &coinBtn2, &goldBtn1, &goldBtn2})
        (*button)->calm = true; // a finger that has tapped through the cards doesn't ask for more
    for (auto& gift : gifts) {
        auto claim = [this, &gift] {
            Socket->AskInTurn(CMD.Tavern_gift, {{"type", gift.type}}, {this, [this, &gift](auto&) { onGift(gift); }});
        };
        (this->*gift.item)->getBtn->onClick = {this, claim};
        (this->*gift.item)->titleTxt->set(tr(std::string("CallPanel.gift.") + gift.type));
    }
    charge->goBtn->onClick = {this, [] { main->welfare->showRechargePanel(); }};
}

void CallPanel::onEnable() {
    float length = 1.6f;
    for (auto& card : callCard)
        process()
            .tween(*card, Motion::Shift, Vec2{0, -5}, Vec2{0, 5}, length += .17f)
            .with(Ease::InOut)
            .looping(Play::PingPong);
    showPanel->setActive(false);
    process().picture().prepare({{showPanel->hall->name()}}); // else the first cards lie on this page
    scoutBtn->setActive(main->town->indexPanel->checkLevelOpen("RecuitPanel"));
    bindGuide();
    show();
}

void CallPanel::onDisable() {
    showPanel->setActive(false);
    if (!main || !main->isActive()) return; // the session is ending
    auto& guide = *main->guide;
    for (auto* bound : {&coinBtn1, &goldBtn1, &returnBtn, &goldBtn2, &DiamondsDialog->okBtn})
        guide.unbind(*bound);
}

void CallPanel::follow(Bindings& bind) {
    bind(Data->role->summon_soul, summonSoulTxt, AtOnce);
    bind(Data->role->summon_soul, {this, [this](const int&) { showLimits(); }});
}

void CallPanel::ask() { replies.ask(); }

void CallPanel::show() {
    showPools();
    showHeroes();
    showGifts();
}

void CallPanel::refresh() {
    show();
    std::string ids = StringUtil::join(visitors(), ",", &hero_info::uid);
    if (!ids.empty()) Socket->Send(CMD.Tavern_getlog, {{"ids", ids}});
}

// --- the pools ---

void CallPanel::showPools() {
    auto& call = Data->of<CallData>();
    for (Pool pool : {Tickets, Diamonds})
        showPool(pool);
    auto* tickets = poolOf(Tickets);
    if (auto ticket = tickets ? ResInfo::str2info(tickets->req_1) : std::nullopt)
        pointTxt->show(ticket->key, "CallPanel.pointTxt");
    freeTxt->set(
        call.freenum_1 > 0 ? tr("CallPanel.freeTxt.state1", call.freenum_1.get()) : tr("CallPanel.freeTxt.state2"));
    tipTxt->setActive(call.num_2_10 < 5);

    if (call.freenum_2 > 0) {
        cdTxt->set(tr("CallPanel.cdTxt.state1", call.freenum_2.get()));
    } else if (call.expire) {
        cdTxt->askAt(call.expire, {this, &CallPanel::ask}, CountdownLabel::Hours);
    } else {
        cdTxt->set("");
    }
}

void CallPanel::showPool(Pool pool) {
    auto& call = Data->of<CallData>();
    bool tickets = pool == Tickets, free = (tickets ? call.freenum_1 : call.freenum_2) > 0;
    auto* row = poolOf(pool);
    auto& one = tickets ? pointPrize1Txt : goldPrize1Txt;
    auto& ten = tickets ? pointPrizeTxt : goldPrizeTxt;
    one->show(row && !free ? row->req_1 : "");
    if (free) one->set(tr("CallPanel.noPrice"));
    Node& single = (tickets ? coinBtn1 : goldBtn1)->node();
    (single.dress.look == "off" ? single.dress.later : single.dress.look) = free ? "good" : "button";
    single.touch();
    if (row) ten->show(row->req_10);
    for (auto* button :
        tickets ? std::array{coinBtn1.get(), coinBtn2.get()} : std::array{goldBtn1.get(), goldBtn2.get()})
        button->enable(row && call.Init); // until the first reply nobody knows what is free
    int best = CallData::bestQuality(pool);
    (tickets ? qualityS2 : qualityG2)->set(best ? "class" + std::to_string(best) + (best >= 5 ? "s" : "") : "");
    (tickets ? getSoul1Txt : getSoul2Txt)
        ->set("+" + std::to_string(amountOf(Cache->setting(tickets ? "summon_normal_res" : "summon_pro_res"))));
}

// Golden tickets are opened in the bag; who is asked for diamonds may have forgotten them.
static std::string ticketsInBag() {
    const int64_t tickets = Services::Data->bag->getItemCount("call_ticket_gold");
    return tickets > 0 ? tr("CallPanel.goldTickets", tickets) : "";
}

void CallPanel::drawGold(bool batch) {
    if (!batch && Data->of<CallData>().freenum_2 > 0) return draw(Diamonds, false);
    auto* row = poolOf(Diamonds);
    int64_t price = row ? amountOf(batch ? row->req_10 : row->req_1) : 0;
    auto& role = *Data->role;
    if (int64_t(role.gold) + role.ticket < price) {
        constexpr int beginner = 10; // below this level the server answers instead
        return role.level < beginner ? draw(Diamonds, batch)
                                     : offerDiamonds(batch ? "CallPanel.Dialog" : "CallPanel.goldBtn.Dialog");
    }
    Handler<> pay{this, [=, this] { draw(Diamonds, batch); }};
    // A draw may become free while the question is open.
    Subject free{this, [] { return Services::Data->of<CallData>().freenum_2.get(); }};
    if (batch)
        confirmSpend(DiamondsTip::CallPay10,
            tr("CallPanel.DiamondsDialog", Cache->setting("summon_batch_num"), price) + ticketsInBag(), pay);
    else
        confirmSpend(DiamondsTip::CallPay, tr("CallPanel.goldBtn1.DiamondsDialog", price) + ticketsInBag(), pay, free);
}

void CallPanel::offerDiamonds(const char* text) {
    confirm(tr(text) + ticketsInBag(), {this, [] { main->welfare->showRechargePanel(); }});
}

void CallPanel::draw(Pool pool, bool batch) {
    souls_ = Data->role->summon_soul;
    Socket->Ask(CMD.Tavern_start, {{"type", int(pool)}, {"batch", int(batch)}}, {this, &CallPanel::onDrawn});
}

void CallPanel::onDrawn(const Message& msg) {
    auto info = msg.as<CallData::CallStartInfo>();
    Data->of<CallData>().drawn(info);
    if (!isActive()) return; // the player has left; the heroes are in the bag anyway
    refresh();
    showPanel->show(info.list, {this, &CallPanel::goOn});
    showPanel->showSummonTxt(Data->role->summon_soul - souls_); // what the server has given
}

// --- visiting heroes ---

std::vector<const hero_info*> CallPanel::visitors() const {
    std::vector<const hero_info*> heroes;
    for (auto& hero : Cache->heroList)
        if (hero.can_exchange == 1) heroes.push_back(&hero);
    std::ranges::stable_sort(heroes, {}, &hero_info::discount);
    return heroes;
}

void CallPanel::showHeroes() {
    const auto heroes = visitors();
    for (size_t i = 0; i < newHero.size(); ++i)
        newHero[i].showInfo(i < heroes.size() ? heroes[i] : nullptr);
    placeHeroes(std::min(heroes.size(), newHero.size()));
    emptyTxt->setActive(heroes.empty());
    showLimits();
    if (heroes.empty()) return actTimeTxt->set(tr("CallPanel.actTimeTxt.over"));
    actTimeTxt->show(whenOver(*heroes[0]));
    if (auto& kept = process().preferences(); kept.text(seenHero, "") != heroes[0]->name) {
        kept.set(seenHero, heroes[0]->name);
        tipNum->show(1);
    }
}

void CallPanel::placeHeroes(size_t count) { // around the dais; a single hero stands on it
    constexpr Vec2 places[3][3] = {{{0, 210}}, {{-130, 214}, {130, 214}}, {{-206, 222}, {0, 204}, {206, 222}}};
    for (size_t i = 0; i < count; ++i)
        newHero[i].node().moveTo(places[count - 1][i]);
}

// The visitors change in cycles of some weeks. Days begin at midnight in China.
int64_t CallPanel::whenOver(const hero_info& hero) const {
    auto& role = *Data->role;
    int64_t again = Cache->number("summon_again_time"), cycles = again ? (role.server_day - 1) / again : 0;
    return GameDay::begin(role.open_time) +
           (hero.exchange_start + hero.exchange_day + cycles * again - 1) * GameDay::length;
}

void CallPanel::showLimits() {
    for (auto& item : newHero)
        if (item->info()) item->showLimitTxt(exchanged_[item->info()->uid]);
}

void CallPanel::onLog(const Message& msg) {
    for (auto& [id, count] : msg.data()["list"].members())
        exchanged_[toNumber(id)] = Json(count).number();
    showLimits();
}

void CallPanel::exchange(const hero_info& hero) {
    Subject offer{this, [id = hero.uid] { // a visitor may leave while the question is open
                      auto* now = HeroConstants::getHeroInfo(id);
                      return now && now->can_exchange ? priceOf(*now) : "";
                  }};
    auto ask = [this, id = hero.uid] {
        Socket->AskInTurn(CMD.Tavern_exchange, {{"sysid", id}}, {this, &CallPanel::onExchange});
    };
    confirm(tr("CallPanel.exchange", amountOf(priceOf(hero)), HeroConstants::getHeroName(hero)), {this, ask}, offer,
        {.title = tr("TavernHeroItem.Dialog1")});
}

void CallPanel::onExchange(const Message& msg) {
    int id = msg.data()["sysid"].number();
    exchanged_[id] = msg.data()["num"].number();
    Data->of<CallData>().exchanged(msg.data()["all_num"].number());
    if (!isActive()) return;
    showLimits();
    showGifts();
    JsonValue one = JsonObject{{std::to_string(id), "1"}};
    showPanel->show(one, {});
}

// --- gifts ---

void CallPanel::showGifts() {
    auto& call = Data->of<CallData>();
    for (auto& gift : gifts)
        (this->*gift.item)->show((call.*gift.state), Cache->setting(gift.setting), gift.type);
    charge->getBtn->setActive(call.charge != 0);
    charge->goBtn->setActive(call.charge == 0);
    all->getBtn->setActive(call.all != 0);
    all->descTxt->setActive(call.all == 0);
    all->descTxt->set(tr("CallPanel.allDescTxt", call.all_num.get(), CallData::everybodyNeeds()));
}

void CallPanel::onGift(const Gift& gift) {
    (Data->of<CallData>().*gift.state).update(2);
    showGifts();
    main->items->awardGivePanel.load().show(Cache->setting(gift.setting), true);
}

// --- the tutorial ---

void CallPanel::bindGuide() {
    auto& guide = *main->guide;
    guide.bind(coinBtn1, {80002, 13002});
    guide.bind(returnBtn, {80005, 13003, 150006});
    guide.bind(goldBtn1, {80003});
    guide.bind(goldBtn2, {150003});
    guide.bind(DiamondsDialog->okBtn, {150004});
}

void CallPanel::goOn() { // after the reveal; the step waits for the button of the new hero's pop-up
    if (!showPanel->isActive() && std::exchange(openGuide, false)) main->guide->showGuide(150005);
}
