// The program's log. It can be used on any thread; listeners are called on the same thread.
#pragma once
#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

class Log {
public:
    enum Kind { Error, Warning, Info };
    struct Line {
        Kind kind;
        std::string text;
    };
    void info(std::string text) { write(Info, std::move(text)); }
    void warning(std::string text) { write(Warning, std::move(text)); }
    void error(std::string text) { write(Error, std::move(text)); }
    void write(Kind kind, std::string text);

    // Listeners must be fast. Messages that they write themselves are stored but not passed to listeners.
    int listen(std::function<void(const Line&)> listener);
    void unlisten(int id);            // after this, the listener is not running on any thread
    std::vector<Line> recent() const; // the last lines, oldest first
    std::vector<std::string> errors() const;

private:
    static constexpr size_t most = 2000, mostBytes = 4 << 20;
    mutable std::recursive_mutex lock_;
    std::deque<Line> lines_;
    size_t bytes_ = 0; // size of all texts
    std::map<int, std::function<void(const Line&)>> listeners_;
    int ids_ = 0;
    bool telling_ = false;
};
