#include "core/login/BanquanPanel.h"
#include "core/tools/MovieUtils.h"
#include "engine/Process.h"

namespace {
struct Splash : Component { // kept when the scene ends: the panel is shown once a process
    bool isShow = false;
};
} // namespace

void BanquanPanel::show(Handler<> callback) {
    if (std::exchange(process().one<Splash>().isShow, true)) return callback();
    setActive(true);
    auto end = [this, callback] {
        setActive(false);
        callback();
    };
    MovieUtils::delayCall(node(), 1, {this, end});
}

void BanquanPanel::onClick() { setActive(false); }
