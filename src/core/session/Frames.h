// The frames in which messages travel: four bytes with the length, highest byte first, then the body. The client sends
// plain JSON, the server sends gzip-compressed JSON.
#pragma once
#include "core/session/Packing.h"
#include "engine/system/Json.h"

constexpr size_t largestFrame = 16 << 20; // a larger frame from the server is refused
constexpr size_t deepestMessage = 64;     // most levels of nested lists and objects

std::string framed(std::string_view body);
// Returns an object with "c" and "m". length: size of its JSON text. Throws BadData.
JsonValue readBody(std::string_view body, size_t* length = nullptr);

// Cuts the incoming bytes, which arrive in pieces of any size, into bodies.
class FrameSplitter {
public:
    void SplitPackage(std::string_view bytes, const std::function<void(std::string_view body)>& take); // throws BadData
    size_t inside() const { return held_.size(); } // bytes of an incomplete frame

private:
    std::string held_;
};
