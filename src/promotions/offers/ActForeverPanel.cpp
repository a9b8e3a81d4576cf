#include "promotions/offers/ActForeverPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/SoundUtils.h"
#include "data/Prices.h"
#include "hub/IndexMain.h"
#include "promotions/PromotionData.h"
#include "promotions/PromotionsHub.h"
#include "welfare/WelfareHub.h"

enum { NotBought, Waits, Taken };
static int stateNow() { return Services::Data->of<PromotionData>().actForever.state; }

void ActForeverPanel::onCreate() {
    buyBtn->onClick = {this, [] {
                           main->promotions->hideActForeverPanel();
                           main->welfare->showRechargePanel();
                       }};
    getBtn->onClick = {this,
        [this] { Socket->Ask(CMD.ActForever_reward, {}, {this, [this](const Message&) { light(); }}); }};
    timeTxt->waits = [] { return stateNow() == Waits; };
    timeTxt->over = {this, [this] {
                         buyBtn->enable(false, tr("ActForeverPanel.timeTxt.over"));
                         if (stateNow() != NotBought) timeTxt->set(tr("ActForeverPanel.timeTxt.stays"));
                     }};
}

void ActForeverPanel::onEnable() { show(); }

void ActForeverPanel::show() {
    auto& offer = Data->of<PromotionData>().actForever;
    const int64_t bonus = priceOf("act_card_forever_bonus");
    buyBtn->enable(true);
    buyBtn->setActive(offer.state == NotBought);
    getBtn->setActive(offer.state == Waits);
    getTxt->setActive(offer.state == Taken);
    num->set(shown(bonus));
    lamp->set(offer.state == Taken ? "everLamp1" : "everLamp0");
    shine->setActive(offer.state == Taken);
    std::vector<std::string> lines;
    for (auto& line : offer.logs)
        lines.push_back(tr("ActForeverPanel.tipTxtList", line, bonus));
    tipTxts->show(std::move(lines));
    timeTxt->show(offer.end_time, &Data->role->act_forever);

    own->pose(Data->role->mod, {{-208, -236}, 230});
    keeper->pose("feiya", {{222, -226}, 230});
    talk->say(tr("ActForeverPanel.talk" + shown(std::clamp(offer.state, 0, 2))), keeper->overHead(),
        {.in = .2f, .stay = 60, .side = Balloon::Left, .widest = 95});
}

// A flame rises from the player's hand to the lamp.
void ActForeverPanel::light() {
    Data->of<PromotionData>().actForever.state = Taken;
    main->reveal(*this, 1.3f);
    SoundUtils::PlaySFX("flameLit");
    show();
    timeTxt->settle();
    own->model->play("cheer");
    process().tween(lamp->node(), Motion::Flash, 1, 0, .7f);
    process().tween(shine->node(), Motion::Scale, Vec2{.1f, .1f}, Vec2{1, 1}, .8f);
    replies.ask();
}
