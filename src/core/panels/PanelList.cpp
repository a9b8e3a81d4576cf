#include "core/panels/PanelList.h"

PanelList::Row& PanelList::push(std::string name, const std::string& command, std::string_view data,
    std::string_view change) {
    JsonObject message{{"data", boost::json::parse(data)}};
    if (!change.empty()) message["change"] = boost::json::parse(change);
    return add(std::move(name), [command, message] {
        Process::current().one<GameSocket>().receive({command, message});
    });
}
