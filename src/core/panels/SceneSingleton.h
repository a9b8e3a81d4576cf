// A service: the process has one object of this class. It is made when first asked for and lives until the end.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/Process.h"

template <class T, class Base = BaseBehaviour> class SceneSingleton : public Base {
public:
    static T* Instance() { return Process::exists() ? &Process::current().one<T>() : nullptr; }
};
