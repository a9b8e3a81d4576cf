#include "data/ResourceManager.h"
#include "core/GlobalTools.h"
#include "core/PemrixSDK.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include <numeric>

template <> ResourceManager* Service<ResourceManager>::get() const { return ResourceManager::Instance(); }

static constexpr const char* bundleNames[] = {"Cache", "Backgrounds", "Avatar"};

void ResourceManager::syncResource(Label& label, Progress back) {
    showTxt = &label, callback = std::move(back);
    debugMode = GlobalTools::now().LoadLocal;
    if (debugMode) return callback(100);
    bundles_.clear();
    for (std::string name : bundleNames)
        bundles_.push_back(process().http().get(PemrixSDK::Instance()->GetChannelUrl() + "/" + name + ".assetBundle"));
    cancelInvoke(&ResourceManager::checkBundles);
    invoke(.1f, &ResourceManager::checkBundles, .1f);
}

void ResourceManager::checkBundles() {
    float sum = 0;
    bool all = true;
    for (auto& b : bundles_) sum += b->done ? 1.f : b->progress.load(), all &= b->done;
    if (!all) return callback(std::min(99, int(sum / float(bundles_.size()) * 100)));
    cancelInvoke(&ResourceManager::checkBundles);
    for (size_t i = 0; i < bundles_.size(); ++i) { // what failed is painted from its name until the next start
        std::string file = std::string(bundleNames[i]) + ".assetBundle";
        if (bundles_[i]->ok())
            process().files().save(file, bundles_[i]->body);
        else
            process().log.warning(file + ": " + bundles_[i]->error);
    }
    bundles_.clear();
    callback(100);
}
