// The details of one rune, with the ways to improve it.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "worldwar/runes/RuneFace.h"
#include "worldwar/runes/WorldWarRuneData.h"

class RuneMsgPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> btnClose{this, "btnClose"};
    Field<RuneFace> runeIcon{this, "head/runeIcon"};
    Field<Label> runeNameTxt{this, "head/runeNameTxt"}, runeFightNum{this, "head/runeFightNum"},
        runeHeroNameTxt{this, "head/runeHeroNameTxt"};
    Fields<Label> mainProList{this, "mainPro/proTxt#", WorldWarRuneData::mostProperties, Hidden};
    Field<Label> runeEcmValueTxt{this, "runeEcmValueTxt"};
    Fields<Label> secondProList{this, "secondPro/proTxt#", WorldWarRuneData::mostEnchants, Hidden};
    Field<Label> groupTitle{this, "groupTitle"}, groupDesTxt{this, "group/descTxt"};
    Field<Label> upTitle{this, "upTitle"}, upDesTxt{this, "up/descTxt"};
    Field<Label> runeDesTxt{this, "des/descTxt"};
    Field<Button> btnEcm{this, "btnEcm"}, btnDev{this, "btnDev"};
    void show(const RuneInfo& rune);
    void onCreate() override;

private:
    Around<class RunePanel> runePanel_{this};
    int id_ = 0;
};
