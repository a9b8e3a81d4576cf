// A role outlasts the program, whatever happens to program, disk and clock meanwhile.
#include "Visitor.h"
#include "core/login/LoginMsg.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Deed.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include <csignal>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

const Deeds deeds = {
    {"Test.begin",
        [](Deed& d) {
            d.add("coin", 7);
            d.item(7035).set("num", 11);
            d.record("test").set("begun", int64_t(d.now()));
            d.after(d.request["seconds"].real(), "Test.end");
        }},
    {"Test.end", [](Deed& d) { d.record("test").set("ended", int64_t(d.now())); }},
    {"Test.count", [](Deed& d) { d.record("test").add("count", 1); }},
    {"Test.look", [](Deed& d) { d.data = d.record("test").all; }},
};

PracticeOptions in(const std::string& folder) {
    return {.data = folder, .designData = besideProgram("assets/cache"), .deeds = &deeds, .chance = 1};
}

struct PracticeKept : testing::Test {
    TemporaryFolder folder;
    std::unique_ptr<Practice> program;
    std::unique_ptr<Visitor> visitor;
    std::vector<std::string> errors;
    double closed = 0; // seconds between the first start and the next one

    void close() {
        if (program) errors = program->log().errors();
        program.reset();
    }
    JsonValue open(int level = 0) {
        close();
        PracticeOptions options = in(folder.path);
        options.level = level;
        options.clock += closed;
        program = std::make_unique<Practice>(options);
        return enter(program->port(9));
    }
    JsonValue enter(int port) {
        visitor = std::make_unique<Visitor>(port);
        return visitor->login("lin");
    }
    void makeRole(int port) {
        enter(port);
        visitor->ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
        enter(port);
    }
    void begin(int seconds) {
        open();
        makeRole(program->port(9));
        visitor->ask("Test.begin", {{"seconds", seconds}});
    }
    std::string file() const { return folder.path + "/roles/901001.json"; }
    int64_t number(const char* member) { return Json(visitor->ask("Test.look"))["data"][member].big(); }
    std::string items() { return at(visitor->ask("RoleItem.list"), "data.list.7035.num"); }
};

// A program of its own, as only a whole one can be killed. It says where it can be reached.
constexpr const char* place = "PRACTICE_KEPT_IN";
struct OtherProgram {
    pid_t id = 0;
    int port = 0;
    explicit OtherProgram(const std::string& folder) {
        std::string self = "test", only = "--gtest_filter=OtherProgram.DISABLED_PlaysUntilItIsKilled",
                    all = "--gtest_also_run_disabled_tests";
        char* words[] = {self.data(), only.data(), all.data(), nullptr};
        const std::string told = folder + "/port";
        fs::remove(told);
        setenv(place, folder.c_str(), 1);
        EXPECT_EQ(posix_spawn(&id, "/proc/self/exe", nullptr, nullptr, words, environ), 0);
        for (int patience = 1200; patience && !fs::exists(told); --patience)
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
        std::ifstream(told) >> port;
    }
    void kill() {
        ::kill(id, SIGKILL);
        waitpid(id, nullptr, 0);
    }
};

} // namespace

// No test by itself: the next one starts this program and kills it.
TEST(OtherProgram, DISABLED_PlaysUntilItIsKilled) {
    const char* shared = std::getenv(place);
    if (!shared) GTEST_SKIP() << "started by the next one";
    Practice other(in(shared));
    const std::string told = std::string(shared) + "/port";
    std::ofstream(told + ".new") << other.port(9);
    fs::rename(told + ".new", told);
    std::this_thread::sleep_for(std::chrono::minutes(5));
}

TEST_F(PracticeKept, KilledRightAfterTheRoleWasMade) {
    OtherProgram other(folder.path);
    makeRole(other.port);
    other.kill();
    EXPECT_EQ(at(open(), "data.role_name"), "晨");
}

TEST_F(PracticeKept, KilledRightAfterAPayment) {
    constexpr int diamonds = 60;
    begin(600);
    close();
    for (bool fetched : {false, true}) { // by the client, as soon as it has heard of it
        SCOPED_TRACE(fetched);
        OtherProgram other(folder.path);
        const int64_t before = Json(enter(other.port))["data"]["gold"].big();
        visitor->ask("Resource.new", {{"id", 21}});
        if (fetched) visitor->ask("Resource.fetch");
        other.kill();
        open();
        visitor->ask("Resource.fetch");
        EXPECT_EQ(Json(visitor->login("lin"))["data"]["gold"].big(), before + diamonds);
        close();
    }
}

TEST_F(PracticeKept, APowerCutLeavesHalfOfWhatWasToldLastOrAnOlderState) {
    begin(600);
    close();
    const std::string older = *practice::contents(file());
    closed = 60;
    open();
    visitor->ask("Test.count");
    for (auto& left : {std::string(), older.substr(0, 20), older}) {
        close();
        folder.write("told/901001.json", left);
        open();
        EXPECT_EQ(number("count"), 1) << left.size();
    }
}

TEST_F(PracticeKept, RolesGoOnAtTheNextStart) {
    begin(3600);
    open();
    EXPECT_EQ(items(), "11");
    EXPECT_EQ(number("ended"), 0);
    program->pass(3600);
    EXPECT_EQ(number("ended"), number("begun") + 3600);
    close();
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(PracticeKept, WhatWasDueMeanwhileHasHappened) {
    // In minutes, since it was begun. The last hour passes step by step, all else happens when that begins.
    struct {
        int closed, after;
    } cases[] = {{5, 10}, {20, 10}, {300, 240}};
    begin(600);
    close();
    const std::string saved = *practice::contents(file());
    for (auto& c : cases) {
        std::ofstream(file()) << saved;
        closed = c.closed * 60;
        open();
        if (c.after > c.closed) program->pass((c.after - c.closed) * 60);
        EXPECT_EQ(number("ended") - number("begun"), c.after * 60) << c.closed;
        close();
    }
}

TEST_F(PracticeKept, MonthsHavePassed) {
    begin(600);
    const JsonObject code{{"id", "晨旗升起"}};
    visitor->ask("WorldWar.tech");
    visitor->ask("RoleExplore.update", {{"login", 1}}); // takes the earnings of the road
    visitor->ask("Resource.new", {{"id", 3}});          // diamonds that were paid for, and a card for life
    EXPECT_EQ(at(visitor->ask("ActGift.fetch", code), "error"), "");
    close();
    closed = 60 * 86400;
    JsonValue login = open();
    const Json role = Json(login)["data"];
    EXPECT_EQ(role["server_day"].number(), 21 + 60);
    EXPECT_GT(role["balance"]["coin"].big(), 0) << "what the heroes have earned";
    EXPECT_EQ(role["balance"]["time"].big(), 86400) << "a day's worth";
    EXPECT_EQ(role["balance"]["away"].big(), closed);
    const JsonValue sciences = visitor->ask("WorldWar.tech");
    for (Json science : Json(sciences)["data"]["list"])
        EXPECT_EQ(science["expire"].big(), 0) << "research has ended";
    EXPECT_NE(at(visitor->ask("ActGift.fetch", code), "error"), "") << "a code is used once";
    EXPECT_NE(at(visitor->ask("Resource.fetch"), "change.gold"), "") << "what was paid for is not lost";
}

TEST_F(PracticeKept, TwoProgramsAtOnce) {
    begin(600);
    Practice second(in(folder.path));
    EXPECT_FALSE(Practice::forget(folder.path));
    Visitor other(second.port(9));
    other.send("Role.logins", {{"token", LoginMsg::GetMD5("lin" + Visitor::salt)}, {"userName", "lin"}});
    EXPECT_NE(at(other.hear("Role.warn"), "data.msg"), "") << "a window tells why";
    EXPECT_NE(at(other.hear("Role.logins"), "error"), "");
    visitor->ask("Test.count");
    close();
    EXPECT_EQ(at(other.login("lin"), "data.role_name"), "晨") << "it goes on from there";
    EXPECT_EQ(at(other.ask("Test.look"), "data.count"), "1");
}

TEST_F(PracticeKept, WhoSomebodyIsWasKeptApartByAnEarlierProgram) {
    begin(600);
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    JsonObject& role = saved.at("owned").at("role").as_object();
    saved.as_object()["role"] = {{"role_name", role["role_name"]}, {"major", 2}, {"league_id", 1}, {"sign", "你好"}};
    role.erase("role_name");
    role.erase("major");
    role["league_id"] = 3; // changed since
    std::ofstream(file()) << boost::json::serialize(saved);
    const JsonValue login = open();
    const std::pair<const char*, const char*> cases[] = {{"role_name", "晨"}, {"mod", "lead_bow_1"}, {"league_id", "3"},
        {"sign", "你好"}};
    for (auto& [member, told] : cases)
        EXPECT_EQ(Json(login)["data"][member].text(), told);
}

TEST_F(PracticeKept, WhomAnEarlierProgramCalledMeIsStillAnElectorAndInTheArena) {
    begin(600);
    for (auto* command : {"KingWar.getinfo", "Arena.getinfo"})
        visitor->ask(command);
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    JsonValue& records = saved.at("owned").at("records");
    records.at("kingwar").at("titles") = {{"me", {2, 4}}}; // area and star
    records.at("arena").at("ranking") = {"101820", "105230", "me", "103015"};
    std::ofstream(file()) << boost::json::serialize(saved);
    open();
    EXPECT_EQ(at(visitor->ask("Arena.getinfo"), "data.rank"), "3");
    const JsonValue ranking = visitor->ask("KingWar.roleRank");
    for (Json who : Json(ranking)["data"]["list"]) {
        const bool self = who["uid"].text() == "901001";
        EXPECT_EQ(who["areaid"].number(), self ? 2 : 0);
        EXPECT_EQ(who["star"].number(), self ? 4 : 0);
    }
}

TEST_F(PracticeKept, RecordsWithTheNamesOfAnEarlierProgramGoOn) {
    begin(600);
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    JsonObject& records = saved.at("owned").at("records").as_object();
    records.erase("7day");
    records["sevendays"] = {{"days", 6}, {"list", JsonObject()}};
    std::ofstream(file()) << boost::json::serialize(saved);
    open();
    EXPECT_EQ(at(visitor->ask("Act7Day.getinfo"), "data.days"), "6");
}

TEST_F(PracticeKept, QuestsGoOnWhereThoseOfAnEarlierProgramEnded) {
    begin(600);
    visitor->ask("Quest.done", {{"id", 107}});
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    saved.as_object()["owned"].as_object()["lists"].as_object()["Quest.getinfo"].as_object().erase("109");
    std::ofstream(file()) << boost::json::serialize(saved);
    closed = 600;
    open();
    EXPECT_EQ(at(visitor->ask("Quest.getinfo"), "data.list.109.max"), "70");
}

TEST_F(PracticeKept, ATroopHasThePlacesAgainThatAnEarlierProgramTookFromIt) {
    begin(600);
    visitor->ask("WorldWar.troop");
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    JsonObject& owned = saved.at("owned").as_object();
    owned["lists"].as_object()["WorldWar.tech"] = {{"4", {{"id", 4}, {"level", 1}, {"expire", 0}}}};
    owned["records"].at("army").at("troops") = {{"1", {{"posmax", 1}}}};
    std::ofstream(file()) << boost::json::serialize(saved);
    open();
    EXPECT_EQ(at(visitor->ask("WorldWar.troop"), "data.list.0.posmax"), "4");
}

TEST_F(PracticeKept, NobodyIsWeakerThanWithAnEarlierProgram) {
    begin(600);
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    auto& tobi = saved.at("owned").at("lists").at("RoleHero.getHeros").at("5021");
    auto& all = saved.at("owned").at("role").at("cpi");
    const int64_t level = Json(tobi)["level"].big(), power = 2 * Json(tobi)["cpi"].big(), sum = Json(all).big() + 9000;
    tobi.as_object()["cpi"] = power;
    all = sum;
    std::ofstream(file()) << boost::json::serialize(saved);
    closed = 3600; // what was due meanwhile happens first
    for (int start = 0; start < 2; ++start) {
        const int64_t told = std::stoll(at(open(), "data.cpi"));
        EXPECT_GE(told, sum);
        EXPECT_LT(told, sum * 11 / 10) << "raised once";
        const JsonValue heroes = visitor->ask("RoleHero.getHeros");
        const Json now = Json(heroes)["data"]["list"]["5021"];
        EXPECT_GE(now["cpi"].big(), power);
        EXPECT_GT(now["level"].big(), level);
        EXPECT_LT(now["cpi"].big(), power * 11 / 10) << "raised once";
        EXPECT_EQ(Json(heroes)["data"]["list"]["5020"]["level"].number(), 12) << "on the bench that helps nobody";
    }
}

TEST_F(PracticeKept, NobodyWearsWhatIsNoLongerThere) {
    begin(600);
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    JsonValue& lists = saved.at("owned").at("lists");
    lists.at("RoleHero.getHeros").at("5003") = nullptr; // an earlier program has left them their runes
    lists.at("RoleItem.list").at("7001") = nullptr;
    lists.at("RoleItem.list").at("7002").at("sysid") = "no longer made";
    std::ofstream(file()) << boost::json::serialize(saved);
    open();
    const JsonValue runes = visitor->ask("WorldWar.getHeroRune"), teams = visitor->ask("RoleTeam.getinfo");
    EXPECT_TRUE(Json(runes)["data"]["list"].has("5002"));
    EXPECT_FALSE(Json(runes)["data"]["list"].has("5003"));
    const Json worn = Json(teams)["data"]["list"][0]["equip"];
    EXPECT_FALSE(worn.has("s1"));
    EXPECT_FALSE(worn.has("s2"));
    EXPECT_TRUE(worn.has("s3"));
}

TEST_F(PracticeKept, ADamagedFileIsSetAside) {
    begin(600);
    close();
    const JsonValue whole = boost::json::parse(*practice::contents(file()));
    auto with = [&](const char* member, const JsonValue& odd) {
        JsonValue all = whole;
        all.as_object()["owned"].as_object()[member] = odd;
        return boost::json::serialize(all);
    };
    JsonValue poor = whole;
    poor.as_object()["owned"] = "nothing";
    const std::pair<const char*, std::string> cases[] = {{"half a file", "{\"server\":9,\"acc"},
        {"owned", boost::json::serialize(poor)}, {"role", with("role", "?")},
        {"lists", with("lists", {{"RoleItem.list", 5}})}, {"records", with("records", {1, 2})},
        {"a date that is none", with("changed", 7e16)}};
    for (auto& [damage, text] : cases) {
        SCOPED_TRACE(damage);
        std::ofstream(file()) << text;
        EXPECT_NE(at(open(), "error"), "") << "the player is told";
        EXPECT_EQ(at(visitor->login("lin"), "data.create"), "1");
        close();
        EXPECT_TRUE(practice::contents(file() + ".broken") == text);
    }
    open();
    makeRole(program->port(9));
    EXPECT_EQ(items(), "186") << "it begins anew";
}

TEST_F(PracticeKept, ACopyOfItsFileIsNotTheRole) {
    begin(600);
    close();
    const std::string copy = folder.path + "/roles/901001 (1).json"; // as file managers call it
    fs::copy_file(file(), copy);
    EXPECT_NE(at(open(), "error"), "") << "the player is told";
    enter(program->port(9));
    visitor->ask("Test.count");
    open();
    EXPECT_EQ(number("count"), 1);
    EXPECT_TRUE(fs::exists(copy + ".broken"));
}

TEST_F(PracticeKept, AFullDiskIsToldAndTriedAgain) {
    begin(600);
    close();
    program = std::make_unique<Practice>(in(folder.path));
    fs::remove(file());
    fs::create_directory(file()); // nothing can take its place
    enter(program->port(9));
    visitor->ask("Test.count");
    EXPECT_NE(at(visitor->hear("Role.warn"), "data.msg"), "");
    fs::remove(file());
    open();
    EXPECT_EQ(number("count"), 1);
}

TEST_F(PracticeKept, ALevelToTryIsNotKept) {
    begin(600);
    close();
    const std::string saved = *practice::contents(file());
    open(1);
    EXPECT_EQ(items(), "186");
    visitor->ask("Role.rename", {{"name", "别人"}});
    close();
    EXPECT_EQ(*practice::contents(file()), saved);
}

TEST_F(PracticeKept, WhoPlayedBeforeRolesHadFilesIsStillThere) {
    folder.write("practice.json",
        R"([{"server": 9, "account": "lin", "uid": "901004", "seen": 5, "role": {"role_name": "晨", "level": 3}}])");
    EXPECT_EQ(at(open(), "data.role_name"), "晨");
    open();
    EXPECT_EQ(at(visitor->ask("Role.getUid", {{"userName", "lin"}}), "data.uid"), "901004");
    close();
    EXPECT_TRUE(fs::exists(folder.path + "/roles/901004.json"));
}

TEST_F(PracticeKept, AChronicleWithoutDatesCanStillBeRead) {
    begin(600);
    close();
    JsonValue saved = boost::json::parse(*practice::contents(file()));
    JsonObject& records = saved.at("owned").at("records").as_object();
    records["faction"] = {{"log1", {{{"time", "刚刚"}, {"msg", "[FFE9A8]晨[-]登上了第3层"}}}}};
    folder.write("roles/901001.json", boost::json::serialize(saved));
    open();
    const JsonValue told = visitor->ask("League.getLogs");
    EXPECT_EQ(at(told, "data.list.0.time"), "以前");
    EXPECT_EQ(at(told, "data.list.0.msg"), "[b]晨[/b]登上了第3层") << "pale names can't be seen on paper";
}
