// The report at the end of the land war: who has won which land.
#pragma once
#include "landwar/LandWarData.h"

class LandWarEndPanel : public BaseBehaviour {
public:
    Field<Button> okBtn{this, "okBtn"};
    void show(const LandWarData::LandReportInfo& report);
    void onCreate() override;
};
