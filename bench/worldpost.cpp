// The cost of opening the world war's mail and rankings, with 2,000 rows and with 20.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/ResourceManager.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub.h"
#include "measure.h"
#include "phone.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/post/Wow3EmailPanel.h"
#include "worldwar/society/post/Wow3RankingPanel.h"

static Message answer(std::string_view command, int count) {
    boost::json::array list;
    for (int i = 1; i <= count; ++i)
        list.push_back(JsonObject{{"id", std::to_string(i)}, {"fuid", "8"}, {"title", "小满"}, {"text", "今晚守住城墙"},
            {"isnew", i % 2}, {"uid", std::to_string(i)}, {"role_name", "小满"}, {"mod", "tobi"}, {"rank", i},
            {"power", 9000 - i}, {"city", 1}, {"field_num", 9}, {"fortress_num", i % 6}});
    const JsonObject data{{"type", 1}, {"rank", 3}, {"list", std::move(list)}};
    return {std::string(command), JsonObject{{"data", data}}};
}

int main() {
    Process process;
    makeGame(process, std::make_unique<NoPhone>());
    auto data = std::make_shared<CacheData>();
    data->setSegment("setting",
        R"([{"name": "dungeon_auto_level", "value": "9"}, {"name": "goblin_shop_reset_time", "value": "9"}])");
    data->setSegment("wow_city_map", R"([{"id": 1, "name": "霜林"}])");
    Services::Res->InitCache(std::move(data));
    Services::Data->role->level = 60;
    process.one<GameSocket>().started = true;
    auto& society = *enterHub(process).worldSociety;
    process.frame();

    auto measure = [&](const char* what, std::string_view command, auto open, auto close) {
        compareAnswers(process, what, answer(command, 2000), answer(command, 20), open, close);
    };
    measure(
        "letters", Services::CMD.WorldWar_getmsgList, [&] { society.showWow3EmailPanel(0, 0, 0); },
        [&] { society.wow3EmailPanel.close(); });
    measure(
        "a ranking", Services::CMD.WorldWar_playerRank, [&] { society.showWow3RankingPanel(); },
        [&] { society.wow3RankingPanel.close(); });
}
