// Texts that come by themselves lie where they cover little of what is read: toasts as near as possible to the middle,
// announcements to the upper edge.
//   strip->moveTo(freePlace(node(), strip->size, upperEdge, reach));
#pragma once
#include "engine/tree/Node.h"
#include <optional>

// For a text of this size on the page "cover": the place near the wished one where it covers least of the pages below.
//   reach: how far from the wished place it may lie, to each side
//   now: where it is already; it stays there unless another place is clearly better
Vec2 freePlace(const Node& cover, Vec2 size, Vec2 wished, Vec2 reach, std::optional<Vec2> now = {});

// True if it lies on a title, on what somebody says or on what the player has just got: all on a page whose node
// "celebration" is seen.
bool hidesUrgent(const Node& cover, Vec2 size, Vec2 place);
