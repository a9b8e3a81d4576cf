// The calls of the publisher's SDK: sign-in, sign-out, payment, reports. The SDK runs on the phone; GameManager gets
// its answers.
#pragma once
#include "core/panels/SceneSingleton.h"
#include "core/publisher/HostBridge.h"

class PemrixSDK : public SceneSingleton<PemrixSDK> {
public:
    enum Result {
        Type_Init_Fail = 1,
        Type_Init_Success,
        Type_Login_Fail,
        Type_Login_Success,
        Type_Logout,
        Type_Pay_Fail,
        Type_Pay_Success,
        Type_Exit_Channel,
        Type_Exit_Game,
        Type_GetServers_Success,
        Type_GetServers_Fail,
        Type_SelectServer_Success,
        Type_SelectServer_Fail,
    };
    // The members of a role report, and the values of ACTION.
    static constexpr const char *ACTION = "ACTION", *ROLE_ID = "ROLE_ID", *ROLE_NAME = "ROLE_NAME",
                                *ROLE_LEVEL = "ROLE_LEVEL", *ZONE_ID = "ZONE_ID", *ZONE_NAME = "ZONE_NAME",
                                *BALANCE = "BALANCE", *VIP = "VIP", *PARTYNAME = "PARTY_NAME",
                                *APP_VERSION = "app_version", *APP_RES_VERSION = "app_res_version",
                                *CREATE_TIME = "CREATE_TIME";
    static constexpr const char *ACTION_ENTER_SERVER = "1", *ACTION_LEVEL_UP = "2", *ACTION_CREATE_ROLE = "3",
                                *ACTION_ZARBO_WATCH_AD = "100";

    void use(std::unique_ptr<HostBridge> host);
    bool isLogin = false;

    void init(const std::string& go, const std::string& initCallbackMethod, const std::string& loginCallbackMethod,
        const std::string& payCallbackMethod);
    void login(const std::string& customParams);
    void logout(const std::string& customParams);
    void showTip(const std::string& info);
    bool asksToPay() const { return !host_ || host_->asksToPay(); }
    void pay(const std::string& amount, const std::string& itemName, const std::string& game_area,
        const std::string& role_name, const std::string& role_id, const std::string& level,
        const std::string& info_data);
    void payk5(const std::string& orderIdNew, const std::string& sign, const std::string& amount,
        const std::string& itemName, const std::string& game_area, const std::string& role_name,
        const std::string& role_id, const std::string& level, const std::string& info_data);
    void setExtData(const std::string& userExtData);
    void exit(const std::string& go, const std::string& callbackMethod);
    void releaseResource();
    void getServers(const std::string& go, const std::string& callbackMethod, const std::string& version);
    void selectServer(const std::string& go, const std::string& callbackMethod, const std::string& serverId);
    std::string getManifestData(const std::string& key);
    void invokeSpecialFunction(int functionCode);
    void quitGame();
    // Calls any other method of the host.
    std::string call(std::string_view method, const std::vector<std::string>& arguments = {});

    void SetChannel(std::string channel, std::string url) {
        channel_ = std::move(channel);
        channelURL_ = std::move(url);
    }
    const std::string& GetChannel() const { return channel_; }       // the shop that installed the game
    const std::string& GetChannelUrl() const { return channelURL_; } // address of the publisher's web service
    void onUpdate() override;

private:
    std::unique_ptr<HostBridge> host_;
    std::string channel_, channelURL_;
};
