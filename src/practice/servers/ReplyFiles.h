// The answers of the game server, kept as files: "Module.method.json" and, where several features add to one answer,
// "Module.method.feature.json". Read when they are asked for, so that they can be changed while the program runs.
#pragma once
#include "practice/servers/Words.h"

class Files;
class Log;

namespace practice {

struct Push {
    double after = 0; // seconds
    std::string command;
    JsonObject message; // "data", "change"
};

struct Reply {
    JsonObject message; // "data", "change", "error"
    std::vector<Push> pushes;
    std::vector<Push> first; // messages that go out before the answer
};

class ReplyFiles {
public:
    ReplyFiles(const Files& files, Log& log) : files_(files), log_(log) {}
    // None: no file fits the request.
    std::optional<Reply> find(const std::string& command, Words words, int depth = 0) const;
    // Whether one of a command's answers, whoever it is for, has this: ("Role.info", "role_name", "小满").
    bool tell(const std::string& command, std::string_view member, std::string_view text) const;
    std::vector<Push> pushes(const std::string& text, const std::string& name, const Words& words) const;
    void join(Reply& all, Reply part, const std::string& file) const; // the log names what both hold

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
    std::optional<Reply> read(const std::string& name, const Words& words) const;
    std::vector<Push> pushes(const JsonValue& list, const std::string& name, const Words& words) const;
    void join(JsonValue& all, const JsonValue& part, const std::string& name, const std::string& file) const;
    void check(Json object, std::initializer_list<std::string_view> members, const std::string& name) const;
    const Files& files_;
    Log& log_;
};

} // namespace practice
