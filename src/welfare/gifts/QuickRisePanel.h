// Players who started late can jump to a higher level here.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/widgets/Stage.h"
#include "pieces/people/BaseAvatar.h"

class QuickRisePanel : public BaseBehaviour {
public:
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"}, highTxt{this, "highTxt"}; // highTxt: the highest level on the server
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Sprite> balloon{this, "balloon"};
    Field<BaseAvatar> avatar{this, "avatar"};
    Field<Sprite> basket{this, "basket"};
    Fields<BaseAvatar> others{this, "other#", 3};
    Field<Label> nowTxt{this, "nowTxt"}, goToTxt{this, "goToTxt"}, descTxt{this, "descTxt"};
    Field<Button> goToBtn{this, "goToBtn"};
    Field<Label> btnGoToTxt{this, "goToBtn/Label"};
    void onCreate() override;
    void onEnable() override;

private:
    void buy();
};
