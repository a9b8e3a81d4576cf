// Changing between the panels of the hub.
#include "TestClient.h"
#include "core/GlobalTools.h"
#include "engine/Scenes.h"
#include "game/Game.h"
#include "hub/IndexMain.h"
#include "hub/IndexPanel.h"
#include "hub/TownHub.h"
#include <gtest/gtest.h>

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

struct Hub : testing::Test {
    TestClient client;
    Trial* trial = nullptr;
    IndexMain* hub = nullptr;
    void SetUp() override {
        GlobalTools::now().isUpToDate = true;
        Node& scene = client.process.root().child("Index");
        scene.setActive(false);
        makeHub(scene);
        hub = scene.get<IndexMain>();
    }
};

TEST_F(Hub, ReturnsToThePanelBeforeTheFight) {
    auto& hub = *this->hub;
    hub.take(trial);
    hub.node().setActive(true);
    trial->shop.show();
    EXPECT_TRUE(hub.resPanel->live() && !hub.TopPanel->live() && !client.shows("IndexPanel"));
    trial->fight.show();
    EXPECT_TRUE(hub.inBattle());
    client.reply("Chat.msg", "{}"); // waits
    hub.showLastPanel();
    EXPECT_TRUE(trial->shop.visible() && !trial->fight.visible() && hub.resPanel->live() && !hub.inBattle());
    trial->first.load();
    hub.showIndexPanel(); // one overlay gives way
    EXPECT_TRUE(client.shows("IndexPanel") && !trial->first.loaded() && trial->shop.loaded());
    hub.rows().applyChanges(Json(boost::json::parse(R"({"b":"b","a":"x"})")));
    EXPECT_EQ(trial->log, "ob");
    EXPECT_EQ(client.errors().size(), 1u);
}

} // namespace
