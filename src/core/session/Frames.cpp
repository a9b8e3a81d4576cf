#include "core/session/Frames.h"
#include "engine/system/ForeignJson.h"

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
    out += body;
    return out;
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

// Elements of all lists, also of those that are objects: no record has so many members.
static size_t elementsIn(const JsonValue& value) {
    constexpr size_t largestRecord = 300;
    size_t all = 0;
    if (auto* list = value.if_array()) {
        all = list->size();
        for (auto& one : *list)
            all += elementsIn(one);
    } else if (auto* object = value.if_object()) {
        all = object->size() > largestRecord ? object->size() : 0;
        for (auto& one : *object)
            all += elementsIn(one.value());
    }
    return all;
}

JsonValue readBody(std::string_view body, size_t* length) {
    std::string text = decompression(body);
    if (length) *length = text.size();
    boost::system::error_code e;
    JsonValue v = parseForeign(text, e, deepestMessage);
    if (e) throw BadData("a message that is no JSON: " + e.message());
    // Each may become a record of a thousand bytes, though it takes only two of the text.
    constexpr size_t most = 200000;
    if (text.size() / 2 > most && elementsIn(v) > most) throw BadData("a message with too many elements");
    if (!Json(v)["c"].isText() || !Json(v)["m"].isText()) throw BadData("a message without a command");
    return v;
}
