#include "data/ArtLoader.h"
#include "data/ItemInfo.h"
#include "data/records/Items.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"

bool ArtLoader::showIcon(Sprite& to, const std::string& id) {
    bool known = to.process().art().knows(id);
    to.set(known ? id : missing);
    return known;
}

bool ArtLoader::showHeadIcon(Sprite& to, const std::string& id) { return showIcon(to, "head_" + id); }

bool ArtLoader::showItemIcon(Sprite& to, const ItemInfo& item) {
    if (!item.baseInfo) {
        to.set(missing);
        return false;
    }
    return item.baseInfo->type == ItemInfo::TypeHero ? showHeadIcon(to, item.baseInfo->icon)
                                                     : showItemIcon(to, item.baseInfo->icon);
}

void ArtLoader::showSkillEffect(Sprite& at, const std::string& skill) {
    Node& n = at.node();
    Process& p = at.process();
    at.set(getTexture2D(skill, "BattleHit"));
    n.setActive(true);
    p.tween(n, Motion::Scale, Vec2{.5f, .5f}, Vec2{1.3f, 1.3f}, .4f);
    p.tween(n, Motion::Alpha, 1, 0, .25f, .2f).only({&at, [&n] { n.setActive(false); }});
}
