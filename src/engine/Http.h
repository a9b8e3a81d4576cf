// Requests to web services, http and https only. They run beside the program; their ends are told in a frame.
#pragma once
#include "engine/Base.h"
#include <atomic>
#include <memory>
#include <string>
#include <utility>
#include <vector>

class Log;

struct HttpRequest {
    std::atomic<float> progress = 0; // 0 to 1
    std::atomic<bool> done = false;  // from here on the rest is readable
    int status = 0;                  // of the answer; 0: there was none
    std::string error;               // empty: all went well
    std::string body;
    bool ok() const { return done && error.empty(); }
};

class Http {
public:
    using Form = std::vector<std::pair<std::string, std::string>>;
    explicit Http(Log& log);
    ~Http();
    std::shared_ptr<HttpRequest> get(const std::string& url, Handler<const HttpRequest&> end = {}, size_t most = 64 << 20);
    std::shared_ptr<HttpRequest> post(const std::string& url, const Form& form, Handler<const HttpRequest&> end = {}, size_t most = 64 << 20);
    void deliver();                                   // calls the ends of what is done
    static std::string escape(std::string_view text); // for one part of an address

private:
    struct Work;
    std::unique_ptr<Work> work_;
};
