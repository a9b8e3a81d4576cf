// A land of the war with its picture, its name and its stars: on the entry, on the map, in the lists and in the report.
//
//   Field<LandView> land{this, "land"};      land->show(8);
//   class LandWarAwardItem2 : public LandView { … };      // a row that begins with it
#pragma once
#include "core/panels/BaseBehaviour.h"

class LandView : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, starTxt{this, "starTxt"};
    void show(int land); // without a row it has neither name nor stars

    static int count(); // of all lands: their ids run from 1
};
