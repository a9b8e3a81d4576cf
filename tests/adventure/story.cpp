// The idle adventure's model: a site and its events.
#include "adventure/AdventureData.h"
#include "hub/HubTest.h"

namespace {

TEST_F(HubTest, EventsThatAreOverOpenTheNextSite) {
    enter();
    client.reply("Role.getInfo", R"({"explore": {"id": 3, "openid": 3, "current": {"id": 3, "events": {"1": 1}}}})");
    auto& story = Data->of<AdventureData>();
    EXPECT_EQ(story.getCrossCount(), 2);
    client.reply("RoleExplore.event", R"({"openid": 0, "events": {"1": 1, "2": 1}})");
    EXPECT_EQ(story.getCrossCount(), 3);
    EXPECT_EQ(story.openid, 3);
    client.reply("RoleExplore.event", R"({"openid": 4, "events": {"1": 1, "2": 1, "3": 1}})");
    EXPECT_EQ(story.getCrossCount(), 4);
    EXPECT_EQ(story.openid, 4);
}

} // namespace
