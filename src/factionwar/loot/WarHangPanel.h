// The automatic war, which fights for players who are away. The war map shows it, and follows the model's "auto" and
// "paynum", which this panel updates.
#pragma once
#include "core/panels/BaseBehaviour.h"

class WarHangPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    void show();
};
