#include "engine/system/Files.h"
#include "engine/system/Log.h"
#include <algorithm>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <sys/file.h>
#include <unistd.h>

namespace fs = std::filesystem;

static bool proper(std::string_view name) {
    return !name.empty() && name[0] != '/' && name.find("..") == name.npos && name.find('\0') == name.npos;
}

static std::optional<std::string> read(const std::string& path) {
    std::error_code ec;
    if (!fs::is_regular_file(path, ec)) return {}; // opening a pipe would wait forever
    std::ifstream in(path, std::ios::binary | std::ios::ate);
    if (!in) return {};
    std::string all(size_t(in.tellg()), '\0');
    in.seekg(0).read(all.data(), std::streamsize(all.size()));
    if (!in) return {};
    return all;
}

static bool write(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t n = ::write(file, bytes.data(), bytes.size());
        if (n < 0 && errno != EINTR) return false;
        bytes.remove_prefix(size_t(std::max<ssize_t>(n, 0)));
    }
    return true;
}

static constexpr std::string_view unfinished = ".new.";

Files::Files(Log& log, std::string assets, std::string data, Memory memory)
    : log_(log), assets_(std::move(assets)), data_(std::move(data)), keeps_(memory == Keeps && !data_.empty()) {
    std::error_code ec;
    if (!keeps_) return;
    auto yesterday = fs::file_time_type::clock::now() - std::chrono::hours(24); // newer ones may still be growing
    std::vector<fs::path> left;
    for (fs::recursive_directory_iterator e(data_, ec), end; !ec && e != end; e.increment(ec)) {
        std::string file = e->path().filename();
        std::error_code gone;
        size_t mark = file.rfind(unfinished);
        if (mark != file.npos && file.size() == mark + unfinished.size() + 6 && e->last_write_time(gone) < yesterday)
            left.push_back(e->path());
    }
    for (auto& file : left)
        fs::remove(file, ec);
}

std::optional<std::string> Files::asset(std::string_view name) const {
    return proper(name) ? read(assets_ + "/" + std::string(name)) : std::nullopt;
}

static std::vector<std::string> namesIn(const std::string& folder) {
    std::vector<std::string> out;
    std::error_code ec;
    for (fs::directory_iterator e(folder, ec), end; !ec && e != end; e.increment(ec))
        out.push_back(e->path().filename().string());
    std::ranges::sort(out);
    return out;
}

std::vector<std::string> Files::assets(std::string_view folder) const {
    return proper(folder) ? namesIn(assets_ + "/" + std::string(folder)) : std::vector<std::string>();
}

std::vector<std::string> Files::kept(std::string_view folder) const {
    return proper(folder) && !data_.empty() ? namesIn(pathOf(folder)) : std::vector<std::string>();
}

std::optional<std::string> Files::load(std::string_view name) const {
    if (!proper(name)) return {};
    if (auto at = memory_.find(name); at != memory_.end()) return at->second;
    return data_.empty() ? std::nullopt : read(pathOf(name));
}

bool Files::save(std::string_view name, std::string_view bytes, Disk disk) {
    if (!proper(name)) {
        log_.error("no name for a file: " + std::string(name));
        return false;
    }
    if (!keeps_) {
        memory_.insert_or_assign(std::string(name), bytes);
        return true;
    }
    // A unique name, as another program may save at the same time.
    std::string path = pathOf(name), beside = path + std::string(unfinished) + "XXXXXX";
    std::error_code ec;
    fs::create_directories(fs::path(path).parent_path(), ec);
    int file = ::mkostemp(beside.data(), O_CLOEXEC);
    bool good = file >= 0 && write(file, bytes) && (disk == Soon || ::fsync(file) == 0) &&
                ::rename(beside.c_str(), path.c_str()) == 0;
    if (!good) {
        std::string why = ec ? ec.message() : std::generic_category().message(errno); // for a folder that can't be made
        log_.error("cannot save " + path + ": " + why);
        if (file >= 0) ::unlink(beside.c_str());
    }
    if (file >= 0) ::close(file);
    return good;
}

void Files::remove(std::string_view name) {
    if (!proper(name)) return;
    if (keeps_)
        ::unlink(pathOf(name).c_str());
    else
        memory_.insert_or_assign(std::string(name), std::nullopt);
}

void Files::setAside(std::string_view name) {
    std::string aside = std::string(name) + ".broken";
    std::error_code ec;
    if (!proper(name) || !keeps_) return remove(name);
    fs::rename(pathOf(name), pathOf(aside), ec);
    if (ec != std::errc::no_such_file_or_directory)
        log_.error("cannot read " + std::string(name) + "; " +
                   (ec ? "nor set it aside: " + ec.message() : "it is kept as " + aside));
}

std::shared_ptr<void> Files::hold(std::string_view name) const {
    auto lock = std::shared_ptr<int>(new int(-1), [](int* file) {
        if (*file >= 0) ::close(*file);
        delete file;
    });
    if (!proper(name) || !keeps_) return lock;
    std::error_code ec;
    fs::create_directories(fs::path(pathOf(name)).parent_path(), ec);
    *lock = ::open(pathOf(name).c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    const bool taken = *lock >= 0 && ::flock(*lock, LOCK_EX | LOCK_NB) && errno == EWOULDBLOCK;
    return taken ? nullptr : lock; // if no lock file can be made, nobody else has it either
}

std::string besideProgram(std::string_view name) { return fs::read_symlink("/proc/self/exe").parent_path() / name; }
