#include "core/BaseBehaviour.h"
#include "core/GameSocket.h"

void BaseBehaviour::ConnectSocket(Handler<bool> successBack) {
    if (Socket) Socket->SocketInit(std::move(successBack));
}
