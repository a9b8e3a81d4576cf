#include "welfare/shop/RechargeReturnPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "hub/IndexMain.h"
#include "welfare/WelfareData.h"
#include "welfare/WelfareHub.h"
#include "welfare/WelfareTables.h"

static constexpr int steps = 3;

void RechargeReturnStep::show(const close_beta_reward& row, const close_beta_reward* next, bool reached) {
    percentTxt->set(std::to_string(row.back_percent) + "%");
    percentTxt->letters = reached ? "gold" : "silver";
    rangeTxt->set(next ? tr("RechargeReturnStep.range", row.price_max, next->price_max)
                       : tr("RechargeReturnStep.rangeLast", row.price_max));
    maxTxt->set(tr("RechargeReturnStep.max", row.reward_max));
}

void RechargeReturnPanel::onCreate() {
    rechargeBtn->onClick = {this, [] {
                                main->welfare->hideRechargeReturn();
                                main->welfare->showRechargePanel();
                            }};
}

void RechargeReturnPanel::show() {
    auto& info = Data->of<WelfareData>().actBeta;
    auto& table = Cache->of<WelfareTables>().CloseBetaRewardList;
    const close_beta_reward* rows[steps + 1] = {table[1], table[2], table[3], nullptr};
    if (!rows[0] || !rows[1] || !rows[2]) return;
    int reached = 0; // 0: the player paid nothing
    if (info.beta_pay >= 1)
        reached = info.beta_pay >= rows[2]->price_max ? 3 : info.beta_pay >= rows[1]->price_max ? 2 : 1;
    for (size_t i = 0; i < steps; ++i)
        row[i].show(*rows[i], rows[i + 1], int(i) + 1 == reached);

    rechargeTxt->set(tr("RechargeReturnPanel.rechargeTxt", info.beta_pay));
    goldCountTxt->set(tr("RechargeReturnPanel.goldCountTxt", StringUtil::formatCount(info.beta_gold)));
    mutipleTxt->set(tr("RechargeReturnPanel.mutipleTxt", Cache->setting("closebeta")));
    const int next = reached == 0 ? 1 : reached < steps ? rows[reached]->price_max - info.beta_pay : 0;
    needCountTxt->setActive(next > 0);
    needCountTxt->set(tr("RechargeReturnPanel.needCountTxt", next));
    levelTxt->set(tr("RechargeReturnPanel.levelTxt" + std::to_string(reached)));

    lineSp->setActive(reached);
    returnCountTxt->setActive(reached);
    if (!reached) return;
    const auto& step = *rows[reached - 1];
    const double bonus = (step.back_percent / 100. - 1) * info.beta_gold;
    returnCountTxt->set("+" + shown(float(std::min(bonus, double(step.reward_max)))));
    const Vec2 top = row[size_t(reached - 1)].node().rest() + Vec2{0, 86};
    lineSp->pose(Data->role->icon, {.feet = top, .high = 150, .looks = BaseAvatar::Left});
}
