// Sends the program's log to a collector, one line for each message. Until ConnectHost() is called, the last messages
// are kept.
#pragma once
#include "engine/system/Log.h"
#include "engine/tree/Node.h"

class RemoteLog : public Component {
public:
    static constexpr size_t most = 1000, mostBytes = 4 << 20; // limits for waiting messages; the oldest are dropped
    static RemoteLog& Instance();
    ~RemoteLog();
    void StartLog(const std::string& host, int port); // collects every log message from now on
    void ConnectHost();
    void Disconnect();
    size_t waiting() const;
    void onUpdate() override;

private:
    struct Collector; // shared with the threads that write to the log
    std::shared_ptr<Collector> to_;
    std::string m_host;
    int m_port = 0, listening_ = 0;
};
