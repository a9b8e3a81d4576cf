#include "game/Game.h"
#include "core/aids/Diagnostics.h"
#include "core/login/LoginMain.h"
#include "core/login/StartScenes.h"
#include "core/popups/TipsManager.h"
#include "core/popups/Tooltip.h"
#include "core/publisher/GameManager.h"
#include "core/publisher/HostBridge.h"
#include "core/publisher/PemrixSDK.h"
#include "core/tools/GameDay.h"
#include "core/tools/GlobalTools.h"
#include "data/CacheData.h"
#include "data/ItemConstants.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "hub/session/ClockHub.h"

template <class Controller> static void scene(Process& process, const char* name, std::vector<Ahead> pictures = {}) {
    process.scenes().add(name, [](Node& node) { node.add<Controller>(); }, std::move(pictures));
}

static std::string itemName(const std::string& id) {
    auto* item = Services::Cache ? Services::Cache->ItemList[id] : nullptr;
    return item ? ItemConstants::getColorNameByQuality(*item) : "";
}

void makeGame(Process& process, std::unique_ptr<HostBridge> host) {
    process.clock.zone = GameDay::zone; // one clock for all hours that are told, as many stand in texts of the server
    Services::Manager->Language = openLanguage(GlobalTools::LanguagePath);
    PemrixSDK::Instance()->use(std::move(host));
    process.one<GameSocket>().itemName = itemName;
    process.toast = [](const std::string& text) { Services::Tip->remind(text); };
    process.touches().unfold = [](const Node* thing, const std::string& text) {
        thing ? Tooltip::show(*thing, text) : Tooltip::hide();
    };
    scene<EmptyMain>(process, GlobalTools::EmptyStage);
    scene<DownLoadMain>(process, GlobalTools::DownLoadStage);
    scene<PreLoading>(process, GlobalTools::PreLoadingStage);
    scene<LoginMain>(process, GlobalTools::LoginStage, {{"titleNight"}, {"titleDawn"}});
    scene<DebugMain>(process, GlobalTools::DebugStage);
    process.scenes().add(GlobalTools::IndexStage,
        [](Node& scene) {
            scene.setActive(false);
            makeHub(scene);
            scene.setActive(true);
        },
        {{townNow()}, {"rays", {720, 720}}, {"roadBeam", {668, 80}}});
}
