// The map of the lands over which the orders fight.
#pragma once
#include "core/session/Replies.h"

class LandWarList : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Fields<Button> cityList{this, "landWarCity#", 9};
    void show(int send); // 1: how the war stands isn't known
    void onCreate() override;

private:
    void onEnter(const Message& msg);
    Replies replies{this, {{CMD.UnionWar_enter, {this, &LandWarList::onEnter}}}};
};
