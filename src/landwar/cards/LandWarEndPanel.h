// The report at the end of the land war: the winner of each land. The lands of the player's order are highlighted.
//   endPanel.load().show(Data->of<LandWarData>().reportInfo);
#pragma once
#include "core/popups/Celebration.h"
#include "landwar/LandView.h"
#include "landwar/LandWarData.h"
#include "pieces/KnightBadge.h"

class LandWarEndItem : public LandView {
public:
    Field<Sprite> shine{this, "shine", Hidden}; // won by the player's order
    Field<KnightBadge> badge{this, "badge", Hidden};
    Field<Label> ownerTxt{this, "ownerTxt"};
    void show(const LandWarData::LandReport& land);
};

class LandWarEndPanel : public BaseBehaviour {
public:
    Field<Label> modulartitleTxt{this, "modulartitleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Celebration> celebration{this, "celebration", Hidden};
    Field<Label> descTxt1{this, "descTxt1"};
    Field<Label> wonTxt{this, "wonTxt"};
    Fields<LandWarEndItem> txtList{this, "Grid/land#", 9, Hidden};
    Field<Label> tipTxt{this, "tipTxt"};
    Field<Button> okBtn{this, "okBtn"};
    void show(const LandWarData::LandReportInfo& report);
    void onCreate() override;
};
