// A phone that answers nothing, for programs that only measure.
#pragma once
#include "core/publisher/HostBridge.h"

struct NoPhone : HostBridge {
    std::string call(std::string_view, const std::vector<std::string>&) override { return ""; }
};
