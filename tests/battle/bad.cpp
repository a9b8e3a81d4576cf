// Invalid reports: the fight must end with a result or return, and later answers of the server must be handled.
#include "battle/BattleHub.h"
#include "hub/HubTest.h"

namespace {

struct BadFight : HubTest {
    void SetUp() override {
        HubTest::SetUp();
        enter();
    }
    bool ends() { // by itself, or because the player skips it
        bool skipped = false;
        for (int t = 0; t < 90 && hub->inBattle(); ++t) {
            client.step(1);
            if (t > 60 && client.shows("BattlePanel/skipBtn")) {
                client.press("BattlePanel/skipBtn");
                skipped = true;
            }
            if (client.shows("BattlePanel/result/endBtn")) client.press("BattlePanel/result/endBtn");
        }
        client.step(.1);
        EXPECT_FALSE(hub->inBattle());
        client.reply("Role.getInfo", R"({"nothing":{}})", R"({"gold": 77})");
        client.step(.1);
        EXPECT_EQ(Data->role->gold, 77);
        Data->role->gold = 0;
        return !skipped;
    }
};

constexpr const char* sides = R"("team": [{"index": 1, "name": "晨"}, {"index": 2, "name": "风"}])";
constexpr const char* fighters =
    R"("hero": [{"index": 1, "teamid": 1, "pos": 1, "mod": "tobi", "weapon_type": 1, "hp": 9, "hp_max": 9},
                {"index": 2, "teamid": 2, "pos": 1, "mod": "miya", "weapon_type": 2, "hp": 9, "hp_max": 9}])";

std::string report(const std::string& a, const std::string& b = R"("x": 0)", const std::string& c = R"("x": 0)") {
    return "{" + a + "," + b + "," + c + "}";
}

TEST_F(BadFight, EndsAllTheSame) {
    std::string late =
        R"("action": [{"id": 1, "count": 1, "type": 0, "from": 1, "to": [{"id": 2, "hp": 0, "damage": -9}]}])";
    std::string huge(10000, '['), many = R"("action": [)";
    for (int i = 1; i <= 1000; ++i)
        many += std::string(i > 1 ? "," : "") + R"({"id": )" + std::to_string(i) + R"(, "count": )" +
                std::to_string(i) + R"(, "type": 0, "from": 77})";
    std::string crowd =
        R"("action": [{"id": 1, "count": 1, "type": 0, "from": 1, "to": [{"id": 2, "damage": -1, "hp": 5})";
    for (int i = 0; i < 3000; ++i)
        crowd += R"(,{"id": 2, "damage": -1, "hp": 5, "crit": 1})";
    struct {
        const char* what;
        std::string data;
    } cases[] = {
        {"nothing", "{}"},
        {"no sides", report(fighters, late)},
        {"one side", report(R"("team": [{"index": 1}])", fighters, late)},
        {"other kinds", R"({"team": {"index": 1}, "hero": 7, "action": "x", "type": "y", "winner": []})"},
        {"nobody", report(sides, R"("hero": [])", late)},
        {"twice on one place",
            report(sides,
                R"("hero": [{"index": 1, "teamid": 1, "pos": 1, "weapon_type": 4}, {"index": 2, "teamid": 1, "pos": 1},
            {"index": 2, "teamid": 2, "pos": 1}])",
                late)},
        {"long names", report(R"("team": [{"index": 1, "name": ")" + huge + R"(", "sign": ")" + huge +
                                  R"("}, {"index": 2, "sign": "[b][FF0000]x"}])",
                           fighters, late)},
        {"no looks",
            report(sides,
                R"("hero": [{"index": 1, "teamid": 1, "pos": 1, "weapon_type": 4}, {"index": 2, "teamid": 2, "pos": 2}])",
                late)},
        {"more at once than anybody sees", report(sides, fighters, crowd + "]}]")},
        {"many that show nothing", report(sides, fighters, many + "]")},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.what);
        client.reply("Combat.complete", c.data);
        EXPECT_TRUE(ends()) << "somebody never hands back";
        client.errors(); // the log reports fields of the wrong type
    }
}

TEST_F(BadFight, CanBeLeftAtOnceIfFightersAreMissingOrDoubled) {
    const std::string one = R"({"index": 1, "teamid": 1, "pos": 1}, {"index": 2, "teamid": 2, "pos": 1})";
    struct {
        const char* what;
        std::string more, actor;
        bool damaged;
    } cases[] = {
        {"sound", "", "1", false},
        {"doubled", R"(, {"index": 1, "teamid": 1, "pos": 2})", "1", true},
        {"on both sides", R"(, {"index": 1, "teamid": 2, "pos": 2})", "1", true},
        {"missing", "", "3", true},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.what);
        client.reply("Combat.complete",
            report(sides, "\"hero\": [" + one + c.more + "]",
                R"("action": [{"id": 1, "count": 1, "type": 0, "from": )" + c.actor + "}]"));
        client.step(.3);
        EXPECT_EQ(client.shows("BattlePanel/skipBtn"), c.damaged);
        if (c.damaged) client.press("BattlePanel/skipBtn");
        EXPECT_TRUE(ends());
    }
}

} // namespace
