// The gate before the log: the client's own messages pass only while the settings ask for them. What goes wrong is
// written to the log itself.
#pragma once
#include "engine/system/Json.h"
#include "engine/tree/Node.h"

class Debuger : public Component {
public:
    static void enable(bool on);
    static bool enabled();
    static void Log(const std::string& message, const Component* about = nullptr);
    static void LogError(const std::string& message, const Component* about = nullptr);

    // A request or reply as any log may show it: without tokens, signatures of payments, gift codes and logins.
    static std::string masked(const JsonValue& message);

private:
    bool EnableLog = false;
};
