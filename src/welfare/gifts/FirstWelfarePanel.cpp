#include "welfare/gifts/FirstWelfarePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "data/records/Heroes.h"
#include "heroes/HeroesHub.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareHub.h"

void FirstWelfarePanel::onCreate() {
    auto claim = [] {
        Handler<> lost{main->welfare, [] {}}; // if the answer is lost, the button in the town opens this panel again
        Socket->Ask(CMD.ActCountdown_reward, {}, {}, lost);
        main->welfare->hideFirstwelfare();
    };
    getBtn->onClick = {this, claim};
}

void FirstWelfarePanel::onEnable() {
    if (auto* hero = Cache->heroList[Cache->number("act_countdown_hero")]) {
        heroItem->changeDirect = BaseAvatar::Left;
        heroItem->show(hero->model);
        nameTxt->set(ItemConstants::getColorNameByQuality(hero->name, hero->appraise));
        heroBtn->onClick = nameBtn->onClick = {this, [hero] { main->heroes->showCardPanel(*hero); }};
    }
    avatar->changeDirect = BaseAvatar::Right;
    avatar->show(Data->role->icon);
    rewards->show(Cache->setting("act_countdown_awake"));
    showTime = Data->role->reg_time + int64_t(Cache->number("act_countdown_time")) * 60;
    getBtn->enable(false, tr("FirstWelfarePanel.onTheWay"));
    numTime->show(showTime, {this, &FirstWelfarePanel::arrive}, CountdownLabel::Hours);
    cancelInvokes();
    approach();
    invoke(1, &FirstWelfarePanel::approach, 1);
}

// The hero comes from the hill to the camp and becomes larger on the way.
void FirstWelfarePanel::approach() {
    constexpr Vec2 far{236, 96}, there{30, -280};
    constexpr float small = 46, tall = 230;
    const float all = std::max(1.f, float(Cache->number("act_countdown_time")) * 60);
    const float left = std::clamp(float(showTime - Data->role->now()) / all, 0.f, 1.f), come = 1 - left;
    heroItem->changeState = left > 0 ? BaseAvatar::walk : BaseAvatar::stand;
    heroItem->standAt(far + (there - far) * (come * come), small + (tall - small) * come * come);
}

void FirstWelfarePanel::arrive() {
    cancelInvokes();
    approach();
    numTime->set(tr("FirstWelfarePanel.here"));
    descHeroTxt->set(tr("FirstWelfarePanel.followed"));
    getBtn->enable(true);
}
