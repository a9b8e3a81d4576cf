// Figures that walk in, meet and act.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "core/popups/Balloon.h"
#include "heroes/HeroData.h"
#include "pieces/people/AvatarGrid.h"
#include "pieces/people/AvatarPanel.h"
#include "pieces/people/MovieAvatar.h"
#include <gtest/gtest.h>

namespace {

struct Cast : testing::Test {
    TestClient client;
    void SetUp() override {
        client.design(R"({"hero_info": [{"uid": 1, "weapon_type": 1}, {"uid": 2, "weapon_type": 2}]})");
        JsonObject heros;
        for (int pos = 1; pos <= 9; ++pos)
            heros[std::to_string(pos)] = {{"pid", pos}, {"sysid", pos < 4 ? 2 : 1}, {"mod", "tobi"}, {"pos", pos}};
        BaseBehaviour::Data->hero->list = JsonValue(heros);
        BaseBehaviour::Data->hero->init();
    }
};

TEST_F(Cast, MeetsAndStopsWhereItStands) {
    auto& strip = client.make<AvatarPanel>("avatarPanel");
    int met = 0;
    Handler<> meet{&strip, [&] { ++met; }};
    strip.show(true, "", "slime_green", false, meet);
    client.step(.5);
    EXPECT_LT(strip.grid->pos().x, -100);
    EXPECT_EQ(strip.avatarList[4].State(), BaseAvatar::walk);
    strip.show(true, "ailin", "slime_green", false, meet); // another figure replaces the first while it walks
    client.step(1.25);
    EXPECT_EQ(met, 1);
    EXPECT_EQ(strip.grid->pos().x, 0);
    EXPECT_EQ(strip.avatarList[0].State(), BaseAvatar::stand);
    EXPECT_FALSE(strip.avatarList[1].isActive());
    float there = strip.avatarRight->node().pos().x;
    strip.show(false, "", "", false);
    strip.show(true, "", "slime_green", false);
    client.step(1.25);
    EXPECT_EQ(strip.avatarRight->node().pos().x, there);
}

TEST_F(Cast, LinesUpByWeapon) {
    auto& grid = client.make<AvatarGrid>("heroes");
    EXPECT_EQ(grid.show(2), 3);
    EXPECT_FALSE(grid.list[3].isActive());
    EXPECT_EQ(grid.show(5), 0);
    EXPECT_EQ(grid.show(0), 8);
    client.step(3.1);
    EXPECT_GT(grid.list[1].model->node().pos().y, 0); // every second figure hops
    EXPECT_EQ(grid.list[0].model->node().pos().y, 0);
}

TEST_F(Cast, PlaysItsPartToTheEnd) {
    using A = MovieAvatar;
    struct {
        const char* name;
        std::function<void(A&, Handler<>)> play;
        float seconds, x;
    } cases[] = {
        {"enters", [](A& a, auto end) { a.showEnterScreen(true, -60, 5, end, .9f); }, .9f, -60},
        {"leaves", [](A& a, auto end) { a.showOutScreen(false, 5, end); }, 1.5f, -400},
        {"goes to the stone", [](A& a, auto end) { a.showMoveToStone(false, 5, end); }, .3f, 60},
        {"jumps over it", [](A& a, auto end) { a.jumpStone(.5f, true, 5, end); }, 3.8f, 400},
        {"trips", [](A& a, auto end) { a.showMoveFallDown(0, false, 5, end); }, 3.3f, -105},
        {"trips at the gate", [](A& a, auto end) { a.showMoveFallDown(0, true, 5, end, 1, 220, 100, 120); }, 2.8f, 70},
        {"bounces", [](A& a, auto end) { a.showSmallJump(end); }, .4f, 70},
        {"looks around", [](A& a, auto end) { a.lookLeftAndRight(end, 3, .3f); }, 1.2f, 70},
        {"speaks", [](A& a, auto end) { a.showTalkMsg("你好", true, end, 2, .5f); }, 3.05f, 70},
    };
    auto& one = client.make<MovieAvatar>("saber");
    one.node().size = {100, 130};
    one.show("saber");
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        int ends = 0;
        c.play(one, {&one, [&] { ++ends; }});
        client.step(c.seconds - .1);
        EXPECT_EQ(ends, 0);
        client.step(.15);
        EXPECT_EQ(ends, 1);
        EXPECT_NEAR(one.node().pos().x, c.x, .01);
        EXPECT_EQ(one.model->node().turn, 0);
    }
    int ends = 0;
    Handler<> end{&one, [&] { ++ends; }};
    one.showOutScreen(true, 5, end);
    client.step(.5);
    one.showEnterScreen(true, 0, 5, end); // replaces the first movement; both callbacks are called
    client.step(1.6);
    EXPECT_EQ(ends, 2);
}

struct CornerPanel : BaseBehaviour {
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Balloon> talk{this, "talk", Hidden};
};

TEST_F(Cast, SpeaksTowardsTheMiddleOfTheScreen) {
    auto& corner = client.make<CornerPanel>("CornerPanel");
    auto& one = *corner.avatar;
    auto& talk = *corner.talk;
    one.show("saber");
    int ends = 0;
    for (float x : {-250.f, 250.f}) {
        one.standAt({x, 0}, 100);
        talk.say(plain("[ff0000]" + std::string(60, 'w')), one.overHead(), {.in = 3.5f, .stay = 30, .out = 3.5f},
            {&talk, [&] { ++ends; }});
        client.step(1.75);
        const Node& body = talk.node();
        EXPECT_GT(body.alpha, 0);
        EXPECT_LT(body.alpha, 1);
        EXPECT_LT(std::abs(body.pos().x) + body.size.x / 2, 320);
        EXPECT_GT(body.pos().y - body.size.y / 2, one.overHead().y) << "over the face";
        EXPECT_EQ(talk.text->plainText().substr(0, 8), "[ff0000]");
        EXPECT_LE(talk.text->measure(talk.text->node().size.x).x, body.size.x);
        EXPECT_LE(talk.text->measure(talk.text->node().size.x).y, body.size.y);
    }
    client.step(34.9);
    EXPECT_TRUE(talk.isActive());
    EXPECT_EQ(ends, 0);
    client.step(.5);
    EXPECT_FALSE(talk.isActive());
    EXPECT_EQ(ends, 1);
}

} // namespace
