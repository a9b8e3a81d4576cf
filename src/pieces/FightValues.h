// The eight values with which heroes fight: of one hero, a team or a player.
//
//   Field<Label> hpTxt{this, "hpTxt"}, atkTxt{this, "atkTxt"}, …;
//   showFightValues(*this, hero);
#pragma once
#include "core/tools/StringUtil.h"

template <class Panel, class Values> void showFightValues(const Panel& panel, const Values& of) {
    panel.hpTxt->set(StringUtil::format(of.hp));
    panel.atkTxt->set(StringUtil::format(of.atk));
    panel.defTxt->set(StringUtil::format(of.def));
    panel.speedTxt->set(StringUtil::format(of.speed));
    panel.zhunTxt->set(StringUtil::format(of.hit));
    panel.dodgeTxt->set(StringUtil::format(of.dodge));
    panel.baoTxt->set(StringUtil::format(of.crit));
    panel.renTxt->set(StringUtil::format(of.tenacity));
}
