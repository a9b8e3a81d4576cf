#include "pieces/SeenFirst.h"
#include "hub/IndexMain.h"

void SeenFirst::asks() {
    constexpr float patience = 6;
    runs(patience);
}

void SeenFirst::runs(float seconds) {
    if (!isActive()) return;
    main->beginReveal(*this);
    cancelInvoke(&SeenFirst::end);
    invoke(seconds, &SeenFirst::end);
}

void SeenFirst::end() { main->endReveal(*this); }
