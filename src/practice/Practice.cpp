#include "practice/Practice.h"
#include "core/HostBridge.h"

struct Practice::Parts {};
Practice::Practice(PracticeOptions) {}
Practice::~Practice() = default;
int Practice::port() const { return 0; }
std::string Practice::address() const { return {}; }
std::unique_ptr<HostBridge> Practice::host() { return nullptr; }
