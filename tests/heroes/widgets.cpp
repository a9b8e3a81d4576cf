// Widgets that show a hero: the head or figure in a frame, and the place in a formation.
#include "TestClient.h"
#include "data/ItemConstants.h"
#include "data/ItemInfo.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroBox.h"
#include "pieces/people/HeroInfoItem.h"
#include <gtest/gtest.h>

namespace {

struct Widgets : testing::Test, Services {
    TestClient client;
    void SetUp() override {
        client.design(
            R"({"hero_info":[{"uid":1,"model":"saber","appraise":5,"weapon_type":3}],"hero_num":[{"num":7,"level":25}],
            "item_info":[{"id":"hero_1","type":4,"icon":"saber","appraise":5}]})");
    }
};

TEST_F(Widgets, TheBoxShowsAHeadOrAFigure) {
    auto& box = client.make<HeroBox>("HeroBox");
    box.show("saber", 0);
    EXPECT_EQ(box.icon->name() + " " + box.box->name() + " " + box.heroBg->name(), "head_saber quality2 iconColor0");
    EXPECT_FALSE(box.avatar->isActive());
    box.show(ItemInfo::createItemInfoByBaseId("hero_1", 1), HeroBox::Whole);
    EXPECT_EQ(box.avatar->model->model + " " + box.box->name(), "saber quality5");
    EXPECT_TRUE(box.avatar->isActive() && !box.icon->isActive());
}

TEST_F(Widgets, APlaceShowsItsHeroOrWhenItOpens) {
    auto& place = client.make<HeroInfoItem>("HeroInfoItem");
    auto hero = std::make_shared<HeroInfo>(HeroInfo::read(JsonValue{{"sysid", 1}, {"name", "[晨]"}, {"mod", "saber"},
        {"quality", 7}, {"cpi", 70}, {"level", 9}, {"upgrade_level", 2}, {"star_step", 2}, {"wake_level", 7}}));
    auto shown = [&] {
        return client.text("HeroInfoItem/heroNameTxt") + " " + place.levelLabel->text() + " " + place.cpiTxt->text() +
               " " + client.text("HeroInfoItem/starLabel") + " " + place.major->name() + " " + place.classSign->name() +
               (place.Avatar->isActive() ? " figure" : "") + (place.lockImg->isActive() ? " lock" : "");
    };
    place.show(hero);
    EXPECT_EQ(shown(), "[晨]+2 9 70 ★★ type3 class5 figure");
    EXPECT_EQ(place.heroNameTxt->text(), ItemConstants::getColorNameByQuality(plain("[晨]"), 7) + "+2")
        << "the colour of the quality that was reached, not of the first one";
    place.lock(7);
    EXPECT_EQ(shown(), "25级开放      lock");
    place.lock(8);
    EXPECT_EQ(shown(), "尚未开放      lock");
    hero->wake_level = hero->star_step = 0;
    place.show(hero);
    EXPECT_EQ(client.text("HeroInfoItem/starLabel"), "");
    place.show(HeroPtr());
    EXPECT_EQ(shown(), "空位     ");
}

} // namespace
