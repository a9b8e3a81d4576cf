#include "data/Record.h"

int64_t wholeNumber(std::string_view text) { return Json(JsonValue(text)).big(); }
