// A player who lives on the map of the world war.
//
//   void SetUp() override {
//       makeScene(R"({"wow_city_map": [{"id": 3, "name": "晨原"}]})");
//       enterWar(R"(,"wood":1000)");
//       say("getinfo", R"({"x":478,"y":770,"city":3,"login":{},"list":{}})");
//   }
#pragma once
#include "hub/HubTest.h"
#include "worldwar/map/WorldMapHub.h"

struct WorldWarTest : HubTest {
    void enterWar(const std::string& more = "") { // further members of the role
        enter(R"({"role_name":"艾琳","uid":"7","level":60,"wow_open":1,"server_time":1000)" + more + "}");
        hub->worldMap->showWorldWarPanel();
        client.step(.1);
    }
    void say(const std::string& command, std::string_view data = "{}") {
        client.reply("WorldWar." + command, data);
        client.step(.1);
    }
};
