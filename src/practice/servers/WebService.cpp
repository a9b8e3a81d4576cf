#include "practice/servers/WebService.h"
#include "core/session/Packing.h"
#include "core/tools/GameDay.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include "practice/servers/Failure.h"
#include "practice/servers/Words.h"
#include <boost/asio.hpp>
#include <boost/beast.hpp>
#include <charconv>

namespace asio = boost::asio;
namespace http = boost::beast::http;
using asio::ip::tcp;
using namespace practice;

struct WebService::Door {
    tcp::acceptor acceptor;
    static asio::awaitable<void> accept(WebService& to, tcp::acceptor& acceptor);
    static asio::awaitable<void> serve(WebService& to, tcp::socket socket);
};

WebService::WebService(asio::io_context& io, const PracticeOptions& options, const Files& files, const Players& players,
    World& world, std::vector<int> ports, std::string salt, Log& log)
    : options_(options),
      files_(files),
      players_(players),
      world_(world),
      ports_(std::move(ports)),
      salt_(std::move(salt)),
      refusals_(options.refuse),
      log_(log),
      door_(new Door{tcp::acceptor(io, {asio::ip::address_v4::loopback(), 0})}) {
    asio::co_spawn(io, Door::accept(*this, door_->acceptor), toldTo(log_));
}

WebService::~WebService() = default;

std::string WebService::address() const {
    return "http://127.0.0.1:" + std::to_string(door_->acceptor.local_endpoint().port());
}

asio::awaitable<void> WebService::Door::accept(WebService& to, tcp::acceptor& acceptor) {
    for (;;) {
        tcp::socket socket = co_await acceptor.async_accept(asio::use_awaitable);
        boost::system::error_code ignored; // it may be gone again
        socket.set_option(tcp::no_delay(true), ignored);
        asio::co_spawn(acceptor.get_executor(), serve(to, std::move(socket)), toldTo(to.log_));
    }
}

asio::awaitable<void> WebService::Door::serve(WebService& to, tcp::socket socket) {
    boost::beast::flat_buffer buffer;
    for (bool more = true; more;) {
        http::request<http::string_body> request;
        co_await http::async_read(socket, buffer, request, asio::use_awaitable);
        Answer answer = to.answer(std::string(request.method_string()), std::string(request.target()));
        if (to.options_.late > 0) {
            asio::steady_timer wait(socket.get_executor(), std::chrono::milliseconds(int64_t(to.options_.late * 1000)));
            co_await wait.async_wait(asio::use_awaitable);
        }
        more = request.keep_alive();
        http::response<http::string_body> response(http::status(answer.status), request.version(),
            std::move(answer.body));
        response.set(http::field::content_type, answer.type);
        response.keep_alive(more);
        response.prepare_payload();
        co_await http::async_write(socket, response, asio::use_awaitable);
    }
}

// --- addresses ---

static std::string decoded(std::string_view s) {
    std::string out;
    for (size_t i = 0; i < s.size(); ++i) {
        unsigned code = 0;
        if (s[i] == '%' && i + 2 < s.size() && std::from_chars(&s[i + 1], &s[i + 3], code, 16).ptr == &s[i + 3]) {
            out += char(code);
            i += 2;
        } else {
            out += s[i];
        }
    }
    return out;
}

// Finds the parts of an address that stand for a "*" of the pattern.
static bool matches(std::string_view pattern, std::string_view target, std::vector<std::string>& parts) {
    while (true) {
        auto p = std::min(pattern.find('/'), pattern.size()), t = std::min(target.find('/'), target.size());
        if (pattern.substr(0, p) == "*")
            parts.push_back(decoded(target.substr(0, t)));
        else if (pattern.substr(0, p) != target.substr(0, t))
            return false;
        if (p == pattern.size() || t == target.size()) return p == pattern.size() && t == target.size();
        pattern.remove_prefix(p + 1);
        target.remove_prefix(t + 1);
    }
}

WebService::Answer WebService::answer(const std::string& verb, const std::string& target) {
    struct Row {
        std::string_view name, verb, pattern;
        Answer (WebService::*work)(const Parts&);
    };
    static constexpr Row rows[] = {{"getServers", "POST", "/Tool_Version/getServers/pf/*/name/*/g/1",
                                       &WebService::getServers},
        {"loginServer", "GET", "/Tool_Version/loginServer/pf/*/name/*/serverid/*/sign/*", &WebService::report},
        {"up", "GET", "/Tool_Stat/up/channel/*/uid/*/type/*/plat/*/sign/*", &WebService::statistic},
        {"design", "GET", "/design/*", &WebService::designData}, {"pages", "GET", "/pages/*", &WebService::page}};
    Answer answer;
    for (auto& row : rows) {
        if (Parts parts; row.verb == verb && matches(row.pattern, target, parts)) {
            answer = refusals_.hit(std::string(row.name)) ? Answer{503, "refused"} : (this->*row.work)(parts);
            break;
        }
    }
    std::string line = "web: " + verb + " " + target.substr(0, target.find("/token/")); // the token stays secret
    answer.status == 200 ? log_.info(line) : log_.warning(line + " gets " + std::to_string(answer.status));
    return answer;
}

bool WebService::signedWell(const std::string& text, const std::string& sign) {
    if (sign == signature(text, salt_)) return true;
    log_.error("the signature of an address is " + sign + " where " + signature(text, salt_) + " belongs");
    return false;
}

// --- what it answers ---

WebService::Answer WebService::getServers(const Parts& parts) {
    boost::json::error_code ec;
    JsonValue text = boost::json::parse(files_.asset("servers.json").value_or(""), ec);
    if (ec) log_.error("servers.json: " + ec.message());
    Words words;
    words.now = int64_t(world_.now());
    const int newest = int(ports_.size());
    int64_t opened = words.now; // with the first player
    for (auto& player : players_.all())
        if (player.server == newest && player.created())
            opened = std::min(opened, in(player.owned.role, "reg_time").big(opened));
    words.known["date"] = GameDay::text(opened, "yyyy-MM-dd");
    for (size_t i = 0; i < ports_.size(); ++i)
        words.known["server" + std::to_string(i + 1)] = "127.0.0.1:" + std::to_string(ports_[i]);
    JsonValue all = words.fill(text).value_or(JsonObject());
    JsonObject self;
    for (auto& player : players_.all()) {                        // the server of the last login comes first
        if (options_.level && player.server != newest) continue; // that level is wanted there
        if (player.account == parts[1] && player.created()) {
            if (Json entry = Json(all)["list"][std::to_string(player.server)]) {
                JsonObject one = entry.members();
                one["time"] = player.seen;
                self[std::to_string(player.server)] = std::move(one);
            }
        }
    }
    if (!self.empty()) all.as_object()["self"] = std::move(self);
    return {200, compress(boost::json::serialize(all)), "application/octet-stream"};
}

WebService::Answer WebService::report(const Parts& parts) {
    return signedWell(parts[0] + parts[1] + parts[2], parts[3]) ? Answer{200, "ok"} : Answer{403, "sign"};
}

// One type is signed with a fixed word in the place of the channel.
WebService::Answer WebService::statistic(const Parts& parts) {
    return signedWell((parts[2] == "active" ? "zarbo" : parts[0]) + parts[1] + parts[2] + parts[3], parts[4])
               ? Answer{200, "ok"}
               : Answer{403, "sign"};
}

WebService::Answer WebService::designData(const Parts&) {
    auto& data = world_.designData();
    return data.empty() ? Answer{404, "there is no design data yet"} : Answer{200, data, "application/octet-stream"};
}

WebService::Answer WebService::page(const Parts& parts) {
    auto text = files_.asset("pages/" + parts[0]);
    return text ? Answer{200, std::move(*text), "text/html; charset=utf-8"} : Answer();
}
