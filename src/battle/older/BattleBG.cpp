#include "battle/older/BattleBG.h"
#include "adventure/AdventureData.h"
#include "core/models/DataManager.h"
#include "core/tools/StringUtil.h"
#include "data/records/Menus.h"
#include "engine/Process.h"

void BattleBG::onEnable() {
    auto& story = Data->of<AdventureData>();
    if (!story.Init) return;
    auto* site = story.nowMain;
    mapName = site && !site->scene.empty() ? site->scene : "1_far,1_farfar,1_middle";
    for (auto& layer : StringUtil::Split(mapName, ',')) {
        std::string where = layer.substr(layer.find('_') + 1);
        if (where == "farfar") nameFarfar = layer;
        if (where == "far") nameFar = layer;
        if (where == "middle") nameMiddle = layer;
    }
    backGound->destroyChildren();
}

void BattleBG::show(Handler<> callback) {
    process().tween(node(), Motion::Place, Vec2{640, 0}, Vec2{}, .4f).then(std::move(callback));
}
