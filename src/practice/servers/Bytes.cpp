#include "practice/servers/Bytes.h"
#include "core/login/LoginMsg.h"
#include "engine/system/Log.h"
#include <algorithm>
#include <fstream>
#include <iterator>

std::string practice::signature(std::string_view text, std::string_view salt) {
    std::string all(text);
    for (char& c : all)
        if (c >= 'A' && c <= 'Z') c = char(c + 32);
    return LoginMsg::GetMD5(all.append(salt)).substr(0, 4);
}

std::string practice::withoutSignature(std::string_view request, std::string& sign) {
    static constexpr std::string_view before = ",\"s\":\"", behind = "\"}";
    size_t length = before.size() + 4 + behind.size();
    if (request.size() <= length || !request.ends_with(behind) ||
        request.substr(request.size() - length, before.size()) != before)
        return {};
    sign = request.substr(request.size() - behind.size() - 4, 4);
    return std::string(request.substr(0, request.size() - length)) + "}";
}

std::optional<std::string> practice::contents(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    std::string all(std::istreambuf_iterator<char>(in), {});
    return in.is_open() && !in.bad() ? std::optional(std::move(all)) : std::nullopt;
}

JsonValue practice::parseCommented(const std::string& text, const std::string& name, Log& log) {
    boost::json::parser parser({}, {.allow_comments = true});
    boost::json::error_code ec;
    size_t good = parser.write(text, ec);
    if (!ec) return parser.release();
    log.error(name + ", line " + std::to_string(1 + std::count(text.begin(), text.begin() + long(good), '\n')) + ": " +
              ec.message());
    return {};
}
