// A small sign with the holder of a land.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "landwar/LandWarData.h"

class LandWarOccupyItem : public BaseBehaviour {
public:
    Field<Node> occupySign{this, "occupySign"};
    Field<Label> occupyTxt{this, "occupySign/occupyTxt"};
    void show(const LandWarData::OccupyInfo& info) {
        occupySign->setActive(!info.owner.empty());
        occupyTxt->set(plain(info.owner));
    }
};
