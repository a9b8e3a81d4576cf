#include "pieces/SeenFirst.h"
#include "hub/IndexMain.h"

void SeenFirst::asks() {
    constexpr float patience = 6;
    runs(patience);
}

void SeenFirst::runs(float seconds) {
    if (!isActive()) return;
    holds_ = true;
    main->beginReveal();
    cancelInvoke(&SeenFirst::end);
    invoke(seconds, &SeenFirst::end);
}

void SeenFirst::end() {
    cancelInvoke(&SeenFirst::end);
    if (std::exchange(holds_, false) && main) main->endReveal();
}
