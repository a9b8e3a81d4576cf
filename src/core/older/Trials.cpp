#include "core/older/Trials.h"
#include "core/publisher/PemrixSDK.h"
#include "engine/system/Http.h"

void MovieShow::onCreate() {
    for (auto& b : playBtns)
        b->onClick = {this, [this, mode = b->node().number] { play(mode); }};
    play(1);
    invoke(2, &MovieShow::over);
}

void MovieShow::over() { process().log.info("over"); }

void MovieShow::play(int mode) {
    static constexpr const char* modes[] = {"CancelOnTouch", "Full", "Hidden", "Minimal"};
    PemrixSDK::Instance()->call("playMovie", {"movie.mov", modes[mode - 1]});
}

void TestRole::onStart() {
    node().moveUnder(process().root());
    process().http().get(PemrixSDK::Instance()->GetChannelUrl() + "/Role.assetBundle",
        {this, [this](const HttpRequest& answer) {
             process().log.info("TEST finished " + std::to_string(answer.body.size()));
         }});
}

void ShowTexture::onStart() { process().log.info("caca"); }

void TestLine::onStart() {
    line->tint = {255, 0, 0};
    if (!source || !target) process().log.info("Set your source and target GOs.");
}

void TestLine::onUpdate() {
    if (!source || !target || (source->pos() == sourcePos && target->pos() == targetPos)) return;
    sourcePos = source->pos();
    targetPos = target->pos();
    Vec2 from = node().fromCanvas(source->onCanvas()), to = node().fromCanvas(target->onCanvas()), way = to - from;
    Node& n = line->node();
    n.size = {way.length(), 15};
    n.turn = std::atan2(way.y, way.x) * 57.29578f;
    n.moveTo((from + to) * .5f);
}
