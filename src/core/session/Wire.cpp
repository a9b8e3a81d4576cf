#include "core/session/Wire.h"
#include <atomic>
#include <boost/asio.hpp>
#include <deque>
#include <thread>

using boost::asio::ip::tcp;
using Error = boost::system::error_code;

namespace {

// The data of the thread. It lives until both the thread and the wire have ended.
struct Line {
    std::shared_ptr<Wire::User> user;
    boost::asio::io_context io;
    tcp::socket socket{io};
    std::deque<std::string> out;
    std::string in = std::string(1 << 16, '\0');
    std::atomic<bool> resolving = true;
    bool open = false, over = false;

    void run(const std::string& host, int port) {
        Error e;
        bool good = port >= 1 && port <= 65535;
        auto found = good ? tcp::resolver(io).resolve(host, std::to_string(port), e) : tcp::resolver::results_type();
        resolving = false;
        if (!good || e) return end(good ? e.message() : "there is no port " + std::to_string(port));
        boost::asio::async_connect(socket, found, [this](Error e, const tcp::endpoint&) {
            if (e) return end(e.message());
            socket.set_option(tcp::no_delay(true), e);
            open = true;
            user->connected();
            read();
            if (!out.empty()) write();
        });
        io.run();
    }
    void read() {
        socket.async_read_some(boost::asio::buffer(in), [this](Error e, size_t n) {
            if (e) return end(e == boost::asio::error::eof ? "" : e.message());
            user->received({in.data(), n});
            if (!over) read();
        });
    }
    void send(std::string bytes) {
        out.push_back(std::move(bytes));
        if (open && out.size() == 1) write();
    }
    void write() {
        boost::asio::async_write(socket, boost::asio::buffer(out.front()), [this](Error e, size_t n) {
            if (e) return end(e.message());
            out.pop_front();
            user->sent(n);
            if (!out.empty()) write();
        });
    }
    void end(const std::string& why) {
        if (over) return;
        stop();
        user->closed(why);
    }
    void stop() {
        Error ignored;
        socket.shutdown(tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
        io.stop();
        over = true;
    }
};

class TcpWire : public Wire {
public:
    TcpWire(const std::string& host, int port, std::shared_ptr<User> user) {
        line_->user = std::move(user);
        thread_ = std::thread([line = line_, host, port] { line->run(host, port); });
    }
    ~TcpWire() override {
        boost::asio::post(line_->io, [line = line_.get()] { line->stop(); });
        if (line_->resolving)
            thread_.detach(); // don't wait for a slow name server
        else
            thread_.join();
    }
    void send(std::string bytes) override {
        boost::asio::post(line_->io,
            [line = line_.get(), b = std::move(bytes)]() mutable { line->send(std::move(b)); });
    }

private:
    std::shared_ptr<Line> line_ = std::make_shared<Line>();
    std::thread thread_;
};

} // namespace

std::unique_ptr<Wire> openTcp(const std::string& host, int port, std::shared_ptr<Wire::User> user) {
    return std::make_unique<TcpWire>(host, port, std::move(user));
}
