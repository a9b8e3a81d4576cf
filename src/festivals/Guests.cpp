#include "festivals/Guests.h"
#include "pieces/people/BaseAvatar.h"

void gather(const Fields<BaseAvatar>& places, std::initializer_list<Guest> guests) {
    size_t i = 0;
    for (auto& guest : guests) {
        if (i == places.size()) return;
        BaseAvatar& one = places[i++];
        one.changeDirect = guest.feet.x < 0 ? BaseAvatar::Right : BaseAvatar::Left;
        one.show(guest.model);
        one.standAt(guest.feet, guest.high);
        one.model->play(guest.does);
    }
}
