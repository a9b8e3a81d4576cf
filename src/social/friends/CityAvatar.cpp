#include "social/friends/CityAvatar.h"
#include "engine/Process.h"

void CityAvatar::live(Vec2 feet, float high, const std::string& faction, const std::string& name, float room) {
    constexpr float edge = 18;
    standAt(feet, high);
    body->node().size = {high * .7f, high * .9f}; // smaller than the picture, which has empty space around the figure
    body->node().moveTo({0, high * -.1f});
    nameTxt->set(faction + name);
    if (nameTxt->measure().x + edge > room) nameTxt->set(name);
    nameTxt->node().size = {std::min(nameTxt->measure().x + edge, room), 26};
    nameTxt->node().moveTo({0, -middleOf({}, high).y - 15});
}

void CityAvatar::showName(bool on) { nameTxt->setActive(on); }

void CityAvatar::showTalkMsg(const std::string& msg, bool inFront) {
    msgStr = msg;
    inFront_ = inFront;
    speak();
    cancelInvoke(&CityAvatar::showTalkPoint);
    invoke(1, &CityAvatar::showTalkPoint, 1);
}

void CityAvatar::speak() {
    constexpr float always = 1e6f, aWhile = 4, pause = 8;
    hideEmotion();
    const auto side = node().rest().x < 0 ? Balloon::Right : Balloon::Left;
    if (inFront_) {
        const Vec2 underName = nameTxt->node().onCanvas({0, nameTxt->node().size.y * -.5f});
        return words->say(msgStr + "...", underName, {.stay = always, .side = side, .below = true});
    }
    words->say(msgStr + "...", overHead(), {.stay = aWhile, .side = side},
        {this, [this] { invoke(pause, &CityAvatar::speak); }});
}

void CityAvatar::showTalkPoint() {
    pCount = pCount % 3 + 1;
    talkTxt->set(msgStr + std::string(size_t(pCount), '.'));
}
