// Copyright and advice on healthy play, shown for a second before the first sign-in of a process.
#pragma once
#include "core/panels/BaseBehaviour.h"

class BanquanPanel : public BaseBehaviour {
public:
    Field<Label> tip1{this, "tip1"}, tip2{this, "tip2"};
    void show(Handler<> callback);
    void onClick();
};
