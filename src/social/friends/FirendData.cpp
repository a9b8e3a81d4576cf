#include "social/friends/FirendData.h"

FirendData::FirendData() = default;
FirendData::~FirendData() = default;

void FirendData::init() {
    blessCount = int(bless_out->size());
    addFirend(std::exchange(friends.edit(), {}));
    notifyList.clear();
    for (auto& [name, one] : Json(notify.get()).members())
        notifyList.push_back(json2info<FirendInfo>(one));
}

void FirendData::addFirend(const std::vector<FirendInfo>& list) {
    for (auto& info : list) {
        if (info.uid.empty()) continue; // skip empty entries
        delFirend(info.uid);            // avoids duplicates
        removeNotify(info.uid);
        friends.edit().push_back(info);
    }
    sortFriends();
}

void FirendData::sortFriends() {
    for (auto& one : friends.edit())
        one.bless = !isBlessed(one.uid);
    std::ranges::stable_sort(friends.edit(), std::greater(), &FirendInfo::bless);
}

template <class List> static void remove(List& list, std::string_view uid) {
    std::erase_if(list, [uid](auto& one) { return one.uid == uid; });
}
void FirendData::delFirend(std::string_view uid) { remove(friends.edit(), uid); }
void FirendData::removeNotify(std::string_view uid) { remove(notifyList, uid); }
void FirendData::removeBlack(std::string_view uid) { remove(black.edit(), uid); }

void FirendData::removeBlessIn(Json uids) {
    for (Json uid : uids) { // one friend can have sent several
        auto first = std::ranges::find(bless_in.edit(), uid.text(), &BlessInfo::uid);
        if (first != bless_in->end()) bless_in.edit().erase(first);
    }
}

void FirendData::initBless(const std::string& uid, int count) {
    if (!isBlessed(uid)) bless_out.edit().push_back(uid);
    blessCount = count;
    sortFriends();
}
