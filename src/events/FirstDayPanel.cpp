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
#include "pieces/BaseAvatar.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareHub.h"

enum State { Pays = 0, Waits = 1, Taken = 2 };
static constexpr Color shadow{58, 22, 66};

static std::string reward() { return Services::Cache->setting("act_first_pay_reward"); }

void FirstDayPanel::onCreate() {
    getBtnTxt->face = Face::Bold;
    getBtn->onClick = {this, &FirstDayPanel::press};
    std::string mod = "meilisha";
    for (auto& gift : ResInfo::str2itemList(reward()))
        if (auto* card = gift.hero()) mod = card->model;
    hero->show(mod);
    hero->standAt({0, -150}, 330);
    hero->shadow->setActive(false);
    showItems(item, reward());
}

void FirstDayPanel::onEnable() {
    show();
    getBtn->enable(false); // until the answer
    ask();
}

void FirstDayPanel::ask() { Socket->Send(CMD.ActFirstPay_getinfo); }

void FirstDayPanel::onInfo(const Message& msg) {
    Data->activity->initFirstInfo(msg.data());
    show();
}

void FirstDayPanel::show() {
    const int state = Data->activity->firstInfo.state;
    getBtnTxt->set(tr(state == Waits ? "FirstDayPanel.btTxt.1" : "FirstDayPanel.btTxt.2"));
    getBtn->setActive(state != Taken);
    getBtn->enable(true);
    getTxt->setActive(state == Taken);
    hero->node().silhouette = state == Taken ? Color{0, 0, 0, 0} : shadow;
    hero->model->play(state == Taken ? "wave" : "stand");
}

void FirstDayPanel::press() {
    if (Data->activity->firstInfo.state != Waits) return main->welfare->showRechargePanel();
    auto claimed = [this](const Message&) {
        Data->activity->firstInfo.state = Taken;
        if (!isActive()) return;
        main->role->flyHome(reward(), hero->node());
        show();
        SoundUtils::PlaySFX("levelup");
        Color gone = shadow;
        gone.a = 0;
        process().tween(hero->node(), Motion::Silhouette, shadow, gone, .7f, .2f);
    };
    Socket->Ask(CMD.ActFirstPay_reward, {}, {this, claimed});
}
