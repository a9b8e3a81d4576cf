// The publisher's web service: signed addresses, and reports whose answers are ignored.
#pragma once
#include "engine/system/Http.h"

namespace Publisher {
std::string serverList(const std::string& channel, const std::string& user); // address for a POST request
void loginReport(const std::string& channel, const std::string& user, const std::string& serverId);
// signedChannel: signed in place of the channel, if given.
void statistic(const std::string& type, const std::string& channel, const std::string& uid,
    const std::string& signedChannel = "");
std::string memberPage(); // signed page of the messaging service for this player; empty: not in the settings
} // namespace Publisher
