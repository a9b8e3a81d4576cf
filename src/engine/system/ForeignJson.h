// JSON text from outside. What is no UTF-8, and halves of a pair (\ud83d alone), become U+FFFD: a name that was cut in
// half must not cost the rest.
#pragma once
#include "engine/system/Json.h"

JsonValue parseForeign(std::string_view text, boost::system::error_code& e, size_t deepest = 32);
