// Parses JSON text from outside. Invalid UTF-8 and half characters (a single \ud83d) become U+FFFD, so that a name that
// was cut in half doesn't spoil the rest.
#pragma once
#include "engine/system/Json.h"

JsonValue parseForeign(std::string_view text, boost::system::error_code& e, size_t deepest = 32);
