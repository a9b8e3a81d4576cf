#include "core/GlobalTools.h"
#include "engine/Scenes.h"

void GlobalTools::GotoNextStagePreLoading(std::string_view stage) {
    PreviousStage = process().scenes().active();
    NextStage = stage;
    process().scenes().load(PreLoadingStage);
}

void GlobalTools::load(std::string_view stage) {
    NextStage = stage; // a connection lost from here on is judged by where the player is
    process().scenes().load(stage);
}

bool GlobalTools::GotoInitDate() {
    if (!isUpToDate) load(EmptyStage);
    return isUpToDate;
}
