// What the places of the war's ranking bring. The war map shows it.
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueWarAwardPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    void show();
};
