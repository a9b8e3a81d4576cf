#include "landwar/LandWarList.h"
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"
#include "hub/IndexMain.h"
#include "landwar/LandWarData.h"
#include "landwar/LandWarHub.h"

void LandWarList::onCreate() {
    closeBtn->onClick = {this, [] {
                             main->landWar->hideLandWarListPanel();
                             main->landWar->showLandWarFirstPanel();
                         }};
    for (size_t i = 0; i < cityList.size(); ++i)
        cityList[i].onClick = {this, [land = JsonValue(std::to_string(i + 1))] { main->landWar->enterLand(land); }};
}

void LandWarList::show(int send) {
    if (send) Socket->Send(CMD.UnionWar_enter);
}

void LandWarList::onEnter(const Message& msg) { Data->landWar->enter(msg.data()); }
