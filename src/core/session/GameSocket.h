// The session with the game server: signed requests go out, replies and pushes come in and reach whoever listens
// for their command, once per frame. What a tap asks for hears its own answer:
//   Socket->Ask(CMD.Mall_buy, {{"id", id}}, {this, [this, id](auto&) { bought(id); }});
//   Socket->AskInTurn(CMD.RoleEmail_fetch, {{"id", id}}); // a list with a button in each row
//   Socket->AskNewest(CMD.Role_info, {{"uid", uid}}, {this, &PlayerInfoPanel::onInfoBack});
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "core/session/Wire.h"
#include "engine/system/Json.h"
#include <deque>
#include <map>
#include <optional>

// One decoded message, shared by all who hear it. A reply comes under the command of its request.
struct Message {
    std::string command; // "Role.getInfo"
    JsonValue all;       // "c", "m", "data" and sometimes "error" and "change"
    size_t length = 0;   // of its text
    Json operator[](std::string_view member) const { return Json(all)[member]; }
    Json data() const { return (*this)["data"]; }
};

// What became of a request.
enum class Sent {
    Sent,
    Held,    // the connection is down; the request may go out later
    Dropped, // the same command is still unanswered, or a tap was for something that nobody knows now
};

class GameSocket : public BaseBehaviour {
public:
    using SocketCallback = Handler<const Message&>;
    ~GameSocket();

    // What is asked for, and the push that answers it if that has another name:
    //   Socket->Ask({CMD.Arena_combatlog, CMD.Combat_complete}, {{"id", id}});
    struct Command {
        template <std::convertible_to<std::string_view> Name> Command(const Name& name, std::string_view push = {})
            : name(name), push(push) {}
        std::string_view name, push;
    };

    // For a claim, a purchase, and whatever else a tap asks for. While it is unanswered, the same command is Dropped.
    //
    // then hears the answer to this very request, after its change and all who listen for the command. lost runs when
    // the request was dropped, when the server refuses (after the toast), and when no answer will come: the connection
    // broke or fell silent, or 20 seconds have passed. As long as their owner lives exactly one of the two runs, once,
    // and never inside the call. Both belong to the panel and hold what was tapped, since rows are recycled.
    //
    // When no answer came, the server may have done it all the same. So the client signs in once more, which tells anew
    // what the player has and what the windows show (Replies::State); until then nothing is asked for by a tap. Nor
    // does a tap wait for a connection: the player taps again when there is one.
    Sent Ask(Command command, const JsonObject& data = {}, SocketCallback then = {}, Handler<> lost = {}) {
        return ask(Once, command, data, std::move(then), std::move(lost));
    }
    // For a list with a button in each row: the requests go out one after the other, even when the window has closed.
    // Only the very same request is Dropped.
    Sent AskInTurn(Command command, const JsonObject& data, SocketCallback then = {}, Handler<> lost = {}) {
        return ask(InTurn, command, data, std::move(then), std::move(lost));
    }
    // For what a window shows: a page, a player, a hero. The newest question wins. Those before it are lost: what
    // their lost does must not touch what is shown for the newest.
    Sent AskNewest(Command command, const JsonObject& data, SocketCallback then, Handler<> lost = {}) {
        return ask(Newest, command, data, std::move(then), std::move(lost));
    }
    // Since when such a request waits for its answer, in the seconds of process().real(); empty: none does.
    std::optional<double> waitingSince(std::string_view command) const;
    // For a lost that runs: the server has said no. Else nobody knows whether it did what it was asked for.
    bool refused() const { return refused_; }
    // What is seen in this part of the tree is not known yet, or no longer: until it is, no tap there asks the server
    // for anything, and none leads to a question with a price.
    void unknown(const Component& part, bool on);
    bool rests(const Touch* cause) const; // such a tap

    // For what the program asks by itself. The answer reaches those who listen for the command (Replies.h); lost runs
    // once when none will come.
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
    // caller is told. Quietly: without a toast when no answer comes.
    enum Manner { Aloud, Quietly };
    void SocketInit(Handler<bool> successBack = {}, Manner manner = Aloud);
    void Closed();
    bool Connected() const;
    bool signedIn() const { return signedIn_; }          // the server knows on this connection who the player is
    size_t cacheBytes() const;                           // of a message that has not arrived as a whole
    bool asking() const { return !lastSendStr.empty(); } // the last request is unanswered
    std::string IP;                                      // of the last attempt
    int PORT = 0;

    // Every login starts clean: what waits is forgotten. The handlers of the last session died with its scene; services
    // go on listening.
    void InitHandler();
    void addCallBack(std::string_view command, SocketCallback handler);
    void removeCallBack(std::string_view command, const SocketCallback& handler);

    // While a fight is shown nothing is handed out. Ends with nullptr, and by itself when that object is gone.
    void holdReplies(const Component* forWhom) { fight_ = forWhom; }

    // A request that finds the connection down is held back, the last one only, and the player is asked, after any
    // other question that is open. So they are when somebody waits for an answer and the server has long been silent.
    void showConnect();
    void DialogBack(bool yes); // connect again, sign in again and send what was held back; or leave the game
    void sendLostMsg();
    void signIn();                       // in the middle of a session; also to hear anew what the player has
    Handler<> onSignedOut;               // the server refuses that
    void sessionOver() { over_ = true; } // the player was told: nobody asks whether to connect again

    // from the design data, coloured; empty: no such item
    std::function<std::string(const std::string& itemId)> itemName;
    bool started = false; // the start-up is over: everybody may use the session
    bool quiet = false;   // what is asked for now has been asked before: Dropped
    OpenWire open = openTcp;

    void receive(Message message); // as if the server had sent it
    void onUpdate() override;

private:
    struct Link; // one connection and what it has brought
    struct Busy; // the button that led to a request
    enum Turn { Once, InTurn, Newest };
    struct Request {
        std::string command, text;
        Handler<> lost;
        bool question = false; // somebody may wait for its own answer
        std::string push = {}; // which answers it instead
        SocketCallback then = {};
        bool tapped = false;   // the player did it
        bool answered = false; // but that is not handed out yet
        double since = -1;     // when it went out; -1: it waits for its turn
        int times = 1;         // so many in a row that nobody waits for
        std::shared_ptr<Busy> busy = {};
    };
    using RequestPtr = std::shared_ptr<Request>;
    struct CallbackContext { // one call that waits for its frame
        SocketCallback func;
        std::shared_ptr<const Message> data;
        std::vector<SocketCallback> change; // run first
        Handler<> lost;                     // runs when there is no message
        RequestPtr answers;
        bool refused = false; // that is why it is lost
    };
    Sent ask(Turn turn, Command command, const JsonObject& data, SocketCallback then, Handler<> lost);
    Sent guarded(std::string_view command, std::string text, Handler<> lost);
    void guard(std::string_view command);
    Sent SendMessage(Request request);
    void transmit(Request& request);
    RequestPtr askedFor(const Message& message);
    void finish(const RequestPtr& request);
    void loseLate();
    bool silent();
    void hangUp();
    void onSignInLost();
    void collect();
    void checkConnect();
    void answer(bool connected);
    void checkUpdateFun();
    void run(const CallbackContext& call);
    void lose(Handler<> lost, bool refused = false);
    void loseAll();
    std::vector<SocketCallback> listeners(std::string_view command);
    void OnErrorHandler(const Message& message);
    void OnChange(const Message& message);

    std::map<std::string, std::vector<SocketCallback>, std::less<>> handler;
    std::deque<CallbackContext> callbackList;
    std::string lastSendStr;         // unanswered: the same command is not sent again
    double delaySend = 0;            // before this moment
    Request lostSendStr;             // held back
    std::vector<RequestPtr> asking_; // unanswered, in the order in which they went out, and those in line
    std::vector<Ref<const Component>> unknown_;
    Ref<const Component> fight_;

    std::shared_ptr<Link> link_;
    std::unique_ptr<Wire> clientSocket;
    Handler<bool> _successBack;
    double connecting_ = -1; // since when, in real seconds; -1: no attempt is running
    Manner manner_ = Aloud;
    bool signedIn_ = false, refused_ = false;
    bool signsIn_ = false; // once more: what the player has is not sure
    bool over_ = false;
    size_t heard_ = 0;   // bytes of this connection
    double heardAt_ = 0; // when the last of them came
};
