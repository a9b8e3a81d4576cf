#include "worldwar/society/talk/Talk.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"
#include "data/records/WorldWar.h"
#include "engine/draw/Text.h"
#include "engine/system/Utf.h"
#include "worldwar/society/WorldWarChatData.h"
#include "worldwar/society/talk/WorldLink.h"

namespace talk {

std::string said(const WorldWarChatMsg& line) {
    if (line.system()) return line.text;
    constexpr size_t readable = 150;
    constexpr std::string_view opens = "[url=", closes = "[/url]";
    const std::string text = cutTo(line.text, readable);
    std::string out;
    for (std::string_view rest = text; !rest.empty();) {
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
    constexpr size_t longest = 12; // of a name
    std::string from = line.server.empty() ? "" : line.server + ".";
    if (country) from += "[" + country->name + "]";
    from += "[" + (line.alliance.empty() ? tr("Wow3Chat.zaiye") : cutTo(line.alliance, longest)) + "]";
    return "[" + std::string(home) + "]" + plain(from) + "[-][EEC855]" + plain(cutTo(line.role_name, longest)) + "[-]";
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
