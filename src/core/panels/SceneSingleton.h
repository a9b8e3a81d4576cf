// A service: one object of its kind, found or made when first asked for, there until the process ends.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "engine/Process.h"

template <class T, class Base = BaseBehaviour> class SceneSingleton : public Base {
public:
    static T* Instance() { return Process::exists() ? &Process::current().one<T>() : nullptr; }
};
