// The session with the game server: signed requests go out, replies and pushes come in and reach whoever listens
// for their command, once per frame.
#pragma once
#include "core/BaseBehaviour.h"
#include "engine/Json.h"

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
    GameSocket();
    ~GameSocket();

    // lost runs once when no reply will come: the server refused (after the toast) or the request was lost while held.
    //   Socket->Send(CMD.RoleItem_use, {{"id", id}, {"num", 1}});
    Sent Send(std::string_view command, const JsonObject& data, Handler<> lost = {});
    Sent Send(std::string_view command, Handler<> lost = {});
    template <class Record>
        requires boost::describe::has_describe_members<Record>::value Sent Send(std::string_view command, const Record& data, Handler<> lost = {}) {
            return Send(command, toJson(data).as_object(), std::move(lost));
        }

    void SocketInit(Handler<bool> successBack = {}); // connects anew to the chosen server; answers once
    void Closed();
    bool Connected() const;

    void InitHandler(); // forgets all handlers and all that waits: every login starts clean
    void addCallBack(std::string_view command, SocketCallback handler);
    void removeCallBack(std::string_view command, const SocketCallback& handler);

    // While a fight is shown nothing is handed out. Ends by itself when that object is gone.
    void holdReplies(const Component* forWhom);

    // What later parts of the client lend to the session.
    std::function<void(const std::string& text)> toast;             // a short notice
    std::function<std::string(const std::string& itemId)> itemName; // coloured; empty: no such item
    Handler<> lostConnection;                                       // a request found the connection down

    void receive(Message message); // as if the server had sent it
    void onUpdate() override;

private:
    struct Link;
    std::shared_ptr<Link> link_;
};

// The commands that a panel answers to, said once in its own class:
//   Replies replies{this, {{CMD.Union_getinfo, {this, &KnightPanel::onInfo}},
//                          {CMD.Union_notify, {this, &KnightPanel::onNotify}, Replies::Alive}}};
class Replies : public FieldBase {
public:
    enum Span {
        Shown, // while the panel is shown
        Asked, // from ask() until it hides: for panels that open with the answer
        Alive, // as long as it exists
    };
    struct Row {
        std::string_view command;
        GameSocket::SocketCallback handler;
        Span span = Shown;
    };
    Replies(Component* owner, std::vector<Row> rows);
    ~Replies();
    Sent ask(std::string_view command, const JsonObject& data = {}); // an empty object sends no payload
    void bind(Node&) override;
    void enabled(bool on) override;

private:
    void listen(Span span, bool on);
    std::vector<Row> rows_;
    bool listening_[3] = {};
};
