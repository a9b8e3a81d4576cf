// Reading JSON from others, and the text that is signed.
#include "engine/system/Json.h"
#include <gtest/gtest.h>

namespace {

struct Prize {
    std::string id;
    int num = 1;
};
BOOST_DESCRIBE_STRUCT(Prize, (), (id, num))
struct Hero {
    int uid = 0;
    int64_t exp = 0;
    std::string short_, name = "none";
    std::vector<Prize> prizes;
    std::map<std::string, int> skills;
};
BOOST_DESCRIBE_STRUCT(Hero, (), (uid, exp, short_, name, prizes, skills))

TEST(Json, MissingAndOddThingsReadAsEmpty) {
    JsonValue v = boost::json::parse(R"({"a":[1,{"b":"7"}],"f":1.5,"e":{}})");
    Json j = v;
    EXPECT_EQ(j["a"][1]["b"].number(), 7);
    EXPECT_EQ(j["a"][9]["b"]["c"].number(3), 3);
    EXPECT_EQ(j["f"].text(), "1.5");
    EXPECT_EQ(j["a"]["b"].text("none"), "none");
    EXPECT_EQ(Json(JsonValue(-5e-324)).text(), "-0." + std::string(323, '0') + "5"); // the longest possible number
    int sum = 0;
    for (Json e : j["a"])
        sum += e.number();
    for (Json e : j["e"])
        sum += e.number(99);
    EXPECT_EQ(sum, 1);
}

TEST(Numbers, TextsBecomeNumbersInOneWay) {
    constexpr double none = -1;
    constexpr int64_t most = std::numeric_limits<int64_t>::max();
    struct Case {
        const char* text;
        int number;
        int64_t big;
        double real;
    } cases[] = {{"12", 12, 12, 12}, {" +07\n", 7, 7, 7}, {"-3", -3, -3, -3}, {"2.9", 2, 2, 2.9},
        {"90000000000", std::numeric_limits<int>::max(), 90000000000, 9e10}, {"1e30", asInt(most), most, 1e30},
        {"7x", -1, -1, none}, {"1,000", -1, -1, none}, {"+-3", -1, -1, none}, {"", -1, -1, none}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(toNumber(c.text, -1), c.number);
        EXPECT_EQ(toNumber<int64_t>(c.text, -1), c.big);
        EXPECT_EQ(toNumber<double>(c.text, none), c.real);
        EXPECT_EQ(Json(JsonValue(c.text)).big(-1), c.big);
    }
}

TEST(Json, FillsRecordsAndNamesWhatDoesNotFit) {
    JsonValue v = boost::json::parse(
        R"({"uid":"5","exp":"90000000000","short":"S","prizes":[{"id":3},{"id":"4","num":2.5}],"skills":[],"more":1})");
    std::vector<std::string> told;
    Hero h = Json(v).as<Hero>([&](auto& where, auto& why) { told.push_back(where + ": " + why); });
    EXPECT_EQ(h.exp, 90000000000);
    EXPECT_EQ(h.short_, "S");
    EXPECT_EQ(h.name, "none");
    EXPECT_EQ(h.prizes.at(0).id, "3");
    EXPECT_EQ(told, (std::vector<std::string>{".uid: \"5\" where a whole number belongs",
                        ".prizes[1].num: 2.5E0 where a whole number belongs"}));
    EXPECT_EQ(compact(toJson(Prize{"a", 2})), R"({"id":"a","num":2})");
    EXPECT_EQ(compact(toJson(h)),
        R"({"uid":0,"exp":90000000000,"short":"S","name":"none","prizes":[{"id":"3","num":1},{"id":"4","num":1}],"skills":{}})");
}

TEST(Json, WritesTheTextThatIsSigned) {
    JsonValue v = {{"c", "Role"}, {"t", "晨/\"\\\n\x01\x7f😀"},
        {"n", {1, -2, 1.5, true, nullptr, boost::json::array{}, boost::json::object{}}}};
    EXPECT_EQ(compact(v), R"({"c":"Role","t":"\u6668/\"\\\n\u0001\u007F\uD83D\uDE00","n":[1,-2,1.5,true,null,[],{}]})");
}

} // namespace
