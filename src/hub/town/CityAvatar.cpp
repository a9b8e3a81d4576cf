#include "hub/town/CityAvatar.h"
#include "engine/Process.h"

void CityAvatar::live(Vec2 feet, float high, const std::string& name) {
    standAt(feet, high);
    body->node().size = {high * .7f, high * .9f}; // without the air around it
    body->node().moveTo({0, high * -.1f});
    talkBg->moveTo({0, high * .72f});
    nameTxt->set(name);
    nameTxt->node().size = {nameTxt->measure().x + 18, 26};
    nameTxt->node().moveTo({0, -middleOf({}, high).y - 15});
}

void CityAvatar::showName() { nameTxt->setActive(true); }

void CityAvatar::showTalkMsg(const std::string& msg) {
    msgStr = msg;
    talkTxt->set(msg + "...");
    talkTxt->node().size.x = talkTxt->measure().x + 2;
    talkBg->size.x = talkTxt->node().size.x + 24;
    float x = node().rest().x, room = 310 - talkBg->size.x / 2; // within the canvas
    talkBg->moveTo({std::clamp(x, -room, std::max(-room, room)) - x, talkBg->rest().y});
    talkBg->setActive(true);
    hideEmotion();
    cancelInvoke(&CityAvatar::showTalkPoint);
    invoke(1, &CityAvatar::showTalkPoint, 1);
}

void CityAvatar::showTalkPoint() {
    pCount = pCount % 3 + 1;
    talkTxt->set(msgStr + std::string(size_t(pCount), '.'));
}
