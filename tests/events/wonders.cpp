// The splendid events and their red dots.
#include "TestClient.h"
#include "core/models/DataManager.h"
#include "events/ActivityData.h"
#include <gtest/gtest.h>

namespace {

TEST(Wonders, LightTheirDots) {
    TestClient client;
    auto& activity = Services::Data->of<ActivityData>();
    activity.initWonder(JsonValue(boost::json::parse(
        R"({"list":[{"id":"a","state":1,"short":"x","box":[{"id":"1","num":1,"max":3}]},{"id":"b","state":0,"box":[{"id":"1"}]}]})")));
    EXPECT_EQ(activity.wonderTip, 1); // one of the events has a reward to claim
    EXPECT_EQ(activity.wonderInfo.wonderList[0].short_, "x");
    activity.wonderTip = 0;
    activity.wonderTipList["a"] = 0;
    activity.updateWonder("a", "1", 2, 3);
    EXPECT_EQ(activity.wonderTip, 0);
    activity.updateWonder("a", "1", 3, 3);
    EXPECT_EQ(activity.wonderTip + activity.wonderTipList["a"] * 10 + activity.wonderTipList["b"], 11);
    EXPECT_EQ(activity.wonderInfo.wonderList[0].box[0].num, 3);
}

} // namespace
