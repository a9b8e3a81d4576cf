// The session compared with the plain libraries on the same bytes.
#include "core/session/Frames.h"
#include "core/session/GameSocket.h"
#include "core/session/ServerLink.h"
#include "core/tools/GlobalTools.h"
#include "measure.h"
#include <libdeflate.h>
#include <nettle/md5.h>

struct Sink : Wire { // a server that never answers
    void send(std::string) override {}
};

static JsonObject heroes(int count) { // a message with this many heroes
    boost::json::array list;
    for (int i = 0; i < count; ++i)
        list.push_back({{"uid", 100000 + i}, {"name", i % 3 ? "Wanderer" : "晨旗"}, {"level", i % 90}, {"exp", i * 977},
            {"skills", {1, 2, i}}, {"power", i * 1.5}});
    return {{"list", std::move(list)}};
}

static void replies(int count, int times) {
    std::string text =
        boost::json::serialize(JsonObject{{"c", "RoleHero"}, {"m", "getHeros"}, {"data", heroes(count)}});
    std::string body = compress(text), frame = framed(body);
    ServerLink link;
    std::vector<JsonValue> kept; // freeing the messages is not measured
    auto* d = libdeflate_alloc_decompressor();
    std::string name = "a reply of " + std::to_string(text.size()) + " bytes";
    compare(
        name.c_str(),
        [&] {
            for (int i = 0; i < times; ++i) {
                link.received(frame);
                link.waiting = 0; // as if each were handled before the next one comes
            }
        },
        [&] {
            for (int i = 0; i < times; ++i) {
                std::string out(text.size(), '\0');
                libdeflate_gzip_decompress(d, body.data(), body.size(), out.data(), out.size(), nullptr);
                kept.push_back(boost::json::parse(out));
            }
        },
        1.3);
    libdeflate_free_decompressor(d);
    if (link.state == ServerLink::Down) std::puts("the connection has ended on the way: MISSED");
}

static void requests(GameSocket& socket, int count, int times) {
    const double most = count > 1 ? 1.5 : 0; // a short one takes a microsecond
    JsonObject data = heroes(count), all{{"c", "RoleTeam"}, {"m", "sethero"}, {"data", data}};
    std::string name = "a request of " + std::to_string(compact(all).size()) + " bytes";
    compare(
        name.c_str(),
        [&] {
            for (int i = 0; i < times; ++i)
                socket.Send(i % 2 ? "RoleTeam.sethero" : "RoleTeam.getinfo", data);
            socket.InitHandler(); // nobody waits for as many answers
        },
        [&] {
            for (int i = 0; i < times; ++i) {
                std::string text = boost::json::serialize(all);
                uint8_t digest[MD5_DIGEST_SIZE];
                md5_ctx context;
                md5_init(&context);
                md5_update(&context, text.size(), reinterpret_cast<const uint8_t*>(text.data()));
                md5_digest(&context, sizeof digest, digest);
            }
        },
        most);
}

int main() {
    Process process;
    auto& socket = process.one<GameSocket>();
    socket.open = [](auto&, int, auto user) {
        user->connected();
        return std::make_unique<Sink>();
    };
    socket.SocketInit();
    process.frame();
    for (int count : {1, 50, 1000})
        requests(socket, count, std::min(100, 20000 / count + 1));
    for (int count : {1, 50, 5000})
        replies(count, 20000 / count + 1);
}
