// The cost of a day that passes while the game is open, on a grown role. The practice side does it on a thread of its
// own, so no frame waits; but the first answer does, once a sleeping computer has woken up.
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "measure.h"
#include "practice/Practice.h"
#include "practice/servers/GameServer.h"
#include <boost/asio/io_context.hpp>

int main() {
    const PracticeOptions options{.designData = besideProgram("assets/cache"), .chance = 1};
    Log log;
    Files files(log, options.folder, options.data);
    practice::Players players(files, options.clock);
    practice::World world(options, log);
    practice::Answers answers(options, files, players, world, "salt", "ticket", log);
    boost::asio::io_context io;
    practice::GameServer game(io, 1, "salt", options, answers, players, world, log);

    practice::Visit grown{9};
    const JsonValue account{{"userName", "lin"}, {"token", "ticket"}}, name{{"roleName", "晨"}, {"major", 1}};
    answers.answer(grown, "Role.logins", account);
    answers.answer(grown, "Role.register", name);
    answers.answer(grown, "Role.logins", account);
    answers.answer(grown, "WorldWar.tips", {});

    constexpr double most = 100; // an answer within a tenth of a second seems to come at once
    std::array<double, 21> times{};
    for (auto& time : times)
        time = timeOf([&] { game.pass(86400); });
    std::ranges::sort(times);
    std::printf("%-32s %6.1f ms (%.1f to %.1f); may be %g: %s\n", "a day that passes", times[10], times[2], times[18],
        most, times[10] <= most ? "kept" : "MISSED");
}
