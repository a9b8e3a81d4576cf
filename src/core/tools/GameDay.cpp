#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "engine/system/Clock.h"

static std::tm there(int64_t moment) { return dateAt(double(moment), GameDay::zone); }

int GameDay::weekday(int64_t moment) { return there(moment).tm_wday; }
std::string GameDay::text(int64_t moment, std::string_view form) { return StringUtil::dateText(there(moment), form); }
