// Scrolling lines.
#include "TestClient.h"
#include "pieces/rows/RollingLog.h"
#include <gtest/gtest.h>

namespace {

TEST(RollingLog, RollsOnceThereIsMoreThanItsRoom) {
    struct LogPanel : BaseBehaviour {
        Field<RollingLog> log{this, "log"};
    };
    TestClient client;
    auto& panel = client.make<LogPanel>("LogPanel");
    auto seen = [&] {
        std::string all;
        for (auto& line : panel.log->line)
            if (line->isActive()) all += line->text();
        return all;
    };
    panel.log->show({"a", "b", "c", "d"});
    client.step(3);
    EXPECT_EQ(seen(), "abcd");
    panel.log->add("e");
    EXPECT_EQ(seen(), "bcde");
    client.step(1);
    EXPECT_EQ(seen(), "cdea");
    panel.log->add("f");
    EXPECT_EQ(seen(), "deaf") << "what has just happened comes up next";
    client.step(6);
    EXPECT_EQ(seen(), "deaf") << "all have come by";

    panel.node().setActive(false);
    client.step(3);
    panel.node().setActive(true);
    EXPECT_EQ(seen(), "deaf");
    client.step(1);
    EXPECT_EQ(seen(), "eafb");
    panel.log->show({"x"});
    client.step(2);
    EXPECT_EQ(seen(), "x");
}

} // namespace
