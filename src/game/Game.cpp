#include "game/Game.h"
#include "core/Diagnostics.h"
#include "core/GameManager.h"
#include "core/GlobalTools.h"
#include "core/HostBridge.h"
#include "core/LoginMain.h"
#include "core/PemrixSDK.h"
#include "core/StartScenes.h"
#include "core/TipsManager.h"
#include "engine/Scenes.h"

template <class Controller> static void scene(Process& process, const char* name, std::vector<Ahead> pictures = {}) {
    process.scenes().add(
        name, [](Node& node) { node.add<Controller>(); }, std::move(pictures));
}

void makeGame(Process& process, std::unique_ptr<HostBridge> host) {
    Services::Manager->Language = openLanguage(GlobalTools::LanguagePath);
    PemrixSDK::Instance()->use(std::move(host));
    scene<EmptyMain>(process, GlobalTools::EmptyStage);
    scene<DownLoadMain>(process, GlobalTools::DownLoadStage);
    scene<PreLoading>(process, GlobalTools::PreLoadingStage);
    scene<LoginMain>(process, GlobalTools::LoginStage, {{"night"}});
    scene<DebugMain>(process, GlobalTools::DebugStage);
    process.scenes().add(GlobalTools::IndexStage,
        [](Node& scene) {
            scene.setActive(false);
            makeHub(scene);
            scene.setActive(true);
        },
        {{"town"}, {"rays", {720, 720}}});
}
