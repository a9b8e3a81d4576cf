#include "promotions/older/SharePanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "promotions/PromotionData.h"

void SharePanel::onInfo(const Message& msg) {
    Data->role->act_share = 0;
    Data->of<PromotionData>().shareList = msg.as<std::vector<PromotionData::ShareInfo>>("list");
    show();
}

void SharePanel::show() {
    std::vector<Task> tasks;
    for (auto& share : Data->of<PromotionData>().shareList)
        tasks.push_back({
            .title = share.name,
            .num = toNumber(share.num),
            .max = toNumber(share.max),
            .res = share.res,
            .state = ClaimButton::State(share.state),
            .claim = {CMD.ActShare_reward, {{"id", share.id}}},
        });
    list->fill(std::move(tasks));
}

void SharePanel::onReward(const Message& msg) {
    std::erase_if(Data->of<PromotionData>().shareList,
        [id = msg.data()["id"].number()](auto& share) { return share.id == id; });
    show();
}
