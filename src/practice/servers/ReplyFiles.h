// The answers of the game server, kept as files: "Module.method.json" and, where several features add to one answer,
// "Module.method.feature.json". Read when they are asked for, so that they can be changed while the program runs.
#pragma once
#include "practice/servers/Words.h"

class Files;
class Log;

namespace practice {

class ReplyFiles {
public:
    ReplyFiles(const Files& files, Log& log) : files_(files), log_(log) {}
    // The "data" that answers this request. None: no file fits; null: one does, but has nothing to tell.
    std::optional<JsonValue> find(const std::string& command, Words words, int depth = 0) const;
    // Whether one of a command's answers, whoever it is for, has this: ("Role.info", "role_name", "小满").
    bool tell(const std::string& command, std::string_view member, std::string_view text) const;
    // Objects and lists grow together, at any depth. The log names what both hold.
    void join(JsonValue& all, const JsonValue& part, const std::string& file,
        const std::string& name = "\"data\"") const;

    // While one exists, each file is read only once: for an answer, or for many at one moment.
    class Held {
    public:
        explicit Held(ReplyFiles& files) : files_(files), outermost_(!files.held_) {
            if (outermost_) files_.held_.emplace();
        }
        ~Held() {
            if (outermost_) files_.held_.reset();
        }
        Held(const Held&) = delete;

    private:
        ReplyFiles& files_;
        const bool outermost_;
    };

private:
    using Contents = std::shared_ptr<const JsonValue>;
    struct Read {
        std::vector<std::string> names; // all files
        std::map<std::string, Contents> contents;
    };
    std::vector<std::string> namesOf(const std::string& command) const;
    Contents contentsOf(const std::string& name) const;
    mutable std::optional<Read> held_;
    std::optional<JsonValue> read(const std::string& name, const Words& words) const;
    const Files& files_;
    Log& log_;
};

} // namespace practice
