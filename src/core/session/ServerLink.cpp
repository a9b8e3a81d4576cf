#include "core/session/ServerLink.h"

ServerLink::News ServerLink::take() {
    std::lock_guard hold(lock_);
    return std::exchange(news_, {});
}

// The most that may wait, as a fight holds all messages back for minutes: an honest server then sends a few hundred
// thousand bytes. The shortest message takes as much memory as a text of a thousand.
static constexpr int64_t mostWaiting = 2 * largestMessage, shortest = 1000;

void ServerLink::received(std::string_view bytes) {
    heard += bytes.size();
    if (state == Down) return;
    try {
        frames_.SplitPackage(bytes, [this](std::string_view body) {
            size_t length = 0;
            JsonValue all = readBody(body, &length);
            length = std::max(length, size_t(shortest));
            if ((waiting += int64_t(length)) > mostWaiting) throw BadData("more messages than can wait");
            std::string command = Json(all)["c"].text() + "." + Json(all)["m"].text();
            std::lock_guard hold(lock_);
            news_.messages.push_back({std::move(command), std::move(all), length});
        });
        held = frames_.inside();
    } catch (const std::exception& e) {
        end("解析数据出错 error." + std::string(e.what()));
    }
}

void ServerLink::closed(const std::string& why) {
    end(!why.empty()       ? "connection lost: " + why
        : frames_.inside() ? "the server closed the connection inside a message"
                           : "");
}

void ServerLink::end(std::string trouble) {
    if (state == Down) return; // the first reason counts
    {
        std::lock_guard hold(lock_);
        news_.trouble = std::move(trouble);
    }
    state = Down; // only now, so that whoever sees it finds the reason
}
