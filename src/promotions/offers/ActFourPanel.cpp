#include "promotions/offers/ActFourPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/records/Items.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "kingwar/KingWarHub.h"
#include "kingwar/KnightWarPanel.h"
#include "pieces/ItemBox.h"
#include "promotions/PromotionsHub.h"
#include "welfare/WelfareHub.h"

using Offers = PromotionData;

// --- differences between the five offers ---

namespace {

struct Commands {
    std::string_view info, action, paid; // paid: the message about a new payment
    const char* key;                     // name of a row's key in the request
    Property<int> RoleData::* door;
    const Offers::OfferTime& (*time)(const Offers&);
    const char* asks = nullptr;     // the kind of spending, for the question before paying
    std::string_view currency = {}; // the shop's currency
};
constexpr auto& CMD = Services::CMD;
template <auto offer> const Offers::OfferTime& timeOf(const Offers& all) { return all.*offer; }
const Commands commands[] = {
    {CMD.ActPayMore_getinfo, CMD.ActPayMore_reward, CMD.ActPayMore_notify, "id", &RoleData::paymore,
        timeOf<&Offers::actPayMore>},
    {CMD.ActPayOnce_getinfo, CMD.ActPayOnce_reward, CMD.ActPayOnce_notify, "id", &RoleData::payonce,
        timeOf<&Offers::actPayOnce>},
    {CMD.ActMall_getinfo, CMD.ActMall_exchange, "", "id", &RoleData::act_mall, timeOf<&Offers::actMall>,
        DiamondsTip::ActMallExchange, "crystal"},
    {CMD.ActHeroBank_getinfo, CMD.ActHeroBank_reward, CMD.ActHeroBank_notify, "day", &RoleData::herobank,
        timeOf<&Offers::actHeroBank>},
    {CMD.ActMallSpecial_getinfo, CMD.ActMallSpecial_exchange, "", "id", &RoleData::act_mallsp,
        timeOf<&Offers::actMallSpecial>, DiamondsTip::ActMallSpecialExchange, "special_coin"},
};
const Commands& commandsOf(int kind) { return commands[kind - 1]; }

struct Place { // a basin: y of its rim, half its width, y of its gifts, distance between them
    float y, wide, gifts, apart;
    int depth;
};
constexpr Place places[] = {{268, 104, 210, 60, -1790}, {128, 182, 54, 72, -1580}, {-42, 254, -126, 78, -1400},
    {-236, 326, -336, 88, -1200}};

constexpr BaseAvatar::Pose guests[] = {{{-138, 108}, 176}, {{140, 108}, 172}, {{-196, -86}, 232}, {{202, -86}, 226},
    {{-216, -270}, 286}, {{226, -266}, 230}}; // two in each basin except the highest

constexpr const char* self = "self"; // stands for the player
struct Company {
    const char* who[6];
    const char* does[6];
    int speaker;
};
constexpr Company companies[] = {
    {{"ailasha", "kelaiya", "ailin", "cangqiongsaifu", self, "slime_blue"},
        {"wave", "wave", "wave", "wave", "point", "stand"}, 5},
    {{"yishabeier", "", self, "meilisha", "baerda", "ailasha"}, {"stand", "", "wave", "wave", "point", "stand"}, 0},
    {{"ailasha", "", self, "meilisha", "baerda", "ailin"}, {"cheer", "", "stand", "wave", "work", "stand"}, 0},
    {{"", "kelaiya", self, "cangqiongsaifu", "", "ailin"}, {"", "wave", "cheer", "wave", "", "wave"}, 2},
    {{"yishabeier", "", "xingyongluna", "kelaiya", self, "slime_blue"}, {"wave", "", "cheer", "wave", "point", "stand"},
        0},
};

std::string dayOf(int start, int day) { return GameDay::text(GameDay::begin(start, day), tr("ActFourItem.titleTxt5")); }

} // namespace

// --- the contents of a basin ---

void PoolGift::show(const ResInfo& gift, Look look) {
    setActive(true);
    niche->set(look == Shines ? "poolNiche1" : "poolNiche0");
    niche->node().scale = look == Shines ? Vec2{1.25f, 1.25f} : Vec2{1, 1};
    priceTxt->setActive(false);
    discountSign->setActive(false);
    item->show(gift);
    node().alpha = look == Done ? .5f : 1;
}

void PoolGift::show(const Offers::ActMallInfo& ware, bool chosen, bool frozen) {
    setActive(true);
    id = ware.id;
    niche->set((frozen ? "poolBlock" : "poolNiche") + shown(int(chosen)));
    niche->node().scale = chosen && !frozen ? Vec2{1.25f, 1.25f} : Vec2{1, 1};
    auto goods = ResInfo::str2info(ware.res).value_or(ResInfo());
    item->show(goods, goods.num > 1 ? ItemIcon::WithNumber : ItemIcon::NoNumber);
    priceTxt->setActive(true);
    priceTxt->show(ware.req);
    const bool gone = ware.num >= ware.max;
    node().alpha = gone ? .5f : 1;
    const bool cheaper = ware.discount > 0 && ware.discount < 10;
    discountSign->setActive(cheaper && !gone);
    if (cheaper) discountSign->set(shown(ware.discount) + "z");
}

void PoolBasin::arrange(size_t gifts, float from, float apart) {
    for (size_t i = 0; i < gift.size(); ++i) {
        gift[i].setActive(i < gifts);
        const float x = inMiddle(i, gifts, {apart, 0}).x;
        gift[i].node().moveTo({x, from + x * x * .0005f});
    }
}

// --- the panel ---

std::vector<Replies::Row> ActFourPanel::answers() {
    std::vector<Replies::Row> all;
    for (int kind = PayMore; kind <= MallSpecial; ++kind) {
        auto& of = commandsOf(kind);
        all.push_back({of.info, {this, [this, kind](const Message& msg) { take(Kind(kind), msg); }}});
        auto paid = [this, kind](const Message&) {
            if (kind == kind_) ask();
        };
        if (!of.paid.empty()) all.push_back({of.paid, {this, paid}});
    }
    return all;
}

void ActFourPanel::onCreate() {
    rechargeBtn->onClick = {this, [] {
                                main->promotions->hideActFourPanel();
                                main->welfare->showRechargePanel();
                            }};
    addBtn->onClick = {this, [this] { // crystals are earned in the knights' war, next to the crystal shop
                           if (kind_ != Mall) return;
                           main->town->indexPanel->showPanelByMenu("KnightWarShopPanel"); // says why, if it is shut
                           auto& war = *main->kingWar;
                           if (war.knightWarPanel.visible()) war.showKnightWarPanel(KnightWarPanel::Rewards);
                       }};
    getBtn->onClick = {this, &ActFourPanel::claimNext};
    nextBtn->onClick = {this, [this] { turn(1); }};
    prevBtn->onClick = {this, [this] { turn(-1); }};
}

void ActFourPanel::show(int kind) {
    if (kind < PayMore || kind > MallSpecial) return;
    kind_ = Kind(kind);
    first_ = chosen_ = 0;
    if (isActive()) onEnable();
}

Property<int>& ActFourPanel::door() const { return Data->role->*commandsOf(kind_).door; }

void ActFourPanel::onEnable() {
    known_ = false;
    cancelInvokes();
    first_ = nowFirst();
    showInfo();
    known_ = !trades() && !rows().empty(); // payments made in the meantime are animated
    ask();
}

void ActFourPanel::ask() { Socket->Send(commandsOf(kind_).info); }

int ActFourPanel::toFill() const {
    auto all = rows();
    return int(std::ranges::find_if(all, [](auto& row) { return !row.state && !row.missed; }) - all.begin());
}

int ActFourPanel::nowFirst() const { // puts the basin that is being filled in the third place if there are enough rows
    return std::clamp(toFill() - 2, 0, std::max(0, int(rows().size()) - basins));
}

void ActFourPanel::goOn() {
    first_ = nowFirst();
    showInfo();
}

void ActFourPanel::take(Kind kind, const Message& msg) {
    auto& offers = Data->of<PromotionData>();
    auto keep = [&](auto& offer) { offer = msg.as<std::remove_reference_t<decltype(offer)>>(); };
    auto waiting = [this] { return std::ranges::count(rows(), 1, &Row::state); };
    const auto before = waiting();
    switch (kind) {
    case PayMore: keep(offers.actPayMore); break;
    case PayOnce: keep(offers.actPayOnce); break;
    case HeroBank: keep(offers.actHeroBank); break;
    case Mall: keep(offers.actMall); break;
    case MallSpecial: keep(offers.actMallSpecial); break;
    }
    if (kind != kind_) return;
    constexpr float rises = 1.6f; // seconds until the water has risen; then the next basin is shown
    if (!trades() && !known_) first_ = nowFirst();
    if (known_ && waiting() > before) SoundUtils::PlaySFX("pour");
    showInfo();
    if (!trades() && first_ != nowFirst() && toFill() >= first_ + basins) invoke(rises, &ActFourPanel::goOn);
    known_ = true;
}

std::vector<Offers::ActMallInfo>& ActFourPanel::wares() const {
    auto& offers = Data->of<PromotionData>();
    return kind_ == Mall ? offers.actMall.list : offers.actMallSpecial.list;
}

std::vector<ActFourPanel::Row> ActFourPanel::rows() const {
    std::vector<Row> all;
    auto& offers = Data->of<PromotionData>();
    if (kind_ == PayMore)
        for (auto& sum : offers.actPayMore.list)
            all.push_back({sum.id, tr("ActFourItem.titleTxt1", StringUtil::ofNeeded(sum.num, sum.max)), sum.res,
                sum.state, sum.num > 0});
    if (kind_ == PayOnce)
        for (auto& one : offers.actPayOnce.list)
            all.push_back({one.id, tr("ActFourItem.titleTxt3", one.amount), one.res, one.state, false});
    if (kind_ == HeroBank)
        for (auto& day : offers.actHeroBank.list) {
            const int start = offers.actHeroBank.start_time, end = offers.actHeroBank.end_time;
            const int64_t now = Data->role->now();
            const std::string date = dayOf(start, day.day);
            const bool missed = day.state == 0 && now >= GameDay::begin(start, day.day + 1);
            all.push_back({day.day,
                missed || (end && now >= end) ? tr("ActFourItem._str1", date)
                : day.state == 0              ? tr("ActFourItem._str2", date, day.value)
                                              : tr("ActFourItem.titleTxt6", date),
                day.res, day.state, true, missed});
        }
    return all;
}

// --- showing the basins ---

void ActFourPanel::showInfo() {
    showHead();
    showIf(!trades(), rechargeBtn, getBtn);
    showIf(trades(), wareTxt, exchangeBtn, addBtn);
    trades() ? showWares() : showRows();
}

void ActFourPanel::showHead() {
    const std::string kind = shown(int(kind_));
    stage->set("poolSquare" + kind);
    jet->set("poolJet" + kind);
    titleTxt->set(tr("ActFourPanel.titleTxt" + kind));
    auto& time = commandsOf(kind_).time(Data->of<PromotionData>());
    cdTxt->show(time.end_time);
    auto date = GameDay::full;
    std::string about = tr("ActFourPanel.descTxt" + kind);
    if (time.end_time) about += "\n" + tr("ActFourPanel.timeTxt", date(time.start_time), date(time.end_time));
    Tooltip::explain(*tipBtn, about);
    if (!trades()) return;
    auto item = ItemInfo::createItemInfoByBaseId(std::string(commandsOf(kind_).currency), 1);
    crystalSp->set(item.baseInfo ? item.baseInfo->icon : "");
    held_ = heldOf(commandsOf(kind_).currency);
    crystalTxt->set(StringUtil::formatCount(held_));
}

void ActFourPanel::onUpdate() {
    if (trades() && heldOf(commandsOf(kind_).currency) != held_) showHead();
}

void ActFourPanel::fillBasin(size_t place, Water water) {
    const std::string look = shown(int(kind_) * 100 + int(place) * 10 + int(water));
    for (auto [part, name] : {std::pair{&back[place], "poolBack"}, {basin[place].front.get(), "poolBasin"}}) {
        known_ && part->name() != name + look ? part->fadeTo(name + look, 1.2f) : part->set(name + look);
    }
    basin[place].node().depth = places[place].depth;
}

ActFourPanel::Water ActFourPanel::waterOf(const Row* row, bool first) const {
    if (kind_ == PayOnce) return !row || row->state ? Own : Dry; // each basin has a spring of its own
    if (!row || row->state) return Full;
    return first && row->begun ? Half : Dry;
}

void ActFourPanel::showRows() {
    auto all = rows();
    const int free = std::max(0, basins - int(all.size())); // basins at the top without a row; they hold only water
    const int next = toFill();
    std::array<Water, basins> water{};
    for (int place = 0; place < basins; ++place) {
        const int i = first_ + place - free;
        const Row* row = i >= 0 && i < int(all.size()) ? &all[size_t(i)] : nullptr;
        water[size_t(place)] = waterOf(row, i == next);
        fillBasin(size_t(place), water[size_t(place)]);
        auto& to = basin[size_t(place)];
        to.titleTxt->setActive(row);
        to.done->setActive(row && row->state == 2);
        to.body->onClick = {};
        if (!row) {
            to.arrange(0, 0, 0);
            continue;
        }
        to.titleTxt->set(row->title);
        auto gifts = ResInfo::str2list(row->res);
        const size_t many = std::min(gifts.size(), to.gift.size());
        const Place& at = places[place];
        to.arrange(many, at.gifts - at.y, std::min(at.apart, at.wide * 1.7f / float(std::max<size_t>(many, 1))));
        for (size_t k = 0; k < many; ++k)
            to.gift[k].show(gifts[k], row->state == 2   ? PoolGift::Done
                                      : row->state == 1 ? PoolGift::Shines
                                                        : PoolGift::Waits);
        if (row->state == 1) to.body->onClick = {this, [this, key = row->key] { claim(key); }};
    }
    prevBtn->setActive(first_ > 0);
    nextBtn->setActive(first_ + basins < int(all.size()));
    getBtn->enable(std::ranges::find(all, 1, &Row::state) != all.end(), tr("ActFourPanel.nothing"));
    showGuests(water);
}

void ActFourPanel::turn(int by) {
    cancelInvokes();
    first_ += by * (trades() ? 3 : 1);
    showInfo();
}

void ActFourPanel::showGuests(const std::array<Water, basins>& water) {
    auto& company = companies[kind_ - 1];
    constexpr Vec2 onIce{0, 16};
    size_t player = 0;
    for (size_t i = 0; i < guest.size(); ++i) {
        const std::string who = company.who[i];
        if (who == self) player = i;
        const bool dry = water[1 + i / 2] == Dry && !trades(), laughs = std::string_view(company.does[i]) == "wave";
        guest[i].pose(who == self ? Data->role->mod.get() : who,
            {.feet = guests[i].feet + (kind_ == Mall ? onIce : Vec2{}),
                .high = guests[i].high,
                .does = dry && laughs ? "stand" : company.does[i],
                .shadow = dry || kind_ == Mall});
    }

    // The player sits in a swimming ring until there is water, or in a paper boat.
    const bool ring = kind_ == PayMore, boat = kind_ == HeroBank;
    const Vec2 feet = guests[player].feet;
    const int depth = -1500 - int(feet.y);
    struct Thing {
        const char* name;
        Vec2 at;
        float size;
        int depth;
        bool there;
    };
    const Thing things[] = {
        {ring ? "poolRing0" : "poolBoat0", feet + Vec2{2, ring ? 66.f : 22.f}, ring ? 172.f : 190.f, depth - 8,
            ring || boat},
        {ring ? "poolRing1" : "poolBoat1", feet + Vec2{2, ring ? 66.f : 22.f}, ring ? 172.f : 190.f, depth + 4,
            ring || boat},
        {"poolDuck", {96, -60}, 66, -1410, !trades() && water[2] > Dry},
        {"poolDuck", {-66, 290}, 44, -1793, !trades()},
    };
    for (size_t i = 0; i < floats.size(); ++i) {
        floats[i].setActive(things[i].there);
        floats[i].set(things[i].name);
        floats[i].node().size = {things[i].size, things[i].size};
        floats[i].node().moveTo(things[i].at);
        floats[i].node().depth = things[i].depth;
    }
    auto& speaker = guest[size_t(company.speaker)];
    const bool relieved = kind_ == PayMore && water[1 + size_t(company.speaker) / 2] > Dry;
    talk->say(tr("ActFourPanel.talk" + shown(int(kind_)) + (relieved ? "wet" : "")), speaker.overHead(),
        {.in = .2f, .stay = 60, .side = Balloon::Left});
}

// --- the two shops ---

void ActFourPanel::showWares() {
    auto& all = wares();
    constexpr std::array few{1, 2, 3, 3}, many{2, 3, 4, 5};
    auto& room = all.size() <= 9 ? few : many;
    const int inAll = room[0] + room[1] + room[2] + room[3];
    first_ = std::clamp(first_, 0, std::max(0, int(all.size()) - inAll));
    auto there = [&](int id) { return std::ranges::find(all, id, &Offers::ActMallInfo::id) != all.end(); };
    if (!there(chosen_)) { // select the first item that can be bought
        auto open = std::ranges::find_if(all, [](auto& ware) {
            auto price = ResInfo::str2info(ware.req);
            return ware.num < ware.max && price && heldOf(price->key) >= price->num;
        });
        chosen_ = all.empty() ? 0 : (open == all.end() ? all.front() : *open).id;
    }
    size_t next = size_t(first_);
    for (size_t place = 0; place < size_t(basins); ++place) {
        fillBasin(place, kind_ == Mall || place + 1 == size_t(basins) ? Own : Full);
        auto& to = basin[place];
        const Place& at = places[place];
        const size_t here = std::min(size_t(room[place]), all.size() - std::min(all.size(), next));
        to.titleTxt->setActive(false);
        to.done->setActive(false);
        to.body->onClick = {};
        const bool frozen = kind_ == Mall;
        to.arrange(here, (frozen ? -at.wide * .17f + 40 : at.gifts - at.y + 14),
            std::min(at.apart + 18, at.wide * 1.7f / float(std::max<size_t>(here, 1))));
        for (size_t i = 0; i < here; ++i, ++next) {
            to.gift[i].show(all[next], all[next].id == chosen_, frozen);
            to.gift[i].item->button->onClick = {this, [this, id = all[next].id] {
                                                    chosen_ = id;
                                                    showWares();
                                                }};
        }
    }
    prevBtn->setActive(first_ > 0);
    nextBtn->setActive(next < all.size());
    showGuests({Full, Full, Full, Full});
    showChosen();
}

void ActFourPanel::showChosen() {
    auto& all = wares();
    auto ware = std::ranges::find(all, chosen_, &Offers::ActMallInfo::id);
    wareTxt->setActive(ware != all.end());
    exchangeBtn->setActive(ware != all.end());
    if (ware == all.end()) return;
    const int left = std::max(0, ware->max - ware->num);
    auto goods = ResInfo::str2item(ware->res).value_or(ItemInfo());
    wareTxt->set(tr("ActFourItem.countTxt2", ware->desc.empty() ? goods.title() : ware->desc,
        StringUtil::ofNeeded(left, ware->max, left > 0), std::max(ware->total, 0)));
    exchangeBtn->show({
        .goods = ware->res,
        .price = ware->req,
        .sold = left == 0 || ResInfo::str2list(ware->req).empty(), // an item without a price can't be bought
        .go = {this, [this, id = ware->id] { exchange(id); }},
        .unchecked = true,
    });
}

void ActFourPanel::exchange(int id) {
    auto find = [this, id]() -> Offers::ActMallInfo* {
        auto& all = wares();
        auto ware = std::ranges::find(all, id, &Offers::ActMallInfo::id);
        return ware == all.end() ? nullptr : &*ware;
    };
    auto* ware = find();
    if (!ware) return;
    auto taken = [this, find, kind = kind_](const Message& msg) {
        if (auto* now = kind == kind_ ? find() : nullptr) {
            now->num = msg.data()["count"].number(now->num + 1);
            ++now->total;
        }
        SoundUtils::PlaySFX(kind == Mall ? SoundUtils::clickStone : SoundUtils::dingdong);
        showInfo();
        if (kind == kind_) strike();
    };
    auto& of = commandsOf(kind_);
    auto ask = [id, taken, &of, this] { Socket->Ask(of.action, {{of.key, id}}, {this, taken}); };
    auto offered = [find] {
        auto* now = find();
        return now ? now->req + now->res : "";
    };
    confirmSpend(of.asks, Exchange{.goods = ware->res, .price = ware->req}.question(), {this, ask}, {this, offered});
}

void ActFourPanel::strike() { // animates the bought item
    constexpr float dialogGoes = .25f;
    main->reveal(*this, 1.1f);
    for (auto& place : basin)
        for (auto& ware : place->gift) {
            if (!ware->isActive() || ware->id != chosen_) continue;
            process().tween(ware->node(), Motion::Flash, 1, 0, .6f, dialogGoes);
            process().tween(ware->node(), Motion::Press, 1.6f, 1, .6f, dialogGoes).with(Ease::OutBack);
        }
}

// --- claiming rewards ---

void ActFourPanel::claimNext() {
    auto all = rows();
    if (auto row = std::ranges::find(all, 1, &Row::state); row != all.end()) claim(row->key);
}

void ActFourPanel::claim(int key) {
    auto taken = [this, kind = kind_, key](const Message&) {
        auto& offers = Data->of<PromotionData>();
        auto mark = [key](auto& list, auto id) {
            if (auto row = std::ranges::find(list, key, id); row != list.end()) row->state = 2;
        };
        if (kind == PayMore) mark(offers.actPayMore.list, &Offers::ActPayMoreInfo::id);
        if (kind == PayOnce) mark(offers.actPayOnce.list, &Offers::ActPayOnceInfo::id);
        if (kind == HeroBank) mark(offers.actHeroBank.list, &Offers::ActHeroBankInfo::day);
        if (kind == kind_) showInfo();
    };
    auto& of = commandsOf(kind_);
    Socket->AskInTurn(of.action, {{of.key, key}}, {this, taken});
}
