// What the chat of the world war, the strip over its map, the card and the contacts share: how somebody's words are
// shown, and what one does about a player.
#pragma once
#include "core/panels/BaseBehaviour.h"

struct WorldWarChatMsg;

namespace talk {
// Words of a player, as a label may show them: nothing in them is markup but links that lead somewhere.
std::string said(const WorldWarChatMsg& line);
// "[晨原][守夜人]云上邮差", with the colour of where they come from.
std::string speaker(const WorldWarChatMsg& line, std::string_view home);

// Both tell the player when it is done; then is called, too.
void addContact(BaseBehaviour& by, const std::string& uid, Handler<> then = {});
void block(BaseBehaviour& by, const std::string& uid, Handler<> then = {});
} // namespace talk
