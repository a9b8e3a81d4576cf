#include "pieces/ChatButton.h"
#include "core/models/DataManager.h"
#include "hub/IndexMain.h"
#include "social/SocialHub.h"

void ChatButton::onCreate() {
    node().at("~face").need<Sprite>().set("bubble");
    onClick = {this, [] { Services::main->social->showChatPanel(); }};
    dot_ = &node().at("tipSign").need<TipSign>();
    Services::Data->of<ChatData>().unread.bind({this, &ChatButton::light}, AtOnce);
}

void ChatButton::light(const int& unread) { dot_->show(unread); }
