// HeroData: reads all heroes, takes changes from the server, and finds heroes.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "data/records/Heroes.h"
#include "heroes/HeroData.h"
#include "heroes/HeroesHub.h"
#include <gtest/gtest.h>

namespace {

struct Roster : testing::Test, Services {
    TestClient client;
    HeroData* hero = nullptr;
    void SetUp() override {
        client.design(
            R"({"hero_info":[{"uid":1,"model":"lead","weapon_type":1},{"uid":2,"model":"miya","weapon_type":2},{"uid":3,"weapon_type":2}],
            "hero_exp":[{"level":1,"exp":"0"},{"level":2,"exp":"200"},{"level":3,"exp":"0"}]})");
        hero = Data->hero;
        read(
            R"({"list":{"7":{"pid":7,"sysid":2,"pos":0,"cpi":50,"level":10,"exp":30,"mod":"other"},"8":{"pid":8,"sysid":1,"pos":2,"cpi":50,"master":1},
            "9":{"pid":9,"sysid":3,"pos":1,"cpi":20}},"stoneTip":1})");
    }
    void read(const char* reply) {
        hero->initData(JsonValue(boost::json::parse(reply)));
        hero->init();
    }
    std::string shown() { // the list, then the formation
        std::string out;
        for (auto& h : hero->heroList)
            out += std::to_string(h->pid) + h->mod + " ";
        for (auto& [pos, h] : hero->fightList)
            out += std::to_string(pos) + ":" + std::to_string(h->pid) + " ";
        return out;
    }
};

TEST_F(Roster, IsReadWhole) {
    EXPECT_EQ(shown(), "7miya 9999999 8999999 1:9 2:8 "); // only the lead hero keeps the figure named by the server
    EXPECT_EQ(hero->master->pid * 10 + hero->bestHero->pid, 87);
    EXPECT_EQ(hero->getHeroInfo(7)->expLast, 30);
    EXPECT_TRUE(hero->heroChange && hero->stoneTip == 1 && hero->isOnline(2) && !hero->isOnline(3) &&
                hero->checkOnline(3) && !hero->checkOnline(2));
    read(R"({"list":[]})"); // an empty list changes nothing
    EXPECT_EQ(hero->heroList.size(), 3u);
}

TEST_F(Roster, FollowsChanges) {
    HeroPtr before = hero->getHeroInfo(7);
    auto risen = hero->heroUpdate(JsonValue(boost::json::parse(
        R"({"7":{"pid":7,"sysid":2,"pos":3,"level":11,"cpi":60},"8":{"pid":8,"sysid":1,"pos":2,"master":1,"mod":"knight"},"10":{"pid":10,"sysid":2,"level":5}})")));
    ASSERT_EQ(risen.size(), 1u); // new heroes don't count as risen
    EXPECT_EQ(risen[0]->pid * 100 + before->level, 710);
    EXPECT_EQ(shown(), "10miya 9999999 8knight 7miya 1:9 2:8 3:7 ");
    EXPECT_EQ(hero->bestHero, before);
    hero->heroDelete(JsonValue{9, 99});
    EXPECT_EQ(shown(), "10miya 8knight 7miya 2:8 3:7 ");
    EXPECT_EQ(hero->bestHero->pid, 7);
    EXPECT_FALSE(hero->getHeroInfo(9));
}

TEST_F(Roster, TellsSharesAndStars) {
    struct {
        int fits, all;
        double percent;
    } cases[] = {{0, 0, 0}, {1, 8, 12}, {3, 8, 38}, {5, 8, 62}, {1, 6, 17}};
    for (auto& c : cases) {
        JsonObject list;
        for (int i = 1; i <= c.all; ++i)
            list[std::to_string(i)] = {{"pid", i}, {"pos", i}, {"sysid", i <= c.fits ? 2 : 1}};
        hero->list = list;
        hero->init();
        EXPECT_EQ(hero->getTypePercent(2), c.percent) << c.fits << " of " << c.all;
    }
    HeroInfo h;
    EXPECT_EQ(h.getWakeLevel(), 5);
    h.star_step = 2;
    h.wake_level = 7;
    EXPECT_EQ(h.getWakeLevel(), 2);
    h.wake_level = 100'000'000;
    EXPECT_EQ(h.getWakeLevel(), 5) << "no tier has more";
    h.level = 1;
    h.expLast = 50;
    EXPECT_EQ(h.expPart(), 0.25f);
    h.level = 2; // the next level needs no experience
    EXPECT_EQ(h.expPart(), 1.f);
}

TEST_F(Roster, IsComparedWithNewHeroes) {
    client.design(
        R"({"hero_info":[{"uid":1,"hero_compose_index":2},{"uid":2,"hero_compose_index":7},{"uid":3,"hero_compose_index":4}]})");
    auto& hub = client.make<HeroesHub>("HeroesHub");
    hero_info who;
    who.hero_compose_index = 5;
    hub.onHeroInfoBack(JsonValue(boost::json::parse(
        R"({"create":{"5":{"pid":5,"sysid":2,"pos":4}},"update":{"8":{"pid":8,"sysid":1,"pos":2,"master":1}},"delete":[7,9]})")));
    EXPECT_EQ(shown(), "8999999 5999999 2:8 4:5 ");
    EXPECT_FALSE(hub.checkHeroComprehensive(who)); // the lead hero doesn't count
    hub.onHeroInfoBack(JsonValue(boost::json::parse(R"({"create":{"6":{"pid":6,"sysid":3,"pos":1}}})")));
    EXPECT_TRUE(hub.checkHeroComprehensive(who));
}

TEST_F(Roster, RemembersStones) {
    EXPECT_EQ(hero->getHeroStone(7).pid, 0);
    hero->initStone(JsonValue(boost::json::parse(R"({"7":{"level":2,"stones":{"s1":"a"},"skill_slot":[]}})")));
    EXPECT_EQ(hero->getHeroStone(7).pid * 10 + hero->getHeroStone(7).level, 72);
    hero->updateStone(JsonValue(boost::json::parse(R"({"pid":8,"stones":{"s5":"b"}})")));
    EXPECT_EQ(hero->getHeroStone(7).stones.s1 + hero->getHeroStone(8).stones.s5, "ab");
    EXPECT_EQ(hero->stoneList->size(), 2u);
}

} // namespace
