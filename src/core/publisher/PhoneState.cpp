#include "core/publisher/PhoneState.h"
#include "core/publisher/GameManager.h"
#include <ifaddrs.h>
#include <net/if.h>

static std::string networkOf(const ifaddrs* all) {
    bool mobile = false;
    for (auto* i = all; i; i = i->ifa_next) {
        std::string_view name = i->ifa_name;
        bool carries = i->ifa_addr && (i->ifa_addr->sa_family == AF_INET || i->ifa_addr->sa_family == AF_INET6);
        if (!carries || !(i->ifa_flags & IFF_RUNNING) || (i->ifa_flags & IFF_LOOPBACK)) continue;
        if (!name.starts_with("wwan") && !name.starts_with("rmnet") && !name.starts_with("ppp")) return "wifi1";
        mobile = true;
    }
    return mobile ? "mobilesignal" : "";
}

void PhoneState::onCreate() {
    ask();
    invoke(60, &PhoneState::ask, 60);
}

void PhoneState::ask() {
    ifaddrs* all = nullptr;
    network = getifaddrs(&all) == 0 ? networkOf(all) : "";
    freeifaddrs(all);
    if (network.empty() && Socket && Socket->Connected()) network = "wifi1"; // a server on this machine
    battery = float(Manager->GetBatteryLevel()) / 100;
}
