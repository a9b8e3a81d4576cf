// The pace of weeks: half an hour each evening, by somebody who takes what there is, forges, and follows the road.
#include "Adventurer.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>

namespace {

class Regular : public Adventurer {
public:
    Regular(Practice& practice, int server) : Adventurer(practice, server) {
        const JsonValue road = ask("RoleExplore.getlist");
        const Json sites = Json(road)["data"]["list"];
        site_ = int(sites.members().size());
        const std::string cleared = sites[std::to_string(site_)].text(); // "1,2"
        event_ = int(cleared.size() + 1) / 2 + 1;
    }
    void play(int minutes, int step) {
        ask("Sign.start", {{"point", 0}});
        ask("RoleEmail.batch");
        for (int pool : {1, 2})
            ask("Tavern.start", {{"type", pool}, {"batch", 0}});
        while (can("Mall.buy", {{"id", feast}, {"num", 1}}))
            ;
        useAll();
        for (int gone = 0; gone < minutes; gone += step) {
            if (level() >= forgeOpens && gone % 30 == 0) forge();
            pass(step * 60);
            pickUp();
            while (goOn())
                useAll();
        }
    }
    std::string state() {
        const Json own = role;
        return std::to_string(level()) + " | " + std::to_string(power()) + " | " + std::to_string(site_) + " | " +
               own["coin"].text() + " | " + std::to_string(own["gold"].big() + own["ticket"].big());
    }

private:
    static constexpr int feast = 107, forgeOpens = 13;
    bool goOn() { // the next event, or the next site
        if (event_ <= 3) {
            const JsonValue answer = ask("RoleExplore.event", {{"index", event_}});
            const bool cleared = !at(answer, "data.events." + std::to_string(event_)).empty();
            event_ += cleared;
            return cleared;
        }
        if (!can("RoleExplore.start", {{"id", site_ + 1}})) return false;
        ++site_;
        event_ = 1;
        return true;
    }
    void forge() {
        for (int rounds = 0; rounds < 5; ++rounds) { // the dice board has what it needs
            const bool done = at(ask("Rich.autoplay"), "data.state") == "0";
            ask(done ? "Rich.enter" : "Rich.reset", {{"id", floor_ += done}});
        }
        const int step = level() < 30 ? 1 : level() < 45 ? 2 : level() < 60 ? 3 : 4;
        for (int type : {1, 2, 3})
            while (can("RoleMerge.compose", {{"type", type}, {"level", step}}))
                ;
        for (auto& [id, item] : items().members())
            if (Json(item)["major"] && !Json(item)["flag"].number()) wear(std::stoi(id), item);
        ask("RoleMerge.decompose", {{"type", 0}, {"value", "1,2,3,4,5"}, {"op", 1}});
    }
    void wear(int id, Json piece) { // in place of the weakest one of the five teams
        const std::string kind = piece["sysid"].text(), place = kind.substr(0, kind.find('_'));
        for (int tries = 0; tries < 5; ++tries) {
            const auto team = std::ranges::min_element(worn_[place]);
            if (piece["cpi"].big() <= *team) return;
            const int64_t type = team - worn_[place].begin() + 1;
            const bool fits = can("RoleTeam.takeon2", {{"type", type}, {"pos", place}, {"itemid", id}});
            *team = fits ? piece["cpi"].big() : INT64_MAX;
            if (fits) return;
        }
    }
    int site_, event_, floor_ = 1;
    std::map<std::string, std::array<int64_t, 5>> worn_; // power by place, of each team
};

struct Mark {
    int day, least, most; // levels, at the end of that evening
};

struct PracticePace : testing::Test {
    TemporaryFolder folder;
    PracticeOptions options{.data = folder.path, .designData = besideProgram("assets/cache"), .chance = 3};
    std::unique_ptr<Practice> practice = std::make_unique<Practice>(options);

    void comeBack(Adventurer& player) { // on the next evening
        options.clock += 86400;
        practice.reset();
        practice = std::make_unique<Practice>(options);
        player.enter(*practice);
        player.ask("RoleExplore.update", {{"login", 1}}); // what the heroes have earned
    }
    void live(int server, const std::vector<Mark>& marks) {
        Regular player(*practice, server);
        std::string diary = "day | level | power | site | coins | diamonds";
        auto mark = marks.begin();
        for (int day = 1; mark != marks.end(); ++day) {
            if (day > 1) comeBack(player);
            player.level() == 1 ? player.play(60, 1) : player.play(30, 10);
            diary += "\n" + std::to_string(day) + " | " + player.state();
            if (day != mark->day) continue;
            EXPECT_GE(player.level(), mark->least) << diary;
            EXPECT_LE(player.level(), mark->most) << diary;
            ++mark;
        }
        EXPECT_EQ(practice->log().errors(), std::vector<std::string>());
    }
};

TEST_F(PracticePace, ANewcomerGoesOnForWeeks) {
    live(10, {{1, 16, 16}, {2, 19, 21}, {4, 23, 26}, {7, 28, 31}, {14, 37, 41}, {21, 44, 48}, {30, 48, 52}});
}

TEST_F(PracticePace, AGrownRoleStillRises) { live(9, {{1, 60, 61}, {4, 61, 62}}); }

TEST_F(PracticePace, ANightDoesNotEndTheFirstHour) {
    Adventurer player(*practice);
    EXPECT_TRUE(player.meet(1, 10));
    EXPECT_EQ(player.level(), 2);
    comeBack(player);
    for (int taps = 0; taps < 8; ++taps) {
        player.pass(5);
        player.pickUp();
    }
    EXPECT_EQ(player.level(), 3);
}

} // namespace
