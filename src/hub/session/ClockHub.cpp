#include "hub/session/ClockHub.h"
#include "core/aids/Debuger.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/RenewHours.h"
#include "engine/sound/Sound.h"
#include "engine/system/Memory.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"

std::string townNow() {
    const int hour = hourOfDay();
    if (hour < 5 || hour >= 20) return "town";
    return hour < 8 ? "town1" : hour < 17 ? "town2" : "town3";
}

void ClockHub::onCreate() {
    main->node().at("~back").need<Sprite>().set(townNow());
    invoke(1, &ClockHub::updateLocalTime, 1);
    invoke(5, &ClockHub::showCached, 5);
    invoke(120, &ClockHub::rest, 120);
}
void ClockHub::onEnable() { invoke(.2f, &ClockHub::playIndexMusic); }
void ClockHub::follow(Bindings& bind) { bind(Data->role->server_time, {this, &ClockHub::updateTime}); }

void ClockHub::updateTime(const int& serverTime) {
    Data->role->record_server_time = StringUtil::GetTimeStamp();
    Data->role->local_time = serverTime;
}

void ClockHub::updateLocalTime() {
    auto& role = *Data->role;
    if (role.local_time >= 1) role.local_time = role.now();
    Tip->removeAllTips();
    showSky();
}

void ClockHub::showSky() {
    auto& sky = main->node().at("~back").need<Sprite>();
    const std::string now = townNow();
    if (sky.name() == now) return;
    sky.fadeTo(now, 4);
    if (main->town->indexPanel.loaded()) main->town->indexPanel->refresh(); // houses have other lights by night
}

void ClockHub::showCached() {
    size_t bytes = Socket ? Socket->cacheBytes() : 0;
    main->TopPanel->testText->set(bytes ? std::to_string(bytes) : "");
}

void ClockHub::rest() {
    giveBackMemory();
    Debuger::Log("==================== GC ====================");
}

void ClockHub::playIndexMusic() {
    auto home = main->nowPanel() ? main->nowPanel()->dress.home : nullptr;
    if (home && !home->music.empty()) return process().sound().music(home->music);
    int hour = hourOfDay();
    process().sound().music(hour < 6 ? "bgm1" : hour < 12 ? "bgm2" : hour < 21 ? "bgm3" : "bgm4");
}
