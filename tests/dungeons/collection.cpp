// The collection book: its cards, cards that the bag could add, and rewards; and combos of heroes.
#include "data/records/Heroes.h"
#include "dungeons/DungeonsHub.h"
#include "dungeons/collection/CollectBattleResultPanel.h"
#include "dungeons/collection/CollectData.h"
#include "dungeons/collection/CollectPanel.h"
#include "dungeons/collection/CollectRewardPanel.h"
#include "heroes/HeroesHub.h"
#include "heroes/NewHeroPanel.h"
#include "hub/HubTest.h"

namespace {

struct Book : HubTest {
    void SetUp() override {
        makeScene(R"({
            "hero_collect_info":[{"id":101,"name":"旗","chapter":1,"icon":1,"appraise":2,"req_num":3,"req_item":"hero_1,hero_2,hero_3","effect_value":"hp:120;atk:5"},
                {"id":102,"name":"灯","chapter":1,"icon":1,"appraise":3,"req_num":1,"req_item":"hero_1"},{"id":205,"name":"酒","chapter":2,"icon":1,"appraise":4,"req_num":2,"req_item":"hero_3,hero_4"},
                {"id":301,"name":"海","chapter":3,"icon":1,"appraise":5,"req_num":1,"req_item":"hero_5"}],
            "hero_collect_info_indexs":{"hero_1":"101,102","hero_2":"101","hero_3":"101,205","hero_4":"205","hero_5":"301"},
            "hero_collect_chapter":[{"chapter_id":1,"chapter_name":"初识"},{"chapter_id":2,"chapter_name":"同行"}],
            "hero_collect_count":[{"req_num":3,"rate_1":20,"rate_2":50,"rate_3":100}],
            "hero_collect_reward":[{"id":1,"chapter":1,"num":1},{"id":2,"chapter":1,"num":3,"res":"2:gold:5"}],
            "combine_skill_info":[{"id":1,"name":"甲","appraise":5,"hero_list":"1,2","req_num":2,"effect_rate":"atk:8;hp:5"},{"id":2,"name":"乙","appraise":6,"hero_list":"1,3","req_num":2},
                {"id":3,"name":"丙","appraise":8,"hero_list":"8,9","req_num":2},{"id":4,"name":"丁","appraise":4,"hero_list":"1,2","req_num":2}],
            "hero_info":[{"uid":1,"name":"米拉","model":"mila"},{"uid":2,"name":"露娜","model":"saber"},{"uid":3,"name":"洛克","model":"saber"}],
            "item_info":[{"id":"hero_1","type":4,"name":"米拉","loot_id":"1:1"},{"id":"hero_2","type":4,"name":"露娜","loot_id":"1:2"},{"id":"hero_3","type":4,"name":"洛克","loot_id":"1:3"},
                {"id":"gold","icon":"gem","type":7}],
            "setting":[{"name":"hero_collect_alert_level","value":"99"},{"name":"goblin_shop_reset_time","value":"12"}]})");
        enter();
        client.reply("RoleHero.getHeros",
            R"({"list":{"1":{"pid":1,"sysid":1,"pos":1},"2":{"pid":2,"sysid":2,"pos":2}}})");
        client.reply("RoleItem.list", R"({"max":99,"list":{"7":{"id":7,"sysid":"hero_3","num":1}}})");
    }
    void open(std::string_view placed) {
        hub->dungeons->showCollectPanel();
        client.reply("Collect.getinfo",
            R"({"list":)" + std::string(placed) + R"(,"reward":{"1":{"1":1}},"count":{"1":2},"cpis":{"1":30}})");
        client.step();
    }
    CollectPanel& book() { return *hub->dungeons->collectPanel.get(); }
    std::string names() {
        std::string all;
        for (auto* row : book().collectlist->rows())
            all += row->info().name + (row->tipNum->isActive() ? "! " : " ");
        return all;
    }
};

TEST_F(Book, TakesTheCardThatItLacks) {
    open(R"({"101":{"0":"hero_1","1":"hero_2"}})");
    EXPECT_EQ(names(), "旗 ") << "a card that lies in one collection is asked for by no other";
    EXPECT_TRUE(client.shows("CollectPanel/btn2/tipNum")) << "the bag has a card for the second chapter, too";
    EXPECT_FALSE(client.shows("CollectPanel/btn3"));
    EXPECT_EQ(client.text("CollectPanel/rateTxt"), "已放入 2/3，加成 50%");
    EXPECT_EQ(client.numbers("CollectPanel"), "+120 +5 2/3 50% 60 2 1 3 2/2 +8% +5%");
    EXPECT_EQ(client.text("CollectPanel/effectTxt"), "生命 +120、攻击 +5");
    EXPECT_EQ(client.text("CollectPanel/cpiTxt"), "60") << "30 for each of the two who fight";
    client.press("CollectPanel/awardBtn");
    EXPECT_EQ(client.numbers("CollectRewardPanel/list"), "1 1/1 3 2/3 5");
    EXPECT_TRUE(client.shows("CollectRewardPanel/list/#2/cards/card1/plate"));
    EXPECT_FALSE(client.shows("CollectRewardPanel/list/#2/cards/card2/plate")) << "the third card lacks";
    EXPECT_FALSE(client.shows("CollectRewardPanel/list/#2/cards/card3")) << "the first one stands above";
    client.press("CollectRewardPanel/closeBtn");
    client.press("CollectPanel/hero3");
    client.press("DiamondsDialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Collect.set {"type":1,"id":101,"pos":2})");
    client.reply("Collect.set",
        R"({"id":101,"chapter":1,"count":3,"cpi":60,"list":{"0":"hero_1","1":"hero_2","2":"hero_3"}})",
        R"({"items":{"delete":[7]}})");
    client.step(2);
    EXPECT_TRUE(Data->of<CollectData>().isDone(book().collectlist->rows()[0]->info()));
    EXPECT_EQ(client.text("CollectPanel/cpiTxt"), "120");
    EXPECT_TRUE(client.shows("CollectPanel/awardBtn/awardTip"));
    client.press("CollectPanel/hero1");
    client.press("DialogManager/okBtn");
    EXPECT_EQ(asked(), R"(Collect.set {"type":2,"id":101,"pos":0})") << "a card can be taken back";

    EXPECT_EQ(book().per->held, 1) << "of the way to the last reward";
    client.press("CollectPanel/awardBtn");
    client.press("CollectRewardPanel/closeBtn");
    EXPECT_TRUE(client.shows("CollectPanel/awardBtn/awardTip")) << "it still waits";
    client.press("CollectPanel/awardBtn");
    client.press("CollectRewardPanel/list/#2/getBtn");
    EXPECT_EQ(asked(), R"(Collect.reward {"id":1,"num":3})");
    client.reply("Collect.reward", R"({"id":1,"num":3})",
        R"({"items":{"update":{"8":{"id":8,"sysid":"hero_1","num":1,"addnum":1}}}})");
    EXPECT_FALSE(Data->of<CollectData>().canReward(1));
    EXPECT_EQ(names(), "旗 灯 ") << "the reward has brought a card for another page";
}

TEST_F(Book, IsEmptyWithoutCards) {
    client.reply("RoleItem.list", R"({"max":99,"list":{}})");
    open("{}");
    EXPECT_EQ(names(), "");
    client.press("CollectPanel/awardBtn");
    EXPECT_EQ(client.toasts().back(), "[FF0000]还没有该阶段卡牌");
    hub->showIndexPanel();
    EXPECT_EQ(Data->of<CollectData>().collectTip, 0);
    open(R"({"301":{}})");
    EXPECT_EQ(names(), "") << "the book opens at the first chapter";
    client.press("CollectPanel/btn3");
    EXPECT_EQ(names(), "海 ");
}

TEST_F(Book, ListsCombosOfWhomThePlayerHasSomebody) {
    open("{}");
    client.press("CollectPanel/battleBtn");
    client.reply("RoleTeam.getCombo", R"({"cpis":{"1":125000}})");
    std::string all;
    for (auto* row : book().collectBattlePanel->list->rows())
        all += row->titleTxt->plainText() + row->progressTxt->plainText() + " ";
    EXPECT_EQ(all, "甲2/2 位伙伴 丁2/2 位伙伴 乙1/2 位伙伴 ") << "complete ones first, then the better ones";
    EXPECT_EQ(client.text("list/#1/cpiTxt"), "战力 +12万");
    EXPECT_EQ(client.text("list/#1/effectTxt1"), "攻击 +8%，生命 +5%");
}

TEST_F(Book, WhoeverJoinsIsNotSeenBehindTheComboThatTheyComplete) {
    hub->heroes->showNewHeroOpen(ItemInfo::createItemInfoByBaseId("hero_3", 1), 100, NewHeroPanel::Joins);
    client.step(2);
    client.press("NewHeroPanel/changeBtn");
    client.reply("RoleItem.use", R"({"combo":{"2":2}})");
    EXPECT_TRUE(client.shows("CollectBattleResultPanel"));
    EXPECT_FALSE(client.shows("NewHeroPanel"));
}

TEST_F(Book, AnnouncesOneComboAfterTheOther) {
    auto announce = [&](const char* changes) {
        hub->dungeons->showCollectBattleResultPanel(JsonValue(boost::json::parse(changes)));
    };
    auto title = [&](const char* view) {
        return client.shows("CollectBattleResultPanel/" + std::string(view))
                   ? client.text("CollectBattleResultPanel/" + std::string(view) + "/titleTxt")
                   : "";
    };
    announce(R"({"1":1})");
    EXPECT_FALSE(client.shows("CollectBattleResultPanel")) << "there was nothing to tell";
    announce(R"({"1":2,"77":2,"2":0})");
    announce(R"({"4":2})");
    bool next = false;
    main->addShowList({hub, [&] { next = true; }});
    EXPECT_EQ(title("effect"), "甲");
    client.press("CollectBattleResultPanel/black");
    EXPECT_EQ(title("effect"), "甲") << "it is still coming in";
    client.step(2);
    client.press("CollectBattleResultPanel/black");
    EXPECT_EQ(title("uneffect"), "乙");
    client.step(2);
    client.press("CollectBattleResultPanel/black");
    EXPECT_EQ(title("effect"), "丁");
    client.step(2);
    client.press("CollectBattleResultPanel/black");
    EXPECT_FALSE(client.shows("CollectBattleResultPanel"));
    EXPECT_FALSE(next) << "other pop-ups wait";
    client.step(1);
    EXPECT_TRUE(next);
}

} // namespace
