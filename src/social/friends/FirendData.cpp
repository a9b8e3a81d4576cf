#include "social/friends/FirendData.h"

FirendData::FirendData() = default;
FirendData::~FirendData() = default;

void FirendData::init() {
    blessOutList = bless_out;
    blessCount = int(blessOutList.size());
    friendList.clear();
    addFirend(JsonValue(boost::json::array(friends->begin(), friends->end())));
    notifyList.clear();
    for (auto& [name, one] : Json(notify.get()).members())
        notifyList.push_back(json2info<FirendInfo>(one));
    blessInList = listOf<BlessInfo>(bless_in.get());
    blackList = listOf<FirendInfo>(black.get());
}

void FirendData::addFirend(Json list) {
    for (Json one : list) {
        auto info = json2info<FirendInfo>(one);
        if (info.uid.empty()) continue; // skip empty entries
        delFirend(info.uid);            // avoids duplicates
        removeNotify(info.uid);
        friendList.push_back(std::move(info));
    }
    sortFriends();
}

void FirendData::sortFriends() {
    for (auto& one : friendList)
        one.bless = !isBlessed(one.uid);
    std::ranges::stable_sort(friendList, std::greater(), &FirendInfo::bless);
}

template <class List> static void remove(List& list, std::string_view uid) {
    std::erase_if(list, [uid](auto& one) { return one.uid == uid; });
}
void FirendData::delFirend(std::string_view uid) { remove(friendList, uid); }
void FirendData::removeNotify(std::string_view uid) { remove(notifyList, uid); }
void FirendData::removeBlack(std::string_view uid) { remove(blackList, uid); }

void FirendData::removeBlessIn(Json uids) {
    for (Json uid : uids) { // one friend can have sent several
        auto first = std::ranges::find(blessInList, uid.text(), &BlessInfo::uid);
        if (first != blessInList.end()) blessInList.erase(first);
    }
}

void FirendData::initBless(Json uids) {
    for (Json uid : uids)
        if (!isBlessed(uid.text())) blessOutList.push_back(uid.text());
    blessCount = int(blessOutList.size());
    sortFriends();
}

void FirendData::initAddFirend(Json list) { addFirendList = json2info<std::vector<FirendInfo>>(list); }
void FirendData::initOnline(Json list) { onlineList = json2info<std::vector<Online>>(list); }
