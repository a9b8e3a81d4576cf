// A game server in the publisher's list, and that list.
#pragma once
#include "engine/system/Json.h"

struct ServerInfo {
    std::string id, pf; // zone and platform
    // open: 1 or 2 for normal, 3 for under repair, 4 for privileged accounts only. status marks a new or busy server.
    std::string open, status;
    std::string pay_status, title;
    std::string short_; // its number, shown before the title
    std::string server; // host:port
    std::string pay;
    std::string tips; // why nobody can enter
    int time = 0;     // the player's last visit
    std::string date; // opening day, like 2026-01-31
};
BOOST_DESCRIBE_STRUCT(ServerInfo, (), (id, pf, open, status, pay_status, title, short_, server, pay, tips, time, date))

struct ServerLists {                  // use: Data->of<ServerLists>().all
    std::vector<ServerInfo> all, own; // own: the servers where the player has a role
};
