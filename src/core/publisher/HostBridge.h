// The phone's side of the client: the publisher's SDK and the embedded web view. A real host fills it on a phone,
// a stand-in on a desk.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

class HostBridge {
public:
    virtual ~HostBridge() = default;
    // Calls a method of the host ("doLogin") with its texts; some answer with a text.
    virtual std::string call(std::string_view method, const std::vector<std::string>& arguments) = 0;
    // Results come back later, in a frame, under the name of a callback and as one JSON text.
    std::function<void(const std::string& callback, const std::string& json)> answer;
    virtual void onUpdate() {} // each frame
};
