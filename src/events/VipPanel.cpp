#include "events/VipPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "events/EventTables.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

const act_vip_reward* VipPanel::gift() const { return Cache->of<EventTables>().ActVipRewardList[Data->role->vip]; }

void VipPanel::onCreate() {
    getBtn->button->onClick = {this, &VipPanel::claim};
    descTxt->set(Cache->setting("act_vip_reward"));
    keeper->pose("nvwangyishabeier", {{0, -196}, 430});
}

void VipPanel::follow(Bindings& bind) {
    auto look = [this](const int&) { show(); };
    bind(Data->role->vip, {this, look});
    bind(Data->role->vip_gift, {this, look}, AtOnce);
}

void VipPanel::show() {
    auto* row = gift();
    const bool waits = row && Data->role->vip_gift == 1;
    titleTxt->set(row ? "VIP " + std::to_string(row->vip_level) : "");
    titleTxt->setActive(row);
    showItems(item, row ? row->res : "");
    getBtn->setActive(row);
    getBtn->show(waits ? ClaimButton::Open : ClaimButton::Claimed);
    keeper->model->play(waits ? "point" : "wave");
    talk->say(tr(waits  ? "VipPanel.today"
                  : row ? "VipPanel.tomorrow"
                        : "VipPanel.none"),
        keeper->overHead(), {.delay = .3f, .side = Balloon::Right});
}

void VipPanel::claim() {
    auto claimed = [this, row = gift()](const Message&) { // by then the player may have another tier
        Data->role->vip_gift = 0;
        if (!isActive()) return;
        if (row) main->role->flyHome(row->res, item[0].node());
        show();
        showItems(item, ""); // the table stays empty until the next visit
        titleTxt->setActive(false);
        getBtn->setActive(false);
    };
    Socket->Ask(CMD.ActVip_reward, {}, {this, claimed});
}
