// Requests to web services, http and https only. They run beside the program; their ends are told in a frame.
#pragma once
#include "engine/tree/Base.h"
#include <atomic>
#include <memory>
#include <string>
#include <utility>
#include <vector>

class Log;

struct HttpRequest {
    std::atomic<float> progress = 0; // 0 to 1
    std::atomic<size_t> bytes = 0;   // that have come
    std::atomic<bool> done = false;  // from here on the rest is readable
    int status = 0;                  // of the answer; 0: there was none
    std::string error;               // empty: all went well, so the status is below 400
    std::string body;
    bool ok() const { return done && error.empty(); }
    void cancel() { cancelled = true; } // it ends soon, and its end is told to nobody
    std::atomic<bool> cancelled = false;
};

class Http {
public:
    using Form = std::vector<std::pair<std::string, std::string>>;
    explicit Http(Log& log);
    ~Http(); // at once, whatever is running

    // A request whose end nobody is left to hear, and that nobody holds, is cancelled. One without an end runs on.
    std::shared_ptr<HttpRequest> get(const std::string& url, Handler<const HttpRequest&> end = {},
        size_t most = 64 << 20);
    std::shared_ptr<HttpRequest> post(const std::string& url, const Form& form, Handler<const HttpRequest&> end = {},
        size_t most = 64 << 20);
    void deliver();                                    // calls the ends of what is done
    size_t running() const { return waiting_.size(); } // whose ends were not told yet
    int patience = 30;                                 // seconds without any data, then a request fails
    static std::string escape(std::string_view text);  // for one part of an address

private:
    struct Transfer;
    struct Worker;
    struct Waiting {
        std::shared_ptr<HttpRequest> request;
        Handler<const HttpRequest&> end;
        bool asked; // there was an end to tell
    };
    std::shared_ptr<HttpRequest> start(const std::string& url, const std::string* form, Handler<const HttpRequest&> end,
        size_t most);
    Log& log_;
    std::vector<Waiting> waiting_;
    std::unique_ptr<Worker> worker_; // from the first request on
};
