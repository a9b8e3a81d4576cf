#include "adventure/AdventureHub.h"

void AdventureHub::join(HubRows& hub) {
    hub.menu({.name = "AdventureGuidePanel", .button = "giftBtn9", .open = {this, &AdventureHub::showAdventureGuidePanel}});
}
