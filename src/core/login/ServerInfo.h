// The publisher's list of game servers.
#pragma once
#include "engine/system/Json.h"

struct ServerInfo {
    std::string id, pf; // its zone; the platform
    // open: 1 or 2 as usual, 3 under repair, 4 for privileged accounts; status marks it new or hot
    std::string open, status;
    std::string pay_status, title;
    std::string short_; // its number, as shown in front of the title
    std::string server; // host:port
    std::string pay;
    std::string tips; // why it cannot be entered
    int time = 0;     // of the player's last visit
    std::string date; // 2026-01-31, the day it opened
};
BOOST_DESCRIBE_STRUCT(ServerInfo, (), (id, pf, open, status, pay_status, title, short_, server, pay, tips, time, date))

struct ServerLists {                  // Data->of<ServerLists>().all
    std::vector<ServerInfo> all, own; // own: those where the player has a role
};
