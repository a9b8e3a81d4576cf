// The session with a real socket.
#include "TestClient.h"
#include "core/session/Frames.h"
#include "core/tools/GlobalTools.h"
#include <boost/asio.hpp>
#include <gtest/gtest.h>
#include <thread>

namespace {

using boost::asio::ip::tcp;
using std::literals::operator""s;
using namespace std::chrono_literals;

struct RealClient : TestClient {
    RealClient() : TestClient(SignedOut) {
        socket().started = true;
        socket().open = openTcp;
        GlobalTools::current().GameIP = "127.0.0.1";
        GlobalTools::current().GamePort = server.local_endpoint().port();
        ear = &make<Ear>("ear");
        socket().addCallBack("A.a", {ear, [this](const Message& m) { ear->heard += m.data().text() + " "; }});
        socket().addCallBack("A.end", {ear, [this](const Message&) { socket().Closed(); }});
    }
    struct Ear : Component {
        std::string heard;
        void connected(bool yes) { heard += yes ? "connected " : "failed "; }
    };
    void connect() { socket().SocketInit({ear, &Ear::connected}); }
    tcp::iostream accept() {
        tcp::iostream s;
        server.accept(s.socket());
        return s;
    }
    template <class F> bool until(F done) {
        for (auto end = std::chrono::steady_clock::now() + 60s; !done(); step(), std::this_thread::sleep_for(1ms))
            if (std::chrono::steady_clock::now() > end) return false;
        return true;
    }
    bool hears(const std::string& what) {
        bool good = until([&] { return ear->heard == what; });
        EXPECT_EQ(std::exchange(ear->heard, ""), what);
        return good;
    }
    boost::asio::io_context io;
    tcp::acceptor server{io, {boost::asio::ip::address_v4::loopback(), 0}};
    Ear* ear;
};

std::string message(const std::string& text) { return framed(compress(text)); }

TEST(Wire, CarriesBothWaysAndEndsFromWithin) {
    RealClient client;
    client.connect();
    auto server = client.accept();
    ASSERT_TRUE(client.hears("connected "));
    client.socket().Send("A.a", {{"text", std::string(300000, 'x')}});
    std::string got(300000, '\0');
    EXPECT_TRUE(server.read(got.data(), long(got.size()))); // larger than a packet
    std::string large = R"({"c":"A","m":"a","data":1,"more":")" + std::string(3 << 20, 'x') + "\"}";
    server << message(large) << message(R"({"c":"A","m":"a","data":2})") << message(R"({"c":"A","m":"end"})")
           << std::flush;
    EXPECT_TRUE(client.hears("1 2 "));
    EXPECT_TRUE(client.until([&] { return !client.socket().Connected(); }));
    EXPECT_NE(server.get(), EOF); // the rest of the request
    client.connect();
    auto again = client.accept();
    server << message(R"({"c":"A","m":"a","data":"old"})") << std::flush;
    again << message(R"({"c":"A","m":"a","data":3})") << std::flush;
    EXPECT_TRUE(client.hears("connected 3 "));
}

TEST(Wire, EndsThatNobodyWishes) {
    RealClient client;
    client.connect();
    {
        auto server = client.accept();
        ASSERT_TRUE(client.hears("connected "));
        server << message(R"({"c":"A","m":"a","data":1})") << "\0\0\0\x09half"s << std::flush;
    }
    EXPECT_TRUE(client.hears("1 "));
    EXPECT_TRUE(client.until([&] { return !client.process.log.recent().empty(); }));
    EXPECT_EQ(client.process.log.recent()[0].text, "the server closed the connection inside a message");
    EXPECT_FALSE(client.socket().Connected());
    client.server.close();
    for (int port : {client.socket().PORT, 0, 65536 + client.socket().PORT}) { // a closed port, and invalid ones
        GlobalTools::current().GamePort = port;
        client.connect();
        EXPECT_TRUE(client.hears("failed "));
    }
}

} // namespace
