#include "core/HostBridge.h"
#include "game/Game.h"

int main() {
    Process process;
    makeGame(process, nullptr);
}
