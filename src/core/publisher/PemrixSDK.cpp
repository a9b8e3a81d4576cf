#include "core/publisher/PemrixSDK.h"
#include "core/publisher/GameManager.h"

void PemrixSDK::use(std::unique_ptr<HostBridge> host) {
    host_ = std::move(host);
    if (host_)
        host_->answer = [](const std::string& callback, const std::string& json) {
            Manager->onHostCallback(callback, json);
        };
}

void PemrixSDK::onUpdate() {
    if (host_) host_->onUpdate();
}

std::string PemrixSDK::call(std::string_view method, const std::vector<std::string>& arguments) {
    return host_ ? host_->call(method, arguments) : "";
}

void PemrixSDK::init(const std::string& go, const std::string& initCallbackMethod,
    const std::string& loginCallbackMethod, const std::string& payCallbackMethod) {
    call("doInit", {go, initCallbackMethod, loginCallbackMethod, payCallbackMethod});
}
void PemrixSDK::login(const std::string& customParams) { call("doLogin", {customParams}); }
void PemrixSDK::logout(const std::string& customParams) {
    if (isLogin)
        call("doLogout", {customParams});
    else
        showTip("Please login first!");
}
void PemrixSDK::showTip(const std::string& info) { call("showToast", {info}); }
void PemrixSDK::pay(const std::string& amount, const std::string& itemName, const std::string& game_area,
    const std::string& role_name, const std::string& role_id, const std::string& level, const std::string& info_data) {
    call("doPay", {amount, itemName, game_area, role_name, role_id, level, info_data});
}
void PemrixSDK::payk5(const std::string& orderIdNew, const std::string& sign, const std::string& amount,
    const std::string& itemName, const std::string& game_area, const std::string& role_name, const std::string& role_id,
    const std::string& level, const std::string& info_data) {
    call("doPayk5", {orderIdNew, sign, amount, itemName, game_area, role_name, role_id, level, info_data});
}
void PemrixSDK::setExtData(const std::string& userExtData) {
    if (isLogin) call("setExtData", {userExtData});
}
void PemrixSDK::exit(const std::string& go, const std::string& callbackMethod) { call("doExit", {go, callbackMethod}); }
void PemrixSDK::releaseResource() { call("releaseResource"); }
void PemrixSDK::getServers(const std::string& go, const std::string& callbackMethod, const std::string& version) {
    call("doGetServers", {go, callbackMethod, version});
}
void PemrixSDK::selectServer(const std::string& go, const std::string& callbackMethod, const std::string& serverId) {
    call("doSelectServer", {go, callbackMethod, serverId});
}
std::string PemrixSDK::getManifestData(const std::string& key) {
    std::string value = call("getMainifestMetaData", {key});
    process().log.info(key + " = " + value);
    return value;
}
void PemrixSDK::invokeSpecialFunction(int functionCode) {
    process().log.info("invokeSpecialFunction " + std::to_string(functionCode));
    call("invokeSpecialFunction", {std::to_string(functionCode)});
}
void PemrixSDK::quitGame() {
    process().log.info("quitGame");
    call("quitGame");
    process().quitting = true;
}
