// The session with the game server. Signed requests go out; replies and pushes are handed out once a frame to all who
// listen for their command. A request made by a tap also gets its own answer:
//   Socket->Ask(CMD.Mall_buy, {{"id", id}}, {this, [this, id](auto&) { bought(id); }});
//   Socket->AskInTurn(CMD.RoleEmail_fetch, {{"id", id}}); // for a list with a button in each row
//   Socket->AskNewest(CMD.Role_info, {{"uid", uid}}, {this, &PlayerInfoPanel::onInfoBack}); // for what a window shows
#pragma once
#include "core/models/BaseData.h"
#include "core/session/Wire.h"
#include <deque>
#include <map>
#include <optional>

// A decoded message, shared by all its listeners. A reply has the same command as its request.
struct Message {
    std::string command; // "Role.getInfo"
    JsonValue all;       // "c", "m", "data" and sometimes "error" and "change"
    size_t length = 0;   // of its JSON text
    Json operator[](std::string_view member) const { return Json(all)[member]; }
    Json data() const { return (*this)["data"]; }

    // What was told as a record, or one member of it, such as a list.
    //   detailPanel->list->fill(msg.as<std::vector<Member>>("list"));
    template <class T> T as() const { return BaseData::json2info<T>(data()); }
    template <class T> T as(std::string_view member) const { return BaseData::json2info<T>(data()[member], member); }
};

// What became of a request.
enum class Sent {
    Sent,
    Held,    // the connection is down: what no tap has asked for, or what only reads, may go out later
    Dropped, // the same is still unanswered, the panel's state is not known yet, or a tap finds no connection
};

class ServerLink;

class GameSocket : public BaseBehaviour {
public:
    using SocketCallback = Handler<const Message&>;
    ~GameSocket();

    // The command of a request, and the command of its answer if that is another one:
    //   Socket->Ask({CMD.Arena_combatlog, CMD.Combat_complete}, {{"id", id}});
    struct Command {
        template <std::convertible_to<std::string_view> Name> Command(const Name& name, std::string_view push = {})
            : name(name), push(push) {}
        std::string_view name, push;
    };

    // For a claim, a purchase and everything else that a tap asks for. While it is unanswered, the same command is
    // Dropped. Once it is done, its button counts as new (Node::renew), as a second tap may buy the next level, or at
    // another price, which the player must be able to see first.
    //
    // "then" gets the answer to this very request, after its changes were applied and all listeners of the command were
    // called. "lost" runs if the request was dropped, if the server refuses it (after the toast), or if no answer will
    // come: the connection broke or fell silent, or 20 seconds have passed. As long as their owner lives, exactly one
    // of the two runs, once, and never inside the call. The panel should own them, and they should keep what was
    // tapped, because rows are recycled.
    //
    // If no answer came, the server may have done it all the same. So the client signs in again, which updates the
    // player's things and the state of the windows (Replies::State); until then taps cannot ask for anything. A window
    // over a page that shows no State closes. A tap made while there is no connection is not kept either: the player
    // has to tap again.
    Sent Ask(Command command, const JsonObject& data = {}, SocketCallback then = {}, Handler<> lost = {}) {
        return ask(Once, command, data, std::move(then), std::move(lost));
    }
    // For a list with a button in each row, and for what is the same each time, such as a gift of coins: two taps are
    // two requests. They are sent one after the other, even if the window is closed. Only an identical request is
    // Dropped, while the first is unanswered.
    Sent AskInTurn(Command command, const JsonObject& data, SocketCallback then = {}, Handler<> lost = {}) {
        return ask(InTurn, command, data, std::move(then), std::move(lost));
    }
    // For what a window shows: a page, a player, a hero. Only the newest request gets its answer; for the older ones
    // "lost" runs, which must not change what is shown for the newest. If no answer comes, it is asked for again.
    Sent AskNewest(Command command, const JsonObject& data, SocketCallback then, Handler<> lost = {}) {
        return ask(Newest, command, data, std::move(then), std::move(lost));
    }
    // When the pending request with this command was sent, in seconds of process().real(); empty: none is pending.
    std::optional<double> waitingSince(std::string_view command) const;
    // True if the server refused the request that ended last. If not, a "lost" one may have been done all the same.
    bool refused() const { return refused_; }
    // Marks a part of the tree whose state is not known: taps there cannot ask the server for anything or open a
    // question with a price.
    void unknown(const Component& part, bool on);
    bool rests(const Touch* cause) const; // true if a tap there is blocked

    // For requests that no tap has caused. The answer goes to the listeners of the command (Replies.h); "lost" runs
    // once if none will come.
    //
    // What a window has asked for without an answer, with AskNewest or with Send and no "lost", is asked for again as
    // long as the window is shown: after 20 seconds, after the next sign-in and when a new day begins.
    //   Socket->Send(CMD.RoleEmail_read, {{"id", id}}); // never for what can be used up: it may be sent twice
    Sent Send(std::string_view command, const JsonObject& data, Handler<> lost = {}) {
        return send(command, &data, std::move(lost));
    }
    Sent Send(std::string_view command, Handler<> lost = {}) { return send(command, nullptr, std::move(lost)); }
    template <class Record>
        requires boost::describe::has_describe_members<Record>::value
    Sent Send(std::string_view command, const Record& data, Handler<> lost = {}) {
        return Send(command, toJson(data).as_object(), std::move(lost));
    }
    void SendMessage(std::string_view record); // a record of fixed layout; its length is sent first

    // Connects to the chosen server again. successBack is called once with the result; if SocketInit is called again
    // before that, only the new handler is called. Quietly: no toast if there is no answer.
    enum Manner { Aloud, Quietly };
    void SocketInit(Handler<bool> successBack = {}, Manner manner = Aloud);
    void Closed();
    bool Connected() const;
    bool signedIn() const { return signedIn_; } // on this connection
    size_t cacheBytes() const;                  // bytes of a message that has not arrived completely
    bool tapWaits() const;                      // something that a tap has asked for is not answered yet
    std::string IP;                             // address of the last attempt
    int PORT = 0;

    // Called at the start of a login: pending requests and messages are dropped. Services stay registered as listeners;
    // the handlers of the last session ended with its scene.
    void InitHandler();
    void addCallBack(std::string_view command, SocketCallback handler);
    void removeCallBack(std::string_view command, const SocketCallback& handler);

    // No message is handed out until this is called with nullptr or the object is destroyed. Used by fights.
    void holdReplies(const Component* forWhom) { fight_ = forWhom; }
    // The first answer that waits. In a fight it is the answer to the request that began it, so the fight can already
    // show what was won. Null: there is none.
    std::shared_ptr<const Message> held() const;

    // Asks the player whether to connect again, after any other open question. Called when a request finds the
    // connection down (the last such request is kept and sent later), and when somebody waits for an answer and the
    // server is silent.
    void showConnect();
    void DialogBack(bool yes); // yes: connect, sign in and send the kept request; no: leave the game
    void sendLostMsg();
    void signIn();                       // again, within a session; also used to update the player's things
    Handler<> onSignedOut;               // the server refuses to sign the player in again
    Handler<Button&> onDoubt;            // what it has asked for got no answer, and may be done all the same
    bool renews(const Node& window);     // true if it hears of a new sign-in, as with a Replies::State
    void sessionOver() { over_ = true; } // the player knows that the session has ended: don't ask whether to connect

    // The coloured name of an item from the design data; empty: no such item.
    std::function<std::string(const std::string& itemId)> itemName;
    bool started = false; // the start-up is over
    OpenWire open = openTcp;

    void receive(Message message); // handles the message as if the server had sent it
    void onUpdate() override;

private:
    struct Busy; // marks the button that caused a request
    struct Request;
    using RequestPtr = std::shared_ptr<Request>;
    enum Turn { Once, InTurn, Newest };
    struct CallbackContext { // a call that waits for the next frame
        SocketCallback func = {};
        std::shared_ptr<const Message> data = {};
        std::vector<SocketCallback> change = {}; // applied before func is called
        Handler<> lost = {};                     // called if there is no message
        RequestPtr answers = {};
        bool refused = false; // the server refused the request
    };
    Sent ask(Turn turn, Command command, const JsonObject& data, SocketCallback then, Handler<> lost);
    Sent send(std::string_view command, const JsonObject* data, Handler<> lost);
    Sent take(RequestPtr request);
    void sendWaiting();
    bool mayGo(const Request& request) const;
    void transmit(Request& request);
    bool wanted(const Request& request);
    std::vector<SocketCallback> hearers(const Request& request);
    static bool replaces(const Request& newer, const Request& older);
    void replaceBy(const Request& newer);
    void noAnswer(const RequestPtr& request);
    void askAgain(const Message&);
    bool awaits(const Node& list);
    RequestPtr askedFor(const Message& message);
    void timeOut();
    bool silent();
    void hangUp();
    void onSignInFailed();
    void collect();
    void checkConnect();
    void answer(bool connected);
    void checkUpdateFun();
    void run(const CallbackContext& call);
    void tellLost(Handler<> lost, bool refused = false);
    void dropKept();
    std::vector<SocketCallback> listeners(std::string_view command);
    void OnErrorHandler(const Message& message);
    void OnChange(const Message& message);

    std::map<std::string, std::vector<SocketCallback>, std::less<>> handler;
    std::deque<CallbackContext> callbackList;
    std::weak_ptr<Request> last_;      // sent last: "Send" drops the same request while it is unanswered
    RequestPtr lostSendStr;            // kept while there is no connection
    std::vector<RequestPtr> requests_; // those on their way in the order in which they were sent, and those that wait
    std::vector<Ref<const Component>> unknown_;
    Ref<const Component> fight_;

    std::shared_ptr<ServerLink> link_;
    std::unique_ptr<Wire> clientSocket;
    Handler<bool> _successBack;
    double connecting_ = -1; // start of the current attempt in real seconds; -1: none
    Manner manner_ = Aloud;
    bool signedIn_ = false, refused_ = false;
    bool signsIn_ = false; // signing in again: until it is done, taps cannot ask for anything
    bool over_ = false;
    size_t heard_ = 0;   // bytes received on this connection
    double heardAt_ = 0; // when the last bytes arrived
};
