// Helpers for panels: delayed calls, texts for times and numbers, hidden panels, short animations.
#include "core/tools/ToolKit.h"
#include "core/tools/ArrayUtils.h"
#include "core/tools/IniFile.h"
#include "core/tools/MathUtil.h"
#include "core/tools/MovieUtils.h"
#include "core/tools/StringUtil.h"
#include <gtest/gtest.h>

namespace {

struct Caller : BaseBehaviour {
    std::string log;
    void one() { log += '1'; }
    void again() {
        log += 'a';
        if (log.size() < 4) ToolKit::delayCall(1, {this, &Caller::again}, "again");
    }
};

TEST(DelayedCalls, RunOnceOnTheScaledClockUnlessCalledOff) {
    Process p;
    Node& node = p.root().child("n");
    auto& c = node.add<Caller>();
    EXPECT_EQ(ToolKit::delayCall(1, {&c, &Caller::one}), "10001");
    EXPECT_EQ(ToolKit::delayCall(0, {&c, &Caller::one}), "10002");
    EXPECT_EQ(c.log, ""); // never inside the call
    p.frame();
    p.timeScale = 0;
    p.step(2);
    EXPECT_EQ(c.log, "1");
    p.timeScale = 2;
    p.step(.6);
    EXPECT_EQ(c.log, "11");
    p.timeScale = 1;
    for (const char* id : {"x", "x", ""})
        ToolKit::delayCall(1, {&c, &Caller::one}, id);
    ToolKit::stopDelayCallByID("x");
    ToolKit::stopDelayCall({&c, &Caller::one});
    p.step(2);
    EXPECT_EQ(c.log, "11");
    // Starts itself again under its own name.
    c.again();
    p.step(5);
    EXPECT_EQ(c.log, "11aa");
    ToolKit::delayCall(1, {&c, &Caller::one});
    node.destroyNow();
    p.step(2);
    EXPECT_TRUE(p.log.errors().empty());
}

struct MadePanel : BaseBehaviour {
    Field<Label> nameTxt{this, "nameTxt"};
    std::string seen;
    void onEnable() override { seen = nameTxt->text(); }
};

TEST(ToolKit, MakesPanelsHiddenAndBound) {
    Process p;
    auto& panel = ToolKit::loadPrefab<MadePanel>(p.root());
    EXPECT_EQ(panel.node().name, "MadePanel");
    panel.nameTxt->set("set before it is shown");
    panel.setActive(true);
    EXPECT_EQ(panel.seen, "set before it is shown");
    EXPECT_EQ(&ToolKit::getOrLoadPrefab<MadePanel>(p.root(), "MadePanel"), &panel);
}

TEST(ToolKit, Sums) {
    std::vector hours{20, 8, 12};
    EXPECT_EQ(MathUtil::nearest(14, hours), 20);
    EXPECT_EQ(hours, (std::vector{8, 12, 20}));
    EXPECT_EQ(MathUtil::nearest(20, hours), 0);
    EXPECT_EQ(MathUtil::range(7, 5, 2) * 10 + MathUtil::range(1, 5, 2), 52);
    using Texts = std::vector<std::string>;
    EXPECT_EQ(ArrayUtils::MergerArray(Texts{"a", "b", "c"}, 2), (Texts{"b", "c"}));
    EXPECT_EQ(ArrayUtils::MergerArray(Texts{"a"}, 3), (Texts{" ", " ", "a"}));
}

TEST(StringUtil, TimesAndCounts) {
    Process p;
    auto language = openLanguage("");
    language->ReadFromString(
        "[L]\nStringUtil.Day=d\nStringUtil.Hour=h\nStringUtil.Minute=m\nStringUtil.Second=s\nStringUtil.tenThousand=w");
    language->goTo("L");
    using S = StringUtil;
    std::pair<std::string, const char*> cases[] = {
        {S::timeFormat(59.9), "00:59"},
        {S::timeFormat(3600), "60:00"},
        {S::timeFormat(-1, true), "00:00:00"},
        {S::timeFormat(360000, true), "100:00:00"},
        {S::timeFormat(90061, true, true), "01d01:01:01"},
        {S::timeFormatOnlyMin(90061, true, true), "01d01:01"},
        {S::timeFormatOnlyMin(3660), "61"},
        {S::Data2Str(86700), "1d0h5m"},
        {S::Data2Str(200), "3m"},
        {S::Data2Str(35), "35s"},
        {S::formatCount(99999) + S::formatCount(123456), "9999912w"},
        {S::format(-1234567), "-1,234,567"},
        {S::leadingZero(7, 1) + S::leadingZero(7, 9), "0700007"},
    };
    for (auto& [got, want] : cases)
        EXPECT_EQ(got, want);
    EXPECT_EQ(S::Split("a,,b", ','), (std::vector<std::string>{"a", "", "b"}));
}

TEST(StringUtil, DatesAreThoseOfTheDevice) {
    Process p;
    p.clock.zone = 8 * 3600;
    p.clock.source = [] { return 1700000000.; };
    std::tm t = StringUtil::ConvertIntDateTime(1700000000);
    EXPECT_EQ(StringUtil::dateText(t), "2023-11-15 06:13:20");
    EXPECT_EQ(StringUtil::dateText(t, "M月d日 hh:mmt\\M"), "11月15日 06:13AM");
    EXPECT_EQ(StringUtil::ConvertDateTimeInt(t), 1700000000);
    t.tm_hour = 4;
    EXPECT_TRUE(StringUtil::IsExpriredByHour(t, 1) && !StringUtil::IsExpriredByHour(t, 2));
}

TEST(MovieUtils, WhatWasStruckTremblesAndRestsWhereItStands) {
    Process p;
    Node& n = p.root().child("n");
    MovieUtils::shake(n, 10, .4f);
    p.step(.1);
    MovieUtils::shake(n, 10, .4f); // again, before the first one has ended
    p.step(.05);
    EXPECT_GT(std::hypot(n.shift.x, n.shift.y), 5);
    n.moveTo({100, 0}); // moved during the animation
    p.step(.4);
    EXPECT_EQ(n.shift, Vec2{});
    EXPECT_EQ(n.pos(), (Vec2{100, 0}));

    MovieUtils::swing(n, 9, 1);
    p.step(.14);
    EXPECT_GT(n.turn, 5);
    p.step(.14);
    EXPECT_LT(n.turn, 0);
    p.step(.8);
    EXPECT_EQ(n.turn, 0);
}

TEST(MovieUtils, WaitsOnTheFadingOfAnObject) {
    Process p;
    Node& n = p.root().child("n");
    auto& c = n.add<Caller>();
    p.tween(n, Motion::Alpha, 1, 0, 1);
    p.step(.5);
    MovieUtils::delayCall(n, .5f, {&c, &Caller::one});
    p.step(.4);
    EXPECT_EQ(c.log, "");
    p.step(.2);
    EXPECT_EQ(c.log, "1");
    EXPECT_EQ(n.alpha, 1);
}

} // namespace
