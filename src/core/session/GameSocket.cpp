#include "core/session/GameSocket.h"
#include "core/aids/Debuger.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/session/ServerLink.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/TakenTools.h"
#include "engine/Process.h"
#include "engine/flow/Awaited.h"
#include "engine/flow/FlowRoles.h"
#include "engine/widgets/Touches.h"

template <> GameSocket* Service<GameSocket>::get() const {
    auto* socket = Process::exists() ? Process::current().found<GameSocket>() : nullptr;
    return socket && socket->started ? socket : nullptr;
}

struct GameSocket::Request {
    enum State {
        Waits,          // until it may go
        WaitsForSignIn, // or for a new day
        OnItsWay,
        Answered, // but the answer is not handed out yet
    };
    std::string command, text;
    Handler<> lost;
    bool question = false; // sent with ask(), so somebody may wait for its answer
    bool reads = false;    // asked for again if no answer comes
    std::string push = {}; // command of the answer, if it has another one
    SocketCallback then = {};
    bool tapped = false; // caused by a tap
    State state = Waits;
    double sentAt = 0;
    bool again = false;              // it got no answer before
    std::shared_ptr<Busy> busy = {}; // its button
    Handler<> doubt = {};            // called after "lost" if it was sent, as the server may have done it
    bool sent() const { return state == OnItsWay || state == Answered; }
};

GameSocket::~GameSocket() = default;

// --- requests ---

// The signed text. A command is two plain words. data: null or empty if there is none.
static std::string written(std::string_view command, const JsonObject* data) {
    auto dot = std::min(command.find('.'), command.size());
    auto method = command.substr(std::min(dot + 1, command.size()));
    std::string text;
    text.reserve(300); // enough for most requests
    text.append("{\"c\":\"").append(command.substr(0, dot));
    text.append("\",\"m\":\"").append(method.substr(0, method.find('.'))) += '"';
    if (data && !data->empty()) addCompact(text.append(",\"data\":"), *data);
    const std::string sign = TakenTools::getSign(text += '}');
    text.back() = ',';
    text.append("\"s\":\"").append(sign).append("\"}");
    return text;
}

Sent GameSocket::send(std::string_view command, const JsonObject* data, Handler<> lost) {
    auto request = std::make_shared<Request>(
        Request{.command = std::string(command), .text = written(command, data), .lost = std::move(lost)});
    request->reads = !request->lost; // otherwise the sender itself deals with a missing answer

    // What was sent last isn't sent again while it is unanswered, for ten seconds at most.
    const RequestPtr last = Connected() ? last_.lock() : nullptr;
    const bool waits = last && last->state == Request::OnItsWay && process().real() - last->sentAt < 10;
    if (!waits || last->text != request->text) return take(std::move(request));
    // The window that asked first may be closed by now, so the newest one hears of a missing answer.
    if (request->lost && !last->question) last->lost = std::move(request->lost);
    return Sent::Dropped;
}

// Sends a new request as soon as it may go.
Sent GameSocket::take(RequestPtr request) {
    if (Connected()) {
        requests_.push_back(std::move(request));
        sendWaiting();
        return Sent::Sent;
    }
    const bool kept = !request->question || request->reads;
    if (!request->question) std::swap(request, lostSendStr); // only the last one is sent before the sign-in is answered
    if (request) noAnswer(request);
    if (connecting_ < 0) showConnect();
    return kept ? Sent::Held : Sent::Dropped;
}

// Nothing goes out in another way. What got no answer before goes only if that is wanted and not on its way.
void GameSocket::sendWaiting() {
    for (auto& request : std::vector(requests_)) {
        if (!mayGo(*request)) continue;
        std::erase(requests_, request);
        auto same = [&](auto& a) { return a->sent() && replaces(*a, *request); };
        if (request->again && (!wanted(*request) || std::ranges::any_of(requests_, same))) {
            tellLost(request->lost);
            continue;
        }
        requests_.push_back(request);
        transmit(*request);
        last_ = request;
    }
}

bool GameSocket::mayGo(const Request& request) const {
    if (!Connected() || request.state != Request::Waits) return false;
    return !request.question || std::ranges::none_of(requests_, // one question after the other
                                    [&](auto& a) { return a->question && a->sent() && a->command == request.command; });
}

void GameSocket::transmit(Request& request) {
    if (Debuger::enabled()) // the text itself must stay as it is, so a copy is masked
        Debuger::Log("send -->" + Debuger::masked(boost::json::parse(request.text)) +
                     " size:" + std::to_string(request.text.size()));
    clientSocket->send(framed(request.text));
    request.state = Request::OnItsWay;
    request.sentAt = process().real();
}

void GameSocket::SendMessage(std::string_view record) {
    if (!Connected()) return Tip->show(tr("GameSocket.Instance2"));
    clientSocket->send(StructToBytes(uint32_t(record.size())).append(record));
}

void GameSocket::tellLost(Handler<> lost, bool refused) {
    callbackList.push_back({.lost = std::move(lost), .refused = refused});
}

// --- what windows ask for ---

// Null: it is no part of a shown window. The hub listens, too, but asks anew by itself after a sign-in.
static const Node* windowOf(const Living* who) {
    const Component* part = who ? who->life()->part : nullptr;
    if (!part || !part->isActive()) return nullptr;
    const Node* n = &part->node();
    while (n && natureOf(*n) != Role::Page)
        n = n->parent();
    return n;
}

// Those who hear the answer: who has asked, or else all who listen for the command.
std::vector<GameSocket::SocketCallback> GameSocket::hearers(const Request& request) {
    return request.then ? std::vector{request.then} : listeners(request.command);
}

bool GameSocket::renews(const Node& window) {
    return std::ranges::any_of(listeners(CMD.Role_loginr), [&](auto& h) { return windowOf(h.owner()) == &window; });
}

// True if the answer would still be shown somewhere.
bool GameSocket::wanted(const Request& request) {
    return std::ranges::any_of(hearers(request), [](auto& h) { return windowOf(h.owner()); });
}

bool GameSocket::replaces(const Request& newer, const Request& older) {
    if (!newer.question || !older.question) return newer.question == older.question && newer.text == older.text;
    const Living* asker = older.then.owner(); // another window still needs that answer
    return newer.command == older.command && (!asker || asker == newer.then.owner());
}

// A window shows the answer to its newest request, so the older ones end here.
void GameSocket::replaceBy(const Request& newer) {
    for (auto& old : std::vector(requests_)) {
        if (!old->reads || old->state == Request::Answered || !replaces(newer, *old)) continue;
        tellLost(std::exchange(old->lost, {}));
        old->then = {};
        old->reads = false;
        if (!old->sent()) std::erase(requests_, old);
    }
}

// No answer will come to this request. What only reads is asked for again: once by itself, then after the next sign-in.
void GameSocket::noAnswer(const RequestPtr& request) {
    std::erase(requests_, request);
    const bool first = !std::exchange(request->again, true);
    const bool tried = Connected() && !first && request->lost; // the window knows what to do
    auto equal = [&](auto& a) { return !a->sent() && replaces(*a, *request); };
    if (!request->reads || tried || std::ranges::any_of(requests_, equal)) {
        tellLost(request->lost);
        if (request->sent()) tellLost(request->doubt);
        return;
    }
    request->busy = {};
    request->state = Connected() && first ? Request::Waits : Request::WaitsForSignIn;
    requests_.push_back(request);
}

void GameSocket::askAgain(const Message&) {
    if (!Connected()) return;
    for (auto& request : requests_)
        if (request->state == Request::WaitsForSignIn) request->state = Request::Waits;
}

// True if this handler belongs to the window of that list, or to a part of it around the list.
static bool tells(const Living* who, const Node& list) {
    const Component* part = who ? who->life()->part : nullptr;
    const Node* n = part ? &list : nullptr;
    while (n && n != &part->node() && !n->page)
        n = n->parent();
    return n && n == &part->node();
}

// True if what this list shows is still on its way, or will be asked for again.
bool GameSocket::awaits(const Node& list) {
    auto brings = [&](const RequestPtr& request) {
        return request->reads &&
               std::ranges::any_of(hearers(*request), [&](auto& h) { return tells(h.owner(), list); });
    };
    return std::ranges::any_of(unknown_, [&](auto& part) { return tells(part.get(), list); }) ||
           std::ranges::any_of(requests_, brings);
}

// --- questions ---

// Makes the button of a request show that it is waiting: from half a second after the tap until the request has ended.
// If it was done then, the button counts as new, so that the player sees what the next tap would do.
struct GameSocket::Busy : Living {
    Busy(Button& b, Turn turn) : button(&b), turn(turn) {
        b.process().after(.5f, {this, [this] {
                                    shown = bool(button);
                                    if (button) button->wait(true);
                                }});
    }
    ~Busy() {
        if (shown && button) button->wait(false);
        if (done && turn == Once && button) button->node().renew();
    }
    Ref<Button> button;
    Turn turn;
    bool shown = false, done = false;
};

void GameSocket::unknown(const Component& part, bool on) {
    std::erase_if(unknown_, [&](auto& known) { return !known || known == &part; });
    if (on) unknown_.emplace_back(&part);
}

bool GameSocket::rests(const Touch* cause) const {
    if (!cause) return false;
    const Node* page = &cause->node(); // a window inside a window has a state of its own
    while (!page->page && page->parent())
        page = page->parent();
    auto holds = [&](auto& part) {
        const Node* n = part && part->isActive() ? &cause->node() : nullptr;
        while (n && n != &part->node())
            n = n->parent();
        return n && (n == page || natureOf(*n) != Role::Page);
    };
    return signsIn_ || std::ranges::any_of(unknown_, holds);
}

Sent GameSocket::ask(Turn turn, Command command, const JsonObject& data, SocketCallback then, Handler<> lost) {
    std::string text = written(command.name, &data);
    auto blocks = [&](auto& a) {
        const bool open = a->question && a->state != Request::WaitsForSignIn && a->command == command.name;
        return open && (turn == Once || a->text == text);
    };
    const bool looks = turn == Newest; // such a request only reads, so it is always allowed
    auto* cause = process().touches().cause.get();
    if (Connected() && !looks && (rests(cause) || std::ranges::any_of(requests_, blocks))) {
        tellLost(lost);
        return Sent::Dropped;
    }
    auto request = std::make_shared<Request>(Request{
        .command = std::string(command.name),
        .text = std::move(text),
        .lost = std::move(lost),
        .question = true,
        .reads = looks,
        .push = std::string(command.push),
        .then = std::move(then),
        .tapped = process().touches().tapping(),
    });
    if (auto* button = dynamic_cast<Button*>(cause)) {
        request->busy = std::make_shared<Busy>(*button, turn);
        if (!looks) request->doubt = {button, [this, button] { onDoubt(*button); }};
    }
    if (looks) replaceBy(*request);
    return take(std::move(request));
}

std::optional<double> GameSocket::waitingSince(std::string_view command) const {
    for (auto& a : requests_)
        if (a->question && a->command == command && a->sent()) return a->sentAt;
    return {};
}

bool GameSocket::tapWaits() const {
    return std::ranges::any_of(requests_, [](auto& a) { return a->tapped && !a->reads; });
}

// The server answers equal commands in the order of the requests.
GameSocket::RequestPtr GameSocket::askedFor(const Message& message) {
    bool refused(message["error"]);
    auto a = std::ranges::find_if(requests_, [&](auto& a) {
        if (a->state != Request::OnItsWay) return false;
        bool byItself = a->push.empty() || refused;
        return (byItself && a->command == message.command) || (!a->push.empty() && a->push == message.command);
    });
    if (a == requests_.end()) return {};
    RequestPtr request = *a;
    if (request->question)
        request->state = Request::Answered; // it blocks the same command until the answer is handed out
    else
        requests_.erase(a);
    return request;
}

void GameSocket::timeOut() {
    constexpr double patience = 20;
    for (auto& request : std::vector(requests_)) {
        if (request->state != Request::OnItsWay || process().real() - request->sentAt <= patience) continue;
        noAnswer(request);
        if (request->question && !request->reads && signedIn_ && !signsIn_) signIn();
    }
}

// True if the server has been silent for too long, as happens when a phone changes its network. Only requests that
// somebody waits for count, as some others have no answer.
bool GameSocket::silent() {
    constexpr double patience = 12;
    double now = process().real();
    if (size_t heard = link_->heard; std::exchange(heard_, heard) != heard) heardAt_ = now;
    return std::ranges::any_of(requests_, [&](auto& a) {
        const bool awaited = a->state == Request::OnItsWay && (a->question || a->lost);
        return awaited && now - std::max(a->sentAt, heardAt_) > patience;
    });
}

// --- the connection ---

size_t GameSocket::cacheBytes() const { return link_ ? link_->held.load() : 0; }
bool GameSocket::Connected() const { return link_ && link_->state == ServerLink::Open; }

void GameSocket::SocketInit(Handler<bool> successBack, Manner manner) {
    process().one<Awaited>().in = [this](const Node& list) { return awaits(list); };
    Closed();
    cancelInvoke(&GameSocket::showConnect);
    manner_ = manner;
    over_ = false;
    IP = GlobalTools::current().GameIP;
    PORT = GlobalTools::current().GamePort;
    Debuger::Log("Before Ip:" + IP + " Port:" + std::to_string(PORT));
    _successBack = std::move(successBack);
    connecting_ = process().real();
    link_ = std::make_shared<ServerLink>();
    clientSocket = open(IP, PORT, link_);
}

void GameSocket::Closed() {
    if (!link_) return;
    clientSocket.reset();
    collect(); // messages that have arrived are still delivered
    link_.reset();
    connecting_ = -1;
    heard_ = 0;
    signedIn_ = signsIn_ = false;
    for (auto& request : std::vector(requests_))
        if (request->state != Request::Answered) noAnswer(request);
    Debuger::Log("close!!!");
}

// The connection was lost. The player is asked at once, even during a fight.
void GameSocket::hangUp() {
    Closed();
    // The login scene connects again by itself when its request is lost.
    if (GlobalTools::current().NextStage == GlobalTools::LoginStage) return;
    invoke(0, &GameSocket::showConnect); // deliver what has arrived first: it may give the reason
}

void GameSocket::checkConnect() {
    double waited = process().real() - connecting_ + 1e-6;
    if (Connected()) return answer(true);
    bool refused = link_->state == ServerLink::Down && waited >= .2;
    if (!refused && waited < 3) return;
    Closed();
    if (!refused && manner_ == Aloud) Tip->show(tr("GameSocket.Instance"));
    answer(false);
}

void GameSocket::answer(bool connected) {
    Debuger::Log(connected ? "connect to Service!->True" : "connect to Service!->False");
    connecting_ = -1;
    auto back = std::exchange(_successBack, {});
    back(connected);
    // If the player is asked to connect again, the held request may still be sent.
    bool asks = !connected && GlobalTools::current().NextStage != GlobalTools::LoginStage;
    if (!asks) dropKept();
}

void GameSocket::showConnect() {
    if (Connected() || over_) return;
    // The login scene needs no question.
    if (GlobalTools::current().NextStage == GlobalTools::LoginStage) return SocketInit();
    cancelInvoke(&GameSocket::showConnect);
    bool another = Dialog->isActive() && Dialog->title->text() != tr("GameSocket.Dialog1");
    if (another) return invoke(.2f, &GameSocket::showConnect); // that dialog may tell why the server hung up
    Dialog->show(tr("GameSocket.Dialog1"), tr("GameSocket.Dialog2"), {this, &GameSocket::DialogBack},
        DialogManager::OkCancel, {tr("GameSocket.str"), tr("CheckQuit.Dialog.show1")});
}

void GameSocket::DialogBack(bool yes) {
    if (!yes) return Manager->exit();
    SocketInit({this, [this](bool connected) {
                    if (!connected) return showConnect();
                    signIn();
                    Send(CMD.Chat_logs);
                    sendLostMsg();
                }});
}

void GameSocket::signIn() {
    signsIn_ = Send(CMD.Role_loginr, Manager->loginMsg, {this, &GameSocket::onSignInFailed}) != Sent::Held;
}

void GameSocket::onSignInFailed() {
    signsIn_ = false;
    if (GlobalTools::current().NextStage == GlobalTools::LoginStage) return; // the login scene signs in by itself
    if (refused()) return onSignedOut();
    Connected() ? signIn() : showConnect();
}

void GameSocket::sendLostMsg() {
    if (!lostSendStr) return;
    if (lostSendStr->text.find("update") != std::string::npos) return dropKept();
    const auto last = last_; // the kept one does not count as the last
    take(std::exchange(lostSendStr, {}));
    last_ = last;
}

void GameSocket::dropKept() {
    if (auto request = std::exchange(lostSendStr, {})) tellLost(request->lost);
}

// --- replies ---

void GameSocket::InitHandler() {
    for (auto& call : callbackList)
        call.data = {};
    std::erase_if(callbackList, [](auto& call) { return !call.lost; });
    for (auto& request : std::exchange(requests_, {}))
        if (request->state != Request::Answered) tellLost(request->lost);
    dropKept();
    cancelInvoke(&GameSocket::showConnect);
}

static void dropEnded(std::vector<GameSocket::SocketCallback>& all) { // a handler ends with its window
    std::erase_if(all, [](auto& h) { return !h; });
}

void GameSocket::addCallBack(std::string_view command, SocketCallback callback) {
    auto& all = handler[std::string(command)];
    dropEnded(all);
    all.push_back(std::move(callback));
}

void GameSocket::removeCallBack(std::string_view command, const SocketCallback& callback) {
    auto to = handler.find(command);
    if (to == handler.end()) return;
    auto at = std::ranges::find(to->second, callback);
    if (at != to->second.end()) to->second.erase(at);
}

std::vector<GameSocket::SocketCallback> GameSocket::listeners(std::string_view command) {
    auto to = handler.find(command);
    if (to == handler.end()) return {};
    dropEnded(to->second);
    return to->second;
}

void GameSocket::onUpdate() {
    collect();
    if (connecting_ >= 0)
        checkConnect();
    else if (link_ && !Connected())
        hangUp();
    else if (link_ && silent()) {
        process().log.warning("the server has fallen silent");
        hangUp();
    }
    timeOut();
    checkUpdateFun();
    sendWaiting();
}

void GameSocket::collect() {
    if (!link_) return;
    auto news = link_->take();
    for (auto& m : news.messages)
        receive(std::move(m));
    if (!news.trouble.empty()) process().log.warning(news.trouble);
}

// The listeners are chosen when a message arrives; their calls wait in the queue.
void GameSocket::receive(Message message) {
    RequestPtr asked = askedFor(message);
    // Whatever comes under a command lets it be sent again.
    if (auto last = last_.lock(); last && last->command == message.command) last_.reset();
    Handler<> lost = asked ? asked->lost : Handler<>();
    if (asked && !asked->question) asked = {};

    auto handled = [link = link_](const Message* m) {
        if (link) link->waiting -= int64_t(m->length); // one that the client has made itself has no length
        delete m;
    };
    std::shared_ptr<const Message> data(new Message(std::move(message)), handled);
    if ((*data)["error"]) {
        callbackList.push_back(
            {.func = {this, &GameSocket::OnErrorHandler}, .data = data, .answers = asked, .refused = true});
        if (lost) tellLost(std::move(lost), true);
        return;
    }
    if (data->command == CMD.Role_logins || data->command == CMD.Role_loginr) {
        signedIn_ = true;
        signsIn_ = false;
    }
    if (asked && asked->busy) asked->busy->done = true;
    std::vector<SocketCallback> to = listeners(data->command), change;
    if ((*data)["change"]) change = listeners(CMD.Change);
    if (to.empty()) to.emplace_back(this, &GameSocket::OnChange);
    for (auto& h : to)
        callbackList.push_back({.func = h, .data = data, .change = std::exchange(change, {}), .answers = asked});
    if (asked && asked->then)
        callbackList.push_back({.func = asked->then, .data = data, .lost = std::move(lost), .answers = asked});
    if (data->command == CMD.Role_loginr || data->command == CMD.Daily_init)
        callbackList.push_back({.func = {this, &GameSocket::askAgain}, .data = data});
}

// The most that is handed out in one frame. The rest waits for the next, in order; a message is never split.
static constexpr size_t messagesInFrame = 200, bytesInFrame = 1 << 20;

void GameSocket::checkUpdateFun() {
    size_t messages = 0, bytes = 0;
    std::shared_ptr<const Message> last;
    // Calls added meanwhile wait for the next frame: a handler that asks again at once must not loop forever.
    for (size_t due = callbackList.size(); due > 0 && !callbackList.empty() && !fight_; --due) {
        if (auto& next = callbackList.front().data; next && next != last) {
            if (messages == messagesInFrame || bytes >= bytesInFrame) break;
            ++messages;
            bytes += next->length;
            last = next;
        }
        auto call = std::move(callbackList.front());
        callbackList.pop_front();
        if (call.answers) std::erase(requests_, call.answers);
        bool before = process().touches().tapping(call.answers && call.answers->tapped);
        try {
            run(call);
        } catch (const std::exception& e) { // only this call fails
            process().log.error((call.data ? call.data->command : "") + " failed: " + e.what());
        }
        process().touches().tapping(before);
    }
}

std::shared_ptr<const Message> GameSocket::held() const {
    for (auto& call : callbackList)
        if (call.answers && call.data && !(*call.data)["error"]) return call.data;
    return {};
}

void GameSocket::run(const CallbackContext& call) {
    if (call.answers || !call.data) refused_ = call.refused;
    if (!call.data) return call.lost();
    if (Debuger::enabled())
        Debuger::Log((call.change.empty() ? "recv(0)->" : "recv(1)->") + Debuger::masked(call.data->all));
    for (auto& c : call.change)
        c(*call.data);
    call.func(*call.data);
}

void GameSocket::OnErrorHandler(const Message& message) {
    std::string error = message["error"].text();
    process().log.info("error->" + Debuger::masked(message.all));
    SoundUtils::PlaySFX("refuse");
    static constexpr std::string_view failed = "Resource.Item.Failed.";
    auto at = error.find(failed);
    if (at == error.npos) return Tip->remind("[FF3333]" + tr(error) + "[-]");
    std::string id = error.substr(at + failed.size()), name = itemName ? itemName(id.substr(0, id.find('.'))) : "";
    if (!name.empty()) Tip->remind(tr("GameSocket.Instance1", name));
}

void GameSocket::OnChange(const Message& message) {
    if (!Debuger::enabled()) return;
    const std::string text = Debuger::masked(message.all);
    Debuger::Log("OnChange->" + text);
    if (handler.contains(message.command)) return; // its listeners are hidden now
    Debuger::Log("Get CMD " + message.command + " not handler");
    Debuger::Log("recMsg:" + text);
}
