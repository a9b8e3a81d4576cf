#include "core/session/Frames.h"
#include "engine/system/Utf.h"

static size_t lengthOf(std::string_view frame) {
    uint32_t n = 0;
    for (int i = 0; i < 4; ++i)
        n = n << 8 | uint8_t(frame[size_t(i)]);
    return n;
}

std::string framed(std::string_view body) {
    std::string out;
    out.reserve(body.size() + 4);
    for (int shift = 24; shift >= 0; shift -= 8)
        out += char(body.size() >> shift & 255);
    return out += body;
}

void FrameSplitter::SplitPackage(std::string_view bytes, const std::function<void(std::string_view)>& take) {
    bool joined = !held_.empty();
    if (joined) bytes = held_ += bytes;
    while (bytes.size() >= 4) {
        size_t length = lengthOf(bytes);
        if (length > largestFrame) throw BadData("a frame of " + std::to_string(length) + " bytes");
        if (bytes.size() - 4 < length) break;
        take(bytes.substr(4, length));
        bytes.remove_prefix(length + 4);
    }
    if (joined)
        held_.erase(0, held_.size() - bytes.size());
    else
        held_ = bytes;
}

// What is no UTF-8 becomes U+FFFD: a name that was cut in half must not cost the connection.
static std::string mended(std::string_view text) {
    std::string out;
    while (!text.empty())
        addChar(out, takeChar(text));
    return out;
}

JsonValue readBody(std::string_view body) {
    std::string text = decompression(body);
    boost::json::parse_options options;
    options.max_depth = deepestMessage;
    boost::system::error_code e;
    JsonValue v = boost::json::parse(text, e, {}, options);
    if (e) v = boost::json::parse(mended(text), e, {}, options);
    if (e) throw BadData("a message that is no JSON: " + e.message());
    if (!Json(v)["c"].isText() || !Json(v)["m"].isText()) throw BadData("a message without a command");
    return v;
}
