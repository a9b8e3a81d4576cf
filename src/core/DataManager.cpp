#include "core/DataManager.h"

template <> DataManager* Service<DataManager>::get() const { return DataManager::Instance(); }
