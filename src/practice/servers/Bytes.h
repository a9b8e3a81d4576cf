// Signatures as the services check them, written apart from the client's own, so that a fault on either side shows; and
// the practice side's files.
#pragma once
#include "engine/system/Json.h"
#include <optional>
#include <string>
#include <string_view>

class Log;

namespace practice {

std::string signature(std::string_view text, std::string_view salt); // 4 digits
// Returns the text that was signed; empty: there is no signature.
std::string withoutSignature(std::string_view request, std::string& sign);

// --- files ---

std::optional<std::string> contents(const std::string& path);
// Reads JSON with comments. A mistake is logged with its line; the value is then null.
JsonValue parseCommented(const std::string& text, const std::string& name, Log& log);

} // namespace practice
