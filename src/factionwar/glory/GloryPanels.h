// The player's grade of glory in the faction war: its daily reward, and the announcement of a new one. The war map
// opens both:
//   awardPanel->show();
//   upPanel->show(msg.data()["res"].text());   // appears two seconds later
#pragma once
#include "core/models/BaseData.h"
#include "core/popups/Celebration.h"
#include "pieces/rows/GiftLine.h"

class LeagueGradeAwardPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Sprite> gradeIcon1{this, "bg/gradeIcon1"}, gradeLevel1{this, "bg/gradeLevel1"};
    Field<Label> gradeTxt1{this, "bg/gradeTxt1"}, gradeTxt2{this, "bg/gradeTxt2"}; // name of the grade; a heading
    Field<Label> descTxt{this, "bg/descTxt"};
    Field<Label> gradeTxt3{this, "bg/gradeTxt3"};
    Field<GiftLine> grid{this, "bg/grid"};
    Field<Button> closeBtn{this, "bg/closeBtn"}, okBtn{this, "bg/okBtn"};
    void show();
    void onCreate() override;

private:
    Bindings bindings{this, [this](auto& bind) { follow(bind); }};
    void follow(Bindings& bind);
};

class LeagueGradeUpPanel : public BaseBehaviour {
public:
    Field<Button> black{this, "black"};
    Field<Celebration> celebration{this, "celebration"};
    Field<Label> title{this, "title"};
    Field<Sprite> gradeIcon1{this, "gradeIcon1"}, gradeLevel1{this, "gradeLevel1"}; // the old grade
    Field<Sprite> arrow{this, "arrow"};
    Field<Sprite> gradeIcon2{this, "gradeIcon2"}, gradeLevel2{this, "gradeLevel2"}; // the new one
    Field<Label> gradeTxt1{this, "gradeTxt1"}, gradeTxt2{this, "gradeTxt2"};
    Field<Label> getTxt{this, "getTxt"};
    Field<GiftLine> grid{this, "grid"};
    Field<Label> defaultTxt1{this, "defaultTxt1"};
    void show(const std::string& resStr);
    void onCreate() override;

private:
    void delayShow();
    int taps_ = 0; // since show(); the third closes it
};
