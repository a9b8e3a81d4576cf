#include "core/session/RemoteLog.h"
#include "core/session/Wire.h"
#include "engine/Process.h"
#include <deque>
#include <nettle/base64.h>

static std::string base64(std::string_view s) {
    std::string out(BASE64_ENCODE_RAW_LENGTH(s.size()), '\0');
    base64_encode_raw(out.data(), s.size(), reinterpret_cast<const uint8_t*>(s.data()));
    return out;
}

static std::string lineOf(const Log::Line& entry) { // stack traces are not available
    const char* type = entry.kind == Log::Error ? "Error" : entry.kind == Log::Warning ? "Warning" : "Log";
    return "CMD_LOG {\"log\":\"" + base64(entry.text) + "\",\"stack\":\"\",\"type\":\"" + base64(type) + "\"}\r\n";
}

struct RemoteLog::Collector : Wire::User {
    std::mutex lock;
    std::deque<Log::Line> m_logList;
    std::unique_ptr<Wire> m_socket; // used while the lock is held, but destroyed outside it
    bool open = false, sending = false, over = false;
    std::string trouble;
    size_t bytes = 0; // size of the waiting lines

    void EngineLogHandler(const Log::Line& entry) {
        std::lock_guard hold(lock);
        m_logList.push_back(entry);
        bytes += entry.text.size();
        while (m_logList.size() > most || (bytes > mostBytes && m_logList.size() > 1))
            drop();
        next();
    }
    void drop() {
        bytes -= m_logList.front().text.size();
        m_logList.pop_front();
    }
    void next() { // only one line is sent at a time
        if (!open || sending || !m_socket || m_logList.empty()) return;
        m_socket->send(lineOf(m_logList.front()));
        drop();
        sending = true;
    }
    void connected() override {
        std::lock_guard hold(lock);
        open = sending = true;
        if (m_socket) m_socket->send("CMD_START Linux\r\n");
    }
    void sent(size_t) override {
        std::lock_guard hold(lock);
        sending = false;
        next();
    }
    void received(std::string_view) override {}
    void closed(const std::string& why) override {
        std::lock_guard hold(lock);
        open = sending = false;
        over = true;
        trouble = why.empty() ? "RemoteLog网络连接已经断开。" : "RemoteLog网络错误：" + why;
    }
};

RemoteLog& RemoteLog::Instance() { return Process::current().one<RemoteLog>(); }

RemoteLog::~RemoteLog() {
    if (!to_) return;
    process().log.unlisten(listening_);
    Disconnect();
}

void RemoteLog::StartLog(const std::string& host, int port) {
    m_host = host;
    m_port = port;
    if (to_) return;
    to_ = std::make_shared<Collector>();
    listening_ = process().log.listen([to = to_](const Log::Line& entry) { to->EngineLogHandler(entry); });
}

void RemoteLog::ConnectHost() {
    if (!to_) return;
    std::lock_guard hold(to_->lock);
    if (!to_->m_socket) to_->m_socket = openTcp(m_host, m_port, to_);
}

void RemoteLog::Disconnect() {
    std::unique_ptr<Wire> last; // destroyed after the lock is released, as its thread may wait for the lock
    if (!to_) return;
    std::lock_guard hold(to_->lock);
    last = std::move(to_->m_socket);
    to_->open = to_->sending = to_->over = false;
}

void RemoteLog::onUpdate() {
    std::string trouble;
    if (to_) {
        std::lock_guard hold(to_->lock);
        if (to_->over) trouble = to_->trouble;
    }
    if (trouble.empty()) return;
    Disconnect();
    process().log.warning(trouble);
}

size_t RemoteLog::waiting() const {
    if (!to_) return 0;
    std::lock_guard hold(to_->lock);
    return to_->m_logList.size();
}
