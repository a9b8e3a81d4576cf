// Requests to web services, http and https only. They run in the background; their handlers are called in a frame.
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
    std::atomic<bool> done = false;  // once true, everything below can be read
    int status = 0;                  // 0: there was no answer
    std::string error;               // empty: success, with a status below 400
    std::string body;
    bool ok() const { return done && error.empty(); }
    void cancel() { cancelled = true; } // ends it soon; its handler is not called
    std::atomic<bool> cancelled = false;
};

class Http {
public:
    using Form = std::vector<std::pair<std::string, std::string>>;
    explicit Http(Log& log);
    ~Http(); // ends at once, even if requests are running

    // If the owner of its handler is gone and nobody holds the request, it is cancelled. A request without a handler
    // runs to its end. most: largest answer in bytes.
    std::shared_ptr<HttpRequest> get(const std::string& url, Handler<const HttpRequest&> end = {},
        size_t most = 64 << 20);
    std::shared_ptr<HttpRequest> post(const std::string& url, const Form& form, Handler<const HttpRequest&> end = {},
        size_t most = 64 << 20);
    void deliver();                                    // calls the handlers of finished requests
    size_t running() const { return waiting_.size(); } // requests whose handlers were not called yet
    int patience = 15;                                 // seconds below 1000 bytes a second after which a request fails
    static std::string escape(std::string_view text);  // for one part of an address

private:
    struct Transfer;
    struct Worker;
    struct Waiting {
        std::shared_ptr<HttpRequest> request;
        Handler<const HttpRequest&> end;
        bool asked; // it was given a handler
    };
    std::shared_ptr<HttpRequest> start(const std::string& url, const std::string* form, Handler<const HttpRequest&> end,
        size_t most);
    Log& log_;
    std::vector<Waiting> waiting_;
    std::unique_ptr<Worker> worker_; // made with the first request
};
