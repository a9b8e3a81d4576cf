#include "core/tools/GlobalTools.h"
#include "core/login/StartWatch.h"
#include "engine/tree/Scenes.h"

void GlobalTools::GotoNextStagePreLoading(std::string_view stage) {
    PreviousStage = process().scenes().active();
    NextStage = stage;
    open(PreLoadingStage);
}

void GlobalTools::load(std::string_view stage) {
    NextStage = stage; // set before loading: a lost connection is handled according to the scene where the player is
    open(stage);
}

void GlobalTools::open(std::string_view scene) {
    StartWatch::Instance()->reach(scene);
    process().scenes().load(scene);
}

bool GlobalTools::GotoInitDate() {
    if (!isUpToDate) load(EmptyStage);
    return isUpToDate;
}
