// Assembles the client: models, scenes and the parts of the hub.
#pragma once
#include "engine/Process.h"

class HostBridge;

void makeGame(Process& process, std::unique_ptr<HostBridge> host);
void makeHub(Node& scene); // makes the hub of a session; hide the scene until it is complete
