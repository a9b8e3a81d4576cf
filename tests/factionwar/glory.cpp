// The grades of glory in the factions' war.
#include "factionwar/LeagueWarData.h"
#include "factionwar/glory/GloryPanels.h"
#include "hub/HubTest.h"

namespace {

struct Glory : HubTest {
    void SetUp() override {
        makeScene(R"({
            "setting": [{"name": "goblin_shop_reset_time", "value": "12"}, {"name": "league_war_level_recover", "value": "3"}],
            "league_war_glory": [{"id": 1, "name": "新兵1", "icon": "gloryGrade1", "effect_value": "atk:5"},
                {"id": 2, "name": "新兵2", "icon": "gloryGrade2"}],
            "item_info": [{"id": "coin", "name": "金币", "icon": "coin", "type": 7},
                {"id": "gold", "name": "钻石", "icon": "gem", "type": 7}]})");
        enter(R"({"role_name":"艾琳","level":28,"uid":"9","league_id":1,"glory_level":1,"glory_get":1})");
    }
};

TEST_F(Glory, IsClaimedOnceADay) {
    Data->of<LeagueWarData>().glory_res = "2:coin:1;2:gold:2";
    auto& award = client.make<LeagueGradeAwardPanel>("LeagueGradeAwardPanel");
    award.show();
    EXPECT_EQ(client.text("LeagueGradeAwardPanel/bg/descTxt"), "当前军衔提高： 攻击  + 5");
    client.press("LeagueGradeAwardPanel/bg/okBtn");
    client.refuse("League.gloryDaily", "no");
    EXPECT_EQ(Data->role->glory_get, 1);
    client.press("LeagueGradeAwardPanel/bg/okBtn");
    client.reply("League.gloryDaily");
    EXPECT_EQ(Data->role->glory_get, 0);
    EXPECT_FALSE(client.shows("LeagueGradeAwardPanel"));
    award.show();
    EXPECT_FALSE(award.okBtn->enabled);
    client.say(R"({"c": "Role", "m": "notify", "data": {}, "change": {"glory_get": 1}})");
    award.show();
    EXPECT_TRUE(award.okBtn->enabled) << "the next day";
    award.setActive(false);

    auto& up = client.make<LeagueGradeUpPanel>("LeagueGradeUpPanel");
    up.setActive(false);
    up.show("2:coin:1");
    client.step(1.9);
    EXPECT_FALSE(client.shows("LeagueGradeUpPanel"));
    client.step(.2);
    EXPECT_EQ(client.text("gradeTxt1") + client.text("gradeTxt2"), "新兵1新兵2");
    for (const bool closes : {false, false, true}) {
        client.step(1);
        client.press("LeagueGradeUpPanel/black");
        EXPECT_EQ(client.shows("LeagueGradeUpPanel"), !closes);
        EXPECT_EQ(hub->revealing(), !closes) << "rewards and encounter of the blow wait";
    }
    Data->role->glory_level = 2;
    up.show("2:coin:1");
    client.step(3);
    EXPECT_FALSE(client.shows("gradeTxt1")) << "there is no higher one";
    EXPECT_EQ(client.text("gradeTxt2"), "新兵2");
}

} // namespace
