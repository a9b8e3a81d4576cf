#include "festivals/Moment.h"
#include "hub/IndexMain.h"

void Moment::begin() {
    cancelInvoke(&Moment::over);
    ++begun_;
    main->beginReveal(*this);
}

void Moment::end(float seconds) {
    if (begun_ && --begun_) return; // an answer may come after the panel was left
    seconds > 0 ? invoke(seconds, &Moment::over) : over();
}

void Moment::over() { main->endReveal(*this); }
