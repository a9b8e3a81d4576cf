// Requests of the town's windows.
#include "practice/Deed.h"

Deeds HubDeeds() {
    return {
        {"day", [](Deed& d) { d.role.add("server_day", d.request["days"].big()); }},
        // The first time is free.
        {"Role.rename",
            [](Deed& d) {
                if (d.role.number("rename_num")) d.pay(d.design.setting("change_name_req"));
            }},
        {"League.change",
            [](Deed& d) {
                if (d.role.number("league_change")) d.pay(d.design.setting("change_league_req"));
            }},
    };
}
