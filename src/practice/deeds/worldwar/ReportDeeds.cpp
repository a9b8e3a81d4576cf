// The battle reports of the world war.
#include "practice/wars/Reports.h"

namespace {

template <class Do> void with(Deed& d, Do what) {
    practice::WorldMap world(d);
    practice::Troops troops(d, world);
    practice::Reports reports(d, world, troops);
    what(reports);
}

void list(Deed& d) {
    with(d, [&](auto& reports) { d.data = {{"list", reports.list()}}; });
}
void tell(Deed& d) {
    with(d, [&](auto& reports) { d.data = reports.tell(d.request["id"].number()); });
}
void replay(Deed& d) {
    with(d, [&](auto& reports) { reports.replay(d.request["combatid"].text()); });
}
void share(Deed& d) { d.data = {{"id", d.request["id"].number()}}; }

} // namespace

Deeds ReportDeeds() {
    return {
        {"WorldWar.getReportList", list},
        {"WorldWar.getReportInfo", tell},
        {"WorldWar.viewReport", tell},
        {"WorldWar.replyCombat", replay},
        {"WorldWar.shareReport", share},
    };
}
