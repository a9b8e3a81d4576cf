// A running session: the player is in the town, and the test plays the server.
#pragma once
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "game/Game.h"
#include "hub/IndexMain.h"
#include <gtest/gtest.h>

struct HubTest : testing::Test, Services {
    TestClient client;
    IndexMain* hub = nullptr;

    void SetUp() override { makeScene(); }
    // Sets the tables that the hub needs, and others: design(R"({"quest_info": [{"id": 101}]})"). Given settings are
    // added to the usual ones; any other given table replaces the usual one.
    void design(std::string_view more = "{}") {
        JsonObject all = boost::json::parse(tables).as_object(), added = boost::json::parse(more).as_object();
        if (auto* settings = added.if_contains("setting")) {
            for (auto& usual : all["setting"].as_array()) {
                auto same = [&](auto& given) { return given.at("name") == usual.at("name"); };
                if (std::ranges::none_of(settings->as_array(), same)) settings->as_array().push_back(usual);
            }
        }
        for (auto& [table, rows] : added)
            all[table] = rows;
        client.design(boost::json::serialize(all));
    }
    static constexpr std::string_view tables =
        R"({"role_levelup_exp": [{"level": 29, "value": "5000", "desc": "迷宫开放"}, {"level": 30, "value": "9000"}],
        "setting": [{"name": "goblin_shop_reset_time", "value": "12,18,21"}, {"name": "hero_collect_alert_level", "value": "50"},
            {"name": "food_alert_num", "value": "10"}, {"name": "hero_num_alert_level", "value": "99"},
            {"name": "dungeon_no_hint_num", "value": "20"}, {"name": "act_countdown_time", "value": "30"},
            {"name": "act_week_card_bonus_time", "value": "48"}, {"name": "act_seven_real_deadline", "value": "8"},
            {"name": "wow_license_card_max", "value": "20"}, {"name": "wow_distance_unit", "value": "1"}],
        "hero_info": []})";
    // The scene stays hidden, so that a test can add parts of its own.
    void makeScene(std::string_view more = "{}") { // as for design()
        client.usual = "the table menus has no ";  // these tests list only the doors that they need
        design(more);
        Node& scene = client.process.root().child("Index");
        scene.setActive(false);
        makeHub(scene);
        hub = scene.get<IndexMain>();
    }
    void enter(
        std::string_view login = R"({"role_name":"艾琳","level":28,"quality":4,"cpi":1000,"gold":5,"signin":1})") {
        Data->role->initData(boost::json::parse(login));
        hub->node().setActive(true);
        client.step();
        if (bundleComes) client.reply("Role.getInfo", R"({"nothing":{}})"); // otherwise the server would seem silent
        client.process.arrange();                                           // as before the first picture
    }
    bool bundleComes = true;
    std::string asked() { return client.sent().back().text(); } // the last one, like RoleItem.use {"id":2,"num":"1"}
    long sent(std::string_view command) {
        return std::ranges::count(client.sent(), command, &TestClient::Request::command);
    }
};
