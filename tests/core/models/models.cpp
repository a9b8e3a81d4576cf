// The player's models: filled by replies and bound to panels.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "engine/Process.h"
#include <gtest/gtest.h>

namespace {

struct Watcher : Component, Services {
    std::string heard;
    void onInt(const int& v) { heard += "i" + std::to_string(v); }
    void onText(const std::string& v) { heard += "t" + v; }
    void onBig(const int64_t& v) { heard += "b" + std::to_string(v); }
};

struct Guest {
    std::string name;
    int level = 0;
};
BOOST_DESCRIBE_STRUCT(Guest, (), (name, level))

struct Filled : BaseData {
    Property<int> number{this, "number", 1};
    Property<int64_t> big{this, "big"};
    Property<std::string> text{this, "text"};
    Property<std::vector<int>> list{this, "list"};
    Property<JsonValue> any{this, "any", 3};
    Property<bool> flag{this, "flag", true};
};

TEST(Models, TakeFromAReplyWhatFits) {
    Process p;
    Filled f;
    auto& w = p.root().child("w").add<Watcher>();
    f.number.bind({&w, &Watcher::onInt});
    f.big.bind({&w, &Watcher::onBig});
    f.text.bind({&w, &Watcher::onText});
    f.initData(
        boost::json::parse(R"({"text":5,"number":"5","big":"5","list":[1,2],"any":[1],"flag":false,"other":1})"));
    EXPECT_EQ(w.heard, "b5t5"); // in the order of the properties; a text doesn't set a number
    EXPECT_EQ(f.number, 1);
    EXPECT_EQ(f.list.get(), (std::vector{1, 2}));
    EXPECT_EQ(f.any.get(), 3);
    EXPECT_TRUE(f.flag && f.Init); // the server can't change flags
    ASSERT_EQ(p.log.errors().size(), 1u);
    EXPECT_TRUE(p.log.errors()[0].starts_with("number type is string value is \"5\" can't convert to integer,"));
    f.initData(boost::json::parse(R"({"any":[],"list":{"a":1},"number":4000000000})"));
    EXPECT_TRUE(f.any->is_null());
    EXPECT_EQ(f.list->size(), 2u);
    EXPECT_EQ(f.number, 1);
}

struct Inn : BaseData {
    Property<std::vector<Guest>> guests{this, "guests"};
    Property<Guest> host{this, "host"};
};

TEST(Models, KeepWhatIsGoodInARecord) {
    Process p;
    Inn inn;
    inn.initData(boost::json::parse(
        R"({"guests":[{"name":"a","level":"high"},{"name":"b","level":2}],"host":{"name":"c","level":3}})"));
    ASSERT_EQ(inn.guests->size(), 2u);
    EXPECT_EQ(inn.guests->front().name, "a");
    EXPECT_EQ(inn.guests->back().level, 2);
    EXPECT_EQ(inn.host->level, 3);
    ASSERT_EQ(p.log.errors().size(), 1u);
    EXPECT_TRUE(p.log.errors()[0].starts_with("guests[0].level:")) << p.log.errors()[0];
    inn.initData(boost::json::parse(R"({"guests":[],"host":[]})"));
    EXPECT_TRUE(inn.guests->empty() && inn.host->name.empty());
}

TEST(Models, TellInTheOrderBoundAndOnlyWhoIsThere) {
    Process p;
    Node& node = p.root().child("w");
    auto& w = node.add<Watcher>();
    auto& label = p.root().child("l").add<Label>();
    auto& level = w.Data->role->level;
    level = 3;
    level.bind(&label, AtOnce);
    EXPECT_EQ(label.text(), "3");
    level.bind({&w, &Watcher::onInt}, AtOnce);
    level.update(4);
    EXPECT_TRUE(w.Data->role->update("level", JsonValue(5)));
    EXPECT_FALSE(w.Data->role->update("level", JsonValue("x")) || w.Data->role->update("nothing", JsonValue(1)));
    EXPECT_EQ(w.heard + label.text(), "i3i4i55");
    level.unbind(&label);
    level.update(6);
    EXPECT_EQ(label.text(), "5");
    node.destroyNow();
    level.update(7);
    EXPECT_EQ(w.heard, "i3i4i5i6");
}

struct GoldPanel : BaseBehaviour {
    Field<Label> goldTxt{this, "goldTxt"};
    int heard = 0;
    void onGold(const int&) { ++heard; }
    Bindings bindings{this, [this](auto& bind) {
                          bind(Data->role->gold, goldTxt, AtOnce);
                          bind(Data->role->gold, {this, &GoldPanel::onGold});
                      }};
};

TEST(Models, AreWatchedWhileAPanelIsShown) {
    Process p;
    auto& panel = p.root().child("panel").add<GoldPanel>();
    auto gold = [&](int n) { panel.Data->role->gold.update(n); };
    gold(1);
    panel.setActive(false);
    gold(2);
    EXPECT_EQ(panel.goldTxt->text(), "1");
    panel.setActive(true);
    EXPECT_EQ(panel.goldTxt->text(), "2"); // called at once
    gold(3);
    EXPECT_EQ(panel.heard, 2);
    panel.Data->clearAllData();
    p.frame();
    panel.setActive(false);
}

struct Visits : BaseData {
    int today = 0;
};

TEST(Models, StartAnewWithEachLogin) {
    Process p;
    DataManager& data = *Services::Data;
    auto& label = p.root().child("l").add<Label>();
    data.role->gold.bind(&label);
    data.role->gold.update(1);
    data.addDiamondsTip("buy");
    data.of<Visits>().today = 1;
    EXPECT_EQ(data.of<Visits>().today, 1);
    EXPECT_TRUE(data.checkDiamondsTip("buy"));
    data.clearAllData();
    data.role->gold.update(2);
    EXPECT_EQ(label.text(), "1");
    EXPECT_FALSE(data.checkDiamondsTip("buy"));
    EXPECT_EQ(data.of<Visits>().today, 0);
    EXPECT_EQ(&data.of<RoleData>(), data.role);
}

struct Hero {
    int server_day, exchange_start, exchange_day;
};

TEST(Role, HeroesAreExchangedInCycles) {
    Process p;
    auto& role = *Services::Data->role;
    int cycle = 0;
    Services::Data->setting = [&](auto name) { return name == "summon_again_time" ? cycle : 0; };
    struct {
        int cycle, day, start, days;
        bool open;
    } cases[] = {{7, 14, 7, 1, true}, {7, 15, 7, 1, false}, {7, 15, 1, 2, true}, {0, 14, 14, 1, true},
        {0, 15, 14, 1, false}, {7, 7, 0, 9, false}};
    for (auto& c : cases) {
        cycle = c.cycle;
        role.server_day = c.day;
        EXPECT_EQ(role.checkExchangeHero(Hero{0, c.start, c.days}), c.open) << c.day;
    }
    role.server_day = 0;
    EXPECT_FALSE(role.checkNewHero(Hero{0, 0, 0}));
}

TEST(Role, ReadsWhatItEarnedAndItsHeads) {
    Process p;
    auto& role = *Services::Data->role;
    role.initData(
        boost::json::parse(R"({"coin":"9000000000","exp":4,"balance":{"time":60,"hero_exp":"7","res":"coin:1"}})"));
    role.init();
    EXPECT_TRUE(role.lastCoin == 9000000000 && role.lastExp == 4 && role.balanceInfo->hero_exp == 7);
    role.initData(boost::json::parse(R"({"balance":[]})"));
    role.initBalance();
    EXPECT_EQ(role.balanceInfo->time, 60); // unchanged
    role.initHeadPicture(boost::json::parse(R"({"custom":3,"list":[3,1],"list_ex":["x"]})"));
    role.initHeadPicture(boost::json::parse(R"({"custom":1,"list":[3,1]})"));
    EXPECT_TRUE(role.custom == 1 && role.headPictureList->size() == 2 && role.exheadPictureList->empty());
    EXPECT_TRUE(p.log.errors().empty());
}

} // namespace
