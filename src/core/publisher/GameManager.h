// Drives the publisher's SDK and handles its answers. It also keeps what the start and the sign-in brought: texts,
// settings and the message that identifies the player to the game server.
#pragma once
#include "core/login/LoginMsg.h"
#include "core/panels/SceneSingleton.h"
#include "core/session/GameSocket.h"
#include "core/tools/IniFile.h"

class GameManager : public SceneSingleton<GameManager> {
public:
    std::shared_ptr<IniFile> Language, GameSetting;
    LoginMsg loginMsg;
    bool isInit = false;

    using LoginBack = Handler<const std::string&, const std::string&>; // channel, user id
    void initSDK(Handler<bool> initback);
    void login(const std::string& username, LoginBack callback);
    void logout();
    void SendLogin(Handler<> lost = {});
    // Begins a payment, after a question by the phone or the game. Only one can be open: a second tap just tells the
    // player so. It ends when it has failed, when what was bought has arrived (the handler of that message calls
    // payArrived()), or after a minute.
    //   Manager->pay(offer.price, offer.name, offer); // offer: a row of the table pay_info
    // brings: the message that brings what was bought, if it has one of its own.
    void pay(int amount, const std::string& itemName, const std::string& payId = "", std::string_view brings = {});
    template <class PayInfo>
        requires requires(const PayInfo& p) { p.id; }
    void pay(int amount, const std::string& itemName, const PayInfo& pinfo, std::string_view brings = {}) {
        pay(amount, itemName, shown(pinfo.id), brings);
    }
    bool paying() const;
    void payArrived(std::string_view command = {}) {
        if (payBrings_.empty() || command == payBrings_) paySince_ = {};
    }
    void OnPayOrder(const Message& msg);
    void k5loaingAutoclear(); // after a second
    void exit();
    void setExtData(const std::string& userExtData);
    static std::string getApplicationContext();
    int GetBatteryLevel(); // percent; 1 if it cannot be read
    std::string batteryFile = "/sys/class/power_supply/battery/capacity";

    // Reports to the publisher's analytics. The empty ones are not reported.
    enum class Gender { gender_m, gender_f, gender_o };
    enum class QuestStatus { quest_start, quest_done, quest_fail };
    void Game_Register(const std::string& account, int gender, const std::string& age, const std::string& serverId,
        const std::string& accountType, const std::string& rolename);
    void Game_Login(const std::string& account, int genders, const std::string& age, const std::string& serverId,
        int level, const std::string& rolename);
    void Game_Init() {}
    void Game_SetPaymentStart() {}
    void Game_SetPayment() {}
    void Game_SetEconomy() {}
    void Game_Quest() {}
    void Game_SetEvent() {}
    void Game_setPrintLog() {}
    std::string Game_getDeviceId() const { return "unknown"; }

    // Callbacks that the host calls by name.
    void onHostCallback(const std::string& callback, const std::string& json);
    void initCallback(Json result);
    void loginCallback(Json result);
    void payCallback(Json result);
    void exitCallback(Json result);
    void getServersCallback(Json result);
    void selectServerCallback(Json result);
    void loginCallbackios(Json result);
    void ZarboAdCallback(Json result);

private:
    void order(int amount, const std::string& itemName, const std::string& payId, const std::string& brings);
    void checkInitSdk();
    void quit(bool yes);

    Handler<bool> initback_;
    LoginBack loginback_;
    std::optional<double> paySince_; // real time at which the open payment began
    std::string payBrings_;
    bool k5payLoading = false; // OnPayOrder is expected
    int k5Amount = 0;
    std::string k5ItemName;
    std::string k5pinfo; // id of the row in pay_info
};
