// Friends: blessings, requests, and removing friends.
#include "PracticeTest.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "social/friends/FirendPanel.h"
#include "social/friends/FriendsHub.h"

namespace {

struct Friends : HubTest {
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "friend_send_max", "value": "20"}, {"name": "friend_num_max", "value": "50"}, {"name": "black_max", "value": "9"},
            {"name": "friend_bless_recv_res", "value": "2:friendship:10"}, {"name": "goblin_shop_reset_time", "value": "12"},
            {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}]})");
        enter(R"({"role_name":"艾琳","level":28,"quality":4,"uid":"9","server_time":1716170400})");
        hub->friends->showFirendPanel();
        client.reply("Friend.getinfo", friends);
    }
    static constexpr const char* friends = R"({"bless_in_num": 3, "bless_out": ["c"],
            "friend": [{"uid": "c", "role_name": "丙", "online": 1}, {"uid": "a", "role_name": "甲[b]", "quality": 1, "login_time": 1716084000, "cpi": 900, "vip": 2},
                {"uid": "b", "role_name": "乙", "login_time": 1716170000}, {"uid": "b", "role_name": "乙"}],
            "notify": {"1": {"uid": "x", "role_name": "未"}, "2": {"uid": "y", "role_name": "申"}, "3": {"uid": "z", "role_name": "酉"}},
            "bless_in": [{"uid": "a", "role_name": "甲"}, {"uid": "b", "role_name": "乙"}]})";
    template <class Row> std::string names(const DynamicScrollView<Row>& list) {
        std::string all;
        for (auto* row : list.rows())
            all += row->uid();
        return all;
    }
    std::string asking() {
        std::string all;
        for (int i = 0; i < panel().agreePanel->list->Length(); ++i)
            all += panel().agreePanel->list->row(i)->uid();
        return all;
    }
    FirendPanel& panel() { return *hub->friends->firendPanel.get(); }
};

TEST_F(Friends, AreBlessedOneAfterTheOther) {
    EXPECT_EQ(names(*panel().list), "abc") << "each once, and who was blessed last";
    EXPECT_EQ(client.text("FirendPanel/list/#1/nameTxt"), "甲[b]");
    EXPECT_EQ(client.text("FirendPanel/list/#1/timeTxt"), "24小时前");
    EXPECT_EQ(client.numbers("FirendPanel"), "2 3/50 19 900 24 2 0 19863 0 3") << "the lights tell how many wait";
    EXPECT_EQ(client.text("FirendPanel/firendTxt"), "今天还可祝福 19 次");
    client.press("FirendPanel/list/#1/blessBtn");
    client.press("FirendPanel/list/#2/blessBtn");
    EXPECT_EQ(sent("Friend.bless"), 1);
    EXPECT_EQ(names(*panel().list), "abc") << "nobody has answered yet";
    client.refuse("Friend.bless", "no");
    EXPECT_EQ(asked(), R"(Friend.bless {"uid":"b","type":1})");
    client.press("FirendPanel/blessBtn");
    client.reply("Friend.bless", R"({"list": ["b"], "num": 2})");
    EXPECT_EQ(client.text("FirendPanel/firendTxt"), "今天还可领取 17 次");
    EXPECT_EQ(names(*panel().list), "ab") << "these blessings were received";
    client.press("FirendPanel/list/#1/getBtn");
    client.press("FirendPanel/firendBtn");
    client.reply("Friend.bless", R"({"list": ["a"], "num": 4})");
    EXPECT_EQ(client.text("FirendPanel/firendTxt"), "今天还可祝福 18 次");
    EXPECT_TRUE(panel().list->getChild(0)->find("blessBtn")->touchArea()->enabled)
        << "the refused one can be tried again";
    EXPECT_FALSE(panel().list->getChild(1)->find("blessBtn")->touchArea()->enabled);
    client.press("FirendPanel/blessBtn");
    EXPECT_EQ(names(*panel().list), "b");
    client.press("FirendPanel/list/#1/getBtn");
    client.reply("Friend.bless", R"({"list": ["b"], "num": 5})");
    EXPECT_EQ(names(*panel().list), "") << "what is collected leaves the list";
    client.press("FirendPanel/firendBtn");
    client.press("FirendPanel/list/#1/blessBtn");
    client.reply("Friend.bless", R"({"num": 3})");
    EXPECT_EQ(names(*panel().list), "bca") << "who is blessed goes behind the others";
    for (int fights : {0, 1}) {
        const Vec2 first = client.at("FirendPanel/list/#1/fightBtn").onCanvas();
        client.process.touches().press(first);
        client.process.touches().release(first);
        EXPECT_EQ(sent("Friend.fight"), fights) << "at first the finger may have meant who was there before";
        client.step(1);
    }
}

TEST_F(Friends, ASingleBlessingCalls) {
    client.reply("Friend.getinfo", R"({"bless_in_num": 19, "bless_in": [{"uid": "a"}]})");
    EXPECT_TRUE(client.shows("FirendPanel/blessBtn/bTip"));
    client.reply("Friend.getinfo", R"({"bless_in_num": 20, "bless_in": [{"uid": "a"}]})");
    EXPECT_FALSE(client.shows("FirendPanel/blessBtn/bTip")) << "no more can be collected today";
}

TEST_F(Friends, AreAwakeInTheTreeWhileTheyAreInTheGame) {
    auto& rows = *panel().list;
    EXPECT_EQ(rows.rows()[0]->figure->action, "doze");
    EXPECT_TRUE(client.shows("FirendPanel/list/#1/heart")) << "their blessing waits";
    EXPECT_EQ(rows.rows()[2]->figure->action, "sit");
    EXPECT_TRUE(client.shows("FirendPanel/list/#3/lamp"));
    EXPECT_FALSE(client.shows("FirendPanel/list/#3/heart"));
    client.press("FirendPanel/list/#3/seat");
    EXPECT_EQ(asked(), R"(Role.info {"uid":"c"})");
}

TEST_F(Friends, OnlyThoseLeaveWhoWereAnswered) {
    client.press("FirendPanel/inviteBtn");
    client.reply("Friend.getinfo", friends); // a blessing has come
    EXPECT_FALSE(client.shows("FirendPanel/inviteBtn/fTip")) << "they are being looked at";
    client.press("agreePanel/list/#2/agreeBtn");
    client.reply("Friend.agree", R"([{"uid": "y", "role_name": "申"}])");
    EXPECT_EQ(asking(), "xz");
    EXPECT_EQ(names(*panel().list), "abyc");
    client.press("agreePanel/noBtn");
    EXPECT_EQ(asking(), "xz");
    client.reply("Friend.ignore");
    EXPECT_EQ(panel().agreePanel->list->Length(), 0);
    EXPECT_FALSE(client.at("agreePanel/okBtn").touchArea()->enabled);
    client.press("agreePanel/closeBtn");
    client.press("FirendPanel/inviteBtn");
    EXPECT_EQ(panel().agreePanel->list->Length(), 0) << "they don't come back";
    client.press("agreePanel/closeBtn");

    client.press("FirendPanel/blessBtn");
    client.press("FirendPanel/delBtn");
    client.press("delPanel/list/#2/delBtn");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(names(*panel().delPanel->list), "abyc");
    client.reply("Friend.delFriend", R"({"uid": "b"})");
    EXPECT_EQ(names(*panel().delPanel->list), "ayc");
    client.press("delPanel/closeBtn");
    client.press("FirendPanel/blackBtn");
    EXPECT_EQ(client.numbers("blackPanel/numTxt"), "0/9");
    client.press("blackPanel/closeBtn");
    client.press("FirendPanel/firendBtn");
    EXPECT_EQ(names(*panel().list), "ayc") << "also when blessings were shown";
}

TEST_F(Friends, WhoTapsTwiceAcceptsOne) {
    client.press("FirendPanel/inviteBtn");
    client.step(1);
    auto tap = [&, first = client.at("agreePanel/list/#1/agreeBtn").onCanvas()] {
        client.process.touches().press(first);
        client.process.touches().release(first);
    };
    tap();
    client.reply("Friend.agree", R"([{"uid": "x"}])");
    client.step(.2);
    tap();
    EXPECT_EQ(sent("Friend.agree"), 1) << "the next one has moved up";
    client.step(1);
    tap();
    EXPECT_EQ(sent("Friend.agree"), 2);
    client.press("agreePanel/closeBtn");
    EXPECT_TRUE(client.shows("FirendPanel/inviteBtn/fTip")) << "others still wait";
}

TEST_F(Friends, AreFoundByName) {
    client.press("FirendPanel/addBtn");
    client.reply("Friend.recommend", R"([{"uid": "n", "role_name": "新"}])");
    client.press("addPanel/searchBtn");
    EXPECT_EQ(sent("Friend.addFriendByName"), 0);
    panel().addPanel->input->set("小满");
    client.press("addPanel/searchBtn");
    client.refuse("Friend.addFriendByName", "no");
    EXPECT_EQ(panel().addPanel->input->text(), "小满") << "the name is not lost";
    client.press("addPanel/searchBtn");
    client.reply("Friend.addFriendByName");
    EXPECT_EQ(panel().addPanel->input->text(), "");
    client.press("addPanel/closeBtn");
    client.press("FirendPanel/addBtn");
    EXPECT_EQ(sent("Friend.recommend"), 1) << "somebody is still on the list";
}

TEST_F(Friends, WhoWasAskedLeavesTheList) {
    client.press("FirendPanel/addBtn");
    client.reply("Friend.recommend", R"([{"uid": "n", "role_name": "新"}, {"uid": "m", "role_name": "旧"}])");
    client.press("addPanel/list/#1/addBtn");
    client.reply("Friend.addFriend", "{}");
    EXPECT_EQ(names(*panel().addPanel->list), "m");
}

struct Square : HubTest {
    void SetUp() override {
        makeScene();
        enter();
        client.errors();
        hub->friends->showCityPanel();
    }
};

TEST_F(Square, HasRoomForAFewOfThousands) {
    std::string list = R"({"role_name": "[b]夜😀", "mod": "saber", "short_name": "月"})";
    for (int i = 1; i < 5000; ++i)
        list += R"(,{"role_name": "x", "mod": "saber"})";
    size_t lines = client.process.log.recent().size();
    client.reply("Friend.online", R"({"online": [)" + list + "]}");
    client.step(30);
    EXPECT_EQ(client.text("CityAvatar/nameTxt"), "[月][b]夜😀");
    EXPECT_LE(client.process.log.recent().size(), lines + 1);
    EXPECT_EQ(client.at("CityPanel/crowd").children().size(), 50u);
    client.press("CityPanel/closeBtn");
    EXPECT_TRUE(client.shows("IndexPanel") && !client.shows("CityPanel"));
}

TEST_F(Square, WhoTalksCoversAFaceOnlyForAWhile) {
    std::string list;
    for (int i = 0; i < 50; ++i)
        list += std::string(i ? "," : "") + R"({"uid": "7", "role_name": "x", "mod": "saber", "main": "迷宫"})";
    client.reply("Friend.online", R"({"online": [)" + list + "]}");
    auto talking = [&] {
        constexpr size_t inFront = 3; // below them is room for the balloons
        auto& crowd = client.at("CityPanel/crowd").children();
        return std::count_if(crowd.begin() + inFront, crowd.end(),
            [](auto& one) { return one->find("talkBg")->active(); });
    };
    const auto all = talking();
    EXPECT_GT(all, 0);
    client.step(6);
    EXPECT_EQ(talking(), 0);
    client.step(8);
    EXPECT_EQ(talking(), all) << "they have not gone silent";
}

TEST_F(Square, NoStrangerHasTheNameOfThePlayerOrOfAnotherOne) {
    Data->role->role_name = "满月旅人";
    for (int visit = 0; visit < 9; ++visit) {
        client.reply("Friend.online", R"({"online": []})");
        std::set<std::string> names{"满月旅人"};
        for (auto& one : client.at("CityPanel/crowd").children())
            EXPECT_TRUE(names.insert(one->find("nameTxt")->get<Label>()->text()).second);
        EXPECT_EQ(names.size(), 41u);
        client.press("CityPanel/closeBtn");
        hub->friends->showCityPanel();
    }
}

TEST_F(Square, FriendsShowTheirCards) {
    client.reply("Friend.online", R"({"online": [{"uid": "7", "role_name": "小满", "mod": "saber"}]})");
    client.press("CityAvatar/body");
    EXPECT_EQ(asked(), R"(Role.info {"uid":"7"})");
    auto& crowd = client.at("CityPanel/crowd").children();
    EXPECT_EQ(crowd.size(), 40u);
    EXPECT_GT(crowd.front()->size.y, crowd.back()->size.y) << "who stands in front is larger";
    EXPECT_GT(crowd.front()->depth, crowd.back()->depth);
}

struct FriendsPractice : PracticeTest {};

TEST_F(FriendsPractice, ANewcomerFindsFriends) {
    enter(10);
    auto friends = [&] {
        JsonValue told = visitor->ask("Friend.getinfo");
        return Json(told)["data"]["friend"].size();
    };
    EXPECT_EQ(friends(), 0u);
    EXPECT_EQ(ask("Friend.online", {}, "data.online.0.uid"), "") << "the square tells how many friends are there";
    JsonValue met = visitor->ask("Friend.recommend");
    std::string uid = Json(met)["data"][0]["uid"].text();
    visitor->ask("Friend.addFriend", {{"uid", uid}});
    practice->pass(15);
    visitor->hear("Friend.agreex");
    EXPECT_EQ(friends(), 1u);
    JsonValue card = visitor->ask("Role.info", {{"uid", uid}}),
              again = visitor->ask("Friend.addFriend", {{"uid", uid}});
    EXPECT_EQ(Json(card)["data"]["isfriend"].number(), 1);
    EXPECT_FALSE(Json(card)["data"]["heros"].empty());
    EXPECT_TRUE(Json(again).has("error"));
    JsonValue blessed = visitor->ask("Friend.bless", {{"uid", uid}, {"type", 1}});
    EXPECT_EQ(Json(blessed)["data"]["num"].number(), 1);
    practice->pass(1800); // time enough for a request and a blessing to come
    JsonValue told = visitor->ask("Friend.getinfo");
    EXPECT_FALSE(Json(told)["data"]["notify"].empty());
    EXPECT_FALSE(Json(told)["data"]["bless_in"].empty());
    EXPECT_EQ(ask("Friend.addFriendByName", {{"role_name", "月亮请假了"}}, "error"), "") << "who is often in the chat";
    EXPECT_EQ(practice->log().errors(), std::vector<std::string>());
}

struct PracticeCards : PracticeTest {};

TEST_F(PracticeCards, TheOwnOneTellsOfThePlayer) {
    enter(9);
    const std::string own = at(last, "data.uid");
    EXPECT_EQ(ask("Role.info", {{"uid", own}}, "data.role_name"), "晨");
    EXPECT_EQ(at(last, "data.heros.8.mod").empty(), false) << "nine fight";
    EXPECT_EQ(at(last, "data.equip.0.equip.s1.id"), "7001") << "the piece itself";
    int64_t heroes = 0;
    const Json card = Json(last)["data"];
    for (Json hero : card["heros"])
        heroes += hero["cpi"].big();
    EXPECT_EQ(card["team_cpi"].big(), heroes);
    EXPECT_EQ(ask("Role.info", {{"uid", "102901"}}, "data.role_name"), "慢半拍");
}

} // namespace
