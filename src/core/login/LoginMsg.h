// The player's account, as sent to the game server at every login.
#pragma once
#include "engine/system/Json.h"

class LoginMsg {
public:
    std::string userName;   // the account, from the publisher's SDK
    std::string channel;    // the shop or partner through which the game was installed
    std::string channelEx;  // as chosen in the login scene
    std::string channelUid; // the player's id within the channel
    std::string productId;

    static constexpr const char* package = "com.dawnbanner.game"; // the name by which shops know the program

    std::string token() const; // the SDK's access token; without one, a checksum of the account
    void setToken(std::string accessToken) { accessToken_ = std::move(accessToken); }
    operator JsonObject() const; // the message that is sent

    static std::string GetMD5(std::string_view text); // 32 lower-case hexadecimal digits

private:
    std::string accessToken_;
};

// A new account. Creating a role sends a message of its own instead.
struct RegisterMsg {
    std::string userName, roleName;
    int mode = 1;
};
BOOST_DESCRIBE_STRUCT(RegisterMsg, (), (userName, roleName, mode))
