// Shared by the chat of the world war, the strip above its map, the players' cards and the contacts: how a player's
// words are shown, and the actions for a player.
#pragma once
#include "core/panels/BaseBehaviour.h"

struct WorldWarChatMsg;

namespace talk {
// A player's words for a label: all markup is plain text, except for valid links.
std::string said(const WorldWarChatMsg& line);
// Such as "[晨原][守夜人]云上邮差", in the colour of the country.
std::string speaker(const WorldWarChatMsg& line, std::string_view home);

// Both show a message when the server has agreed; then "then" is called.
void addContact(BaseBehaviour& by, const std::string& uid, Handler<> then = {});
void block(BaseBehaviour& by, const std::string& uid, Handler<> then = {});
} // namespace talk
