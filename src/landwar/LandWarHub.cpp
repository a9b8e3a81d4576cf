#include "landwar/LandWarHub.h"

void LandWarHub::join(HubRows& hub) {
    hub.menu({.name = "LandWarFirstPanel", .link = {this, &LandWarHub::showLandWarFirstPanel}});
}
