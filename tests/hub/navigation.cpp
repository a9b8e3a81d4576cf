// Changing between the panels of the hub.
#include "hub/HubPart.h"
#include "hub/HubTest.h"

namespace {

struct APanel : BaseBehaviour {};

struct Trial : HubPart {
    PanelSlot<APanel> shop{this, {.name = "shop", .bars = {.res = true}, .closing = 90, .resident = true}};
    PanelSlot<APanel> first{this, {.name = "first", .closing = 80}};
    PanelSlot<APanel> fight{this, {.name = "fight", .resident = true, .fight = true}};
    std::string log;
    void odd(Json j) { log += "o", boost::json::value_to<int>(j.value()); }
    void good(Json j) { log += j.text(); }
    void join(HubRows& hub) override {
        hub.change(1001, "b", {this, &Trial::good});
        hub.change(1000, "a", {this, &Trial::odd});
    }
};

struct Navigation : HubTest {
    Trial* trial = nullptr;
    void SetUp() override { makeScene(), hub->take(trial), enter(); }
};

TEST_F(Navigation, ReturnsToThePanelBeforeTheFight) {
    auto& hub = *this->hub;
    trial->shop.show();
    EXPECT_TRUE(hub.resPanel->isActive() && !hub.TopPanel->isActive() && !client.shows("IndexPanel"));
    trial->fight.show();
    EXPECT_TRUE(hub.inBattle());
    client.reply("Chat.msg", "{}"); // waits
    hub.showLastPanel();
    EXPECT_TRUE(trial->shop.visible() && !trial->fight.visible() && hub.resPanel->isActive() && !hub.inBattle());
    trial->first.load();
    hub.showIndexPanel(); // one overlay gives way
    EXPECT_TRUE(client.shows("IndexPanel") && !trial->first.loaded() && trial->shop.loaded());
    hub.rows().applyChanges(Json(boost::json::parse(R"({"b":"b","a":"x"})")));
    EXPECT_EQ(trial->log, "ob");
    EXPECT_EQ(client.errors().size(), 1u);
}

} // namespace
