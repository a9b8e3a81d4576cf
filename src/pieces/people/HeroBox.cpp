#include "pieces/people/HeroBox.h"
#include "data/HeroConstants.h"
#include "data/ItemInfo.h"
#include "data/ResourceManager.h"
#include "pieces/people/BaseAvatar.h"

void HeroBox::onCreate() {
    icon->node().scale = heroBg->node().scale = {.86f, .86f}; // inside the frame
    avatar->node().scale = {1.2f, 1.2f};
}

void HeroBox::show(const std::string& model, int quality, Part part) {
    setActive(true);
    icon->setActive(part == Head);
    avatar->setActive(part == Whole);
    if (part == Whole)
        avatar->show(model);
    else
        Res->showHeadIcon(*icon, model);
    box->set(HeroConstants::getBoxNameByQuality(quality));
    heroBg->set("iconColor" + std::to_string(quality));
}

void HeroBox::show(const ItemInfo& info, Part part) {
    if (info.baseInfo) show(info.baseInfo->icon, info.baseInfo->appraise, part);
}
