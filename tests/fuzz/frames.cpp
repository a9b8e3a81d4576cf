// Feeds random bytes to the frame splitter and the message parser. The same bytes cut into other pieces must give the
// same messages.
#include "core/session/Frames.h"
#include <cstdint>
#include <cstdlib>

static std::string split(std::string_view bytes, size_t piece) {
    std::string out;
    FrameSplitter frames;
    try {
        for (size_t i = 0; i < bytes.size(); i += piece)
            frames.SplitPackage(bytes.substr(i, piece),
                [&](std::string_view body) { out += std::to_string(body.size()) + ":" + std::string(body); });
    } catch (const BadData&) {
        out += "!";
    }
    return out;
}

static void read(const std::string& body) {
    try {
        compact(readBody(body));
    } catch (const BadData&) {}
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    if (size < 1) return 0;
    std::string bytes(reinterpret_cast<const char*>(data) + 1, size - 1);
    if (split(bytes, bytes.size() + 1) != split(bytes, data[0] + 1u)) std::abort();
    read(bytes);           // unchanged
    read(compress(bytes)); // and as the contents of a message
    return 0;
}
