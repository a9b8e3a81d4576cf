#include "game/Game.h"
#include "core/HostBridge.h"
#include "core/IniFile.h"

void makeGame(Process&, std::unique_ptr<HostBridge>) { openLanguage("Lan_zh_cn"); }
