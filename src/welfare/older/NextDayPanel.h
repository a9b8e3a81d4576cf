// A gift for coming back on the second day. The sign-in calendar has replaced this panel.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "pieces/ItemBox.h"

class NextDayPanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<ItemGrid> items{this, "items"};
    Field<ClaimButton> getBtn{this, "getBtn", Hidden};
    void onCreate() override;

private:
    void show();
    void onInfo(const Message& msg);
    Replies replies{this, {{CMD.Act2day_getinfo, {this, &NextDayPanel::onInfo}, Replies::State}}};
};
