// Choices of the player: a tab, records of a list, the answer to a question.
#include "TestClient.h"
#include "core/lists/Choice.h"
#include "core/lists/DynamicScrollView.h"
#include "core/lists/Tabs.h"
#include "core/popups/DialogManager.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>

namespace {

struct FightsPage : BaseBehaviour {
    Field<Label> text{this, "text"};
};

struct BookPanel : BaseBehaviour {
    Tabs tab{this, "tab#", {"heroes", "items", "fights"}};
    Field<Node> heroes{this, "heroes"}, items{this, "items"};
    std::string log;
    void load(int tab) { log += std::to_string(tab); }
    void onCreate() override {
        tab.makes<FightsPage>(2);
        tab.onChange = {this, &BookPanel::load};
    }
};

TEST(Tabs, ShowTheirPages) {
    TestClient client;
    auto& book = client.make<BookPanel>("BookPanel");
    auto shown = [&] {
        std::string all;
        for (auto* page : {"heroes", "items", "fights"})
            if (client.process.root().find(std::string("BookPanel/") + page) && client.shows(page)) all += *page;
        return all;
    };
    EXPECT_EQ(shown(), "h");
    EXPECT_EQ(book.tab.page(2), nullptr);
    client.press("BookPanel/tab3");
    EXPECT_EQ(shown(), "f");
    EXPECT_TRUE(book.tab.page(2)->get<FightsPage>());
    book.tab.choose(1);
    EXPECT_EQ(shown(), "i");
    EXPECT_EQ(book.log, "2") << "code is no finger";
    book.tab.refused(2); // the player has chosen another tab already
    EXPECT_EQ(shown(), "i");
    book.tab.refused(1);
    EXPECT_EQ(shown(), "h");
    book.tab.refused(0);
    EXPECT_EQ(shown(), "h") << "one is always shown";
    book.tab.dot(1, 3);
    EXPECT_TRUE(client.shows("tab2/tipNum"));
    book.tab.dot(1, 0);
    EXPECT_FALSE(client.shows("tab2/tipNum"));
}

struct HeadItem : BaseBehaviour {
    Field<Label> nameTxt{this, "nameTxt"};
    int id_ = 0;
    bool marked = false;
    int id() const { return id_; }
    void show(int id) { id_ = id; }
    void select(bool on) { marked = on; }
};
struct HeadsPanel : BaseBehaviour {
    Field<DynamicScrollView<HeadItem>> list{this, "list"};
};

TEST(Choices, BelongToIds) {
    TestClient client;
    auto& list = *client.make<HeadsPanel>("HeadsPanel").list;
    Choice<int> head, food{2};
    auto marked = [&](Choice<int>& choice, std::vector<int> ids) {
        list.fill(ids);
        choice.among(ids);
        choice.mark(list);
        std::string all;
        for (auto* row : list.rows())
            if (row->marked) all += std::to_string(row->id());
        return all;
    };
    EXPECT_EQ(marked(head, {1, 2, 3}), "1");
    head.tap(3);
    EXPECT_EQ(marked(head, {3, 2, 1}), "3");
    EXPECT_EQ(marked(head, {2, 1}), "2");
    EXPECT_EQ(marked(head, {}), "");
    EXPECT_EQ(head.one(), nullptr);
    EXPECT_EQ(marked(food, {1, 2, 3}), "");
    EXPECT_TRUE(food.tap(3) && food.tap(1));
    EXPECT_FALSE(food.tap(2));
    EXPECT_EQ(food.all(), (std::vector{3, 1}));
    EXPECT_EQ(marked(food, {1, 2}), "1");
    food.tap(1);
    EXPECT_EQ(marked(food, {1, 2}), "");
}

struct DealPanel : BaseBehaviour {
    int price = 50;
    std::string log;
    void buy() { log += "bought for " + std::to_string(price); }
    void ask() {
        confirmSpend(DiamondsTip::MerchantBuy, "?", {this, &DealPanel::buy}, {this, [this] { return price; }});
    }
    void fight(bool yes) { log += yes ? "yes" : "no"; }
};

TEST(Questions, AreReadBeforeTheyAreAnswered) {
    TestClient client;
    auto& deal = client.make<DealPanel>("DealPanel");
    auto ask = [&] { deal.Dialog->show("", "?", {&deal, &DealPanel::fight}); };
    auto tapAfter = [&](double seconds) {
        client.step(seconds);
        const Vec2 ok = deal.Dialog->okBtn->node().onCanvas();
        client.process.touches().press(ok);
        client.process.touches().release(ok);
        return std::exchange(deal.log, "");
    };
    ask();
    EXPECT_EQ(tapAfter(1), "yes");
    ask();
    EXPECT_EQ(tapAfter(.5), "") << "it has only just come up";
    EXPECT_EQ(tapAfter(.5), "") << "the finger only taps on";
    EXPECT_EQ(tapAfter(.75), "yes");
    ask();
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(tapAfter(.5), "");
    EXPECT_EQ(tapAfter(.5), "yes") << "but no finger is kept waiting for long";
}

// Who has refused, and taps on beside that, hasn't read what they would buy there.
TEST(Questions, HideWhatLiesBelowThem) {
    TestClient client;
    auto& deal = client.make<DealPanel>("DealPanel");
    client.step(1);
    const Vec2 below = deal.Dialog->okBtn->node().onCanvas();
    auto& give = deal.node().child("giveBtn").add<Button>();
    give.node().size = {100, 50};
    give.node().moveTo(below);
    give.onClick = {&deal, &DealPanel::buy};
    auto tapAfter = [&](double seconds) {
        client.step(seconds);
        client.process.touches().press(below);
        client.process.touches().release(below);
        return std::exchange(deal.log, "");
    };
    auto refuse = [&] {
        deal.Dialog->show("", "?");
        client.step(1);
        client.press("DialogManager/cancelBtn");
    };
    refuse();
    EXPECT_EQ(tapAfter(.3), "");
    EXPECT_EQ(tapAfter(.3), "bought for 50") << "the second tap of a quick player is meant";
    refuse();
    EXPECT_EQ(tapAfter(.5), "bought for 50");
}

TEST(Questions, KnowWhatTheyAreAbout) {
    TestClient client;
    auto& deal = client.make<DealPanel>("DealPanel");
    auto& yes = deal.DiamondsDialog->okBtn;
    deal.ask();
    client.step(1);
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(std::exchange(deal.log, ""), "bought for 50");
    deal.ask();
    deal.price = 500;
    yes->tap(); // in the same frame
    EXPECT_EQ(deal.log, "");
    deal.ask();
    deal.price = 50;
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager"));
    deal.Dialog->show("", "?", {&deal, [&] { return deal.price; }}, {&deal, &DealPanel::fight});
    deal.price = 1;
    client.step();
    EXPECT_EQ(deal.log, "no");
    deal.ask();
    deal.node().destroyNow();
    client.step();
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "nobody asks any more";
}

} // namespace
