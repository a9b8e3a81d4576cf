// Letters and the gifts in them.
#include "PracticeTest.h"
#include "hub/HubTest.h"
#include "social/SocialHub.h"
#include "social/mail/EmailPanel.h"

namespace {

struct Mail : HubTest {
    EmailPanel* box = nullptr;
    void SetUp() override {
        makeScene(
            R"({"item_info": [{"id": "gold", "icon": "gem", "type": 7}, {"id": "bread", "icon": "bread", "type": 1}]})");
        enter();
        hub->social->showEmailPanel();
        box = hub->social->emailPanel.get();
        client.reply("RoleEmail.getlist", R"({"list": [
            {"id": 9, "title": "谢礼", "content": "给你", "state": 0, "attachment": "2:gold:5000000000;3:bread:104000;3:odd:1;3:bread:2;3:bread:3;3:bread:4;3:bread:5"},
            {"id": 8, "title": "旧信", "state": 2, "attachment": "2:gold:5"},
            {"id": 7, "title": "便条", "state": 0}]})");
        client.step();
    }
    void open(int row) {
        box->list->row(row)->openBtn->tap();
        client.step();
    }
    bool gift(int row) { return box->list->row(row)->fileSign->isActive(); }
};

TEST_F(Mail, AGiftCountsWhenTheServerHasGivenIt) {
    EXPECT_EQ(client.text("EmailPanel/countTxt"), "共 3 封信");
    open(0);
    EXPECT_EQ(asked(), R"(RoleEmail.read {"id":9})");
    EXPECT_TRUE(gift(0)) << "reading takes nothing away";
    EXPECT_TRUE(client.shows("gifts/item5"));
    EXPECT_EQ(client.text("detailPanel/contentTxt"), "给你");
    EXPECT_EQ(client.numbers("detailPanel"), "7 500000 104000 1 2 3") << "five of the seven";
    client.press("detailPanel/okBtn");
    EXPECT_EQ(asked(), R"(RoleEmail.fetch {"id":9})");
    client.refuse("RoleEmail.fetch", "背包满了");
    EXPECT_TRUE(gift(0));
    open(0);
    client.press("detailPanel/okBtn");
    client.reply("RoleEmail.fetch");
    EXPECT_FALSE(gift(0));
    EXPECT_TRUE(box->batchBtn->enabled) << "it also puts letters away";
    EXPECT_EQ(Data->role->email, 0) << "and the town's dot goes";
    client.errors(); // an unknown item in a gift is logged
}

TEST_F(Mail, WhatWasClaimedCannotBeClaimedAgain) {
    open(1);
    EXPECT_TRUE(client.shows("gifts/item1"));
    EXPECT_EQ(client.text("okBtn/okTxt"), "已领取");
    EXPECT_FALSE(box->detail->okBtn->enabled);
    box->detail->setActive(false);
    EXPECT_FALSE(box->list->row(2)->openedImg->isActive());
    open(2);
    EXPECT_TRUE(box->list->row(2)->openedImg->isActive());
    EXPECT_FALSE(client.shows("gifts/item1"));
    client.press("detailPanel/okBtn");
    EXPECT_FALSE(client.shows("detailPanel"));
    EXPECT_EQ(sent("RoleEmail.fetch"), 0);
}

TEST_F(Mail, AllGiftsAreClaimedAndReadLettersPutAway) {
    client.press("EmailPanel/batchBtn");
    client.reply("RoleEmail.delete", R"({"delete": [8]})");
    client.reply("RoleEmail.batch");
    EXPECT_EQ(client.toasts().back(), "读完的 1 封信收起来了");
    client.reply("RoleEmail.getlist", R"({"list": [{"id": 7, "title": "便条", "state": 0}]})");
    client.step(1);
    client.press("EmailPanel/batchBtn");
    client.reply("RoleEmail.batch");
    EXPECT_EQ(client.toasts().back(), "没有可以领取的礼物");
}

TEST_F(Mail, EachNewLetterIsAskedForEvenIfTheListIsUnderWay) {
    const int64_t before = sent("RoleEmail.getlist");
    client.reply("RoleEmail.new");
    client.reply("RoleEmail.new"); // comes before the answer to the first one, which doesn't contain this letter
    client.reply("RoleEmail.getlist", R"({"list": []})");
    client.step();
    EXPECT_EQ(sent("RoleEmail.getlist"), before + 2);
}

TEST_F(Mail, DeletedLettersLeave) {
    client.reply("RoleEmail.delete", R"({"delete": [8, 9, 77]})");
    EXPECT_EQ(client.text("EmailPanel/countTxt"), "共 1 封信");
    client.reply("RoleEmail.delete", R"({"delete": [7]})");
    client.step();
    EXPECT_EQ(client.text("EmailPanel/list/~none"), "信箱空空的，好消息还在路上");
    EXPECT_FALSE(box->batchBtn->enabled);
}

struct MailPractice : PracticeTest {
    int letters() {
        ask("RoleEmail.getlist", {}, "");
        return int(Json(last)["data"]["list"].size());
    }
};

TEST_F(MailPractice, ANewcomerFindsTheFirstLetter) {
    enter(10);
    EXPECT_EQ(ask("RoleEmail.fetch", {{"id", 1}}, "change.gold"), "500");
    EXPECT_NE(ask("RoleEmail.fetch", {{"id", 1}}, "error"), "");
    ask("RoleEmail.batch", {}, "");
    practice->pass(300);
    EXPECT_EQ(letters(), 1) << "somebody has written, and the old one was thrown away";
}

TEST_F(MailPractice, NoLetterIsThrownAwayUnread) {
    enter(10);
    expect({
        {"RoleEmail.batch", {}, "change.gold", "500"},
        {"RoleEmail.batch", {}, "change.gold", ""}, // there is only one gift
    });
    EXPECT_EQ(letters(), 1) << "nobody has opened it";
    ask("RoleEmail.read", {{"id", 1}}, "");
    ask("RoleEmail.batch", {}, "");
    EXPECT_EQ(letters(), 0);
}

} // namespace
