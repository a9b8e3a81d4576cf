// The report at the end of the land war: which order has won which land. What the own order has won stands in the
// light.
//   endPanel.load().show(Data->landWar->reportInfo);
#pragma once
#include "core/panels/Celebration.h"
#include "knights/KnightBadge.h"
#include "landwar/LandWarData.h"

class LandWarEndItem : public BaseBehaviour {
public:
    Field<Sprite> shine{this, "shine", Hidden}; // it is ours
    Field<Sprite> icon{this, "icon"};
    Field<Label> landTxt{this, "landTxt"};
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> nameTxt{this, "nameTxt"};
    void show(const LandWarData::LandReport& land);
    static bool ours(const LandWarData::LandReport& land);
};

class LandWarEndPanel : public BaseBehaviour {
public:
    Field<Label> modulartitleTxt{this, "modulartitleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Label> descTxt1{this, "descTxt1"};
    Field<Label> wonTxt{this, "wonTxt"};
    Fields<LandWarEndItem> txtList{this, "Grid/nameTxt#", 9, Hidden};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void show(const LandWarData::LandReportInfo& report);
    void onCreate() override;
};
