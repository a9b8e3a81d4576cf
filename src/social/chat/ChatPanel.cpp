#include "social/chat/ChatPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/IniFile.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/records/Events.h"
#include "data/records/Factions.h"
#include "data/records/Menus.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "engine/widgets/Touches.h"
#include "hub/Homes.h"
#include "hub/IndexMain.h"
#include "hub/guide/GuideManager.h"
#include "hub/town/TownHub.h"
#include "social/SocialHub.h"

void ChatPanel::onCreate() {
    ChatRoom::onCreate();
    editBtn->onClick = {this, [this] { editPanel->setActive(true); }};
    redBtn->okBtn->onClick = {this, &ChatPanel::grab};
    redBtn->okTxt->set(tr("ChatPanel.redBtn"));
    sendRedBtn->okTxt->set(tr("ChatPanel.sendRedBtn"));
    sendRedBtn->okBtn->onClick = {this, &ChatPanel::handOut};
}

void ChatPanel::showPlace() {
    constexpr std::string_view places[] = {"SocialHub", "FactionsHub", "FriendsHub", "KnightsHub"};
    node().dress.home = homeOf("", places[channel() - 1]);
    node().touch();
}

void ChatPanel::onEnable() {
    refill();
    showPlace();
    showPartner();
    showRed();
    opened_ = !std::exchange(main->social->redPacketCame, false);
    process().touches().focus(chatInput.get());
    if (!Socket) return;
    Socket->Send(CMD.Chat_getredpacket);
    if (!Data->of<ChatData>().Init) Socket->Send(CMD.Chat_logs, {{"type", channel()}});
}

// --- the lines ---

std::vector<ChatLine> ChatPanel::lines() const {
    std::vector<ChatLine> all;
    for (auto& msg : *Data->of<ChatData>().channel(channel()))
        all.push_back(lineOf(msg));
    return all;
}

void ChatPanel::onSaid(const ChatData::Msg& msg) {
    if (msg.type == channel()) add(lineOf(msg));
}

static std::string inBrackets(const std::string& text) { return text.empty() ? "" : "[" + text + "]"; }

static std::string nameOf(const ChatData::Msg& msg) {
    std::string faction = inBrackets(msg.short_name);
    if (msg.type == ChatData::Private && msg.touid == Services::Data->role->uid.get())
        return tr("ChatScrollItem.nameTxt.1", HeroConstants::getHeroName(plain(faction + msg.name), msg.quality));
    if (msg.type == ChatData::Private) // here "faction" is the speaker's, so it is left out
        return tr("ChatScrollItem.nameTxt.2", HeroConstants::getHeroName(plain(msg.toname), msg.toquality));
    std::string order = msg.uname.empty() ? "" : StringUtil::getStarName(msg.uname);
    std::string before = faction.empty() ? "" : msg.alias + faction;
    return HeroConstants::getHeroName(plain(before + order + msg.name), msg.quality);
}

static std::string zoneIcon(int zone) {
    switch (zone) {
    case 0: return "";
    case 7:
    case 8: return "icon3";
    case 9: return "icon2";
    case 10: return "icon1";
    default: return "icon5";
    }
}

ChatLine ChatPanel::lineOf(const ChatData::Msg& msg) {
    ChatLine line{.uid = msg.uid, .msg = msg.msg, .role_name = msg.name, .quality = msg.quality};
    if (msg.zone) line.zone = std::to_string(msg.zone);
    line.zoneIcon = zoneIcon(msg.zone);
    line.king = msg.king == 1;
    if (msg.uid == "sys") {
        constexpr int golden = 7;
        line.mod = "saber";
        line.name = HeroConstants::getHeroName(tr("ChatScrollItem.nameTxt.3"), golden);
        return line;
    }
    line.mod = msg.mod;
    line.name = nameOf(msg);
    auto* post = Cache->LeaguePositionList[std::to_string(msg.position)];
    if (msg.position) line.postIcon = std::to_string(msg.position) + "icon";
    if (post) line.post = HeroConstants::getHeroName(post->name, 8 - msg.position);
    return line;
}

// --- the channels ---

bool ChatPanel::mayEnter(int channel) {
    const char* why = channel == ChatData::Faction && !Data->role->league_id          ? "ChatPanel.familyBtn.Dialog"
                      : channel == ChatData::Knights && Data->role->union_id->empty() ? "ChatPanel.knightBtn.Dialog"
                                                                                      : nullptr;
    if (why) notice(tr(why));
    return !why;
}

void ChatPanel::entered() {
    opened_ = false;
    if (channel() == ChatData::Faction) Data->of<ChatData>().unread.update(0);
    showPlace();
    showPartner();
    showRed();
    if (channel() == ChatData::Private && !priInfo && Data->of<ChatData>().priList.empty())
        notice(tr("ChatPanel.priBtn.Dialog"));
}

void ChatPanel::showPri(const ChatData::Msg& with) {
    if (priInfo && priInfo->uid != with.uid) chatInput->set(""); // it was meant for somebody else
    priInfo = with;
    opened_ = false;
    enter(ChatData::Private);
    showPlace();
    showPartner();
    showRed();
    process().touches().focus(chatInput.get()); // the panel may have been open before
}

void ChatPanel::showPartner() {
    priNameTxt->setActive(priInfo && channel() == ChatData::Private);
    if (priInfo)
        priNameTxt->set(tr("ChatPanel.priNameTxt", HeroConstants::getHeroName(plain(priInfo->name), priInfo->quality)));
}

// --- the menu of a line ---

std::vector<std::string> ChatPanel::offers() const {
    std::vector<std::string> all;
    for (int number : {1, 2, 3, 4})
        all.push_back(tr("ChatScrollItem.btn." + std::to_string(number)));
    return all;
}

void ChatPanel::act(const ChatLine& line, int offer) {
    Handler<const Message&> added{this, [](auto&) { Tip->show(tr("ChatPanel.onAdd.tip")); }};
    auto block = [this, uid = line.uid](const Message&) {
        Tip->show(tr("ChatPanel.onBlack.tip"));
        Data->of<ChatData>().forget(uid);
        if (priInfo && priInfo->uid == uid) priInfo.reset();
        showPartner();
        refill();
    };
    switch (offer) {
    case 0: return showPri({.uid = line.uid, .name = line.role_name, .quality = line.quality});
    case 1: return main->town->showPlayerInfoPanel(line.uid);
    case 2: return void(Socket->Ask(CMD.Friend_addFriend, {{"uid", line.uid}}, added));
    case 3:
        Socket->Ask(CMD.Friend_addBlack, {{"uid", line.uid}, {"roleName", line.role_name}, {"mod", line.mod}},
            {this, block});
    }
}

// --- sending ---

void ChatPanel::send(const std::string& text, Handler<> lost) {
    JsonObject line{{"type", channel()}, {"msg", text}};
    if (channel() == ChatData::Private) {
        if (!priInfo) {
            Tip->show(tr("ChatPanel.OnSubmit.tip4"));
            return lost();
        }
        line["uid"] = priInfo->uid;
        lost = {this, [this, lost, with = priInfo->uid] {
                    if (channel() == ChatData::Private && priInfo && priInfo->uid == with) lost();
                }};
    }
    Socket->AskInTurn(CMD.Chat_send, line, {}, lost);
}

bool ChatPanel::isCommand(const std::string& typed) {
    auto& role = *Data->role;
    auto isPhrase = [&](std::string_view setting) { // an empty setting never matches
        auto& settings = Manager->GameSetting;
        std::string phrase = settings ? settings->find(setting).value_or("") : "";
        return !phrase.empty() && phrase == typed;
    };
    auto grant = [&](const char* preference, const char* tip) {
        process().preferences().set(preference, std::string("1"));
        role.isGm = true;
        chatInput->set("");
        Tip->show(tr(tip));
        return true;
    };
    if (isPhrase("GMPhrase")) return grant(GlobalTools::IsGM, "ChatPanel.OnSubmit.tip1");
    if (isPhrase("SuperPhrase")) {
        role.isSuper = true;
        return grant(GlobalTools::IsSuper, "ChatPanel.OnSubmit.tip2");
    }
    if (typed.find("r|") != typed.npos) { // replays a fight
        Socket->Ask({CMD.Arena_combatlog, CMD.Combat_complete}, {{"id", StringUtil::Split(typed, '|')[1]}});
        return true;
    }
    return typed.find("g|") != typed.npos && showStep(StringUtil::Split(typed, '|')[1]);
}

bool ChatPanel::showStep(const std::string& number) { // jumps to a step of the tutorial
    bool digits = !number.empty() && number.find_first_not_of("0123456789") == number.npos;
    if (!digits) return true;
    int step = toNumber(number);
    Tip->show(tr("ChatPanel.OnSubmit.tip3"));
    chatInput->set("");
    if (!Cache->GuideList[step]) return true;
    main->guide->showGuide(step);
    setActive(false);
    return true;
}

// --- red packets ---

void ChatPanel::onGetRed(const Message& msg) {
    auto& red = Data->of<ChatData>().redPacketInfo = msg.as<ChatData::RedPacketInfo>();
    if (red.id.empty()) Data->role->redpacket.update(0);
    if (std::exchange(opened_, false)) enterRed();
    // The packet is shown here, so it needs no other announcement.
    if (!red.id.empty()) main->social->redPacketCame = false;
    showRed();
}

static int channelOf(const ChatData::RedPacketInfo& red) {
    return red.type == ChatData::Faction || red.type == ChatData::Knights ? red.type : ChatData::World;
}

void ChatPanel::enterRed() { // switches to the channel in which it was handed out
    auto& red = Data->of<ChatData>().redPacketInfo;
    if (red.id.empty() || channelOf(red) == channel()) return;
    enter(channelOf(red));
    showPlace();
    showPartner();
}

void ChatPanel::showRed() {
    auto& red = Data->of<ChatData>().redPacketInfo;
    auto nameOf = [](int packet) -> std::string {
        auto* row = Cache->RedPacketList[packet];
        return row ? row->name : "";
    };
    redBtn->setActive(!red.id.empty());
    redBtn->nameTxt->set(nameOf(red.cfgid));
    const std::string giver = HeroConstants::getHeroName(plain(red.name), red.quality),
                      place = tr("ChatPanel.tabBtn" + std::to_string(channelOf(red)));
    redBtn->descTxt->set(tr("ChatPanel.redDescTxt", giver, place));
    bool here = channel() == ChatData::Faction || channel() == ChatData::Knights;
    sendRedBtn->setActive(here && red.my);
    sendRedBtn->nameTxt->set(nameOf(red.my));
    sendRedBtn->descTxt->set(tr("ChatPanel.redNumTxt", red.mycount));
}

void ChatPanel::grab() {
    auto& red = Data->of<ChatData>().redPacketInfo;
    Socket->Ask(CMD.Chat_recvredpacket, {{"type", red.type}, {"id", red.id}}, {this, &ChatPanel::onRecRed});
}

void ChatPanel::onRecRed(const Message& msg) {
    auto& red = Data->of<ChatData>().redPacketInfo;
    auto next = msg.as<ChatData::RedPacketInfo>();
    next.my = red.my;
    next.mycount = red.mycount;
    red = next;
    if (msg.data()["done"].number() != 1) Tip->show(tr("ChatPanel.onRecRed"));
    if (red.id.empty()) Data->role->redpacket.update(0);
    if (isActive()) enterRed();
    showRed();
}

void ChatPanel::handOut() {
    auto& red = Data->of<ChatData>().redPacketInfo;
    auto* row = Cache->RedPacketList[red.my];
    Handler<const Message&> next{this, [](const Message& msg) {
                                     Data->of<ChatData>().redPacketInfo.my = msg.data()["next"].number();
                                     Socket->Send(CMD.Chat_getredpacket);
                                 }};
    auto give = [next, type = channel()] { Socket->Ask(CMD.Chat_sendredpacket, {{"type", type}}, next); };
    Subject packet{this, [] { return Data->of<ChatData>().redPacketInfo.my; }};
    confirm(tr("ChatPanel.sendRedBtn.Dialog", row ? row->name : ""), {this, give}, packet);
}
