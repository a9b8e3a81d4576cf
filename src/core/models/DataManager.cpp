#include "core/models/DataManager.h"

template <> DataManager* Service<DataManager>::get() const { return DataManager::Instance(); }

DataManager::DataManager() : setting([](auto) { return 0; }) {}

bool DataManager::checkDiamondsTip(std::string_view kind) const {
    return std::ranges::find(diamondsTips_, kind) != diamondsTips_.end();
}
void DataManager::addDiamondsTip(std::string_view kind) { diamondsTips_.emplace_back(kind); }
