// Messages from the server that arrive complete, in pieces or damaged.
#include "core/session/Frames.h"
#include "TestClient.h"
#include <gtest/gtest.h>

namespace {

using std::literals::operator""s;

std::string packet(const std::string& text) { return framed(compress(text)); }
std::string nested(size_t deep) {
    return R"({"c":"A","m":"b","data":)" + std::string(deep, '[') + std::string(deep, ']') + "}";
}

struct Heard : BaseBehaviour {
    std::string all;
    void on(const Message& m) { all += m.data().text() + " "; }
};

TEST(Frames, ArriveInPiecesOfAnySize) {
    TestClient client;
    auto& heard = client.make<Heard>("heard");
    client.socket().addCallBack("A.a", {&heard, &Heard::on});
    std::string all = packet(R"({"c":"A","m":"a","data":1})") + packet(R"({"c":"A","m":"a","data":2})");
    for (size_t piece : {size_t(1), size_t(3), all.size() - 1, all.size()})
        for (size_t i = 0; i < all.size(); i += piece)
            client.bytes(all.substr(i, piece));
    EXPECT_EQ(heard.all, "1 2 1 2 1 2 1 2 ");
}

TEST(Frames, BadOnesCloseTheConnectionAndLoseNothingElse) {
    std::string good = packet(R"({"c":"A","m":"a","data":1})"), packed = compress("{}"), damaged = packed,
                liar = packed;
    damaged[12] = char(damaged[12] ^ 1);
    liar[liar.size() - 2] = 1;
    std::string zeros = R"({"c":"A","m":"a","data":[0)";
    for (int i = 0; i < 300000; ++i)
        zeros += ",0";
    struct {
        std::string name, bytes, logged;
    } cases[] = {{"garbage", "GET / HTTP/1.1\r\n\r\n", "a frame of 1195725856 bytes"},
        {"negative", "\xff\xff\xff\xff", "a frame of"}, {"one too many", "\x01\0\0\x01"s, "a frame of 16777217 bytes"},
        {"empty", "\0\0\0\0"s, "gzip data of 0 bytes"}, {"not packed", framed(R"({"c":"A","m":"a","data":1})"), "gzip"},
        {"damaged", framed(damaged), "damaged gzip data"},
        {"wrong length", framed(liar), "gzip data with a wrong length"},
        {"bomb", packet(std::string(largestMessage + 1, ' ')), "gzip data of more than"},
        {"no JSON", packet("{"), "a message that is no JSON"},
        {"too deep", packet(nested(largestMessage >> 10)), "no JSON"},
        {"too many", packet(zeros + "]}"), "too many elements"},
        {"a list", packet("[1]"), "a message without a command"},
        {"no command", packet(R"({"c":"A","m":5})"), "without a command"}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        TestClient client;
        auto& heard = client.make<Heard>("heard");
        client.socket().addCallBack("A.a", {&heard, &Heard::on});
        client.bytes(good + c.bytes + good);
        EXPECT_EQ(heard.all, "1 ");
        EXPECT_FALSE(client.socket().Connected());
        std::string last;
        for (auto& line : client.process.log.recent())
            if (line.kind == Log::Warning) last = line.text;
        EXPECT_TRUE(last.starts_with("解析数据出错 error.") && last.find(c.logged) != last.npos) << last;
    }
}

TEST(Frames, OddButReadable) {
    struct {
        std::string sent, read;
    } cut[] = {{"\xe6\x99\xa8\xe6\x97", "晨\xef\xbf\xbd"}, {R"(\ud83d)", "\xef\xbf\xbd"},
        {R"(\ude00\\ud83d\uD83D\uDE00\ud83d\n)", "\xef\xbf\xbd\\ud83d😀\xef\xbf\xbd\n"}};
    for (auto& c : cut)
        EXPECT_EQ(Json(readBody(compress(R"({"c":"A","m":"a","data":")" + c.sent + "\"}")))["data"].text(), c.read);
    EXPECT_TRUE(Json(readBody(compress(nested(deepestMessage - 1))))["data"].isArray());
}

TEST(Packing, DecipersDesignData) {
    std::string key = "\x13\x34\x57\x79\x9b\xbc\xdf\xf1", plain = "\x01\x23\x45\x67\x89\xab\xcd\xef", none(8, '\0');
    std::string secret = DESEncrypt(plain, key, none);
    EXPECT_EQ(secret.substr(0, 8), "\x85\xe8\x13\x54\x0f\x0a\xb4\x05");
    EXPECT_EQ(DESDecrypt(secret, key, none), plain);
    for (auto& bad : {""s, "1234567"s, secret.substr(0, 8)})
        EXPECT_THROW(DESDecrypt(bad, key, none), BadData);
}

} // namespace
