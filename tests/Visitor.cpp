#include "Visitor.h"
#include "core/login/LoginMsg.h"
#include "engine/system/Files.h"
#include "practice/servers/Bytes.h"
#include <boost/asio/ip/tcp.hpp>
#include <filesystem>
#include <fstream>
#include <libdeflate.h>
#include <random>

using boost::asio::ip::tcp;

std::string gunzip(std::string_view packed) {
    std::string out(1 << 20, '\0');
    size_t size = 0;
    auto* d = libdeflate_alloc_decompressor();
    bool good = libdeflate_gzip_decompress(d, packed.data(), packed.size(), out.data(), out.size(), &size) ==
                LIBDEFLATE_SUCCESS;
    libdeflate_free_decompressor(d);
    return good ? out.substr(0, size) : "(not packed)";
}

std::string at(const JsonValue& in, const std::string& path) {
    Json j = in;
    for (size_t from = 0, to; from <= path.size(); from = to + 1) {
        to = std::min(path.find('.', from), path.size());
        std::string name = path.substr(from, to - from);
        j = j.isArray() ? j[std::atoi(name.c_str())] : j[name];
    }
    return j.isObject() || j.isArray() ? compact(j.value()) : j.text();
}

struct Visitor::Line {
    tcp::iostream stream;
};

const std::string Visitor::salt = [] {
    std::string text = practice::contents(besideProgram("assets/GameSetting.txt")).value_or(""), name = "SignSalt = ";
    const size_t found = text.find(name); // a program without its assets still starts, and can say what it lacks
    return found == text.npos ? "" : text.substr(found + name.size(), 11);
}();

Visitor::Visitor(int port)
    : line_(new Line{tcp::iostream(tcp::endpoint(boost::asio::ip::address_v4::loopback(), uint16_t(port)))}) {}
Visitor::~Visitor() = default;

bool Visitor::connected() { return bool(line_->stream); }

constexpr int busy = 120; // seconds, as the machine may be busy

void Visitor::sendBytes(const std::string& body) {
    line_->stream.expires_after(std::chrono::seconds(busy));
    std::string frame;
    for (int shift = 24; shift >= 0; shift -= 8)
        frame += char(body.size() >> shift);
    line_->stream << frame + body << std::flush;
}

std::string Visitor::request(const std::string& command, const JsonObject& data) {
    auto dot = command.find('.');
    std::string text =
        compact(JsonObject{{"c", command.substr(0, dot)}, {"m", command.substr(dot + 1)}, {"data", data}});
    return text.substr(0, text.size() - 1) + ",\"s\":\"" + practice::signature(text, salt) + "\"}";
}

void Visitor::send(const std::string& command, const JsonObject& data) { sendBytes(request(command, data)); }

JsonValue Visitor::receive() {
    auto& stream = line_->stream;
    stream.expires_after(std::chrono::seconds(busy));
    unsigned char head[4] = {};
    if (!stream.read(reinterpret_cast<char*>(head), 4)) return {};
    std::string body(size_t(head[0] << 24 | head[1] << 16 | head[2] << 8 | head[3]), '\0');
    return stream.read(body.data(), long(body.size())) ? boost::json::parse(gunzip(body)) : JsonValue();
}

JsonValue Visitor::ask(const std::string& command, const JsonObject& data) {
    send(command, data);
    return hear(command);
}

JsonValue Visitor::hear(const std::string& command) {
    JsonValue answer = receive();
    while (!answer.is_null() && at(answer, "c") + "." + at(answer, "m") != command)
        answer = receive();
    return answer;
}

JsonValue Visitor::login(const std::string& account) {
    return ask("Role.logins", {{"token", LoginMsg::GetMD5(account + salt)}, {"userName", account}});
}

TemporaryFolder::TemporaryFolder()
    : path(std::filesystem::temp_directory_path() / ("practice" + std::to_string(std::random_device()()))) {
    std::filesystem::create_directories(path + "/replies");
}
TemporaryFolder::~TemporaryFolder() { std::filesystem::remove_all(path); }

std::string TemporaryFolder::write(const std::string& name, const std::string& text) const {
    std::ofstream(path + "/" + name) << text;
    return path + "/" + name;
}
