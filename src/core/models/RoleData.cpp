#include "core/models/RoleData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "engine/Process.h"
#include "engine/system/Numbers.h"

int RoleData::now() const {
    if (server_time < 1 || record_server_time < 1) return int(Process::current().clock.unix());
    return asInt(sumOf(sumOf(StringUtil::GetTimeStamp(), -record_server_time), server_time));
}

void RoleData::init() {
    lastCoin = coin;
    lastExp = exp;
    initBalance();
}

void RoleData::initBalance() {
    if (!balance->is_null()) balanceInfo = json2info<BalanceInfo>(balance.get());
}

void RoleData::initHeadPicture(Json data) {
    custom = data["custom"].number();
    headPictureList = json2info<std::vector<int>>(data["list"]);
    exheadPictureList = data["list_ex"].as<std::vector<std::string>>();
}

std::string RoleData::getSeverName() const { return server_name->empty() ? tr("RoleData.server") : server_name; }

// The days of exchange repeat in cycles of "summon_again_time" days, counted from the day on which the server opened.
bool RoleData::inExchange(int start, int days) const {
    if (start == 0) return false;
    int cycle = Data->setting("summon_again_time"), day = server_day;
    if (cycle != 0) day = day % cycle == 0 ? cycle : day % cycle;
    return start <= day && day < int64_t(start) + days;
}
