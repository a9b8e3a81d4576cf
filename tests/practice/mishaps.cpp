// The road from the start to the town, once for each message on it, with a mishap at that one.
#include "Walk.h"
#include <gtest/gtest.h>

TEST(Mishaps, EveryRoadLeadsToTheTown) {
    std::vector<std::string> messages;
    {
        Walk smooth;
        ASSERT_TRUE(smooth.arrives());
        smooth.rest(1);
        messages = smooth.asked();
    }
    EXPECT_GE(messages.size(), 8u);
    struct {
        const char* name;
        std::vector<std::string> PracticeOptions::* kind;
    } mishaps[] = {{"cut", &PracticeOptions::cut}, {"silent", &PracticeOptions::silence},
        {"lost", &PracticeOptions::lose}, {"null", &PracticeOptions::null}};
    for (auto& m : mishaps) {
        for (auto& message : messages) {
            SCOPED_TRACE(std::string(m.name) + " at " + message);
            PracticeOptions options;
            options.*m.kind = {message};
            Walk walk(options);
            EXPECT_TRUE(walk.arrives());
            walk.rest(1);
            EXPECT_TRUE(walk.arrives()) << "and stays there";
            bool odd = m.kind == &PracticeOptions::null; // the log may name it
            if (!odd) EXPECT_EQ(walk.process.log.errors(), std::vector<std::string>());
        }
    }
}
