#include "core/aids/Debuger.h"
#include "engine/Process.h"

static Debuger& gate() { return Process::current().one<Debuger>(); }

void Debuger::enable(bool on) { gate().EnableLog = on; }
bool Debuger::enabled() { return gate().EnableLog; }

static std::string with(const std::string& message, const Component* about) {
    return about ? message + " (" + about->node().name + ")" : message;
}

void Debuger::Log(const std::string& message, const Component* about) {
    if (enabled()) Process::current().log.info(with(message, about));
}

void Debuger::LogError(const std::string& message, const Component* about) {
    if (enabled()) Process::current().log.error(with(message, about));
}

// Of these commands the whole content is masked, of all others only the secret members.
static constexpr std::string_view secretCommands[] = {"Role.logins", "Role.loginr", "ActGift.fetch"};
static constexpr std::string_view secretMembers[] = {"token", "accesstoken", "access_token", "game_sign", "openkey",
    "brio_openkey", "password"};

static bool secret(std::string_view member) {
    std::string name(member);
    for (char& c : name)
        c = char(std::tolower(uint8_t(c)));
    return std::ranges::find(secretMembers, name) != std::end(secretMembers);
}

static void mask(JsonValue& v) {
    if (auto* list = v.if_array())
        for (auto& e : *list)
            mask(e);
    if (auto* object = v.if_object())
        for (auto& m : *object) {
            if (secret(m.key()))
                m.value() = "***";
            else
                mask(m.value());
        }
}

std::string Debuger::masked(const JsonValue& message) {
    JsonValue copy = message;
    std::string command = Json(copy)["c"].text() + "." + Json(copy)["m"].text();
    if (std::ranges::find(secretCommands, command) != std::end(secretCommands))
        if (auto* data = copy.as_object().if_contains("data")) *data = "***";
    mask(copy);
    return boost::json::serialize(copy);
}
