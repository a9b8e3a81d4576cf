// What has become of the cities when a round ends. The war map shows it:
//   endPanel->show();   // Data->leagueWar->endWarInfo has the report by then
#pragma once
#include "core/panels/BaseBehaviour.h"

class LeagueWarEndPanel : public BaseBehaviour {
public:
    Field<Label> title{this, "title"}, descTxt{this, "descTxt"};
    Field<Button> closeBtn{this, "closeBtn"};
    void show();
};
