// A letter about a new version, with a reward for installing it.
#pragma once
#include "core/panels/ClaimButton.h"
#include "core/session/Replies.h"
#include "pieces/ItemBox.h"

class UpdateWelfarePanel : public BaseBehaviour {
public:
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> view{this, "view"}; // a picture of the building site
    Field<Label> contentTxt{this, "contentTxt"};
    Field<ItemGrid> grid{this, "grid"};
    Field<Label> restartTxt{this, "restartTxt", Hidden}; // asks the player to install the new version first
    Field<ClaimButton> getBtn{this, "getBtn", Hidden};
    void onCreate() override;

private:
    void show();
    void onInfo(const Message& msg);
    Replies replies{this, {
                              {CMD.ActUpdate_getinfo, {this, &UpdateWelfarePanel::onInfo}, Replies::State},
                          }};
};
