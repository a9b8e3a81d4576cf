// A letter that comes with a new version, and thanks for it.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "pieces/ItemBox.h"

class UpdateWelfarePanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> view{this, "view"}; // what they are building
    Field<Label> contentTxt{this, "contentTxt"};
    Field<ItemGrid> grid{this, "grid"};
    Field<Label> restartTxt{this, "restartTxt", Hidden}; // the new version isn't here yet
    Field<ClaimButton> getBtn{this, "getBtn", Hidden};
    void onCreate() override;

private:
    void show();
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.ActUpdate_getinfo, {this, &UpdateWelfarePanel::onInfo}, Replies::State},
                          }};
};
