// The phone as the client sees it: the publisher's SDK and the embedded web view. On a desktop the practice side stands
// in for it.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

class HostBridge {
public:
    virtual ~HostBridge() = default;
    // Calls a method of the host, such as "doLogin". Some methods return a text.
    virtual std::string call(std::string_view method, const std::vector<std::string>& arguments) = 0;
    // Called later with a result: the name of the callback and a JSON text.
    std::function<void(const std::string& callback, const std::string& json)> answer;
    virtual void onUpdate() {} // once a frame
    // False: it has no window that tells goods and price before a payment, so the game asks.
    virtual bool asksToPay() const { return true; }
};
