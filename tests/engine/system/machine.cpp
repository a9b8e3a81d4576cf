// The program's use of the machine: files, preferences, log, clock, scenes, browser.
#include "engine/Process.h"
#include "engine/system/Desktop.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include <atomic>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <thread>

namespace {

namespace fs = std::filesystem;

struct Folder { // a separate folder for the test
    std::string path = fs::temp_directory_path() / "machine.XXXXXX";
    Folder() { path = mkdtemp(path.data()); }
    ~Folder() { fs::remove_all(path); }
    size_t files() const { return size_t(std::distance(fs::directory_iterator(path), {})); }
};

TEST(Files, AreSavedWholeOrNotAtAll) {
    Folder folder;
    Log log;
    Files files(log, "", folder.path);
    ASSERT_TRUE(files.save("a/b", "old"));
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    auto handler = std::signal(SIGXFSZ, SIG_IGN);
    rlimit small{1000, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small); // as if the disk were full
    bool saved = files.save("a/b", std::string(5000, 'x'));
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
    EXPECT_FALSE(saved);
    EXPECT_EQ(log.errors().size(), 1u);
    EXPECT_EQ(files.load("a/b"), "old");
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.path + "/a"), {}), 1);
}

TEST(Files, TwoProgramsSaveAtOnce) {
    Folder folder;
    auto save = [&](char letter) {
        Log log;
        Files files(log, "", folder.path);
        for (int i = 0; i < 200; ++i) {
            files.save("f", std::string(letter == 'a' ? 20000 : 30000, letter));
            std::string now = *files.load("f");
            EXPECT_EQ(now, std::string(now[0] == 'a' ? 20000 : 30000, now[0]));
        }
        EXPECT_TRUE(log.errors().empty());
    };
    std::thread other(save, 'a');
    save('b');
    other.join();
    EXPECT_EQ(folder.files(), 1u);
}

TEST(Files, WhatKilledProgramsLeftGoesAndPipesDontHold) {
    Folder folder;
    std::string old = folder.path + "/f.new.a1B2c3", fresh = folder.path + "/f.new.a1B2c4";
    std::ofstream(old) << "half";
    std::ofstream(fresh) << "half";
    fs::last_write_time(old, fs::file_time_type::clock::now() - std::chrono::hours(25));
    ASSERT_EQ(mkfifo((folder.path + "/preferences.json").c_str(), 0600), 0);
    Log log;
    Files files(log, "", folder.path);
    EXPECT_FALSE(files.load("preferences.json"));
    EXPECT_FALSE(fs::exists(old));
    EXPECT_TRUE(fs::exists(fresh)) << "another program may be writing it";
}

TEST(Files, NamesAreNotPaths) {
    Folder folder;
    std::ofstream(folder.path + "/secret") << "secret";
    fs::create_directory(folder.path + "/own");
    Log log;
    Files files(log, folder.path + "/own", folder.path + "/own");
    for (const std::string& name : {std::string("../secret"), std::string("x/../../secret"), folder.path + "/secret",
             std::string(), std::string(".")}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(files.asset(name));
        EXPECT_FALSE(files.load(name));
        EXPECT_FALSE(files.save(name, "x"));
        files.remove(name);
        files.setAside(name);
    }
    EXPECT_TRUE(files.assets("..").empty());
    EXPECT_EQ(folder.files(), 2u);
}

TEST(Preferences, LastAndAreSavedOnceForAllChangesOfAFrame) {
    Folder folder;
    ProcessOptions options{.data = folder.path};
    std::string file = folder.path + "/preferences.json";
    auto p = std::make_unique<Process>(options);
    p->preferences().set("name", "晨 \"旗\"");
    p->preferences().set("music", 0);
    p->preferences().set("gone", 1);
    p->preferences().remove("gone");
    p->frame();
    ASSERT_TRUE(fs::exists(file));
    fs::remove(file);
    p->preferences().set("music", 0);
    p->frame();
    EXPECT_FALSE(fs::exists(file)); // nothing has changed
    p->preferences().set("music", 2);
    p.reset();
    p = std::make_unique<Process>(options);
    EXPECT_EQ(p->preferences().text("name"), "晨 \"旗\"");
    EXPECT_EQ(p->preferences().number("music", 1), 2);
    EXPECT_FALSE(p->preferences().has("gone"));
    EXPECT_TRUE(p->log.errors().empty());

    p.reset();
    std::ofstream(file) << "{\"name\":";
    p = std::make_unique<Process>(options);
    EXPECT_EQ(p->log.errors().size(), 1u);
    EXPECT_EQ(p->preferences().text("name", "none"), "none");
    p->preferences().set("name", "new");
    p->frame();
    EXPECT_EQ(p->files().load("preferences.json.broken"), "{\"name\":");
}

TEST(Preferences, TwoProgramsKeepEachOthersSwitches) {
    Folder folder;
    Log log;
    Files files(log, "", folder.path);
    Preferences one(files), two(files);
    one.set("music", 0);
    one.set("gone", 1);
    one.save();
    two.set("sound", 0);
    two.save();
    one.remove("gone");
    one.save();
    Preferences next(files);
    EXPECT_EQ(next.number("music", 1), 0);
    EXPECT_EQ(next.number("sound", 1), 0);
    EXPECT_FALSE(next.has("gone"));
}

TEST(Log, ListenersMayGoWhileOthersWrite) {
    Log log;
    std::atomic<bool> stop = false;
    std::thread writer([&] {
        while (!stop)
            log.info("line");
    });
    for (int i = 0; i < 300; ++i) {
        auto heard = std::make_unique<std::atomic<int>>(0);
        int id = log.listen([&log, n = heard.get()](auto&) {
            ++*n;
            log.info("again");
        });
        while (i % 100 == 0 && !*heard)
            std::this_thread::yield();
        log.unlisten(id); // "heard" is destroyed here
    }
    stop = true;
    writer.join();
    for (int i = 0; i < 100; ++i)
        log.error(std::string(100000, 'x'));
    auto lines = log.recent();
    EXPECT_LT(lines.size() * 100000, 5u << 20);
    EXPECT_EQ(lines.back().text.size(), 100000u);
}

TEST(Clock, LocalTimeAndBack) {
    struct {
        const char* zone;
        double time;
        int hour, offset;
    } cases[] = {
        {"CET-1CEST,M3.5.0,M10.5.0/3", 1711846799, 1, 3600}, // a second before summer time
        {"CET-1CEST,M3.5.0,M10.5.0/3", 1711846800, 3, 7200},
        {"CET-1CEST,M3.5.0,M10.5.0/3", 1729994400, 3, 3600}, // an hour after its end
        {"EST5EDT,M3.2.0,M11.1.0", 1710054000, 3, -14400},
        {"CST-8", 1711846800, 9, 28800},
        {"CST-8", -1, 7, 28800},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.time);
        setenv("TZ", c.zone, 1);
        Clock clock;
        EXPECT_EQ(clock.local(c.time).tm_hour, c.hour);
        EXPECT_EQ(clock.offset(c.time), c.offset);
        EXPECT_EQ(clock.fromLocal(clock.local(c.time)), c.time);
        clock.zone = 3600 * 8;
        EXPECT_EQ(clock.fromLocal(clock.local(c.time)), c.time);
        EXPECT_EQ(clock.offset(c.time), 28800);
    }
    unsetenv("TZ");
    tzset();
}

struct Told : Component {
    std::function<void()> end;
    void onDisable() override { end(); }
};

TEST(Scenes, OneAfterAnotherAndNoneIsLost) {
    std::string order;
    Process p;
    auto& s = p.scenes();
    s.add("a", [&](Node& n) {
        order += "a";
        n.add<Told>().end = [&] { order += "-"; };
    });
    s.add("b", [&](Node&) { // its builder asks for the next scene
        order += "b";
        s.load("c");
    });
    s.add("c", [&](Node& n) {
        order += "c";
        n.add<Told>().end = [&] { s.load("a"); };
    });
    s.add("bad", [&](Node&) { throw std::runtime_error("no such panel"); });
    s.load("a");
    EXPECT_EQ(s.scene(), nullptr);
    p.frame();
    s.load("b");
    p.frame();
    EXPECT_EQ(order, "a-b");
    p.frame();
    EXPECT_EQ(s.active(), "c");

    auto loading = s.prepare("b");
    p.frame();
    p.frame();
    EXPECT_EQ(s.active(), "c");
    EXPECT_FLOAT_EQ(loading->progress, .9f);
    loading->activate = true;
    p.frame();
    EXPECT_EQ(loading->progress, 1);
    EXPECT_EQ(order, "a-bcb"); // the last request counts: the end of c asked for a, then b asked for c
    p.frame();
    EXPECT_EQ(s.active(), "c");

    s.load("bad");
    p.frame();
    EXPECT_EQ(p.log.errors(), std::vector<std::string>{"scene \"bad\": no such panel"});
    p.frame();
    EXPECT_EQ(s.active(), "a"); // requested at the end of c
    s.load("nowhere");
    p.frame();
    EXPECT_EQ(s.active(), "a");
    EXPECT_EQ(p.log.errors().size(), 2u);

    s.add("painted", [](Node&) {}, {{"a", {8, 8}}, {"b", {8, 8}}, {"c", {8, 8}}});
    loading = s.prepare("painted");
    EXPECT_LT(loading->progress, .9f);
    p.frame();
    p.frame();
    EXPECT_GE(loading->progress, .9f);
}

TEST(Desktop, OnlyWebAddressesAreOpened) {
    Process p;
    for (std::string url : {"file:///etc/passwd", "javascript:alert(1)", "-h", "", "https://a b", "http"})
        EXPECT_FALSE(openInBrowser(url)) << url;
    EXPECT_EQ(p.one<Desktop>().opened, "");
    EXPECT_TRUE(openInBrowser("HTTPS://example.com/?a=$(b)&c"));
    EXPECT_EQ(p.one<Desktop>().opened, "HTTPS://example.com/?a=$(b)&c");
}

} // namespace
