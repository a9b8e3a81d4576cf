// A land of the war with its picture, name and stars, as used by the entry, the map, the lists and the report.
//
//   Field<LandView> land{this, "land"};      land->show(8);
//   class LandWarAwardItem2 : public LandView { … };      // a row that begins with a land
#pragma once
#include "core/panels/BaseBehaviour.h"

class LandView : public BaseBehaviour {
public:
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, starTxt{this, "starTxt"};
    void show(int land); // an unknown id shows neither name nor stars

    static int count(); // number of lands; their ids start at 1
};
