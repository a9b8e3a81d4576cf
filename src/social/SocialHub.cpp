#include "social/SocialHub.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/tools/GameDay.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "data/records/Settings.h"
#include "engine/Process.h"
#include "engine/system/Preferences.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "social/chat/ChatPanel.h"
#include "social/comments/BBSPanel.h"
#include "social/mail/EmailPanel.h"
#include "social/older/ChatItem.h"

void SocialHub::join(HubRows& hub) {
    hub.section(20, "chat", {this, &SocialHub::onChat});
    auto& role = *Data->role;
    Handler<> chat{this, &SocialHub::showChatPanel};
    Handler<> mail{this, [this] {
                       Data->role->email = 0;
                       showEmailPanel();
                   }};
    hub.menu({
        .name = "ChatPanel",
        .button = "chatBtn",
        .open = chat,
        .link = chat,
        .waits = {role.redpacket},
        .runs = [this] { return process().preferences().number(GlobalTools::UserInfoScreen, 1) != 0; },
    });
    hub.menu({
        .name = "EmailPanel",
        .button = "emailBtn",
        .open = mail,
        .link = mail,
        .waits = {role.email},
        .counts = true,
    });
}

// --- chat ---

void SocialHub::onStart() {
    invoke(1, &SocialHub::checkAutoChat, 1);
    askForTown();
}

void SocialHub::askForTown() {
    if (Socket) Socket->Send(CMD.Chat_all, {{"types", ChatEditPanel::channels()}});
}

void SocialHub::onChat(Json logs) { // later bundles would repeat lines that are already known
    if (!Data->of<ChatData>().Init) fill(logs);
}

void SocialHub::fill(Json logs) {
    auto& chat = Data->of<ChatData>();
    const bool first = !chat.Init;
    chat.init(logs);
    if (!first) return;
    showMsgList.assign(chat.msgList.begin(), chat.msgList.end());
    showChatScreen();
}

void SocialHub::showChatScreen() { // lets them fly by, one after the other, while the town is visible
    if (main->town->indexPanel.visible()) {
        if (showMsgList.empty()) return;
        ChatData::Msg line = std::move(showMsgList.front());
        showMsgList.pop_front();
        Data->of<ChatData>().floats.update(std::move(line));
    }
    invoke(5, &SocialHub::showChatScreen);
}

void SocialHub::onChatMsg(const Message& msg) {
    auto line = msg.as<ChatData::Msg>();
    bool wanted = process().preferences().number(GlobalTools::ChatMsg, 1) == 1;
    bool news = line.type == ChatData::Faction && line.uid != Data->role->uid && wanted;
    auto& chat = Data->of<ChatData>();
    const bool read = chatPanel.visible() && chatPanel->channel() == line.type;
    if (news && !read) chat.unread.update(1);
    chat.addMsg(std::move(line), ChatEditPanel::shows(line.type));
}

void SocialHub::checkAutoChat() {
    auto& role = *Data->role;
    if (role.server_day > 2) return;
    const int64_t now = role.now(), second = now - GameDay::begin(now);
    auto& chat = Data->of<ChatData>();
    for (int kind : {1, 2}) {
        std::string key;
        for (int part : {role.server_id % 2, role.server_day.get(), int(second), kind})
            key += (key.empty() ? "" : "_") + std::to_string(part);
        auto* row = Cache->ChatRobotList[key];
        if (!row || std::exchange(lastRobot_, key) == key || !chat.Init) continue;
        auto* faction = Cache->LeagueInfoList[role.league_id];
        ChatData::Msg line{
            .type = row->kind,
            .uid = "npc",
            .name = row->name,
            .msg = row->message,
            .mod = row->model,
            .time = GameDay::text(now, "MM-dd HH:mm"),
            .quality = row->appraise,
            .position = row->position,
            .short_name = faction ? faction->short_name : "",
        };
        showMsgList.push_back(line);
        constexpr bool toTown = false; // it flies by there, but does not stay
        chat.addMsg(std::move(line), toTown);
    }
}

void SocialHub::lightChat(const int& unread) {
    auto& town = *main->town->indexPanel.get();
    town.chatTipSign->showNumber(unread, town.chatBtn->enabled);
}

void SocialHub::showChatPanel() {
    Data->of<ChatData>().unread.update(0);
    chatPanel.showOver();
}

void SocialHub::showPrivateChat(const ChatData::Msg& with) {
    showChatPanel();
    chatPanel->showPri(with);
}

void SocialHub::onChatRedPacket(const Message& msg) {
    redPacketCame = true;
    Data->role->redpacket.update(msg.data()["type"].number());
    Socket->Send(CMD.Chat_getredpacket);
}

// --- mail ---

void SocialHub::showEmailPanel() { emailPanel.show(); }

void SocialHub::onEmailNew(const Message&) {
    if (!emailPanel.visible()) Data->role->email.update(std::max(1, Data->role->email.get()));
}

// --- comments ---

void SocialHub::showBBSPanel(const hero_info& hero) {
    bbsPanel.hide(); // it may lie below the card from which it is opened
    bbsPanel.showOver().show(hero);
}

// --- how tests and pictures open the panels ---

void SocialHub::panels(PanelList& all) {
    all.add("ChatPanel", [this] { showChatPanel(); });
    all.add("ChatPanel.faction", [this] { showChatPanel(); }).press("tabBtn2");
    all.add("ChatPanel.private", [this] { showPrivateChat({.uid = "101820", .name = "月亮请假了", .quality = 6}); });
    all.add("ChatEditPanel", [this] {
        showChatPanel();
        chatPanel->editBtn->tap();
    });
    all.made<ChatItem>("ChatItem", [](auto& line) {
        line.nameText = "小满";
        line.node().page = true;
        line.back->dress.look = "paper";
        line.show("今天也赢了{1}，晚上一起喝热汤吧{3}{99}，记得带上你的提灯，路上有点黑{2}");
    });
    all.add("EmailPanel", [this] { showEmailPanel(); });
    all.add("EmailPanel.letter", [this] { showEmailPanel(); }).press("EmailScrollItem/openBtn");
    auto letter = [this](std::string gifts, int state) {
        return [=, this] {
            showEmailPanel();
            emailPanel->detail->show(
                {.title = "阵营战捷报", .content = "昨晚的北门，是你们守住的。", .attachment = gifts, .state = state});
        };
    };
    all.add("EmailDetailPanel.many",
        letter("2:gold:50;2:coin:20000;3:food_2:5;3:iron_ore:20;3:forge_hammer:2;3:food_1:1", EmailData::New));
    all.add("EmailDetailPanel.claimed", letter("3:hero_1026:1", EmailData::Claimed));
    all.add("EmailDetailPanel.news", letter("", EmailData::New));
    all.add("BBSPanel", [this] { showBBSPanel(*Cache->heroList[1021]); });
    // A hero on whom nobody may comment yet.
    all.add("BBSPanel.strange", [this] { showBBSPanel(*Cache->heroList[1026]); });
    all.add("BBSPanel.newest", [this] { showBBSPanel(*Cache->heroList[1050]); }).press("tabBtn1");
}
