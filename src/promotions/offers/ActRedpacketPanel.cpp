#include "promotions/offers/ActRedpacketPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/standOut.h"
#include "core/publisher/GameManager.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "hub/IndexMain.h"
#include "items/BagData.h"
#include "social/ChatData.h"

static int64_t vouchersFor(const PromotionData::ActRedInfo& pack) {
    auto voucher = ResInfo::str2info(pack.req);
    return voucher ? Services::Data->bag->getItemCount(voucher->key) : 0;
}

static bool isGift(const PromotionData::ActRedInfo& pack) { // costs no money
    constexpr int free = 1;
    return pack.index == free || vouchersFor(pack) > 0;
}

// --- a pack ---

void ActRedShowItem::onCreate() {
    buyBtn->onClick = {this, [this] { panel_->take(pack_); }};
}

void ActRedShowItem::show(const PromotionData::ActRedInfo& pack) {
    constexpr int free = 1, most = 6;
    pack_ = pack;
    setActive(true);
    showItem->set("redFan" + shown(std::clamp(pack.red_num, 1, most)));
    getTxt1->set(tr("ActRedShowItem.getTxt1", StringUtil::formatCount(amountOf(pack.res))));
    auto* packet = Cache->RedPacketList[pack.red_id];
    getTxt2->setActive(packet);
    if (packet) getTxt2->set(tr("ActRedShowItem.getTxt2", pack.red_num, amountOf(packet->res)));
    desc2Txt->setActive(!pack.res_ex.empty());
    desc2Txt->set(
        tr("ActRedShowItem.getStr", StringUtil::join(ResInfo::str2itemList(pack.res_ex), "、",
                                        [](const ItemInfo& item) { return item.title() + "x" + shown(item.num); })));

    auto* pay = Cache->PayInfo[pack.pay_id];
    const int64_t vouchers = vouchersFor(pack);
    const bool gift = pack.index == free, taken = pack.done == 1;
    prizeTxt->set(gift       ? tr("ActRedShowItem.free")
                  : vouchers ? tr("ActRedShowItem.prizeTxt")
                  : pay      ? tr("PriceTag.money", pay->price)
                             : tr("ActRedShowItem.notForSale"));
    voucherTxt->setActive(!gift && !taken && vouchers > 0);
    if (pack.res_ex.empty()) voucherTxt->node().moveTo(desc2Txt->node().pos());
    voucherTxt->set(tr("ActRedShowItem.voucherTxt", pay ? pay->price : 0, vouchers));
    standOut(*buyBtn, gift);
    buyBtn->setActive(!taken);
    buyBtn->enable((gift || vouchers || pay) && !panel_->rests(pack.index));
    getTxt->setActive(taken);
    showItem->node().alpha = taken ? .35f : 1;
}

// --- the panel ---

static constexpr float packetsFly = 6; // within this many seconds, as their state is asked for first

void ActRedpacketPanel::onCreate() {
    for (auto& one : packet)
        one->set("redFlying");
}

void ActRedpacketPanel::onEnable() {
    known_ = false;
    snow->play("redSnow", 3);
    snow->rate = 6;
    showFriends();
    show();
}

void ActRedpacketPanel::onInfo(const Message& msg) {
    auto& offers = Data->of<PromotionData>();
    offers.actRedInfo = msg.as<PromotionData::ActRedData>();
    std::set<int> taken;
    for (auto& one : offers.actRedInfo.list)
        if (one.done == 1) taken.insert(one.index);
    const bool more = known_ && taken.size() > taken_.size();
    known_ = true;
    taken_ = std::move(taken);
    if (!Manager->paying()) paying_ = 0;
    delivered_ = false;
    show();
    if (more) handOut();
}

void ActRedpacketPanel::onPaid(const Message&) {
    delivered_ = paying_ != 0;
    if (delivered_) main->reveal(*this, packetsFly);
}

void ActRedpacketPanel::onUpdate() { // the payment was cancelled or has failed
    if (paying_ && !delivered_ && !Manager->paying()) {
        paying_ = 0;
        show();
    }
}

void ActRedpacketPanel::show() {
    auto& offer = Data->of<PromotionData>().actRedInfo;
    timeTxt->show(offer.end_time);
    for (size_t i = 0; i < pack.size(); ++i) {
        pack[i].setActive(i < offer.list.size());
        if (i < offer.list.size()) pack[i].show(offer.list[i]);
    }
}

void ActRedpacketPanel::take(const PromotionData::ActRedInfo& pack) {
    if (isGift(pack)) {
        auto given = [this](const Message&) {
            main->reveal(*this, packetsFly);
            replies.ask();
        };
        Socket->Ask(CMD.ActRedpacket_reward, {{"index", pack.index}}, {this, given});
    } else if (auto* offer = Cache->PayInfo[pack.pay_id]) {
        if (!Manager->paying()) paying_ = pack.index;
        Manager->pay(offer->price, offer->name, *offer);
        show();
    }
}

// --- the players at the windows ---

static std::vector<ChatData::Msg> lastSpeakers(size_t most) {
    auto& chat = Services::Data->of<ChatData>();
    std::vector<ChatData::Msg> all;
    auto known = [&](const ChatData::Msg& line) {
        return line.mod.empty() || line.uid == "sys" || line.uid == "npc" ||
               line.uid == Services::Data->role->uid.get() ||
               std::ranges::find(all, line.uid, &ChatData::Msg::uid) != all.end();
    };
    for (auto* channel : {&chat.msgList, &chat.familyList, &chat.knightList, &chat.priList})
        for (auto line = channel->rbegin(); line != channel->rend() && all.size() < most; ++line)
            if (!known(*line)) all.push_back(*line);
    return all;
}

void ActRedpacketPanel::showFriends() {
    auto all = lastSpeakers(friends);
    constexpr float high = 178;
    for (size_t i = 0; i < size_t(friends); ++i) {
        const bool there = i < all.size();
        friendTxt[i].setActive(there);
        shutter[i].setActive(!there);
        rail[i].set("redRail1");
        const Vec2 feet = rail[i].node().rest() - Vec2{0, 14};
        guest[i].pose(there ? all[i].mod : "", {.feet = feet, .high = high, .does = "wave", .shadow = false});
        if (there) friendTxt[i].set(plain(all[i].name));
    }
    own->pose(Data->role->mod, {.feet = {0, -236}, .high = 226, .does = "cheer", .looks = BaseAvatar::Right});
}

void ActRedpacketPanel::handOut() {
    SoundUtils::PlaySFX("packetsFly");
    own->model->play("throw", {this, [this] { own->model->play("cheer"); }});
    main->reveal(*this, 2.4f);
    Moves::Rows flights;
    const Vec2 hand{30, -110};
    size_t place = 0;
    for (size_t i = 0; i < packet.size(); ++i, ++place) {
        while (place < size_t(friends) && !guest[place].isActive())
            ++place;
        if (place >= size_t(friends)) break;
        const Vec2 window = rail[place].node().rest() + Vec2{34, 30};
        const float wait = .2f * float(i);
        flights.push_back({packet[i], Motion::Place, hand, window, .6f, wait});
        flights.push_back({packet[i], Motion::Turn, 0, 360, .6f, wait});
        rail[place].fadeTo("redRail2", .6f + wait);
    }
    moves->play(std::move(flights)).then({this, &ActRedpacketPanel::thank});
}

void ActRedpacketPanel::thank() {
    const size_t one = size_t(process().chance.between(0, 2));
    if (!guest[one].isActive()) return;
    guest[one].model->play("cheer");
    talk->say(tr("ActRedpacketPanel.thanks"), guest[one].overHead(), {.stay = 4});
}
