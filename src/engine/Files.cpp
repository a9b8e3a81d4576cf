#include "engine/Files.h"
#include "engine/Log.h"
#include <algorithm>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <unistd.h>

namespace fs = std::filesystem;

static bool proper(std::string_view name) { return !name.empty() && name[0] != '/' && name.find("..") == name.npos && name.find('\0') == name.npos; }

static std::optional<std::string> read(const std::string& path) {
    std::ifstream in(path, std::ios::binary | std::ios::ate);
    if (!in || fs::is_directory(path)) return {};
    std::string all(size_t(in.tellg()), '\0');
    in.seekg(0).read(all.data(), std::streamsize(all.size()));
    if (!in) return {};
    return all;
}

Files::Files(Log& log, std::string assets, std::string data) : log_(log), assets_(std::move(assets)), data_(std::move(data)) {
    std::error_code ec;
    if (!data_.empty()) fs::create_directories(data_, ec);
    if (ec) log_.error("cannot make the folder " + data_ + ": " + ec.message());
}

std::optional<std::string> Files::asset(std::string_view name) const { return proper(name) ? read(assets_ + "/" + std::string(name)) : std::nullopt; }

std::vector<std::string> Files::assets(std::string_view folder) const {
    std::vector<std::string> out;
    std::error_code ec;
    if (proper(folder))
        for (auto& e : fs::directory_iterator(assets_ + "/" + std::string(folder), ec)) out.push_back(e.path().filename().string());
    std::ranges::sort(out);
    return out;
}

std::string Files::pathOf(std::string_view name) const { return data_ + "/" + std::string(name); }

std::optional<std::string> Files::load(std::string_view name) const {
    if (!proper(name)) return {};
    if (!data_.empty()) return read(pathOf(name));
    auto at = std::ranges::find(memory_, name, &std::pair<std::string, std::string>::first);
    return at == memory_.end() ? std::nullopt : std::optional(at->second);
}

bool Files::save(std::string_view name, std::string_view bytes) {
    if (!proper(name)) return false;
    if (data_.empty()) {
        remove(name);
        memory_.emplace_back(name, bytes);
        return true;
    }
    std::string path = pathOf(name), beside = path + ".new";
    int f = ::open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    bool good = f >= 0;
    for (size_t done = 0; good && done < bytes.size();) {
        ssize_t n = ::write(f, bytes.data() + done, bytes.size() - done);
        good = n > 0;
        done += size_t(std::max<ssize_t>(n, 0));
    }
    good = good && ::fsync(f) == 0;
    int why = errno;
    if (f >= 0) good = ::close(f) == 0 && good;
    good = good && ::rename(beside.c_str(), path.c_str()) == 0;
    if (good) return true;
    log_.error("cannot save " + path + ": " + std::strerror(why ? why : errno));
    ::unlink(beside.c_str());
    return false;
}

void Files::remove(std::string_view name) {
    if (!proper(name)) return;
    if (data_.empty())
        std::erase_if(memory_, [&](auto& f) { return f.first == name; });
    else
        ::unlink(pathOf(name).c_str());
}
