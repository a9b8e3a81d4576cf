// Writes the client's own messages to the log, but only until the sign-in, and only if the settings ask for them
// (showLog). Real faults go to the log directly.
#pragma once
#include "engine/system/Json.h"
#include "engine/tree/Node.h"

class Debuger : public Component {
public:
    static void enable(bool on);
    static bool enabled();
    static void Log(const std::string& message, const Component* about = nullptr);
    static void LogError(const std::string& message, const Component* about = nullptr);

    // The message as text for a log: tokens, payment signatures, gift codes and logins are masked.
    static std::string masked(const JsonValue& message);

private:
    bool EnableLog = false;
};
