#include "data/ItemConstants.h"
#include "core/tools/Texts.h"
#include <algorithm>

std::string ItemConstants::getQualityColor(int quality) {
    static constexpr const char* colors[] = {"01e402", "00e4ff", "d200ff", "ff8c26", "ff0808", "ffc926", "cfb035"};
    return quality >= Quality::Green && quality <= Quality::DarkGolden ? colors[quality - Quality::Green] : "FFFFFF";
}

std::string ItemConstants::getColorNameByQuality(std::string_view name, int quality) {
    std::string line(name);
    std::ranges::replace(line, '\n', ' '); // a name with line breaks must not take more room than others
    return "[" + getQualityColor(quality) + "]" + line + "[-]";
}

std::string ItemConstants::getEquipTypeName(std::string_view equipType) {
    static constexpr std::string_view slots[] = {"mainhand", "offhand", "chest", "legs", "belt", "boots", "ring",
        "amulet", "helm", "glove"};
    auto slot = std::ranges::find(slots, equipType) - slots;
    return tr("Bag.equipType." + std::to_string(slot % std::ssize(slots)));
}
