#include "core/tools/TakenTools.h"
#include "core/login/LoginMsg.h"
#include "core/tools/IniFile.h"
#include "engine/Process.h"

TakenTools& TakenTools::current() { return Process::current().one<TakenTools>(); }

void TakenTools::onCreate() {
    IniFile settings("GameSetting");
    if (settings.goTo("Setting")) salt = settings.find("SignSalt").value_or("");
    if (salt.empty()) process().log.error("the settings have no SignSalt: no server will accept a request");
}

std::string TakenTools::getSign(std::string_view text) {
    const std::string& salt = current().salt;
    std::string all;
    all.reserve(text.size() + salt.size());
    all.append(text);
    for (char& c : all)
        c = char(c | (c >= 'A' && c <= 'Z') << 5);
    return LoginMsg::GetMD5(all += salt).substr(0, 4);
}
