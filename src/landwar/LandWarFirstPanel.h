// The entry to the war of the orders: who holds which land, who fought best, and how long until it opens.
#pragma once
#include "core/session/Replies.h"

class LandWarFirstPanel : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"}, enterBtn{this, "enterBtn"};
    void onCreate() override;
    void onEnable() override;

private:
    void onInfo(const Message& msg);
    void enter();
    Replies replies{this, {{CMD.UnionWar_getinfo, {this, &LandWarFirstPanel::onInfo}}}};
};
