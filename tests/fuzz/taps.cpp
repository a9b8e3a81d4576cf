// A player who taps at random (tests/RandomPlayer.h).
//
//   tools/build fuzz_taps && build/fuzz_taps 7 8 9    each number is another game; prints the steps to a fault
//   build/fuzz_taps --all 7                           prints them in any case
//   build/fuzz_taps steps.txt                         repeats printed steps, and leaves build/taps.png
//   build/fuzz_taps --shorten steps.txt               leaves out what the fault doesn't need
//
// With -DSANITIZE=ON it finds more.
#include "../RandomPlayer.h"
#include "../panels/Shares.h"
#include "Sources.h"
#include "engine/system/Files.h"
#include <fstream>

namespace {

using Lines = std::vector<std::string>;

// What a game said: its steps, and at the end the fault.
struct End {
    Lines steps;
    std::string fault;
};

End play(const RandomPlayer::Game& game, const Lines* steps) {
    constexpr int all = 1000;
    constexpr unsigned patience = 100; // seconds for a step
    End end;
    Lines said = inShares(1, [&](size_t, FILE* say) {
        setvbuf(say, nullptr, _IOLBF, 0);
        alarm(patience);
        RandomPlayer player(game);
        player.paints = game.chance % 2;
        if (steps) player.picture = besideProgram("taps.png");
        player.tell = [&](auto& step) {
            fprintf(say, "%s\n", step.c_str());
            alarm(patience);
        };
        const std::string fault = steps ? player.repeat(*steps) : player.play(all);
        fprintf(say, "fault: %s\n", fault.c_str());
    });
    for (auto& line : said) {
        if (line.starts_with("fault: "))
            end.fault = line.substr(7);
        else if (line.starts_with("a share"))
            end.fault = "the program has ended";
        else
            end.steps.push_back(line);
    }
    return end;
}

bool tellsAll = false;

bool tell(const RandomPlayer::Game& game, const End& end) {
    if (end.fault.empty() && !tellsAll) return true;
    printf("%s\n", game.text().c_str());
    for (auto& step : end.steps)
        printf("%s\n", step.c_str());
    printf("# %s\n\n", end.fault.c_str());
    fflush(stdout);
    return end.fault.empty();
}

std::string kindOf(const std::string& fault) { // without its numbers
    return fault.substr(0, fault.find_first_of("0123456789"));
}

// Leaves out ever smaller parts of the steps, as long as the fault remains.
End shorten(const RandomPlayer::Game& game, End end) {
    for (size_t part = (end.steps.size() + 1) / 2; part > 0; part /= 2) {
        for (size_t from = 0; from < end.steps.size();) {
            Lines less = end.steps;
            less.erase(less.begin() + long(from), less.begin() + long(std::min(from + part, less.size())));
            End now = play(game, &less);
            if (kindOf(now.fault) == kindOf(end.fault))
                end = std::move(now);
            else
                from += part;
        }
    }
    return end;
}

RandomPlayer::Game gameOf(unsigned seed) {
    constexpr std::pair<int, int> roles[] = {{10, 1}, {9, 1}, {10, 12}, {8, 1}, {10, 30}, {3, 1}, {10, 5}, {9, 1},
        {10, 50}, {2, 1}};
    auto [server, level] = roles[seed % std::size(roles)];
    return {seed, server, level};
}

} // namespace

int main(int count, char** words) {
    if (!hasSources()) return 2;
    bool good = true, shortens = false;
    for (int i = 1; i < count; ++i) {
        const std::string word = words[i];
        if (word == "--shorten") {
            shortens = true;
        } else if (word == "--all") {
            tellsAll = true;
        } else if (std::ifstream file(word); file) {
            std::string first, line;
            Lines steps;
            std::getline(file, first);
            while (std::getline(file, line))
                if (!line.empty() && !line.starts_with("#")) steps.push_back(line);
            const auto game = RandomPlayer::Game::read(first);
            const End end = play(game, &steps);
            good &= tell(game, shortens && !end.fault.empty() ? shorten(game, end) : end);
        } else {
            const auto game = gameOf(unsigned(std::atoi(words[i])));
            const End end = play(game, nullptr);
            fprintf(stderr, "%s: %zu steps %s\n", word.c_str(), end.steps.size(), end.fault.c_str());
            good &= tell(game, end);
        }
    }
    return good ? 0 : 1;
}
