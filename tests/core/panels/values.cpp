// Numbers, prices, rewards, rankings and times, as shown on most screens.
#include "core/lists/DropDown.h"
#include "core/panels/ClaimButton.h"
#include "core/panels/Cooldown.h"
#include "core/panels/CountPicker.h"
#include "core/panels/HoursWatch.h"
#include "core/popups/DialogManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "data/records/Events.h"
#include "engine/widgets/Touches.h"
#include "hub/HubTest.h"
#include "pieces/ChatButton.h"
#include "pieces/PriceTag.h"
#include "pieces/rows/PropList.h"
#include "pieces/rows/RankItem.h"
#include "pieces/rows/RankRewardItem.h"
#include "social/ChatData.h"
#include "welfare/WelfareHub.h"

namespace {

struct ValuePanel : BaseBehaviour {
    Field<CountPicker> picker{this, "picker"};
    Field<Cooldown> cd{this, "cd"};
    Field<HoursWatch> hours{this, "hours"};
    Field<DropDown> kindBtn{this, "kindBtn"};
    Field<ClaimButton> claimBtn{this, "claimBtn"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<PropList> props{this, "props"};
    Field<DynamicScrollView<RankRewardItem>> bands{this, "bands"};
    Field<DynamicScrollView<RankItem>> ranks{this, "ranks"};
    int done = 0;
    void count() { ++done; }
};

struct Values : testing::Test {
    TestClient client;
    ValuePanel* panel = nullptr;
    void SetUp() override {
        client.design(R"({"item_info": [{"id": "gold", "icon": "gem"}, {"id": "coin", "icon": "coin"},
                                        {"id": "bread", "icon": "bread"}]})");
        panel = &client.make<ValuePanel>("ValuePanel");
        client.step(1); // it has been seen
    }
    RoleData& role() { return *panel->Data->role; }
    void setClock(int now) { // the server's clock
        role().server_time = now;
        role().record_server_time = StringUtil::GetTimeStamp();
    }
};

TEST_F(Values, CountsAreTappedOrHeld) {
    CountPicker& picker = *panel->picker;
    picker.onChange = {panel, &ValuePanel::count};
    picker.show(300);
    client.press("picker/addBtn");
    EXPECT_EQ(picker.count(), 2);
    EXPECT_EQ(panel->done, 1);

    // Holding the button counts faster and faster; the release is not a tap.
    auto& touches = client.process.touches();
    Vec2 add = picker.addBtn->node().onCanvas();
    touches.press(add);
    client.step(1.1);
    int64_t soon = picker.count();
    EXPECT_GT(soon, 5);
    EXPECT_LT(soon, 12);
    client.step(1);
    EXPECT_GT(picker.count(), soon + 30);
    int64_t last = picker.count();
    touches.release(add);
    client.step(1);
    EXPECT_EQ(picker.count(), last);

    client.press("picker/allBtn");
    EXPECT_EQ(client.text("picker/countTxt"), "300");
    EXPECT_FALSE(picker.addBtn->enabled);
    picker.all = 40;
    picker.show(300);
    client.press("picker/allBtn");
    EXPECT_EQ(picker.count(), 40);
    EXPECT_TRUE(picker.addBtn->enabled) << "somebody may want more than they can pay";
    for (auto [most, count, shown] : {std::tuple(5, 9, 5), {5, -1, 1}, {0, 1, 0}}) {
        picker.show(most, count);
        EXPECT_EQ(picker.count(), shown);
    }
}

TEST_F(Values, HoursOfADayBeginAndEnd) {
    constexpr int noon = 1716177600; // Monday, 20 May 2024, 12:00 in the game's time zone
    DayHours hours("18:00-19:00,12:30-13:00,oops,13:00-12:00");
    struct {
        int minute;               // after noon
        const char *until, *next; // end of the running hours; begin of the next ones
    } cases[] = {{0, "", "12:30"}, {30, "13:00", "18:00"}, {59, "13:00", "18:00"}, {60, "", "18:00"},
        {419, "19:00", "12:30"}, {700, "", "12:30"}};
    for (auto& c : cases) {
        int64_t now = noon + c.minute * 60;
        auto running = hours.running(now);
        EXPECT_EQ(running ? GameDay::clock(running->to) : "", c.until) << c.minute;
        EXPECT_EQ(GameDay::clock(hours.next(now)->from), c.next) << c.minute;
        EXPECT_GT(hours.next(now)->from, now);
    }
    EXPECT_FALSE(DayHours("").next(noon));
    EXPECT_EQ(GameDay::weekday(noon), 1);
    EXPECT_EQ(GameDay::weekday(noon - 12 * 3600 - 1), 0);
    struct { // moments before 1970 come from a server that errs
        int64_t moment;
        const char* clock;
        int weekday;
    } early[] = {{0, "08:00", 4}, {-1, "07:59", 4}, {-8 * 3600 - 1, "23:59", 3}, {-400000, "16:53", 6}};
    for (auto& c : early) {
        EXPECT_EQ(GameDay::clock(c.moment), c.clock);
        EXPECT_EQ(GameDay::weekday(c.moment), c.weekday) << c.moment;
    }

    setClock(noon + 30 * 60 - 2);
    panel->hours->watch(hours, {panel, &ValuePanel::count});
    panel->setActive(false);
    client.step(1);
    EXPECT_EQ(panel->done, 0);
    client.step(3);
    EXPECT_EQ(panel->done, 1) << "it has begun";
    setClock(noon + 60 * 60);
    client.step(2);
    EXPECT_EQ(panel->done, 2) << "it has ended";
}

TEST_F(Values, CooldownsAreBoughtOffByTheMinute) {
    setClock(5000);
    Cooldown& cd = *panel->cd;
    cd.offer({DiamondsTip::ArenaCD, "FreeOrPrice.price", 3}, {panel, &ValuePanel::count});
    cd.show(0);
    EXPECT_FALSE(client.shows("cd"));
    for (auto [seconds, price] : {std::pair(1, 3), {60, 3}, {61, 6}, {600, 30}}) {
        cd.show(5000 + seconds);
        EXPECT_EQ(cd.price(), price) << seconds;
    }
    client.press("cd/cdBtn");
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "30 钻石");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(panel->done, 1);

    cd.show(role().now() + 2);
    client.press("cd/cdBtn");
    client.step(4);
    EXPECT_FALSE(client.shows("cd"));
    EXPECT_FALSE(client.shows("DiamondsDialogManager")) << "nothing is left to buy";
    EXPECT_EQ(panel->done, 1);
}

TEST_F(Values, ADropDownTakesOneOrNone) {
    DropDown& kind = *panel->kindBtn;
    kind.onChange = {panel, &ValuePanel::count};
    kind.fill({"剑", "弓", "杖"});
    EXPECT_EQ(client.text("kindBtn/chosenTxt"), "剑 ▼");
    client.press("kindBtn");
    client.press("DropDownPanel/list/#2");
    client.step();
    EXPECT_FALSE(client.shows("kindBtn/DropDownPanel"));
    EXPECT_EQ(kind.chosen(), 1);
    EXPECT_EQ(panel->done, 1);
    client.press("kindBtn");
    client.step(.5);
    client.process.touches().press({-300, -500}); // beside the list
    client.process.touches().release({-300, -500});
    client.step();
    EXPECT_FALSE(client.shows("kindBtn/DropDownPanel"));
    EXPECT_EQ(kind.chosen(), 1);
    EXPECT_EQ(panel->done, 1);
}

TEST_F(Values, PricesSayWhetherTheyCanBePaid) {
    role().gold = 15;
    role().ticket = 5;
    role().coin = 99;
    for (auto [price, text] : {std::pair("2:gold:20", "20"), {"2:gold:21", "[FF0000]21[-]"}, {"2:coin:99", "99"},
             {"3:bread:1", "[FF0000]1[-]"}}) {
        panel->priceTxt->show(price);
        EXPECT_TRUE(panel->priceTxt->text().ends_with(std::string(" ") + text)) << panel->priceTxt->text();
    }
    EXPECT_EQ(StringUtil::ofNeeded(4, 5), "[FF0000]4/5[-]");
    EXPECT_EQ(StringUtil::ofNeeded(5, 5), "[00FF00]5/5[-]");

    FreeOrPrice flush{.free = 1, .price = 25};
    EXPECT_EQ(flush.text(), "免费 1 次");
    flush.take(DiamondsTip::MerchantFresh, "FreeOrPrice.price", {panel, &ValuePanel::count});
    EXPECT_EQ(panel->done, 1);
    flush.free = 0;
    flush.take(DiamondsTip::MerchantFresh, "FreeOrPrice.price", {panel, &ValuePanel::count});
    EXPECT_EQ(panel->done, 1);
    EXPECT_EQ(client.text("DiamondsDialogManager/context"), "25 钻石");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(panel->done, 2);
}

TEST_F(Values, PropertiesAndTimesAreTold) {
    panel->props->show("hp:120000;atk:30;speed:-2;crit:5%");
    std::string all;
    for (auto& label : panel->props->propTxt)
        if (label->isActive()) all += label->text() + ", ";
    EXPECT_EQ(all, "生命 +12万, 攻击 +30, 速度 -2, 暴击 +5%, ");

    for (auto [minutes, text] : {std::pair(5, "5分钟前"), {59, "59分钟前"}, {90, "2小时前"}, {150, "2小时前"},
             {1440, "24小时前"}, {1500, "1天前"}, {-3, "刚刚"}})
        EXPECT_EQ(StringUtil::ago(minutes * 60), text) << minutes;
}

TEST_F(Values, OnlyWhatWaitsIsClaimed) {
    panel->claimBtn->onClick = {panel, &ValuePanel::count};
    for (auto [state, text, claims] : {std::tuple(0, "未达成", 0), {1, "领取", 1}, {2, "已领取", 1}}) {
        panel->claimBtn->show(ClaimButton::State(state));
        panel->claimBtn->tap();
        EXPECT_EQ(client.text("claimBtn/stateTxt"), text);
        EXPECT_EQ(panel->done, claims) << text;
    }
}

TEST_F(Values, TheOwnPlaceIsLit) {
    auto lit = [](auto& list) {
        std::string all;
        for (auto* row : list.rows())
            all += row->node().dress.look == "paperGold" ? row->rankTxt->text() + " " : "";
        return all;
    };
    const std::vector<RankBand> bands{{1, 1, "2:gold:9"}, {2, 3, "2:gold:5"}, {4, 20, "2:gold:1"}};
    for (auto [place, row] : {std::pair(0, ""), {1, "1 "}, {3, "2-3 "}, {4, "4-20 "}, {20, "4-20 "}, {21, ""}}) {
        panel->bands->fill(bands, place);
        EXPECT_EQ(lit(*panel->bands), row) << place;
    }
    role().uid = "me";
    panel->ranks->fill(
        std::vector<RankRow>{{1, "you", "[b]", "saber", 2, "战力 90"}, {2, "me", "晨", "saber", 2, "战力 80"}});
    EXPECT_EQ(lit(*panel->ranks), "2 ");
    EXPECT_EQ(client.text("ranks/#1/nameTxt"), "[b]") << "players choose their names";
}

// --- windows of the hub ---

TEST_F(HubTest, CardsOpenWhatTheyPromise) {
    design(R"({"vip": [{"level": 1, "dungeon_auto": 1}, {"level": 2, "dungeon_auto": 1, "bag_item_auto": 1},
                       {"level": 3}]})");
    enter();
    EXPECT_EQ(WelfareHub::cardFor(&vip::dungeon_auto), 2);
    for (auto [card, allowed] : {std::pair(1, false), {2, true}, {3, true}}) {
        Data->role->vip = card;
        EXPECT_EQ(hub->welfare->allows(&vip::bag_item_auto), allowed) << card;
    }
    Data->role->vip = 0;
    EXPECT_TRUE(hub->welfare->allows(&vip::league_war_auto)) << "no card is needed";
}

TEST_F(HubTest, EveryChatButtonTellsOfNews) {
    enter();
    auto& page = client.make<ChatButton>("warChatBtn");
    auto dot = [&] { return page.node().find("tipSign")->active(); };
    EXPECT_FALSE(dot());
    client.reply("Chat.msg", R"({"type": 2, "uid": "7", "name": "晨", "msg": "早"})");
    EXPECT_TRUE(dot());
    page.tap();
    EXPECT_FALSE(dot());
}

} // namespace
