// Messages on their way. Each is a frame: four bytes that say the length, the highest first, then the body. The
// client sends plain JSON, the server gzip-compressed JSON.
#pragma once
#include "core/session/Packing.h"
#include "engine/system/Json.h"

constexpr size_t largestFrame = 16 << 20; // from outside; more is refused
constexpr size_t deepestMessage = 64;     // lists and objects in each other

std::string framed(std::string_view body);
// An object with "c" and "m"; length: of its text. Throws BadData.
JsonValue readBody(std::string_view body, size_t* length = nullptr);

// Cuts what arrives, in pieces of any size, into bodies.
class FrameSplitter {
public:
    void SplitPackage(std::string_view bytes, const std::function<void(std::string_view body)>& take); // throws BadData
    size_t inside() const { return held_.size(); } // bytes of an incomplete frame

private:
    std::string held_;
};
