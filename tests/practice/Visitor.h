// A client of bare sockets: frames, signs and unpacks by itself.
#pragma once
#include "core/login/LoginMsg.h"
#include "engine/system/Json.h"
#include "practice/Bytes.h"
#include <boost/asio.hpp>
#include <filesystem>
#include <fstream>
#include <libdeflate.h>
#include <random>

inline std::string gunzip(std::string_view packed) {
    std::string out(1 << 20, '\0');
    size_t size = 0;
    auto* d = libdeflate_alloc_decompressor();
    bool good = libdeflate_gzip_decompress(d, packed.data(), packed.size(), out.data(), out.size(), &size) ==
                LIBDEFLATE_SUCCESS;
    libdeflate_free_decompressor(d);
    return good ? out.substr(0, size) : "(not packed)";
}

inline std::string at(const JsonValue& in, const std::string& path) { // "change.items.delete.0"; empty: it is not there
    Json j = in;
    for (size_t from = 0, to; from <= path.size(); from = to + 1) {
        to = std::min(path.find('.', from), path.size());
        std::string name = path.substr(from, to - from);
        j = j.isArray() ? j[std::atoi(name.c_str())] : j[name];
    }
    return j.isObject() || j.isArray() ? compact(j.value()) : j.text();
}

class Visitor {
public:
    inline static const std::string salt = [] {
        std::string text = practice::contents("assets/GameSetting.txt").value_or(""), name = "SignSalt = ";
        return text.substr(text.find(name) + name.size(), 11);
    }();
    explicit Visitor(int port)
        : stream_(boost::asio::ip::tcp::endpoint(boost::asio::ip::address_v4::loopback(), uint16_t(port))) {}
    bool connected() { return bool(stream_); }

    void sendBytes(const std::string& body) {
        std::string frame;
        for (int shift = 24; shift >= 0; shift -= 8)
            frame += char(body.size() >> shift);
        stream_ << frame + body << std::flush;
    }
    void send(const std::string& command, const JsonObject& data = {}) {
        auto dot = command.find('.');
        std::string text =
            compact(JsonObject{{"c", command.substr(0, dot)}, {"m", command.substr(dot + 1)}, {"data", data}});
        sendBytes(text.substr(0, text.size() - 1) + ",\"s\":\"" + practice::signature(text, salt) + "\"}");
    }
    JsonValue receive(int patience = 2) { // null: nothing came within these seconds, or the server hung up
        stream_.expires_after(std::chrono::seconds(patience));
        unsigned char head[4] = {};
        if (!stream_.read(reinterpret_cast<char*>(head), 4)) return {};
        std::string body(size_t(head[0] << 24 | head[1] << 16 | head[2] << 8 | head[3]), '\0');
        return stream_.read(body.data(), long(body.size())) ? boost::json::parse(gunzip(body)) : JsonValue();
    }
    JsonValue ask(const std::string& command, const JsonObject& data = {}) { // what is pushed before the answer is lost
        constexpr int busy = 20;                                             // the machine may be
        send(command, data);
        JsonValue answer = receive(busy);
        while (!answer.is_null() && at(answer, "c") + "." + at(answer, "m") != command)
            answer = receive(busy);
        return answer;
    }
    JsonValue login(const std::string& account) {
        return ask("Role.logins", {{"token", LoginMsg::GetMD5(account + salt)}, {"userName", account}});
    }

private:
    boost::asio::ip::tcp::iostream stream_;
};

// A folder that is gone with the test.
struct TemporaryFolder {
    std::string path = std::filesystem::temp_directory_path() / ("practice" + std::to_string(std::random_device()()));
    TemporaryFolder() { std::filesystem::create_directories(path + "/replies"); }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    std::string write(const std::string& name, const std::string& text) const {
        std::ofstream(path + "/" + name) << text;
        return path + "/" + name;
    }
};
