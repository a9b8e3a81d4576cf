// Scouting: the heroes of the last search (up to three), and those kept in rooms until the player decides.
#pragma once
#include "core/models/BaseData.h"

class RecuitData : public BaseData {
public:
    Property<int> buyNum{this, "buyNum"}, storageMax{this, "storageMax"}; // rooms: bought, and in all
    Property<int> normalNum{this, "normalNum"}, proNum{this, "proNum"};   // free searches left
    Property<int> proExpire{this, "proExpire"};                           // time of the next free search
    Property<std::vector<int>> list{this, "list"};                        // ids of the heroes of the last search
    Property<JsonValue> storage{this, "storage"};                         // by room: {"uid", "expire"}
    Property<JsonValue> status{this, "status"}; // by hero id: "1" recruited, "2" kept in a room

    bool isRecuit(int uid) const { return stateOf(uid) == 1; }
    bool isKeep(int uid) const { return stateOf(uid) == 2; }
    bool checkCanRecuit(int uid) const { return !isRecuit(uid) && !isKeep(uid); }

private:
    int stateOf(int uid) const { return Json(status.get())[std::to_string(uid)].number(); }
};
