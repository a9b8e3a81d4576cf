// A phone that never answers, for measuring.
#pragma once
#include "core/publisher/HostBridge.h"

struct NoPhone : HostBridge {
    std::string call(std::string_view, const std::vector<std::string>&) override { return ""; }
};
