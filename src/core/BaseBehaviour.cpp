#include "core/BaseBehaviour.h"
#include "core/GameSocket.h"
#include "core/GlobalTools.h"

void BaseBehaviour::ConnectSocket(Handler<bool> successBack) {
    if (!Socket) return;
    Socket->IP = GlobalTools::now().GameIP;
    Socket->PORT = GlobalTools::now().GamePort;
    Socket->SocketInit(std::move(successBack));
}
