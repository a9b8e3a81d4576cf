// The four chat channels, their lines in the town, and red packets.
#include "PracticeTest.h"
#include "core/lists/DropDown.h"
#include "engine/draw/Text.h"
#include "engine/system/Preferences.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "social/SocialHub.h"
#include "social/chat/ChatPanel.h"

namespace {

struct Chat : HubTest {
    ChatPanel* chat = nullptr;
    void SetUp() override {
        makeScene(
            R"({"red_packet": [{"id": 1, "name": "小小心意"}, {"id": 2, "name": "好事成双"}],
            "league_position": [{"position": "2", "name": "亲王"}], "guide": [{"id": 21003}],
            "chat_robot": [{"id": "1_2_36002_1", "kind": 1, "server_day": 2, "name": "小满", "message": "早"},
                {"id": "1_2_36003_2", "kind": 2, "server_day": 2, "name": "慢半拍", "message": "晚"}]})");
    }
    void visit(
        std::string_view role = R"({"uid": "7", "role_name": "艾琳", "level": 20, "league_id": 1, "server_day": 9})") {
        enter(role);
        client.reply("Role.getInfo",
            R"({"chat": {"list1": [{"type": 1, "uid": "2", "name": "小满", "msg": "早"}], "list2": []}})");
    }
    void open() {
        hub->social->showChatPanel();
        chat = hub->social->chatPanel.get();
        client.step();
    }
    void hear(int type, const std::string& msg, const std::string& more = "") {
        client.reply("Chat.msg", R"({"type": )" + std::to_string(type) + R"(, "uid": "2", "name": "小满", "msg": ")" +
                                     msg + '"' + more + "}");
    }
    std::string lines() {
        std::string all;
        for (auto* row : chat->list->rows())
            all += row->contentTxt->plainText() + "|";
        return all;
    }
    void type(const std::string& text) {
        chat->chatInput->set(text);
        client.press("ChatPanel/sendBtn");
    }
};

TEST_F(Chat, CodesOfFacesBecomePictures) {
    EXPECT_EQ(withFaces("早{3}{9}"), "早[pic={3}]{9}");
    EXPECT_EQ(withFaces("[pic=gold]"), plain("[") + "pic=gold]") << "nobody shows other pictures";
    visit();
    open();
    hear(1, "早{3}好");
    client.step();
    auto& runs = chat->list->rows().back()->contentTxt->block().runs;
    ASSERT_EQ(runs.size(), 3u);
    EXPECT_EQ(runs[1].picture, "{3}");
    EXPECT_GT(runs[2].x, runs[1].x) << "it has its own room";
}

TEST_F(Chat, KeepsTheNewestLinesOfEachChannel) {
    client.process.preferences().set(GlobalTools::ChatHistoryMsg, std::string("2,4"));
    visit();
    for (int i = 0; i < 25; ++i)
        hear(1, std::to_string(i));
    for (int i = 0; i < 9; ++i)
        hear(4, std::to_string(i));
    hear(5, "哪里来的");
    EXPECT_EQ(Data->of<ChatData>().msgList.size(), 20u);
    EXPECT_EQ(Data->of<ChatData>().msgList.front().msg, "5");
    EXPECT_EQ(Data->of<ChatData>().allChatList->size(), 8u);
    EXPECT_EQ(Data->of<ChatData>().allChatList->front().msg, "1") << "everybody's words do not reach the town";
    EXPECT_EQ(Data->of<ChatData>().said->msg, "哪里来的");
}

TEST_F(Chat, OnlyTheFactionLightsTheDot) {
    visit();
    auto& unread = Data->of<ChatData>().unread;
    hear(1, "早");
    EXPECT_EQ(unread, 0);
    client.reply("Chat.msg", R"({"type": 2, "uid": "7", "msg": "我说的"})");
    EXPECT_EQ(unread, 0);
    client.process.preferences().set(GlobalTools::ChatMsg, 0);
    hear(2, "早");
    EXPECT_EQ(unread, 0);
    client.process.preferences().remove(GlobalTools::ChatMsg);
    hear(2, "早");
    EXPECT_EQ(unread, 1);
    open();
    EXPECT_EQ(unread, 0);
    hear(2, "在吗");
    EXPECT_EQ(unread, 1) << "the chat shows another channel";
    client.press("ChatPanel/tabBtn2");
    hear(2, "在");
    EXPECT_EQ(unread, 0);
}

TEST_F(Chat, RobotsSpeakInTheFirstDaysOfAServer) {
    visit(R"({"uid": "7", "role_name": "艾琳", "level": 3, "server_id": 7, "server_day": 2})");
    client.step(5);
    ASSERT_EQ(Data->of<ChatData>().msgList.size(), 2u) << "once, though the clock may tick twice in a second";
    EXPECT_EQ(Data->of<ChatData>().msgList.back().uid, "npc");
    EXPECT_EQ(Data->of<ChatData>().familyList.size(), 1u);
}

TEST_F(Chat, WhatWasMissedComesAfterAReconnection) {
    visit();
    hear(4, "汤好了");
    client.reply("Chat.logs", R"({"list1": [{"type": 1, "msg": "一"}, {"type": 1, "msg": "二"}]})");
    EXPECT_EQ(Data->of<ChatData>().msgList.size(), 2u);
    EXPECT_EQ(Data->of<ChatData>().knightList.size(), 1u) << "nothing was told of that channel";
    open();
    client.reply("Chat.logs", R"({"list1": [{"type": 1, "msg": "三"}]})");
    EXPECT_EQ(lines(), "三|");
}

TEST_F(Chat, ShowsWhatIsSaidAtOnce) {
    visit();
    open();
    EXPECT_EQ(lines(), "早|") << "before any answer";
    hear(2, "阵营的事");
    hear(1, "[ff0000]大家好");
    EXPECT_EQ(lines(), "早|大家好|");
    for (int i = 0; i < 10000; ++i)
        client.socket().receive(
            {"Chat.msg", boost::json::parse(R"({"c": "Chat", "m": "msg", "data": {"type": 1, "uid": "2", "msg": ")" +
                                            std::to_string(i) + "\"}}")});
    client.step(1);
    EXPECT_EQ(chat->list->Length(), 20);
    EXPECT_TRUE(lines().ends_with("|9999|"));
    EXPECT_GE(chat->list->offset, chat->list->room()) << "the newest is seen";
}

TEST_F(Chat, NobodyTakesTheWindowWithBlankLines) {
    visit();
    open();
    hear(1, "\\n\\n\\n\\n");
    hear(1, "一\\n\\n二", R"(, "position": 2)");
    client.reply("Chat.msg", R"({"type": 1, "uid": "sys", "msg": "公告\n第二行"})");
    client.step();
    EXPECT_EQ(lines(), "早|……|一二|公告\n第二行|");
    EXPECT_EQ(chat->list->rows()[2]->posTxt->plainText(), "亲王");
}

TEST_F(Chat, WordsThatDidNotGetThroughAreBack) {
    visit();
    open();
    type("你好\\n，大家\n");
    EXPECT_EQ(asked(), R"(Chat.send {"type":1,"msg":"你好，大家"})");
    EXPECT_EQ(chat->chatInput->text(), "");
    chat->chatInput->set("还有");
    client.refuse("Chat.send", "太快了");
    client.step();
    EXPECT_EQ(chat->chatInput->text(), "你好\\n，大家\n还有");
    client.press("ChatPanel/chatInput");
    EXPECT_FALSE(chat->chatInput->chosen()) << "one goes on typing";
    type("\n\n");
    EXPECT_EQ(sent("Chat.send"), 1) << "there is nothing in it";

    client.press("ChatPanel/tabBtn3");
    EXPECT_EQ(client.text("DialogManager/context"), "点一下别人说的话，就可以和他私聊") << "with nobody";
    client.press("DialogManager/yesBtn");
    type("有人吗");
    EXPECT_EQ(client.toasts().back(), "先选一位想说话的人");
    client.step();
    EXPECT_EQ(chat->chatInput->text(), "有人吗");

    hub->social->showPrivateChat({.uid = "2", .name = "小满"});
    EXPECT_EQ(chat->chatInput->text(), "有人吗");
    type("在吗");
    chat->chatInput->set("悄悄告诉你");
    hub->social->showPrivateChat({.uid = "3", .name = "慢半拍"});
    client.refuse("Chat.send", "太快了");
    client.step();
    EXPECT_EQ(chat->chatInput->text(), "") << "that was meant for somebody else";
    type("在吗");
    client.press("ChatPanel/tabBtn1");
    client.refuse("Chat.send", "太快了");
    client.step();
    EXPECT_EQ(chat->chatInput->text(), "") << "nor was it for all";
}

TEST_F(Chat, ALineLeadsToWhoeverSaidIt) {
    visit();
    open();
    client.reply("Chat.msg", R"({"type": 1, "uid": "sys", "msg": "公告"})");
    client.reply("Chat.msg", R"({"type": 1, "uid": "7", "name": "艾琳", "msg": "我"})");
    auto rows = chat->list->rows();
    for (auto* silent : {rows[1], rows[2]}) {
        silent->itself->tap();
        EXPECT_FALSE(client.shows("DropDownPanel"));
    }
    auto choose = [&](size_t word) {
        chat->list->rows()[0]->itself->tap();
        client.step();
        chat->node().children().back()->get<DropDownPanel>()->list->rows()[word]->itself->tap();
        client.step();
    };
    choose(2);
    EXPECT_EQ(asked(), R"(Friend.addFriend {"uid":"2"})");
    choose(3);
    EXPECT_EQ(asked(), R"(Friend.addBlack {"uid":"2","roleName":"小满","mod":""})");
    choose(0);
    EXPECT_EQ(client.text("ChatPanel/priNameTxt"), "对 小满 说");
    EXPECT_EQ(client.process.touches().focus(), chat->chatInput.get()) << "one can type at once";
    type("在吗");
    EXPECT_EQ(asked(), R"(Chat.send {"type":3,"msg":"在吗","uid":"2"})");
    client.reply("Chat.msg", R"({"type": 3, "uid": "7", "touid": "2", "msg": "在吗"})");

    client.reply("Friend.addBlack");
    EXPECT_EQ(lines(), "") << "what was said to them is gone as well";
    EXPECT_FALSE(client.shows("ChatPanel/priNameTxt"));
    client.press("ChatPanel/tabBtn1");
    client.step();
    EXPECT_EQ(lines(), "公告|我|") << "nothing is left of whoever was blocked";
}

TEST_F(Chat, OnlyOpeningAndGrabbingFollowARedPacket) {
    visit();
    open();
    constexpr const char* inFaction = R"({"id": "p1", "cfgid": 1, "type": 2, "name": "小满", "my": 2, "mycount": 3})";
    client.reply("Chat.getredpacket", inFaction);
    EXPECT_EQ(chat->channel(), 2);
    EXPECT_EQ(client.text("redBtn/descTxt"), "小满 在阵营频道发了红包");
    EXPECT_EQ(client.text("sendRedBtn/nameTxt"), "好事成双");
    EXPECT_EQ(client.text("sendRedBtn/descTxt"), "还有 3 个可以发");

    client.press("ChatPanel/tabBtn1");
    client.reply("Chat.redpacket", R"({"type": 2})");
    client.reply("Chat.getredpacket", inFaction);
    EXPECT_EQ(chat->channel(), 1) << "the player may be typing";
    EXPECT_FALSE(client.shows("sendRedBtn")) << "those are for a faction or an order";

    client.press("redBtn/okBtn");
    EXPECT_EQ(asked(), R"(Chat.recvredpacket {"type":2,"id":"p1"})");
    client.reply("Chat.recvredpacket", R"({"done": 0, "id": "p2", "cfgid": 2, "type": 2, "name": "慢半拍"})");
    EXPECT_EQ(client.toasts().back(), "来晚了一步，红包已经被领完");
    EXPECT_EQ(chat->channel(), 2);
    EXPECT_EQ(client.text("redBtn/nameTxt"), "好事成双");
    EXPECT_TRUE(client.shows("sendRedBtn")) << "the answer tells nothing of the own ones";

    hub->social->chatPanel.hide();
    hub->social->showPrivateChat({.uid = "2", .name = "小满"});
    client.reply("Chat.getredpacket", inFaction);
    EXPECT_EQ(chat->channel(), 3) << "that was asked for";
}

TEST_F(Chat, CommandsOfDevelopersAreNoTalk) {
    visit();
    open();
    type("bar|x");
    EXPECT_EQ(asked(), R"(Arena.combatlog {"id":"x"})");
    EXPECT_EQ(chat->chatInput->text(), "bar|x");
    type("g|无");
    EXPECT_TRUE(chat->isActive());
    type("g|21003");
    EXPECT_FALSE(chat->isActive());
    EXPECT_EQ(sent("Chat.send"), 0);
    EXPECT_FALSE(Data->role->isGm);
}

TEST_F(Chat, TheTownShowsTheChosenChannels) {
    visit();
    open();
    chat->editBtn->tap();
    for (int box : {1, 2, 3, 4})
        client.press("editPanel/checkBox" + std::to_string(box));
    client.press("editPanel/submitBtn");
    EXPECT_TRUE(client.shows("editPanel")) << "none is chosen";
    client.press("editPanel/checkBox2");
    client.press("editPanel/submitBtn");
    EXPECT_EQ(asked(), R"(Chat.all {"types":"2"})");
    EXPECT_FALSE(client.shows("editPanel"));
}

struct ChatPractice : PracticeTest {};

TEST_F(ChatPractice, PeopleAnswerAndPacketsGoRound) {
    enter(9);
    visitor->ask("Chat.send", {{"type", 3}, {"uid", "102901"}, {"msg", "在吗"}});
    practice->pass(10);
    JsonValue logs = visitor->ask("Chat.logs");
    Json talks = Json(logs)["data"]["list3"];
    EXPECT_EQ(talks[talks.size() - 2]["toname"].text(), "慢半拍");
    EXPECT_EQ(talks[talks.size() - 1]["uid"].text(), "102901") << "they answer";

    for (auto* command : {"Role.info", "Friend.addFriend", "Friend.addBlack"})
        EXPECT_TRUE(Json(visitor->ask(command, {{"uid", "npc"}})).has("error"))
            << command << ": nobody wrote that line";

    JsonValue packet = visitor->ask("Chat.getredpacket");
    JsonObject grab{{"type", 1}, {"id", Json(packet)["data"]["id"].text()}};
    JsonValue first = visitor->ask("Chat.recvredpacket", grab), second = visitor->ask("Chat.recvredpacket", grab);
    EXPECT_EQ(Json(first)["data"]["done"].number(), 1);
    EXPECT_EQ(Json(first)["change"]["give"].text(), "2:gold:50");
    EXPECT_EQ(Json(second)["data"]["done"].number(), 0) << "it is gone";
    visitor->login("lin");
    JsonValue later = visitor->ask("Chat.recvredpacket", grab);
    EXPECT_EQ(Json(later)["data"]["done"].number(), 0) << "also for who comes back";
    JsonValue given = visitor->ask("Chat.sendredpacket", {{"type", 2}});
    EXPECT_EQ(Json(given)["data"]["next"].number(), 2) << "one is left";
}

} // namespace
