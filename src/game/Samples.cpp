#include "game/Samples.h"
#include "battle/older/OldBaseAvatar.h"
#include "core/lists/DropDown.h"
#include "core/lists/DynamicScrollView.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/ClaimButton.h"
#include "core/panels/Cooldown.h"
#include "core/panels/CountPicker.h"
#include "core/popups/Balloon.h"
#include "core/popups/DialogManager.h"
#include "core/tools/StringUtil.h"
#include "data/Prices.h"
#include "engine/widgets/Stage.h"
#include "game/FirstTen.h"
#include "game/KitSamples.h"
#include "game/SampleFights.h"
#include "pieces/ChatButton.h"
#include "pieces/PriceTag.h"
#include "pieces/people/AvatarGrid.h"
#include "pieces/people/AvatarPanel.h"
#include "pieces/people/MovieAvatar.h"
#include "pieces/people/Rival.h"
#include "pieces/rows/ExchangeList.h"
#include "pieces/rows/PropList.h"
#include "pieces/rows/RankItem.h"
#include "pieces/rows/RankRewards.h"
#include "pieces/rows/RollingLog.h"
#include "social/ChatData.h"
#include <array>

namespace {

struct SampleGoalItem : BaseBehaviour {
    Field<Label> nameTxt{this, "nameTxt"}, stateTxt{this, "stateTxt"};
    Field<PriceTag> priceTxt{this, "priceTxt"};
    Field<ClaimButton> claimBtn{this, "claimBtn"};
    void show(ClaimButton::State state) {
        nameTxt->set(tr("Equip.prop.atk"));
        stateTxt->set(StringUtil::ofNeeded(3 * state, 5));
        priceTxt->show(state == ClaimButton::NotYet ? "2:coin:99999999999" : "2:gold:20");
        claimBtn->show(state);
    }
};

struct SampleValuesPanel : BaseBehaviour {
    Field<DropDown> kindBtn{this, "filters/kindBtn"}, propBtn{this, "filters/propBtn"};
    Field<PropList> props{this, "props"};
    Field<CountPicker> picker{this, "picker"};
    Field<Cooldown> cd{this, "cd"};
    Field<Label> freeTxt{this, "values/freeTxt"}, priceTxt{this, "values/priceTxt"}, agoTxt{this, "values/agoTxt"};
    Field<DynamicScrollView<SampleGoalItem>> list{this, "list"};
    Field<RollingLog> log{this, "log"};
    Field<ChatButton> chatBtn{this, "chatBtn"};

    void onCreate() override {
        log->show(std::vector<std::string>(5, tr("Equip.prop.atk")));
        kindBtn->fill({tr("Equip.type.1"), tr("Equip.type.2"), tr("Equip.type.3")});
        propBtn->fill({tr("Equip.prop.hp"), tr("Equip.prop.atk")}, 1);
        props->show("hp:1200;atk:30;speed:-2;crit:5%");
        picker->show(120, 7);
        cd->offer({DiamondsTip::ArenaCD, "FreeOrPrice.price", 2}, {this, [] {}});
        cd->show(Data->role->now() + 754);
        freeTxt->set(FreeOrPrice{.free = 2, .price = 25}.text());
        priceTxt->set(FreeOrPrice{.free = 0, .price = 25}.text());
        agoTxt->set(StringUtil::ago(300));
        list->fill(std::vector{ClaimButton::NotYet, ClaimButton::Open, ClaimButton::Claimed});
        Data->of<ChatData>().unread.update(1);
    }
};

struct SampleRankPanel : BaseBehaviour {
    Field<RankRewards> bands{this, "bands"};
    Field<DynamicScrollView<RankItem>> list{this, "list"};
    void onCreate() override {
        auto& role = *Data->role;
        std::string reward = "2:gold:100;3:food_1:5;3:dice:2";
        bands->show(std::vector<RankBand>{{1, 1, reward}, {2, 2, reward}, {3, 3, reward}, {4, 20, reward}}, 4);
        std::vector<RankRow> rows;
        for (int rank = 1; rank < 6; ++rank)
            rows.push_back(
                {rank, rank == 4 ? role.uid.get() : "", role.role_name, role.mod, rank, std::to_string(90000 - rank)});
        list->fill(rows);
    }
};

struct SampleShopPanel : BaseBehaviour { // all states of an offer
    Field<ExchangeList> list{this, "list"};
    void onCreate() override {
        list->fill({
            {.goods = "3:food_3:1", .price = "2:coin:4000", .taken = 1, .limit = 3, .discount = 8},
            {.goods = "3:call_ticket:10", .price = "2:gold:999999;2:friendship:5000", .desc = tr("LoadingTip.1")},
            {.goods = "3:call_ticket:10", .price = "3:forge_hammer:5000", .taken = 1, .limit = 3, .unchecked = true},
            {.goods = "3:food_5:1", .price = "2:coin:4000", .taken = 3, .limit = 3},
            {.goods = "3:dice:1", .price = "2:coin:4000", .level = 90},
            {.goods = "2:gold:60", .money = 6},
        });
    }
};

struct SampleEncounterPanel : BaseBehaviour {
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<Label> talkTxt{this, "talkTxt"};
    Field<AvatarGrid> heroes{this, "heroes"};
    void onEnable() override {
        talkTxt->set(tr("LoadingTip.1"));
        heroes->show(0);
        avatarPanel->show(true, "", "slime_green", true);
    }
};

struct SampleTalkPanel : BaseBehaviour { // the same figures on a scene
    Field<Stage> stage{this, "stage"};
    Field<AvatarPanel> avatarPanel{this, "avatarPanel"};
    Field<Button> closeBtn{this, "closeBtn"};
    void onEnable() override { avatarPanel->show(true, "", "ailin", true); }
};

struct SampleCastPanel : BaseBehaviour {
    Field<Stage> stage{this, "stage"};
    Fields<MovieAvatar> cast{this, "cast#", 4};
    Field<OldBaseAvatar> old{this, "old"};
    Field<Button> closeBtn{this, "closeBtn"};
    void onEnable() override {
        old->loadPic("");
        old->alwaysTurnRound = old->mTurnRound = true;
        for (size_t i = 0; i < cast.size(); ++i) {
            cast[i].node().size = {150, 195};
            cast[i].show(std::array{"ailin", "tobi", "luna_mo", "bulomu"}[i]);
        }
        cast[0].showEnterScreen(true, -60, 0, {this, [this] { cast[0].showTalkMsg(tr("LoadingTip.1"), true, {}, 3); }});
        cast[1].showMoveFallDown(0, false, -160, {this, [this] { cast[1].lookLeftAndRight({}, 3, .3f); }});
        cast[2].jumpStone(.5f, true, -160);
        cast[3].showMoveFallDown(.3f, true, 150);
    }
};

struct SampleRivalsPanel : BaseBehaviour { // in the sizes of the ladder, the arena and the friendship challenge
    Field<Stage> stage{this, "stage"};
    Fields<Rival> rival{this, "rival#", 6};
    void onCreate() override {
        static constexpr const char* models[] = {"anyu_ye", "ailin", "bulomu", "xierwei", "finn", "tobi"};
        for (int i = 0; i < int(rival.size()); ++i) {
            auto& one = rival[size_t(i)];
            one.show({.mod = models[i], .name = "月亮请假了", .quality = i + 2, .cpi = 684300, .rank = 1 + i * 3});
            one.floor->set("drum" + std::to_string(1 + i % 3));
        }
    }
};

struct SampleSidesPanel : BaseBehaviour { // colours of sides, crowns of offices, speech balloons
    Field<Stage> stage{this, "stage"};
    Field<Gauge> share{this, "share"};
    Fields<BaseAvatar> people{this, "people#", 16};
    Field<Balloon> proud{this, "proud", Hidden}, shy{this, "shy", Hidden};
    Field<Button> attackBtn{this, "attackBtn"}, hornBtn{this, "hornBtn"}, superBtn{this, "superBtn"};
    Field<Button> closeBtn{this, "closeBtn"};
    void onCreate() override {
        static constexpr const char* models[] = {"anyu_ye", "ailin", "bulomu", "xierwei", "finn", "tobi", "saber",
            "luna_mo"};
        static constexpr unsigned sides[] = {Side::Green, Side::Red, Side::Blue, 0xd9822b};
        share->held = .58f;
        share->sides = true;
        share->color = "barBlue";
        for (int i = 0; i < int(people.size()); ++i) {
            const int line = i / 4, column = i % 4;
            const Vec2 feet{-225 + 150.f * float(column), 210 - 150.f * float(line)};
            people[size_t(i)].pose(wearing(dressed(models[i % 8], sides[column]), line),
                {.feet = feet, .high = 100, .looks = BaseAvatar::Left});
        }
    }
    void onEnable() override {
        proud->say(plain("站得高，[ff0000]风有点大。"), people[0].overHead());
        shy->say(tr("LoadingTip.1"), people[3].overHead(), {.in = 1, .stay = 30, .out = 1});
    }
};

void writeBelow(Label& label, const std::string& name, Vec2 at) {
    label.set(name);
    label.align = 0;
    label.fixed = Label::Align;
    label.node().size = {100, 24};
    label.node().moveTo(at);
}

struct SampleMovementsPanel : BaseBehaviour { // all movements and tools of figures (see Animation in Widgets.h)
    Field<Stage> stage{this, "stage"};
    Fields<BaseAvatar> people{this, "people#", 27};
    Fields<Label> nameTxt{this, "nameTxt#", 27};
    Field<Button> closeBtn{this, "closeBtn"};
    void onCreate() override {
        struct Scene {
            const char* action;
            int tool = Tool::None;
        };
        static constexpr Scene all[] = {{"stand"}, {"walk", Tool::Lantern}, {"charge"}, {"attack"}, {"hurt"}, {"dead"},
            {"cheer"}, {"cheer", Tool::Mug}, {"wave"}, {"point"}, {"walk", Tool::Banner}, {"throw"},
            {"work", Tool::Hammer}, {"haul"}, {"carry"}, {"eat", Tool::Spoon}, {"sit"}, {"sit", Tool::Rod}, {"sleep"},
            {"wake"}, {"lie"}, {"hang"}, {"tiptoe"}, {"stand", Tool::Nothing}, {"statue"}, {"stir"}, {"awaken"}};
        static constexpr const char* models[] = {"ailin", "tobi", "luna_mo", "saber", "anyu_ye", "finn", "bulomu"};
        for (int i = 0; i < int(people.size()); ++i) {
            const Scene& scene = all[i];
            const Vec2 feet{-240 + 160.f * float(i % 4), 380 - 148.f * float(i / 4)};
            people[size_t(i)].pose(holding(models[i % 7], scene.tool),
                {.feet = feet, .high = 140, .does = scene.action, .looks = BaseAvatar::Left});
            writeBelow(nameTxt[size_t(i)], scene.action, feet - Vec2{0, 24});
        }
    }
};

struct SampleKitPanel : BaseBehaviour { // everything for painting scenes (engine/paint/kit.h)
    static constexpr int most = 42;
    Field<Stage> stage{this, "stage"};
    Fields<Sprite> thing{this, "thing#", most};
    Fields<Label> nameTxt{this, "nameTxt#", most};
    Field<Button> closeBtn{this, "closeBtn"};
    void onCreate() override {
        const auto all = kitSamples();
        for (size_t i = 0; i < std::min(all.size(), thing.size()); ++i) {
            const Vec2 at{-250 + 100 * float(i % 6), 400 - 130 * float(i / 6)};
            thing[i].set("kitSample" + std::to_string(i + 1));
            thing[i].node().size = {92, 92};
            thing[i].node().moveTo(at);
            writeBelow(nameTxt[i], all[i].name, at - Vec2{0, 60});
        }
    }
};

} // namespace

void listSamples(PanelList& all) {
    listFirstTen(all);
    all.made<SampleKitPanel>("SampleKitPanel");
    all.made<SampleMovementsPanel>("SampleMovementsPanel");
    all.made<SampleSidesPanel>("SampleSidesPanel").after(2);
    all.made<SampleRivalsPanel>("SampleRivalsPanel");
    all.made<SampleEncounterPanel>("SampleEncounterPanel").after(2);
    all.made<SampleTalkPanel>("SampleTalkPanel").after(2);
    all.made<SampleCastPanel>("SampleCastPanel").after(2.6f);
    all.made<SampleValuesPanel>("SampleValuesPanel");
    all.made<SampleValuesPanel>("SampleValuesPanel.DropDownPanel").press("filters/kindBtn");
    all.made<SampleRankPanel>("SampleRankPanel");
    all.made<SampleShopPanel>("SampleShopPanel");
    listSampleFights(all);
}
