// What scouts have found: up to three heroes at a time, and those who wait until the player has decided.
#pragma once
#include "core/models/BaseData.h"

class RecuitData : public BaseData {
public:
    Property<int> buyNum{this, "buyNum"}, storageMax{this, "storageMax"}; // rooms: bought, in all
    Property<int> normalNum{this, "normalNum"}, proNum{this, "proNum"};   // free searches
    Property<int> proExpire{this, "proExpire"};                           // when the next free one comes
    Property<std::vector<int>> list{this, "list"};                        // who was found
    Property<JsonValue> storage{this, "storage"};                         // by room: {"uid", "expire"}
    Property<JsonValue> status{this, "status"};                           // by hero: "1" was taken on, "2" waits

    bool isRecuit(int uid) const { return stateOf(uid) == 1; }
    bool isKeep(int uid) const { return stateOf(uid) == 2; }
    bool checkCanRecuit(int uid) const { return !isRecuit(uid) && !isKeep(uid); }

private:
    int stateOf(int uid) const { return Json(status.get())[std::to_string(uid)].number(); }
};
