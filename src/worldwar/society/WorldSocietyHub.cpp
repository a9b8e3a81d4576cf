#include "worldwar/society/WorldSocietyHub.h"
#include "core/models/DataManager.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "worldwar/society/WorldWarChatData.h"

void WorldSocietyHub::join(HubRows& hub) {
    hub.menu({.name = "Wow3ChatPanel", .screen = {this, [this](int) { showWow3ChatPanel(nullptr, ""); }}});
}

void WorldSocietyHub::onWow3ChatMsg(const Message& msg) {
    Data->worldWarChat->AddMsg(BaseData::json2info<WorldWarChatMsg>(msg.data()));
}

void WorldSocietyHub::showTargetDone(int id) {
    auto* target = Cache->WowMissonList[id];
    main->town->indexPanel->showBanner(target ? tr("IndexPanel.targetTxt", target->title) : "");
}
