#include "festivals/Moment.h"
#include "hub/IndexMain.h"

void Moment::begin() {
    cancelInvoke(&Moment::over);
    ++begun_;
    if (!std::exchange(lasts_, true)) main->beginReveal();
}

void Moment::end(float seconds) {
    if (--begun_ > 0) return;
    seconds > 0 ? invoke(seconds, &Moment::over) : over();
}

void Moment::over() {
    begun_ = 0;
    if (std::exchange(lasts_, false) && main) main->endReveal();
}
