// The five best fighters of the war in a strip that can be folded to show only the first one.
//   top5->show(Data->of<LeagueWarData>().top);
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "factionwar/LeagueWarData.h"
#include "pieces/forward.h"

class WarTopHead : public BaseBehaviour {
public:
    Field<HeroBox> hero{this, "hero"};
    Field<Sprite> guanSign{this, "guanSign", Hidden}; // a crown for the first three
    Field<Label> rankTxt{this, "rankTxt"}, nameTxt{this, "nameTxt"}, killTxt{this, "killTxt"};
    void show(const LeagueWarData::RankPlayerInfo& info);
};

class LeagueWarTop5 : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"};
    Field<Node> grid{this, "grid"};
    Fields<WarTopHead> head{this, "grid/head#", 5, Hidden};
    Field<Button> upBtn{this, "upBtn"}, downBtn{this, "downBtn"};
    void show(const std::vector<LeagueWarData::RankPlayerInfo>& rankList);
    void showHide(); // folds the strip
    void showFive();
    void onCreate() override;

private:
    void fold(bool folded);
    size_t known_ = 0; // number of heads in use
};
