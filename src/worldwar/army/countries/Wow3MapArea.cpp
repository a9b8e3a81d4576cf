#include "worldwar/army/countries/Wow3MapArea.h"
#include "data/records/WorldWar.h"
#include "worldwar/army/countries/WorldPicture.h"

int Wow3MapArea::id() const { return _info ? _info->id : 0; }

void Wow3MapArea::show(const wow_city_map& row, int state) {
    _info = &row;
    _state = state;
    area->size = landOnMap(row.id).size;
    nameTxt->set(row.name);
    iconSp->set("countrySign" + std::to_string(row.id));
    stateSp->setActive(state > Unknown);
    if (state > Unknown) stateSp->set(state == Full ? "House full" : "free");
}

void Wow3MapArea::choose(bool on) { area->setActive(on); }
