// Sequences of motions.
#include "core/panels/Moves.h"
#include "TestClient.h"
#include "core/panels/BaseBehaviour.h"
#include <gtest/gtest.h>

namespace {

struct FilmPanel : BaseBehaviour {
    Field<Moves> moves{this, ""};
    Field<Sprite> sky{this, "sky"};
    Field<Label> title{this, "title", Hidden};
    std::string log;
    Handler<> say(char what) {
        return {this, [this, what] { log += what; }};
    }
    void play() {
        moves->play({{sky, Motion::Alpha, 0, 1, .2f, .1f}, {sky, Motion::Scale, {}, Vec2{3, 3}, .1f}})
            .together(say('a'))
            .then({{title, Motion::Scale, Vec2{}, Vec2{2, 2}, .1f}, {title, Motion::Scale, {}, Vec2{1, 1}, .1f, .1f}})
            .then(say('b'))
            .after(.5f, say('c'));
    }
};

struct Film : testing::Test {
    TestClient client;
    FilmPanel& film = client.make<FilmPanel>("FilmPanel");
    Node& sky = film.sky->node();
    Node& title = film.title->node();
};

TEST_F(Film, PlaysOneAfterTheOther) {
    film.play();
    EXPECT_EQ(film.log, "");
    EXPECT_EQ(sky.alpha, 0);
    EXPECT_EQ(title.scale, Vec2{});
    client.step(.1);
    EXPECT_EQ(film.log, "a");
    EXPECT_EQ(sky.alpha, 0);
    EXPECT_EQ(sky.scale.x, 3);
    EXPECT_FALSE(title.active());
    client.step(.1);
    EXPECT_GT(sky.alpha, 0);
    film.setActive(false);
    client.step(3);
    film.setActive(true);
    EXPECT_LT(sky.alpha, 1) << "it waits while it is hidden";
    client.step(.2);
    EXPECT_EQ(sky.alpha, 1);
    EXPECT_TRUE(title.active());
    EXPECT_EQ(title.scale.x, 2);
    client.step(.1);
    EXPECT_EQ(title.scale.x, 1);
    EXPECT_EQ(film.log, "ab");
    client.step(.5);
    EXPECT_EQ(film.log, "abc");
    EXPECT_FALSE(film.moves->playing());
}

TEST_F(Film, EndsAtATap) {
    film.play();
    film.moves->then({&film, [this] { film.moves->then(film.say('d')); }});
    client.step(.1);
    film.moves->finish();
    EXPECT_EQ(film.log, "abc") << "what an end adds has its own time";
    EXPECT_EQ(sky.alpha, 1);
    EXPECT_EQ(title.scale.x, 1);
    client.step(.1);
    EXPECT_EQ(film.log, "abcd");
}

TEST_F(Film, EndsOnceAndNeverAfterItsOwner) {
    film.moves->play({{sky, Motion::Alpha, 1, 0}}).then(film.say('x'));
    film.play(); // replaces the sequence
    client.step(.1);
    film.moves->play({}).then({&film, [this] {
                                   film.log += 'd';
                                   film.node().destroyNow();
                               }});
    std::string others;
    film.moves->then({&client.process.root(), [&] { others += 'e'; }});
    EXPECT_EQ(film.log, "a");
    Ref<FilmPanel> gone = &film;
    client.process.after(0, {&client.process.root(), [&] { others += gone ? "alive" : film.log; }});
    client.step(1);
    EXPECT_EQ(others, "ad");
}

} // namespace
