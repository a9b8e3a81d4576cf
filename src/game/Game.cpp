#include "game/Game.h"
#include "core/HostBridge.h"

void makeGame(Process&, std::unique_ptr<HostBridge>) {}
