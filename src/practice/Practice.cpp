#include "practice/Practice.h"
#include "core/login/LoginMsg.h"
#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include "practice/servers/Bytes.h"
#include "practice/servers/GameServer.h"
#include "practice/servers/Phone.h"
#include "practice/servers/WebService.h"
#include <boost/asio.hpp>
#include <filesystem>
#include <future>
#include <random>
#include <thread>

namespace asio = boost::asio;
using namespace practice;

static constexpr int servers = 10; // servers.json lists them

static std::string ticket() { // a new one for each start; nobody can guess it
    std::random_device chance;
    std::string text;
    for (int i = 0; i < 8; ++i)
        text += std::to_string(chance()) + " ";
    return LoginMsg::GetMD5(text);
}

// Without it nobody's signature fits.
static std::string salt(const World& world, const PracticeOptions& options, Log& log) {
    std::string salt = world.setting("SignSalt");
    if (!salt.empty()) return salt;
    log.error("the settings in " + options.assets + " have no SignSalt: every request will be refused");
    return ticket();
}

struct Practice::Parts {
    PracticeOptions options;
    std::shared_ptr<Log> log = std::make_shared<Log>();
    // A chosen level is for trying things out, so nothing is kept.
    Files files{*log, options.folder, options.data, options.level ? Files::Forgets : Files::Keeps};
    Players players{files, options.clock};
    World world{options, *log, players.last()};
    std::string salt = ::salt(world, options, *log);
    std::string ticket = ::ticket();
    asio::io_context io{1};
    Answers answers{options, files, players, world, salt, ticket, *log};
    GameServer game{io, servers, salt, options, answers, players, world, *log};
    WebService web{io, options, files, players, world, ports(), salt, *log};
    asio::steady_timer fall{io}, saving{io};
    bool saved = true; // the last time
    std::thread thread;

    explicit Parts(PracticeOptions o) : options(std::move(o)) {
        answers.designDataAddress = web.address() + "/design/data";
        if (options.away > 0) turn(false);
        asio::post(io, [this] {
            game.pass(world.behind());
            save();
        });
        thread = std::thread([this] { io.run(); });
    }
    ~Parts() {
        io.stop();
        thread.join();
    }
    void save() {
        // The device may have slept, and with it the timer for what is due.
        game.pass(0);
        const bool before = std::exchange(saved, players.save());
        if (before && !saved)
            game.warn("进度暂时存不下来，磁盘可能满了。腾出一些空间后会自动保存，在那之前请不要关闭游戏。");
        if (!before && saved) game.warn("进度已经存好了。");
        saving.expires_after(std::chrono::milliseconds(250));
        saving.async_wait([this](boost::system::error_code stopped) {
            if (!stopped) save();
        });
    }
    void turn(bool away) {
        fall.expires_after(std::chrono::milliseconds(int64_t(away ? 10000 : options.away * 1000)));
        fall.async_wait([this, away](boost::system::error_code stopped) {
            if (stopped) return;
            away ? game.open() : game.close();
            log->info(away ? "the game server is back" : "the game server is away");
            turn(!away);
        });
    }
    std::vector<int> ports() const {
        std::vector<int> out;
        for (int i = 1; i <= servers; ++i)
            out.push_back(game.port(i));
        return out;
    }
    // Runs it on the thread of the servers, and waits for it and for what is due then.
    void run(const std::function<void()>& what) {
        auto all = [&] {
            what();
            game.pass(0);
        };
        asio::post(io, std::packaged_task<void()>(all)).get();
    }
};

struct Practice::Line : Wire {
    Line(std::shared_ptr<Parts> p, int port, std::shared_ptr<User> user) : parts(p) {
        p->run([&] { connection = p->game.connect(port, std::move(user)); });
    }
    ~Line() override {
        if (auto p = parts.lock()) p->run([this] { connection->close(); });
    }
    void send(std::string bytes) override {
        constexpr size_t head = 4; // the length
        if (auto p = parts.lock()) p->run([&] { p->game.answer(connection, bytes.substr(head)); });
    }
    const std::weak_ptr<Parts> parts;
    std::shared_ptr<GameServer::Connection> connection;
};

bool Practice::forget(const std::string& data) {
    Log log;
    auto alone = Files(log, "", data).hold(Players::lock);
    if (alone) std::filesystem::remove_all(data);
    return bool(alone);
}

Practice::Practice(PracticeOptions options) : parts_(std::make_shared<Parts>(std::move(options))) {}
Practice::~Practice() = default;
int Practice::port(int server) const { return parts_->game.port(server); }
std::string Practice::address() const { return parts_->web.address(); }
Log& Practice::log() const { return *parts_->log; }

void Practice::stop() {
    parts_->run([this] { parts_->game.close(); });
}
void Practice::start() {
    parts_->run([this] { parts_->game.open(); });
}

void Practice::pass(double seconds) {
    parts_->run([this, seconds] { parts_->game.pass(seconds); });
}

void Practice::show(const std::string& sample) {
    const std::string file = parts_->options.folder + "/samples/" + sample + ".json";
    if (std::filesystem::exists(file)) parts_->run([&] { parts_->game.push(file); });
}

OpenWire Practice::line() const {
    return [parts = std::weak_ptr(parts_)](auto&, int port, auto user) {
        return std::make_unique<Line>(parts.lock(), port, std::move(user));
    };
}

std::unique_ptr<HostBridge> Practice::host() {
    auto paid = [parts = std::weak_ptr(parts_)](const JsonObject& payment) {
        if (auto p = parts.lock()) p->run([&] { p->game.deliver(payment); });
    };
    return std::make_unique<Phone>(
        PhoneOptions{address(), parts_->ticket, parts_->options.late, parts_->options.refuse, paid}, parts_->log);
}
