// Pictures that are painted in the background while frames are shown.
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/widgets/Widgets.h"
#include <ctime>
#include <gtest/gtest.h>
#include <thread>

namespace {

struct Player : Living {
    Process process;
    Canvas& canvas = process.picture();
    explicit Player(bool looksOn = true) : process({.width = 640, .height = 1136, .window = looksOn}) {
        canvas.frame();
    }
    Node& page(const std::string& picture) { // a text and a picture
        Node& page = process.root().child("page");
        page.page = true;
        page.at("text").size = {600, 40};
        page.at("text").moveTo({0, 500});
        page.at("text").need<Label>().set("晨星骑士团");
        page.at("view").size = {600, 900};
        page.at("view").moveTo({0, 0});
        page.at("view").need<Sprite>().set(picture);
        return page;
    }
    Pixels::Colors next() {
        process.frame();
        canvas.frame();
        return canvas.snapshot().argb;
    }
};

Pixels::Colors complete(const std::string& picture) { // the final picture, as shown without a window
    Player nobody(false);
    nobody.page(picture);
    return nobody.next();
}

constexpr int patience = 10000; // frames: painting takes long on a busy machine

double threadTime() { // seconds
    timespec t{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &t);
    return double(t.tv_sec) + double(t.tv_nsec) / 1e9;
}

TEST(Ahead, APageWaitsForItsPicturesAndNoFrameDoes) {
    auto expected = complete("town");
    Player p;
    auto before = p.next();
    p.page("town");
    double longest = 0;
    Pixels::Colors seen = before;
    int frames = 0;
    for (; seen == before && frames < 300; ++frames) {
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        double start = threadTime();
        p.process.frame();
        p.canvas.frame();
        longest = std::max(longest, threadTime() - start);
        seen = p.canvas.snapshot().argb;
    }
    EXPECT_GT(frames, 1);
    EXPECT_LT(longest, .1);                           // three times the allowed time, as the machine may be busy
    while (seen != expected && ++frames < patience) { // it may still be fading in
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
        seen = p.next();
    }
    EXPECT_EQ(seen, expected);
}

TEST(Ahead, AWindowComesWithTheContentsOfItsList) {
    Player p;
    auto before = p.next();
    Node& page = p.process.root().child("BagPanel");
    page.kind = "BagPanel";
    Node& list = page.child("list").add<List>().node();
    auto changes = [&](int frames) { // the clock stands still, so that no waiting time ends
        for (int i = 0; i < frames; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            p.canvas.frame();
            if (p.canvas.snapshot().argb != before) return true;
        }
        return false;
    };
    p.next();
    EXPECT_FALSE(changes(30));
    for (const char* name : {"row1", "row2"})
        list.child(name).child("nameTxt").add<Label>().set("长剑");
    p.process.frame();
    EXPECT_TRUE(changes(patience));
}

TEST(Ahead, WhatIsLateFadesIn) {
    auto expected = complete("town");
    Player p;
    auto before = p.next();
    std::vector<Ahead> others; // many small pictures, which are painted first
    for (int i = 0; i < 100; ++i)
        others.push_back({"night", {float(200 + i), 500}});
    p.canvas.prepare(others);
    p.page("town");
    EXPECT_EQ(p.next(), before);
    p.process.step(.35);
    auto without = p.next();
    EXPECT_NE(without, before);
    if (without == expected) GTEST_SKIP() << "on a busy machine it can be painted before it is late";
    std::set<Pixels::Colors> seen;
    for (int i = 0; i < patience && !seen.contains(expected); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        seen.insert(p.next());
    }
    EXPECT_TRUE(seen.contains(without));
    EXPECT_TRUE(seen.contains(expected));
    EXPECT_GT(seen.size(), 8u);
}

TEST(Ahead, PreparedPicturesAreThereAtOnce) {
    auto expected = complete("town");
    Player p;
    int told = 0;
    p.canvas.prepare({{"town", {600, 900}}, {"saber", {0, 100}, "attack"}}, {&p, [&] { ++told; }});
    EXPECT_EQ(p.canvas.preparing(), 9u);
    for (int i = 0; i < patience && !told; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        p.next();
    }
    EXPECT_EQ(p.canvas.preparing(), 0u);
    p.page("town");
    EXPECT_EQ(p.next(), expected);
    p.canvas.prepare({{"town", {600, 900}}}, {&p, [&] { ++told; }}); // done is called even if there is nothing to paint
    p.next();
    p.next();
    EXPECT_EQ(told, 2);
}

} // namespace
