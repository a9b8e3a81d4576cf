// Signatures as the services check them. Written apart from the client's own, so that a fault on either side shows.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace practice {

std::string signature(std::string_view text, std::string_view salt); // 4 digits
// Returns the text that was signed; empty: there is no signature.
std::string withoutSignature(std::string_view request, std::string& sign);
std::optional<std::string> contents(const std::string& path);

} // namespace practice
