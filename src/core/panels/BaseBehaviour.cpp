#include "core/panels/BaseBehaviour.h"
#include "core/session/GameSocket.h"
#include "engine/Process.h"

void BaseBehaviour::ConnectSocket(Handler<bool> successBack) {
    if (Socket) Socket->SocketInit(std::move(successBack));
}

Node* BaseBehaviour::childOf(Node* object, std::string_view name) {
    if (!object || name.empty()) return nullptr;
    Node* child = object->find(name);
    if (!child) object->process().log.error("Can't find child " + std::string(name) + ".");
    return child;
}
