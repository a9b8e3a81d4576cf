#include "recruit/TavernPanel.h"
#include "core/lists/RecordKey.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/StringUtil.h"
#include "data/HeroConstants.h"
#include "data/records/Events.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "items/ItemsHub.h"
#include "pieces/people/BaseAvatar.h"
#include "recruit/RecruitHub.h"

static std::string soul(int price) { return "2:hero_soul:" + std::to_string(price); }

TavernInfo TavernInfo::read(Json from) {
    auto info = BaseData::json2info<TavernInfo>(from);
    for (auto& [id, one] : from["players"].members()) {
        info.playersList.push_back(BaseData::json2info<THeroInfo>(one));
        info.playersList.back().uid = toNumber(id);
    }
    for (auto& [room, one] : from["negotiate"].members()) {
        auto& kept = info.negotiateList[toNumber(room)] = BaseData::json2info<THeroInfo>(one);
        kept.uid = kept.id;
    }
    return info;
}

// --- an offer ---

void TavernHeroItem::onCreate() {
    heroBtn->onClick = {this, [this] {
                            if (_hero) main->heroes->showCardPanel(*_hero);
                        }};
    changeBtn->onClick = {this, [this] {
                              if (_hero) panel_->exchange(*_hero, _info.price);
                          }};
    keepBtn->onClick = {this, [this] { Socket->AskInTurn(CMD.RoleMerge_addNegotiate, {{"uid", _info.uid}}); }};
}

void TavernHeroItem::show(const THeroInfo& info) {
    _info = info;
    node().record = recordKey(info.uid); // others may come to the market while the finger is down
    _hero = HeroConstants::getHeroInfo(info.uid);
    setActive(_hero);
    if (!_hero) return;
    hero->show(_hero->model);
    nameTxt->set(HeroConstants::getHeroName(*_hero));
    majorSign->set(HeroConstants::getMajor(*_hero));
    classSign->set(HeroConstants::getClassStr(*_hero));
    countTxt->show(soul(info.price));
    perTxt->set(tr("TavernHeroItem.perTxt", info.per));
    changeBtn->setActive(!info.status);
    keepBtn->setActive(!info.status);
    statusTxt->setActive(info.status > 0);
    statusTxt->set(tr(info.status == 1 ? "TavernHeroItem.statusTxt1" : "TavernHeroItem.statusTxt2"));
    hero->node().tint = info.status ? Color{120, 120, 150} : Color{};

    HeroPtr fights;
    for (auto& [pos, one] : Data->hero->fightList)
        if (one->baseInfo && one->baseInfo->uid == info.uid) fights = one;
    inTxt->setActive(fights != nullptr);
    if (fights)
        inTxt->set(fights->upgrade_level > 0 ? tr("TavernHeroItem.inTxt.2", fights->upgrade_level)
                                             : tr("TavernHeroItem.inTxt"));
}

// --- a kept hero ---

void TavernOKPanel::onCreate() {
    removeBtn->onClick = {this, [this] { send(CMD.RoleMerge_delNegotiate); }};
    okBtn->onClick = {this, [this] { send(CMD.RoleMerge_exchangeNegotiate); }};
}

void TavernOKPanel::show(const hero_info& who, const THeroInfo& info, int room) {
    room_ = room;
    who_ = who.uid;
    hero->show(who.model);
    heroNameTxt->set(HeroConstants::getHeroName(who));
    countTxt->show(soul(info.price));
    disTxt->show(info.expire, {this, [this] { setActive(false); }}, CountdownLabel::Hours);
    setActive(true);
}

void TavernOKPanel::follow(const std::map<int, THeroInfo>& rooms) {
    auto now = rooms.find(room_);
    if (now == rooms.end() || now->second.uid != who_) setActive(false);
}

void TavernOKPanel::send(std::string_view command) {
    Socket->Ask(command, {{"id", room_}});
    setActive(false);
}

// --- the panel ---

void TavernPanel::onCreate() {
    mergyBtn->onClick = {this, [] {
                             main->recruit->hideTavernPanel();
                             main->items->showMergePanel1(1);
                         }};
    freshBtn->onClick = {this, &TavernPanel::flush};
    Tooltip::explain(*tipBtn, tr("Tavern.tip"));
    for (int room = 0; room < int(keep.size()); ++room) {
        keep[size_t(room)].onClick = {this, [this, room] { openRoom(room); }};
        keep[size_t(room)].showLock();
    }
}

void TavernPanel::follow(Bindings& bind) { bind(Data->role->hero_soul, soulTxt, AtOnce); }
void TavernPanel::ask() { replies.ask(); }

void TavernPanel::onInfo(const Message& msg) {
    info_ = TavernInfo::read(msg.data());
    showKeepArea();
    showHeros();
    const FreeOrPrice cost = flushCost(); // the question tells the first price, the button all later ones
    countTxt->set(
        cost.free >= 0 ? tr("TavernPanel.countTxt", cost.free, Cache->setting("scout_refresh_free_num")) : cost.text());
    if (okPanel->isActive()) okPanel->follow(info_.negotiateList);
}

void TavernPanel::showKeepArea() {
    for (int room = 0; room < int(keep.size()); ++room) {
        auto& place = keep[size_t(room)];
        auto kept = info_.negotiateList.find(room);
        auto* who = kept == info_.negotiateList.end() ? nullptr : HeroConstants::getHeroInfo(kept->second.uid);
        auto left = [this, who] {
            Tip->show(tr("TavernPanel.left", HeroConstants::getHeroName(*who)));
            ask(); // perhaps they are for sale again
        };
        if (who && kept->second.expire > Data->role->now())
            place.show(*who, kept->second.expire, soul(kept->second.price), {this, left});
        else
            room < info_.room_max ? place.showOpen() : place.showLock();
    }
}

void TavernPanel::showHeros() {
    for (size_t i = 0; i < heros.size(); ++i) {
        heros[i].setActive(i < info_.playersList.size());
        if (i < info_.playersList.size()) heros[i].show(info_.playersList[i]);
    }
}

void TavernPanel::openRoom(int room) {
    if (keep[size_t(room)].state() == KeepScrollItem::Locked)
        return offerRoom([this] { return info_.buy_num; }, {this, [] { Socket->Ask(CMD.RoleMerge_buyRoom); }});
    auto& kept = info_.negotiateList[room];
    if (auto* who = HeroConstants::getHeroInfo(kept.uid)) okPanel->show(*who, kept, room);
}

// --- buying ---

int TavernPanel::priceOfOffer(int uid) const { // -1: the offer is gone
    auto offer = std::ranges::find(info_.playersList, uid, &THeroInfo::uid);
    return offer == info_.playersList.end() || offer->status ? -1 : offer->price;
}

void TavernPanel::exchange(const hero_info& who, int price) {
    // A refresh may change the offers while the question is open.
    Subject offer{this, [this, uid = who.uid] { return priceOfOffer(uid); }};
    auto buy = [uid = who.uid] { Socket->Ask(CMD.RoleMerge_exchangeHero, {{"uid", uid}}); };
    confirm(tr("TavernHeroItem.Dialog2", price, HeroConstants::getHeroName(who)), {this, buy}, offer,
        {.title = tr("TavernHeroItem.Dialog1")});
}

FreeOrPrice TavernPanel::flushCost() const {
    int free = Cache->number("scout_refresh_free_num") - info_.flush_hero_num, paid = std::max(0, -free);
    return {free, priceOf(Cache->ScoutRefreshPayList, paid + 1, &scout_refresh_pay::req)};
}

void TavernPanel::flush() {
    Subject times{this, [this] { return info_.flush_hero_num; }};
    flushCost().take(DiamondsTip::TavernFresh, "TavernPanel.DiamondsDialog",
        {this, [] { Socket->Ask(CMD.RoleMerge_heroFlush); }}, times);
}
