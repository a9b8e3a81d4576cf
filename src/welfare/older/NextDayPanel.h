// A gift for coming back on the second day. The sign-in calendar has replaced this panel.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "core/session/told.h"
#include "pieces/ItemBox.h"
#include "welfare/WelfareData.h"

class NextDayPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ItemGrid> items{this, "items"};
    Field<ClaimButton> getBtn{this, "getBtn", Hidden};
    void onCreate() override;

private:
    void show();
    Replies replies{this,
        {{CMD.Act2day_getinfo, told(this, &WelfareData::nextInfo, &NextDayPanel::show), Replies::State}}};
};
