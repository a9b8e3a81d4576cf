// What brings up the windows of the cards and of the war's end.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarHub.h"
#include "landwar/cards/LandWarAwardPanel.h"
#include "landwar/cards/LandWarCards.h"
#include "landwar/cards/LandWarEndPanel.h"
#include "landwar/cards/LandWarGradePanel.h"
#include "landwar/cards/LandWarWindows.h"
#include "landwar/field/LandWarPanel.h"

void LandWarHub::cardPanels(PanelList& all) {
    auto land = [this](std::function<void(LandWarPanel&)> then) { // the one with all mines, and what happens there
        auto entered = [this, then](const Message& msg) {
            Data->landWar->endTime = Data->role->now() + 600;
            onEnterLand(msg);
            then(*landWarPanel.get());
        };
        return [this, entered] { Socket->Ask(CMD.UnionWar_enterland, {{"id", 9}}, {this, entered}); };
    };
    auto play = [](int card, const char* to) {
        return [=](LandWarPanel& field) {
            field.cards->showCard({.id = card, .fname = "白鹿团", .fshort_name = "白", .to = to, .tname = "苍狼团"});
        };
    };
    all.add("LandWarBigCard.turning", land(play(11, "9001"))).after(.72f);
    all.add("LandWarBigCard.good", land(play(11, "9001"))).after(1.9f);
    all.add("LandWarBigCard.bad", land(play(13, "9003"))).after(1.9f);
    all.add("LandWarCardPanel", land([](auto& field) { field.cards->detailBtn->tap(); })).after(1.5f);
    for (int i : {0, 1})
        all.add(i ? "LandWarReplyPanel.bad" : "LandWarReplyPanel.good", land([i](auto& field) {
               auto& line = field.cards->cardLogList[size_t(i)];
               (i ? line.revengeBtn : line.repayBtn)->tap();
           }))
            .after(1.5f);
    all.add("LandWarBuyPanel", land([](auto& field) { field.addBtn->tap(); })).after(1.5f);
    all.add("LandWarFirePanel", land([](auto& field) { field._firePanel->show(60, 1240, 1, 1); })).after(1.5f);
    all.add("LandWarFirePanel.lost", land([](auto& field) { field._firePanel->show(0, 310, 0, 0); })).after(1.5f);
    all.add("LandWarTipPanel", land([](auto& field) { field.blancePanel->show({.type = 1, .name = "白鹿团"}); }))
        .after(1.5f);
    all.made<LandWarGradePanel>("LandWarGradePanel");
    all.add("LandWarGradePanel2", land([](auto& field) { field.knightRankBtn->tap(); })).after(1.5f);
    all.made<LandWarAwardPanel>("LandWarAwardPanel");
    all.made<LandWarAwardPanel2>("LandWarAwardPanel2");
    all.add("LandWarEndPanel", [this] {
        Data->landWar->landInfo.my = "灯塔";
        auto& report = Data->landWar->reportInfo.reportList;
        report = {{1, "灯塔", "灯"}, {2, "白鹿团", "白"}, {3, "苍狼团", "苍"}, {4, "灯塔", "灯"}, {5, "霜语团", "霜"},
            {6, "", ""}, {7, "焰火铺", "焰"}, {8, "热汤屋", "热"}, {9, "灯塔", "灯"}};
        showLandEndPanel();
    });
}
