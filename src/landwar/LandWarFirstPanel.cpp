#include "landwar/LandWarFirstPanel.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarHub.h"

void LandWarFirstPanel::onCreate() { enterBtn->onClick = {this, &LandWarFirstPanel::enter}; }

void LandWarFirstPanel::onEnable() { Socket->Send(CMD.UnionWar_getinfo); }

void LandWarFirstPanel::onInfo(const Message& msg) {
    Data->landWar->initData(msg.data());
    Data->landWar->init();
}

void LandWarFirstPanel::enter() {
    auto entered = [](const Message& msg) {
        Data->landWar->enter(msg.data());
        main->landWar->hideLandWarFirstPanel();
        main->landWar->showLandListPanel(0);
    };
    Socket->Ask(CMD.UnionWar_enter, {}, {this, entered});
}
