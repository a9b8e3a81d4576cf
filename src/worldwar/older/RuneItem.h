// A caption with the name of a way to change a rune.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/tools/Texts.h"

class RuneItem : public BaseBehaviour {
public:
    Field<Label> BtnChangeTxt{this, "BtnChangeTxt"};
    void onCreate() override { BtnChangeTxt->set(tr("RuneItem.BtnChangeTxt")); }
};
