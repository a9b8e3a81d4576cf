// Puts the client together: the models, the scenes and the parts of the hub.
#pragma once
#include "engine/Process.h"

class HostBridge;

void makeGame(Process& process, std::unique_ptr<HostBridge> host);
void makeHub(Node& scene); // of a running session; the scene is hidden until all is there
