// Players' comments about heroes.
#include "PracticeTest.h"
#include "data/CacheData.h"
#include "heroes/HeroesHub.h"
#include "hub/HubTest.h"
#include "social/SocialHub.h"
#include "social/comments/BBSPanel.h"

namespace {

struct Comments : HubTest {
    BBSPanel* board = nullptr;
    void SetUp() override {
        makeScene(
            R"({"setting": [{"name": "hero_comment_req_num", "value": "5"}, {"name": "goblin_shop_reset_time", "value": "12"},
                {"name": "hero_collect_alert_level", "value": "99"}, {"name": "food_alert_num", "value": "9"}, {"name": "hero_num_alert_level", "value": "99"}],
            "hero_info": [{"uid": 1, "name": "米拉", "model": "saber", "appraise": 4}, {"uid": 2, "name": "洛克", "model": "saber", "appraise": 2}],
            "hero_comment": [{"id": 1, "comment_1": "好", "name_1": "甲", "comment_3": "妙", "name_3": "丙"}]})");
        enter(R"({"uid": "7", "role_name": "艾琳", "level": 28})");
        show(1);
    }
    void show(int hero) {
        hub->social->showBBSPanel(*Cache->heroList[hero]);
        board = hub->social->bbsPanel.get();
    }
    BBSScrollItem& row(int index) { return *board->list->row(index); }
    static constexpr const char* some =
        R"({"can": 1, "list": [{"id": 3, "uid": "7", "role_name": "艾琳", "msg": "早\n安", "like": 4, "best": 1, "quality": 4}]})";
};

TEST_F(Comments, TheGameAddsItsOwn) {
    EXPECT_EQ(asked(), R"(Comment.getTops {"heroid":1})");
    EXPECT_FALSE(board->sendBtn->enabled);
    EXPECT_EQ(board->inputTxt->hint, "把这位英雄培养到5级，就能留言");
    client.reply("Comment.getTops", some);
    client.step();
    ASSERT_EQ(board->list->Length(), 3);
    EXPECT_EQ(row(0).sign->name(), "fanSignOwn4");
    EXPECT_TRUE(row(0).likeBtn->isActive());
    EXPECT_TRUE(row(0).bestSign->isActive());
    EXPECT_FALSE(row(1).bestSign->isActive());
    EXPECT_EQ(row(0).contentTxt->text(), "早 安") << "there is no room for lines of their own";
    EXPECT_EQ(row(2).contentTxt->text(), "妙");
    EXPECT_EQ(row(2).sign->name(), "fanSign0");
    EXPECT_FALSE(row(2).likeBtn->isActive());
    EXPECT_TRUE(board->sendBtn->enabled);
}

TEST_F(Comments, BelongToTheHeroTheyWereAskedFor) {
    show(2);
    client.reply("Comment.getTops", some); // the answer for the first hero
    EXPECT_EQ(board->list->Length(), 0);
    client.reply("Comment.getTops", some);
    client.step();
    ASSERT_EQ(board->list->Length(), 1) << "the game has written nothing about them";
    row(0).likeBtn->tap();
    EXPECT_EQ(asked(), R"(Comment.like {"heroid":2,"msgid":3})");
    show(1);
    client.reply("Comment.getTops", some);
    client.reply("Comment.like", R"({"msgid": 3})");
    client.step();
    EXPECT_EQ(client.text("fan/likeBtn/likeTxt"), "+ 4") << "another hero's comment has that number";
    row(0).likeBtn->tap();
    client.reply("Comment.like", R"({"msgid": 3})");
    client.step();
    EXPECT_EQ(client.text("fan/likeBtn/likeTxt"), "+ 5");
}

TEST_F(Comments, WhatWasWrittenStandsAmongTheNewest) {
    client.reply("Comment.getTops", some);
    client.press("BBSPanel/sendBtn");
    EXPECT_EQ(client.toasts().back(), "先写一句话吧");
    board->inputTxt->set("[ff0000]帅");
    client.press("BBSPanel/sendBtn");
    EXPECT_EQ(asked(), R"(Comment.send {"heroid":1,"msg":"[ff0000]帅"})");
    client.refuse("Comment.send", "太快了");
    client.step();
    EXPECT_EQ(board->inputTxt->text(), "[ff0000]帅");
    client.press("BBSPanel/sendBtn");
    client.reply("Comment.send");
    EXPECT_EQ(asked(), R"(Comment.getNews {"heroid":1})");
    EXPECT_EQ(board->tabBtn.chosen(), BBSPanel::Newest);
}

TEST_F(Comments, AreStillThereBehindTheCard) {
    client.press("BBSPanel/who/cardBtn");
    EXPECT_TRUE(hub->heroes->cardPanel.visible());
    EXPECT_TRUE(board->isActive());
    client.press("CardPanel/sayBtn");
    client.press("BBSPanel/closeBtn"); // they have come to the front
}

struct CommentPractice : PracticeTest {};

TEST_F(CommentPractice, EachHeroHasTheirOwnCountedOnes) {
    enter(10);
    std::set<std::string> boards;
    for (int hero : {1010, 1012, 1021}) {
        const JsonValue told = visitor->ask("Comment.getTops", {{"heroid", hero}}),
                        count = visitor->ask("Comment.getCount", {{"id", hero}});
        EXPECT_EQ(std::to_string(Json(told)["data"]["list"].size()), at(count, "data.count")) << hero;
        boards.insert(at(told, "data.list.0.msg") + at(told, "data.list.1.msg"));
    }
    EXPECT_EQ(boards.size(), 3u);
}

TEST_F(CommentPractice, WhoHasTrainedAHeroMayWrite) {
    enter(9);
    JsonValue refused = visitor->ask("Comment.send", {{"heroid", 1026}, {"msg", "早"}});
    EXPECT_TRUE(Json(refused).has("error"));
    visitor->ask("Comment.send", {{"heroid", 1050}, {"msg", "早"}});
    visitor->ask("Comment.like", {{"heroid", 1050}, {"msgid", 9}});
    JsonValue news = visitor->ask("Comment.getNews", {{"heroid", 1050}});
    EXPECT_EQ(at(news, "data.list.0.msg") + at(news, "data.list.0.like") + at(news, "data.can"), "早11");
}

} // namespace
