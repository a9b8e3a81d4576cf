#include "events/FirstDayPanel.h"
#include "core/models/DataManager.h"
#include "core/tools/SoundUtils.h"
#include "data/CacheData.h"
#include "data/ResInfo.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "events/ActivityData.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "welfare/WelfareHub.h"

static constexpr int Waits = 1, Taken = 2; // states of the gift
static constexpr Color shadow{58, 22, 66};

static std::string reward() { return Services::Cache->setting("act_first_pay_reward"); }

void FirstDayPanel::onCreate() {
    getBtn->button->onClick = {this, &FirstDayPanel::press};
    std::string mod = "meilisha";
    for (auto& gift : ResInfo::str2itemList(reward()))
        if (auto* card = gift.hero()) mod = card->model;
    hero->pose(mod, {.feet = {0, -150}, .high = 330, .shadow = false});
    showItems(item, reward());
}

void FirstDayPanel::onEnable() {
    show();
    getBtn->button->enable(false); // until the server has answered
}

void FirstDayPanel::show() {
    const int state = Data->of<ActivityData>().firstInfo.state;
    getBtn->say(tr(state == Waits ? "FirstDayPanel.btTxt.1" : "FirstDayPanel.btTxt.2"), "", true);
    getBtn->setActive(state != Taken);
    getTxt->setActive(state == Taken);
    hero->node().silhouette = state == Taken ? Color{0, 0, 0, 0} : shadow;
    hero->model->play(state == Taken ? "wave" : "stand");
}

void FirstDayPanel::press() {
    if (Data->of<ActivityData>().firstInfo.state != Waits) return main->welfare->showRechargePanel();
    auto claimed = [this](const Message&) {
        Data->of<ActivityData>().firstInfo.state = Taken;
        if (isActive()) stepOut();
    };
    Socket->Ask(CMD.ActFirstPay_reward, {}, {this, claimed});
}

void FirstDayPanel::stepOut() {
    constexpr float length = .7f;
    main->reveal(*this, 1.6f);
    main->role->flyHome(reward(), hero->node());
    show();
    SoundUtils::PlaySFX(SoundUtils::levelup);
    Color gone = shadow;
    gone.a = 0;
    process().tween(hero->node(), Motion::Silhouette, shadow, gone, length);
}
