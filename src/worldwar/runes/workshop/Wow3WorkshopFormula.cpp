#include "worldwar/runes/workshop/Wow3WorkshopFormula.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/ItemInfo.h"
#include "data/ResInfo.h"
#include "hub/IndexMain.h"
#include "pieces/ItemBox.h"
#include "pieces/PriceTag.h"
#include "worldwar/map/Nearest.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarPanel.h"
#include "worldwar/runes/workshop/Workshop.h"

void RuneNeed::show(const ItemInfo& need) {
    box->show(need, ItemBox::NoNumber);
    countTxt->set(StringUtil::ofNeeded(heldOf(need.sysid), need.num));
    auto toSpring = [orb = need.sysid] { main->worldMap->showNearest(Goal::Field, orb); };
    box->button->onClick = {this, toSpring};
    setActive(true);
}

void Wow3WorkshopFormula::onCreate() {
    btn.onChange = {this, [this](int) { showRecipe(); }};
    btn[2].enabled = false;
    btnMake->onClick = {this, &Wow3WorkshopFormula::make};
    btnClose->onClick = {this, [this] { setActive(false); }};
}

void Wow3WorkshopFormula::show(int slot) {
    slot_ = slot;
    setActive(true);
    showRecipe();
}

void Wow3WorkshopFormula::showRecipe() {
    const std::string number = std::to_string(type());
    recTitle->set(tr("Wow3WorkshopFormula.btn" + number));
    recipeDes->set(Cache->setting(type() == 1 ? "wow_rune_des_common" : "wow_rune_des_superior"));
    constexpr int minute = 60;
    const int minutes = (Workshop::makingTime(type()) + minute - 1) / minute; // begun ones count
    timeTxt->set(tr("Wow3WorkshopFormula.timeTxt", StringUtil::Data2Str(minutes * minute)));
    auto needs = ResInfo::str2itemList(Cache->setting("wow_rune_cost_" + number));
    for (size_t i = 0; i < need.size(); ++i)
        if (i < needs.size())
            need[i].show(needs[i]);
        else
            need[i].setActive(false);
}

void Wow3WorkshopFormula::make() {
    auto made = [this](const Message& msg) {
        Tip->show(tr("Wow3WorkshopFormula.make"));
        setActive(false);
        onMade(msg);
    };
    Socket->Ask(CMD.WorldWar_makeRune, {{"slot", slot_}, {"type", type()}}, {this, made});
}

void Wow3WorkshopFormula::onDisable() { // the stones and the jewels are asked for anew, whether one was made or not
    if (!main || !main->worldMap->worldWarPanel.loaded()) return;
    Socket->Send(CMD.WorldWar_workshop);
    main->worldMap->worldWarPanel->sendInCome();
}
