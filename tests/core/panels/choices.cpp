// What the player chooses: a tab.
#include "TestClient.h"
#include "core/panels/Tabs.h"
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
    book.tab.refused(2); // too late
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

} // namespace
