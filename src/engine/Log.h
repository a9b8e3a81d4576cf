// The program's log. Any thread may write; listeners hear each line on the thread that wrote it.
#pragma once
#include <functional>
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

    // Only in these words is a listener called: (kind, text). It must be quick and must not write itself.
    int listen(std::function<void(const Line&)> listener);
    void unlisten(int id);
    bool print = false;               // to the terminal
    std::vector<Line> recent() const; // the last lines, oldest first
    std::vector<std::string> errors() const;

private:
    static constexpr size_t most = 2000;
    mutable std::mutex lock_;
    std::vector<Line> lines_; // a ring
    size_t next_ = 0;
    std::vector<std::pair<int, std::function<void(const Line&)>>> listeners_;
    int ids_ = 0;
};
