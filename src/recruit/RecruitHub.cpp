#include "recruit/RecruitHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/panels/PanelList.h"
#include "core/publisher/GameManager.h"
#include "core/tools/GlobalTools.h"
#include "data/HeroConstants.h"
#include "heroes/HeroData.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "recruit/CallData.h"
#include "recruit/CallPanel.h"
#include "recruit/LuckCardPanel.h"
#include "recruit/RecuitPanel.h"
#include "recruit/TavernPanel.h"
#include "social/friends/FriendsHub.h"

void RecruitHub::join(HubRows& hub) {
    Handler<> call{this, &RecruitHub::showCallPanel}, cards{this, &RecruitHub::showLuckCardPanel};
    auto& model = Data->of<CallData>();
    hub.menu({
        .name = "CallPanel",
        .button = "recuitBtn",
        .open = {this,
            [this] { GlobalTools::current().isReviewBuild ? main->friends->showFriendFightPanel() : showCallPanel(); }},
        .link = call,
        .waits = {model.freenum_1, model.freenum_2},
        .guide = {80001, 13001, 150002},
    });
    hub.menu({.name = "TavernPanel", .link = {this, &RecruitHub::showTavernPanel}});
    hub.menu({.name = "RecuitPanel", .link = {this, &RecruitHub::showRecuitPanel}});
    hub.menu({
        .name = "LuckCardPanel",
        .button = "giftBtn20",
        .lantern = "ticket",
        .open = {this,
            [this] {
                Data->role->luckcard = 0;
                showLuckCardPanel();
            }},
        .link = cards,
        .waits = {Data->role->luckcard},
    });
}

void RecruitHub::infoCallBack(const Message& msg) {
    auto& call = Data->of<CallData>();
    call.initData(msg.data());
    call.init();
}

void RecruitHub::onStoryNotify(const Message&) { // scouts have found a hero
    Data->hero->storyTip.update(1);
    invoke(3.2f, &RecruitHub::checkNewHeroShow);
}

void RecruitHub::onLuckCard(const Message&) { Manager->payArrived(CMD.LuckCard_notify); }

void RecruitHub::showCallPanel() { callPanel.show(); }

void RecruitHub::showTavernPanel() { tavernPanel.show(); }

void RecruitHub::showRecuitPanel() { recuitPanel.show(); }

void RecruitHub::showLuckCardPanel() { luckCardPanel.show(); }

void RecruitHub::panels(PanelList& all) {
    all.add("CallPanel", [this] { showCallPanel(); });
    auto reveal = [this](const char* heroes) {
        return [this, heroes] {
            auto& panel = *callPanel.show().showPanel;
            panel.show(JsonValue(boost::json::parse(heroes)), {});
            panel.showSummonTxt(100);
        };
    };
    all.add("RecuitShowPanel", reveal(R"({"1031":"1","1004":"1","1040":"0","1010":"1","1029":"1","1012":"1","1048":"0",
        "1058":"0","1003":"1","1036":"1"})"))
        .after(8);
    all.add("RecuitShowPanel.one", reveal(R"({"1025":"0"})")).after(3.5f);

    all.add("LuckCardPanel", [this] { showLuckCardPanel(); });
    for (auto [name, level] : {std::pair("LuckCardCardPanel", 3), {"LuckCardCardPanel.best", 1}})
        all.add(name, [this, level = level] {
            luckCardPanel.show().cardPanel->show({.type = 2,
                .level = level,
                .desc = "灯还亮着，路就还在。",
                .res = "2:gold:120;3:food_2:2",
                .pay_id = 13,
                .next_res = "2:gold:120"});
        });
    all.add("LuckCardExplorePanel", [this] {
        showLuckCardPanel();
        luckCardPanel->exploreBtn->tap();
    });
    all.add("LuckCardExpAwardPanel", [this] {
        showLuckCardPanel();
        auto& panel = *luckCardPanel->explorePanel;
        panel.setActive(true);
        panel.awardPanel->show({"3:food_1:5", "3:iron_ore:10", "3:call_ticket:1", "2:coin:2000", "3:food_2:2"});
    });

    all.add("TavernPanel", [this] { showTavernPanel(); });
    all.add("TavernOKPanel", [this] {
        if (auto* who = HeroConstants::getHeroInfo(1026))
            tavernPanel.show().okPanel->show(*who, {.price = 810, .expire = Data->role->now() + 5000}, 2);
    });

    all.add("RecuitPanel", [this] { showRecuitPanel(); });
    all.add("ConfirmPanel", [this] {
        if (auto* who = HeroConstants::getHeroInfo(1035))
            recuitPanel.show().confirmPanel->show(*who, ConfirmPanel::Found);
    });
    all.add("RecuitOKPanel", [this] {
        if (auto* who = HeroConstants::getHeroInfo(1035)) recuitPanel.show().recuitOk->show(*who);
    });
}
