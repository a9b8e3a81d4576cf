// The controller of a session in which nobody is logged in, for programs that only measure.
#pragma once
#include "core/tools/GlobalTools.h"
#include "engine/Process.h"
#include "game/Game.h"
#include "hub/IndexMain.h"

inline IndexMain& enterHub(Process& process) {
    GlobalTools::now().isUpToDate = true;
    Node& scene = process.root().child("Index");
    scene.setActive(false);
    makeHub(scene);
    scene.setActive(true);
    return *scene.get<IndexMain>();
}
