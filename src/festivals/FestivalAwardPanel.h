// Shows the rewards of something before the player has it, with a button that closes it, or calls "then" instead: that
// closes it when the player has decided.
//   awardPanel->show(tr("…"), res, desc, tr("ClaimButton.1"), {this, claim});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "pieces/forward.h"

class FestivalAwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"};
    Field<Button> closeBtn{this, "closeBtn"};
    Field<ItemGrid> awGrid{this, "awGrid"};
    Field<Label> awDescTxt{this, "awDescTxt"};
    Field<Button> okBtn{this, "okBtn"};
    Field<Label> okTxt{this, "okBtn/okTxt"};
    void show(const std::string& titleStr, const std::string& res, const std::string& desc, const std::string& button,
        Handler<> then = {});
    void onCreate() override;

private:
    Handler<> then_;
};
