#include "festivals/Moment.h"
#include "hub/IndexMain.h"

void Moment::begin() {
    cancelInvoke(&Moment::over);
    if (!std::exchange(lasts_, true)) main->beginReveal();
}

void Moment::end(float seconds) { seconds > 0 ? invoke(seconds, &Moment::over) : over(); }

void Moment::over() {
    if (std::exchange(lasts_, false) && main) main->endReveal();
}
