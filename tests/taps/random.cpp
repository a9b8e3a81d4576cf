// Some quick games of a player who taps at random. tests/fuzz/taps.cpp plays long ones, and repeats the steps of a
// fault.
#include "RandomPlayer.h"
#include "practice/Deed.h"
#include <gtest/gtest.h>

TEST(RandomPlayer, MeetsNoFault) {
    constexpr int steps = 60;
    for (RandomPlayer::Game game :
        {RandomPlayer::Game{.chance = 1}, {.chance = 2, .level = 20}, {.chance = 3, .server = 9}}) {
        RandomPlayer player(game);
        std::string record = game.text();
        player.tell = [&](auto& step) { record += "\n" + step; };
        EXPECT_EQ(player.play(steps), "") << record;
    }
}

TEST(RandomPlayer, NoticesWhatIsSpentWithoutAWord) {
    const practice::DeedRow greedy[] = {
        {"Friend.getinfo", [](Deed& d) { d.take("gold", 7); }},
        {"Friend.getinfo", [](Deed& d) { d.take("coin", 7); }},
    };
    for (auto& deed : greedy) {
        RandomPlayer player({.server = 9}, &deed);
        const std::string fault = player.repeat({"wait 1", "home", "link FirendPanel"});
        EXPECT_NE(fault.find(" has spent 7, which couldn't be read"), fault.npos) << fault;
    }
}
