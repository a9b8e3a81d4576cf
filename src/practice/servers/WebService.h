// The publisher's web service: server list, reports, pages and the design data.
#pragma once
#include "practice/Players.h"
#include "practice/World.h"
#include "practice/servers/Refusals.h"
#include <memory>

class Files;
class Log;
struct PracticeOptions;

namespace boost::asio {
class io_context;
}

namespace practice {

class WebService {
public:
    struct Answer {
        int status = 404;
        std::string body, type = "text/plain; charset=utf-8";
    };
    WebService(boost::asio::io_context& io, const PracticeOptions& options, const Files& files, const Players& players,
        World& world, std::vector<int> ports, std::string salt, Log& log);
    ~WebService();
    std::string address() const;
    Answer answer(const std::string& verb, const std::string& target);

private:
    using Parts = std::vector<std::string>; // the parts of the address that vary
    struct Door;
    Answer getServers(const Parts& parts);
    Answer report(const Parts& parts);
    Answer statistic(const Parts& parts);
    Answer designData(const Parts& parts);
    Answer page(const Parts& parts);
    bool signedWell(const std::string& text, const std::string& sign);

    const PracticeOptions& options_;
    const Files& files_;
    const Players& players_;
    World& world_;
    std::vector<int> ports_; // the game servers'
    std::string salt_;
    Refusals refusals_;
    Log& log_;
    std::unique_ptr<Door> door_;
};

} // namespace practice
