// Reports about the player's role for the publisher's SDK: JSON objects of texts, whose order differs by occasion.
#pragma once
#include <string>

struct RoleReport {
    static std::string enterServer();
    static std::string createRole(const std::string& name);
    static std::string levelUp();
    static std::string unnamed(); // a player who has no name yet
};
