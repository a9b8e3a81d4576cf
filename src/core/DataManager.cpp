#include "core/DataManager.h"
#include "engine/Process.h"

template <> DataManager* Service<DataManager>::get() const { return Process::exists() ? &Process::now().one<DataManager>() : nullptr; }
