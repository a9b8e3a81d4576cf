// Who the player is, as the game server is told at every login.
#pragma once
#include "engine/system/Json.h"

class LoginMsg {
public:
    std::string userName;   // the account, from the publisher's SDK
    std::string channel;    // through which the game was distributed
    std::string channelEx;  // as chosen in the login scene
    std::string channelUid; // the player's id within the channel
    std::string productId;

    static constexpr const char* package = "com.dawnbanner.game"; // by which shops know the program

    std::string token() const; // the SDK's access token; without one, digits over the account
    void setToken(std::string accessToken) { accessToken_ = std::move(accessToken); }
    operator JsonObject() const; // as it is sent

    static std::string GetMD5(std::string_view text); // 32 lower-case hexadecimal digits

private:
    std::string accessToken_;
};

// An account to be made. Role creation sends a message of its own instead.
struct RegisterMsg {
    std::string userName, roleName;
    int mode = 1;
};
BOOST_DESCRIBE_STRUCT(RegisterMsg, (), (userName, roleName, mode))
