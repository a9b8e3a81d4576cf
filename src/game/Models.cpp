// Makes the models that have names. They belong to features, which core must not include.
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "heroes/HeroData.h"
#include "items/BagData.h"
#include "items/EquipData.h"

void DataManager::clearAllData() {
    diamondsTips_.clear();
    for (auto& [type, model] : std::exchange(models_, {}))
        keep(model);
    role = &of<RoleData>();
    bag = &of<BagData>();
    hero = &of<HeroData>();
    equip = &of<EquipData>();
}
