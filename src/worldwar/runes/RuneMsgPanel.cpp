#include "worldwar/runes/RuneMsgPanel.h"
#include "data/records/WorldWar.h"
#include "worldwar/runes/RunePanel.h"
#include "worldwar/runes/RuneTexts.h"

void RuneMsgPanel::onCreate() {
    auto leadTo = [this](int tab) {
        return Handler<>(this, [this, tab] {
            setActive(false);
            runePanel_->show(tab, id_);
        });
    };
    btnEcm->onClick = leadTo(RunePanel::Ecm);
    btnDev->onClick = leadTo(RunePanel::Dev);
}

void RuneMsgPanel::show(const RuneInfo& rune) {
    id_ = rune.id;
    auto& row = rune.info();
    runeIcon->show(row);
    runeNameTxt->set(RuneTexts::grown(rune));
    runeFightNum->set(tr("RunePanel.gradeTxt", row.cpi));
    const std::string wearer = RuneTexts::wearer(rune);
    runeHeroNameTxt->set(wearer.empty() ? "" : tr("RuneListItem.isEquiping", wearer));
    const auto properties = RuneTexts::properties(rune);
    for (size_t i = 0; i < mainProList.size(); ++i) {
        mainProList[i].setActive(i < properties.size());
        if (i < properties.size()) mainProList[i].set(properties[i]);
    }
    runeEcmValueTxt->set(tr("RunePanel.EcmTxt", rune.enchant, rune.room()));
    for (int place = 1; place <= WorldWarRuneData::mostEnchants; ++place) {
        auto& line = secondProList[size_t(place - 1)];
        auto enchant = rune.pro_ex.find(place);
        const bool taken = enchant != rune.pro_ex.end();
        line.setActive(taken || place <= rune.room());
        line.set(taken ? RuneTexts::enchant(enchant->second) : tr("RunePanel.canEcmTxt"));
    }
    groupDesTxt->set(row.suit_des);
    upDesTxt->set(RuneTexts::evolution(rune.upgrade));
    runeDesTxt->set(row.des);
    setActive(true);
}
