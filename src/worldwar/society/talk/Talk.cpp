#include "worldwar/society/talk/Talk.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Text.h"
#include "worldwar/society/WorldWarChatData.h"
#include "worldwar/society/talk/WorldLink.h"

namespace talk {

std::string said(const WorldWarChatMsg& line) {
    if (line.system()) return line.text;
    constexpr std::string_view opens = "[url=", closes = "[/url]";
    std::string out;
    for (std::string_view rest = line.text; !rest.empty();) {
        const size_t at = rest.find(opens), end = rest.find(']', at), close = rest.find(closes, at);
        if (at == rest.npos || end == rest.npos || close == rest.npos) return out + plain(rest);
        const std::string_view target = rest.substr(at + opens.size(), end - at - opens.size());
        const std::string words = plain(withoutMarkup(rest.substr(end + 1, close - end - 1)));
        out += plain(rest.substr(0, at));
        out += WorldLink(target) ? std::string(opens) + std::string(target) + "]" + words + std::string(closes) : words;
        rest.remove_prefix(close + closes.size());
    }
    return out;
}

std::string speaker(const WorldWarChatMsg& line, std::string_view home) {
    auto* country = Services::Cache->WowCityMapList[line.city];
    std::string from = line.server.empty() ? "" : line.server + ".";
    if (country) from += "[" + country->name + "]";
    from += "[" + (line.alliance.empty() ? tr("Wow3Chat.zaiye") : line.alliance) + "]";
    return "[" + std::string(home) + "]" + plain(from) + "[-][EEC855]" + plain(line.role_name) + "[-]";
}

static void ask(BaseBehaviour& by, std::string_view command, const std::string& uid, const char* done, Handler<> then) {
    constexpr int on = 1;
    auto tell = [done, then](const Message&) {
        Services::Tip->show(tr(done));
        then();
    };
    Services::Socket->Ask(command, {{"uid", uid}, {"type", on}}, {&by, tell});
}

void addContact(BaseBehaviour& by, const std::string& uid, Handler<> then) {
    ask(by, Services::CMD.WorldWar_setContact, uid, "Wow3ChatAddContact.text", std::move(then));
}

void block(BaseBehaviour& by, const std::string& uid, Handler<> then) {
    ask(by, Services::CMD.WorldWar_setBlack, uid, "ChatPanel.onBlack.tip", std::move(then));
}

} // namespace talk
