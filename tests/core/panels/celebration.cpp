// Celebrations.
#include "core/popups/Celebration.h"
#include "TestClient.h"
#include <gtest/gtest.h>

namespace {

struct FeastPanel : BaseBehaviour {
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    int closed = 0;
    void close() { ++closed; }
    void onCreate() override { celebration->closes(*black, {this, &FeastPanel::close}); }
};

TEST(Celebrations, CloseOnTheBackdrop) {
    TestClient client;
    auto& prize = client.make<FeastPanel>("FeastPanel");
    auto closedAfter = [&](double wait, int taps) {
        prize.celebration->begin("", {{prize.black, Motion::Alpha, 0, 1, .1f}});
        client.step(wait);
        int before = prize.closed;
        for (int i = 0; i < taps; ++i)
            prize.black->tap();
        return prize.closed - before;
    };
    EXPECT_EQ(closedAfter(.05, 2), 0) << "these were meant for what stood here before";
    EXPECT_FALSE(client.shows("celebration/rays"));
    EXPECT_EQ(closedAfter(.05, 3), 1);
    EXPECT_EQ(closedAfter(.2, 1), 1);
    EXPECT_TRUE(client.shows("celebration/rays"));
    client.step(3);
    for (auto& star : prize.celebration->star)
        EXPECT_EQ(star->node().alpha, 0);
}

} // namespace
