#include "core/login/LoadingTip.h"
#include "engine/Process.h"

void LoadingTip::onEnable() {
    since_ = process().real();
    part_ = node().fade = 0;
    seen_ = false;
    invoke(1, &LoadingTip::check); // so that it appears even when the loading makes no progress
}

void LoadingTip::progress(float part) {
    constexpr double certain = .4, toRead = 1.5; // seconds
    part_ = part;
    double passed = process().real() - since_, left = passed * (1 - part) / std::max(part, .001f);
    if (seen_ || passed < certain || left < toRead) return;
    seen_ = true;
    process().tween(node(), Motion::Fade, 0, 1, .25f).inRealTime();
}
