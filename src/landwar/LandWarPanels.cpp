// Opens each window of the land war for PanelList.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarFirstPanel.h"
#include "landwar/LandWarHub.h"
#include "landwar/LandWarList.h"
#include "landwar/LandWarListPanel2.h"
#include "landwar/cards/LandWarAwardPanel.h"
#include "landwar/cards/LandWarCards.h"
#include "landwar/cards/LandWarEndPanel.h"
#include "landwar/cards/LandWarGradePanel.h"
#include "landwar/cards/LandWarWindows.h"
#include "landwar/field/LandWarPanel.h"
#include "landwar/older/LandWarOccupyItem.h"

void LandWarHub::panels(PanelList& all) {
    all.add("LandWarFirstPanel", [this] { showLandWarFirstPanel(); });
    all.add("LandWarFirstPanel.open", [this] {
        Socket->Send(CMD.UnionWar_enter); // this starts the war early
        showLandWarFirstPanel();
    });
    auto choosing = [this](LandWarData::Relation with, int place) {
        return [=, this] {
            showLandWarFirstPanel();
            landWarFirstPanel->choicePanel->show(with, place);
        };
    };
    all.add("LandWarChoicePanel", choosing(LandWarData::Ally, 4));
    all.add("LandWarChoicePanel.rivals", choosing(LandWarData::Rival, 2));
    all.add("LandWarRulesPanel", [this] {
        showLandWarFirstPanel();
        landWarFirstPanel->tipPanel->setActive(true);
    });
    all.made<LandWarListPanel2>("LandWarListPanel2");
    all.add("LandWarList", [this] { showLandListPanel(1); }).after(1.5f);
    landPanels(all);
}

std::function<void()> LandWarHub::onLand(int id, std::function<void(LandWarPanel&)> then) {
    auto entered = [this, then](const Message& msg) {
        onEnterLand(msg);
        if (then) then(*landWarPanel.get());
    };
    auto begun = [=, this](const Message& msg) {
        Data->of<LandWarData>().enter(msg.data());
        Socket->Ask(CMD.UnionWar_enterland, {{"id", id}}, {this, entered});
    };
    return [=, this] { Socket->Ask(CMD.UnionWar_enter, {}, {this, begun}); };
}

void LandWarHub::landPanels(PanelList& all) {
    constexpr int smallest = 1, largest = 9;
    auto land = [this](std::function<void(LandWarPanel&)> then) { return onLand(largest, std::move(then)); };
    all.add("LandWarPanel", onLand(largest)).after(1.5f);
    all.add("LandWarPanel.low", onLand(smallest)).after(1.5f);
    all.made<LandWarOccupyItem>("LandWarOccupyItem", [](auto& item) { item.show({1, "灯塔", "灯"}); });
    auto play = [](int card, const char* to) {
        return [=](LandWarPanel& field) {
            field.cards->showCard({.id = card, .fname = "白鹿团", .fshort_name = "白", .to = to, .tname = "苍狼团"});
        };
    };
    all.add("LandWarBigCard.turning", land(play(11, "9001"))).after(.72f);
    all.add("LandWarBigCard.good", land(play(11, "9001"))).after(1.9f);
    all.add("LandWarBigCard.bad", land(play(13, "9003"))).after(1.9f);
    struct Window {
        const char* name;
        void (*open)(LandWarPanel& field);
    };
    for (auto [name, open] : {
             Window{"LandWarCardPanel", [](auto& field) { field.cards->detailBtn->tap(); }},
             {"LandWarReplyPanel.good", [](auto& field) { field.cards->cardLogList[0].repayBtn->tap(); }},
             {"LandWarReplyPanel.bad", [](auto& field) { field.cards->cardLogList[1].revengeBtn->tap(); }},
             {"LandWarBuyPanel", [](auto& field) { field.addBtn->tap(); }},
             {"LandWarFirePanel",
                 [](auto& field) { field._firePanel->show({.score = 60, .hurt = 1240, .held = 1, .win = 1}); }},
             {"LandWarFirePanel.lost", [](auto& field) { field._firePanel->show({.hurt = 310}); }},
             {"LandWarTipPanel", [](auto& field) { field.blancePanel->show({.type = 1, .name = "白鹿团"}); }},
             {"LandWarGradePanel2", [](auto& field) { field.knightRankBtn->tap(); }},
         })
        all.add(name, land(open)).after(1.5f);
    all.made<LandWarGradePanel>("LandWarGradePanel");
    all.made<LandWarAwardPanel>("LandWarAwardPanel");
    all.made<LandWarAwardPanel2>("LandWarAwardPanel2");
    all.add("LandWarEndPanel", [this] {
        auto& war = Data->of<LandWarData>();
        war.landInfo.my = "灯塔";
        auto& report = war.reportInfo.reports;
        report = {{1, "灯塔", "灯"}, {2, "白鹿团", "白"}, {3, "苍狼团", "苍"}, {4, "灯塔", "灯"}, {5, "霜语团", "霜"},
            {6, "", ""}, {7, "焰火铺", "焰"}, {8, "热汤屋", "热"}, {9, "灯塔", "灯"}};
        showLandEndPanel();
    });
}
