// The publisher's web service: addresses with their signatures, and reports whose answers nobody reads.
#pragma once
#include "engine/system/Http.h"

namespace Publisher {
std::string serverList(const std::string& channel, const std::string& user); // an address to post to
void loginReport(const std::string& channel, const std::string& user, const std::string& serverId);
// signedChannel: the word that is signed in the channel's place, if another
void statistic(const std::string& type, const std::string& channel, const std::string& uid,
    const std::string& signedChannel = "");
std::string memberPage(); // of the messaging service, signed for this player; empty: the settings name none
} // namespace Publisher
