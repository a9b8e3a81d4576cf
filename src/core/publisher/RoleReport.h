// What the publisher's SDK is told of the player: a JSON object of texts, in an order of its own for each occasion.
#pragma once
#include <string>

struct RoleReport {
    static std::string enterServer();
    static std::string createRole(const std::string& name);
    static std::string levelUp();
    static std::string unnamed(); // a player who has no name yet
};
