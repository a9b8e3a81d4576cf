#include "recruit/RecruitHub.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/GlobalTools.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "recruit/CallData.h"
#include "social/SocialHub.h"

void RecruitHub::join(HubRows& hub) {
    Handler<> call{this, &RecruitHub::showCallPanel}, cards{this, &RecruitHub::showLuckCardPanel};
    hub.menu({
        .name = "CallPanel",
        .button = "recuitBtn",
        .open = {this,
            [this] { GlobalTools::now().isReviewBuild ? main->social->showFriendFightPanel() : showCallPanel(); }},
        .link = call,
        .waits = {Data->call->freenum_1, Data->call->freenum_2},
        .guide = {80001, 13001, 150002},
    });
    hub.menu({.name = "TavernPanel", .link = {this, &RecruitHub::showTavernPanel}});
    hub.menu({
        .name = "LuckCardPanel",
        .button = "giftBtn20",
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
    Data->call->initData(msg.data());
    Data->call->init();
}

void RecruitHub::onStoryNotify(const Message& msg) { // scouts have found somebody
    Data->hero->initNewGet(msg.data()["first"]);
    Data->hero->storyTip.update(1);
    invoke(3.2f, &RecruitHub::checkNewHeroShow);
}
