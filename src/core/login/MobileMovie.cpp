#include "core/login/MobileMovie.h"
#include "core/tools/GlobalTools.h"
#include "engine/system/Preferences.h"

void MobileMovie::onCreate() {
    skipBtn->setActive(true);
    skipBtn->enable(true);
    skipBtn->onClick = {this, &MobileMovie::onClick};
}

void MobileMovie::onDisable() { skipBtn->setActive(false); }

void MobileMovie::show(Handler<> callback) {
    setActive(true);
    callback_ = std::move(callback);
    skipBtn->setActive(true);
    process().preferences().set(GlobalTools::IsFirst, 1);
    OnFinished();
}

void MobileMovie::onClick() { OnFinished(); }

void MobileMovie::OnFinished() { std::exchange(callback_, {})(); }
