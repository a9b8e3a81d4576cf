// Rows of tasks and rewards.
#include "TestClient.h"
#include "pieces/rows/TaskList.h"
#include <gtest/gtest.h>

namespace {

struct TaskPanel : BaseBehaviour {
    Field<TaskList> list{this, "list"};
    int led = 0;
};
struct Model : BaseBehaviour {
    int noted = 0;
};

struct Tasks : testing::Test {
    TestClient client;
    TaskPanel& panel = client.make<TaskPanel>("TaskPanel");
    std::string rows() {
        std::string all;
        for (auto* row : panel.list->rows())
            all += row->titleTxt->text() + std::to_string(row->getBtn->state()) + " ";
        return all;
    }
    static Task reward(const char* title, ClaimButton::State state, int id, Handler<const Message&> then = {}) {
        return {.title = title, .state = state, .claim = {Services::CMD.ActTarget_reward, {{"id", id}}, then}};
    }
};

TEST_F(Tasks, HaveOneButtonThatFitsTheirState) {
    using enum ClaimButton::State;
    struct Case {
        ClaimButton::State state;
        std::string menu;
        const char *claims, *leads;
    };
    for (auto& c : {Case{NotYet, "", "未达成", ""}, {NotYet, "CallPanel", "", "前往"},
             {NotYet, "RechargePanel", "", "充值"}, {Open, "CallPanel", "领取", ""},
             {Claimed, "CallPanel", "已领取", ""}, {ClaimButton::State(7), "", "", ""}}) {
        panel.list->fill({{.title = "甲", .state = c.state, .menu = c.menu}});
        auto caption = [&](const char* button, const char* label) {
            const std::string path = std::string("TaskPanel/list/#1/") + button;
            return client.shows(path) ? client.text(path + "/" + label) : "";
        };
        EXPECT_EQ(caption("getBtn", "stateTxt"), c.claims) << c.state << c.menu;
        EXPECT_EQ(caption("goBtn", "Label"), c.leads) << c.state << c.menu;
    }
    panel.list->fill({{.title = "甲", .go = {&panel, [&] { ++panel.led; }}}});
    client.press("TaskPanel/list/#1/goBtn");
    EXPECT_EQ(panel.led, 1);
}

TEST_F(Tasks, CountUpToWhatIsNeeded) {
    struct Case {
        int64_t num, max;
        ClaimButton::State state;
        const char* text;
    };
    for (auto& c : {Case{2, 5, ClaimButton::NotYet, "召唤 (2/5)"}, {7, 5, ClaimButton::Open, "召唤 (5/5)"},
             {0, 5, ClaimButton::Claimed, "召唤 (5/5)"}, {3, 0, ClaimButton::NotYet, "召唤"}}) {
        panel.list->fill({{.title = "甲", .text = "召唤", .num = c.num, .max = c.max, .state = c.state}});
        EXPECT_EQ(client.text("TaskPanel/list/#1/descTxt"), c.text);
    }
}

TEST_F(Tasks, MakeRoomWhenTheyAreClaimed) {
    const Task open = reward("丙", ClaimButton::Open, 3), later = reward("丁", ClaimButton::NotYet, 4);
    struct Case {
        TaskList::Order order;
        std::vector<Task> told; // with the answer
        const char* rows;
    };
    const Task next = reward("戊", ClaimButton::NotYet, 5); // instead of the claimed one
    for (auto& c : {Case{TaskList::ClaimableFirst, {}, "丙1 丁0 乙2 "},
             {TaskList::ClaimableFirst, {next, open, later}, "丙1 戊0 丁0 "},
             {TaskList::AsGiven, {next, open, later}, "戊0 丙1 丁0 "}}) {
        panel.list->order = c.order;
        auto tell = [&](const Message&) {
            if (!c.told.empty()) panel.list->update(c.told);
        };
        panel.list->fill({reward("乙", ClaimButton::Open, 2, {&panel, tell}), open, later});
        client.press("TaskPanel/list/#1/getBtn");
        client.reply("ActTarget.reward");
        EXPECT_EQ(rows(), c.rows);
    }
}

TEST_F(Tasks, AreNotedByTheModelWhenTheirWindowHasClosed) {
    auto& model = client.make<Model>("Model");
    panel.list->fill({reward("甲", ClaimButton::Open, 1, {&model, [&](const Message&) { ++model.noted; }})});
    client.press("TaskPanel/list/#1/getBtn");
    panel.node().destroy();
    client.step();
    client.reply("ActTarget.reward");
    EXPECT_EQ(model.noted, 1);
}

} // namespace
