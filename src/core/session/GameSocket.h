// The session with the game server: signed requests go out, replies and pushes come in and reach whoever listens
// for their command, once per frame.
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/Wire.h"
#include "engine/system/Json.h"
#include <deque>
#include <map>

// One decoded message, shared by all who hear it. A reply comes under the command of its request.
struct Message {
    std::string command; // "Role.getInfo"
    JsonValue all;       // "c", "m", "data" and sometimes "error" and "change"
    Json operator[](std::string_view member) const { return Json(all)[member]; }
    Json data() const { return (*this)["data"]; }
};

// What became of a request.
enum class Sent {
    Sent,
    Held,    // the connection is down; the request may go out later
    Dropped, // the same command is still unanswered
};

class GameSocket : public BaseBehaviour {
public:
    using SocketCallback = Handler<const Message&>;
    ~GameSocket();

    // lost runs once when no reply will come: the server refused (after the toast), or the connection was lost.
    //   Socket->Send(CMD.RoleItem_use, {{"id", id}, {"num", 1}});
    Sent Send(std::string_view command, const JsonObject& data, Handler<> lost = {});
    Sent Send(std::string_view command, Handler<> lost = {});
    template <class Record>
        requires boost::describe::has_describe_members<Record>::value Sent Send(std::string_view command,
            const Record& data, Handler<> lost = {}) {
            return Send(command, toJson(data).as_object(), std::move(lost));
        }
    void SendMessage(std::string_view record); // of fixed layout, behind its length

    // Connects anew to the chosen server. Tells once whether it did; when called again before that, only the last
    // caller is told.
    void SocketInit(Handler<bool> successBack = {});
    void Closed();
    bool Connected() const;
    size_t cacheBytes() const;                           // of a message that has not arrived as a whole
    bool asking() const { return !lastSendStr.empty(); } // the last request is unanswered
    std::string IP;                                      // of the last attempt
    int PORT = 0;

    void InitHandler(); // forgets all handlers and all that waits: every login starts clean
    void addCallBack(std::string_view command, SocketCallback handler);
    void removeCallBack(std::string_view command, const SocketCallback& handler);

    // While a fight is shown nothing is handed out. Ends with nullptr, and by itself when that object is gone.
    void holdReplies(const Component* forWhom) { fight_ = forWhom; }

    // A request that finds the connection down is held back, the last one only, and the player is asked.
    void showConnect();
    void DialogBack(bool yes); // connect again, sign in again and send what was held back; or leave the game
    void sendLostMsg();

    // from the design data, coloured; empty: no such item
    std::function<std::string(const std::string& itemId)> itemName;
    bool started = false; // the start-up is over: everybody may use the session
    OpenWire open = openTcp;

    void receive(Message message); // as if the server had sent it
    void onUpdate() override;

private:
    struct Link; // one connection and what it has brought
    struct Request {
        std::string command, text;
        Handler<> lost;
    };
    struct CallbackContext { // one call that waits for its frame
        SocketCallback func;
        std::shared_ptr<const Message> data;
        std::vector<SocketCallback> change; // run first
        Handler<> lost;                     // runs last
    };
    Sent guarded(std::string_view command, std::string text, Handler<> lost);
    Sent SendMessage(Request request);
    void collect();
    void checkConnect();
    void answer(bool connected);
    void checkUpdateFun();
    void run(const CallbackContext& call);
    void lose(Handler<> lost);
    std::vector<SocketCallback> listeners(std::string_view command);
    void OnErrorHandler(const Message& message);
    void OnChange(const Message& message);

    std::map<std::string, std::vector<SocketCallback>, std::less<>> handler;
    std::deque<CallbackContext> callbackList;
    std::string lastSendStr;                                // unanswered: the same command is not sent again
    double delaySend = 0;                                   // before this moment
    Request lostSendStr;                                    // held back
    std::vector<std::pair<std::string, Handler<>>> asking_; // who wants to know when no reply comes
    Ref<const Component> fight_;

    std::shared_ptr<Link> link_;
    std::unique_ptr<Wire> clientSocket;
    Handler<bool> _successBack;
    double connecting_ = -1; // since when, in real seconds; -1: no attempt is running
};
