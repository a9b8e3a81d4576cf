#include "practice/servers/GameServer.h"
#include "core/session/Packing.h"
#include "engine/system/Log.h"
#include "practice/Practice.h"
#include "practice/servers/Bytes.h"
#include "practice/servers/Failure.h"
#include <boost/asio.hpp>
#include <deque>
#include <random>

namespace asio = boost::asio;
using asio::ip::tcp;
using namespace practice;

// Bytes of a request. Anybody on this machine can send one, and the log tells it if something is wrong.
static constexpr int32_t longest = 1 << 16;

struct GameServer::Door {
    int server;
    tcp::endpoint at;
    tcp::acceptor acceptor;
};

struct GameServer::Socket : Connection, std::enable_shared_from_this<Socket> {
    Socket(tcp::socket socket, int server, double late) : Connection(server), socket(std::move(socket)), late(late) {}
    void send(std::string frame) override {
        asio::co_spawn(socket.get_executor(), write(shared_from_this(), std::move(frame)), asio::detached);
    }
    void close() override {
        boost::system::error_code ignored;
        socket.close(ignored);
    }
    bool isOpen() const override { return socket.is_open(); }
    static asio::awaitable<void> write(std::shared_ptr<Socket> c, std::string frame);
    tcp::socket socket;
    const double late;
    std::deque<std::string> out;
};

struct GameServer::Direct : Connection {
    Direct(std::shared_ptr<Wire::User> user, int server) : Connection(server), user(std::move(user)) {}
    void send(std::string frame) override {
        if (user) user->received(frame);
    }
    void close() override {
        if (auto gone = std::exchange(user, {})) gone->closed("");
    }
    bool isOpen() const override { return bool(user); }
    std::shared_ptr<Wire::User> user;
};

// Goes wrong on purpose.
struct GameServer::Mishap {
    bool cut, silence, lose, null;
};

// Coroutines, apart from the header, as they need the types of the library.
struct GameServer::Work {
    static asio::awaitable<void> accept(GameServer& to, Door& door);
    static asio::awaitable<void> serve(GameServer& to, std::shared_ptr<Socket> c);
};

static bool opens(tcp::acceptor& acceptor, const tcp::endpoint& at, boost::system::error_code& ec) {
    acceptor.open(tcp::v4());
    acceptor.set_option(tcp::acceptor::reuse_address(true));
    if (!acceptor.bind(at, ec) && !acceptor.listen(tcp::acceptor::max_listen_connections, ec)) return true;
    acceptor.close();
    return false;
}

GameServer::GameServer(asio::io_context& io, int doors, std::string salt, const PracticeOptions& options,
    Answers& answers, Players& players, World& world, Log& log)
    : salt_(std::move(salt)),
      options_(options),
      answers_(answers),
      players_(players),
      world_(world),
      log_(log),
      next_(io) {
    // The client keeps a port in 16 bits with a sign, so the system's own choice would often be too high.
    int port = 20000 + int(std::random_device()() % 10000);
    for (int i = 1; i <= doors; ++i) {
        auto& door = *doors_.emplace_back(new Door{i, {}, tcp::acceptor(io)});
        boost::system::error_code ec;
        do {
            door.at = {asio::ip::address_v4::loopback(), uint16_t(port++)};
            if (port > 32767) throw std::runtime_error("the practice side finds no free port: " + ec.message());
        } while (!opens(door.acceptor, door.at, ec));
        asio::co_spawn(io, Work::accept(*this, door), toldTo(log_));
    }
}

GameServer::~GameServer() = default;

int GameServer::port(int server) const { return doors_.at(size_t(server - 1))->at.port(); }

void GameServer::open() {
    for (auto& door : doors_) {
        if (door->acceptor.is_open()) continue;
        boost::system::error_code ec;
        if (opens(door->acceptor, door->at, ec))
            asio::co_spawn(door->acceptor.get_executor(), Work::accept(*this, *door), toldTo(log_));
        else
            log_.error("server " + std::to_string(door->server) + " cannot come back: " + ec.message());
    }
}

void GameServer::close() {
    boost::system::error_code ignored;
    for (auto& door : doors_)
        door->acceptor.close(ignored);
    for (auto& weak : std::exchange(connections_, {}))
        if (auto c = weak.lock()) c->close();
}

std::shared_ptr<GameServer::Connection> GameServer::connect(int port, std::shared_ptr<Wire::User> user) {
    auto here = [port](auto& door) { return door->at.port() == port && door->acceptor.is_open(); };
    auto door = std::ranges::find_if(doors_, here);
    const bool found = door != doors_.end();
    auto c = std::make_shared<Direct>(user, found ? (*door)->server : 0);
    if (!found) {
        c->close();
        return c;
    }
    welcome(c);
    user->connected();
    return c;
}

void GameServer::welcome(const std::shared_ptr<Connection>& c) {
    std::erase_if(connections_, [](auto& old) { return old.expired(); });
    connections_.push_back(c);
    log_.info("a client connects to server " + std::to_string(c->visit.server));
}

void GameServer::deliver(const JsonObject& payment) {
    Player& player = players_.of(in(payment, "server").number(), in(payment, "account").text());
    player.owned.await({world_.now(), "Resource.new", payment});
    player.change();
    players_.remember(player); // as the phone says that it was paid
}

void GameServer::push(const std::string& file) {
    for (auto& weak : connections_)
        if (auto c = weak.lock(); c && c->visit.player) answers_.push(*c->visit.player, file);
}

void GameServer::warn(const std::string& msg) {
    for (auto& weak : connections_)
        if (auto c = weak.lock(); c && c->visit.player) reply(c, "Role.warn", {.message = {{"data", {{"msg", msg}}}}});
}

void GameServer::see() {
    for (auto& weak : connections_)
        if (auto c = weak.lock(); c && c->visit.player && c->isOpen()) players_.see(*c->visit.player, world_.now());
}

// --- what happens by itself ---

void GameServer::pass(double seconds) {
    const double end = world_.now() + seconds;
    auto atOnce = answers_.atOnce();
    world_.goTo(end - World::lived);
    while (Player* player = players_.next(end))
        doNext(*player);
    world_.goTo(end);
    see();
    wait();
}

void GameServer::doNext(Player& player) {
    auto& later = player.owned.later;
    const Later next = std::move(later.front());
    later.erase(later.begin());
    player.change();
    world_.goTo(next.at);
    Visit visit{player.server, &player};
    std::shared_ptr<Connection> to;
    for (auto& weak : connections_)
        if (auto c = weak.lock(); c && c->visit.player == &player && c->isOpen()) to = c;
    Reply worked = next.message.is_object() ? Reply{next.message.as_object(), {}}
                                            : answers_.answer(visit, next.command, next.request);
    if (next.rest > 0) {
        const double pause = next.rest + world_.chance(int(next.rest), next.command);
        player.owned.await({world_.now() + pause, next.command, next.request, next.rest});
    }
    if (!worked.message.contains("error")) reply(to, next.command, worked);
}

void GameServer::wait() {
    constexpr double never = std::numeric_limits<double>::infinity();
    Player* player = players_.next(never);
    if (!player) return;
    const double left = player->owned.later.front().at - world_.now();
    if (left <= 0) return asio::post(next_.get_executor(), [this] { pass(0); }); // before the next request
    if (options_.clock > 0) return;
    next_.expires_after(std::chrono::milliseconds(1 + int64_t(left * 1000)));
    next_.async_wait([this](boost::system::error_code stopped) {
        if (!stopped) pass(0);
    });
}

// --- one connection ---

GameServer::Mishap GameServer::mishapAt(const std::string& command) {
    int time = ++asked_[command];
    auto meant = [&](const std::string& place) {
        auto sign = std::min(place.find('#'), place.size());
        int wanted = sign < place.size() ? toNumber(place.substr(sign + 1)) : 1;
        return wanted == time && place.compare(0, sign, command) == 0;
    };
    auto here = [&](auto& places) { return std::ranges::any_of(places, meant); };
    return {here(options_.cut), here(options_.silence), here(options_.lose), here(options_.null)};
}

asio::awaitable<void> GameServer::Work::accept(GameServer& to, Door& door) {
    for (;;) {
        // g++ 12 compiles braces wrongly here.
        tcp::socket socket = co_await door.acceptor.async_accept(asio::use_awaitable);
        boost::system::error_code ignored; // it may be gone again
        socket.set_option(tcp::no_delay(true), ignored);
        auto c = std::make_shared<Socket>(std::move(socket), door.server, to.options_.late);
        to.welcome(c);
        asio::co_spawn(c->socket.get_executor(), serve(to, c), toldTo(to.log_));
    }
}

asio::awaitable<void> GameServer::Work::serve(GameServer& to, std::shared_ptr<Socket> c) {
    for (;;) {
        uint8_t head[4];
        co_await asio::async_read(c->socket, asio::buffer(head), asio::use_awaitable);
        auto length = int32_t(uint32_t(head[0]) << 24 | uint32_t(head[1]) << 16 | uint32_t(head[2]) << 8 | head[3]);
        if (length <= 0 || length > longest) {
            to.log_.error("a request of " + std::to_string(length) + " bytes is announced; the connection ends");
            c->socket.close();
            co_return;
        }
        std::string body(size_t(length), '\0');
        co_await asio::async_read(c->socket, asio::buffer(body), asio::use_awaitable);
        to.answer(c, body);
    }
}

static std::string faultOf(const std::string& body, Json request, const std::string& salt) {
    if (!request["c"].isText() || !request["m"].isText()) return "it is no request";
    if (!std::ranges::all_of(body, [](char b) { return b >= 32 && b < 127; }))
        return "it holds characters that belong escaped";
    std::string sign, text = withoutSignature(body, sign);
    if (text.empty()) return "it does not end in a signature";
    std::string right = signature(text, salt);
    return sign == right ? "" : "its signature is " + sign + " where " + right + " belongs";
}

void GameServer::answer(const std::shared_ptr<Connection>& c, const std::string& body) {
    if (c->silent) return;
    boost::json::error_code ec;
    JsonValue request = boost::json::parse(body, ec);
    Json r = request;
    std::string command = r["c"].text() + "." + r["m"].text(), fault = faultOf(body, r, salt_);
    if (fault.empty()) {
        log_.info("asked: " + command);
        Reply worked = answers_.answer(c->visit, command, r["data"]);
        Mishap mishap = mishapAt(command);
        if (mishap.cut) c->close();
        if (mishap.null) worked.message = {{"data", nullptr}};
        c->silent = mishap.silence;
        return reply(mishap.cut || mishap.lose ? nullptr : c, command, worked);
    }
    log_.error(command + " is refused: " + fault);
    reply(c, command, {.message = {{"error", "练习：请求的签名不对"}}});
}

void GameServer::reply(const std::shared_ptr<Connection>& c, const std::string& command, const Reply& reply) {
    if (c && !c->silent) {
        if (c->visit.player) players_.remember(*c->visit.player);
        for (auto& [earlier, message] : reply.first)
            post(*c, earlier, message);
        post(*c, command, reply.message);
    }
    wait();
}

void GameServer::post(Connection& c, const std::string& command, const JsonObject& message) {
    JsonObject all{{"c", command.substr(0, command.find('.'))}, {"m", command.substr(command.find('.') + 1)}};
    for (auto& [member, value] : message)
        all[member] = value;
    std::string body = compress(boost::json::serialize(all)), frame;
    for (int shift = 24; shift >= 0; shift -= 8)
        frame += char(body.size() >> shift);
    c.send(frame + body);
}

asio::awaitable<void> GameServer::Socket::write(std::shared_ptr<Socket> c, std::string frame) {
    if (c->late > 0) {
        asio::steady_timer wait(c->socket.get_executor(), std::chrono::milliseconds(int64_t(c->late * 1000)));
        co_await wait.async_wait(asio::use_awaitable);
    }
    constexpr size_t most = 1000; // so many wait only for somebody who asks and never reads
    if (c->out.size() == most) c->close();
    c->out.push_back(std::move(frame));
    if (c->out.size() > 1) co_return; // whoever writes now goes on with it
    for (; !c->out.empty(); c->out.pop_front())
        co_await asio::async_write(c->socket, asio::buffer(c->out.front()), asio::use_awaitable);
}
