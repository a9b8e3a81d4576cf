#include "TestClient.h"
#include "core/popups/TipsManager.h"
#include "core/publisher/GameManager.h"
#include "core/session/Frames.h"
#include "core/tools/GlobalTools.h"
#include "core/tools/IniFile.h"
#include "data/ResourceManager.h"
#include "engine/widgets/Touches.h"
#include "game/Game.h"
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include <sstream>

struct TestClient::TestWire : Wire {
    TestWire(TestClient& client, std::shared_ptr<User> user) : client(client) {
        client.wire_ = user;
        if (client.server == Answers) user->connected();
        if (client.server == Refuses) user->closed("Connection refused");
    }
    void send(std::string bytes) override { client.take(bytes); }
    TestClient& client;
};

struct TestClient::TestHost : HostBridge {
    explicit TestHost(TestClient& client) : client(client) { client.host = this; }
    std::string call(std::string_view method, const std::vector<std::string>& arguments) override {
        auto& call = client.hostCalls.emplace_back(1, std::string(method));
        call.insert(call.end(), arguments.begin(), arguments.end());
        return client.hostAnswers[call[0]];
    }
    TestClient& client;
};

TestClient::TestClient(Start start) {
    process.clock.source = [this] { return 1716170400 + process.real(); }; // 2024-05-20 10:00 in this time zone
    process.chance.seed(1);
    socket().open = [this](auto&, int, auto user) { return std::make_unique<TestWire>(*this, std::move(user)); };
    makeGame(process, std::make_unique<TestHost>(*this));
    process.one<TipsManager>().heard = [this](const std::string& text) { toasts_.push_back(text); };
    if (start == SignedOut) return;
    GlobalTools::current().isUpToDate = socket().started = true;
    GlobalTools::current().NextStage = GlobalTools::IndexStage;
    socket().SocketInit();
    wire_->received(framed(compress(R"({"c":"Role","m":"logins"})")));
    step();
}

TestClient::~TestClient() {
    for (auto& e : errors())
        ADD_FAILURE() << "in the log: " << e;
}

// --- the player ---

static Node* seek(Node& n, std::string_view path, bool shown) {
    Node* found = n.find(path);
    if (found && (found->live() || !shown)) return found;
    for (auto& c : n.children())
        if (Node* found = seek(*c, path, shown)) return found;
    return nullptr;
}

Node& TestClient::at(std::string_view path) {
    Node* n = seek(process.root(), path, true);
    if (!n) n = seek(process.root(), path, false);
    if (n) return *n;
    size_t end = path.find('/'); // finds the part of the path that exists
    while (end != path.npos && seek(process.root(), path.substr(0, end), false))
        end = path.find('/', end + 1);
    const Node* top = process.touches().pageUnder({});
    throw std::runtime_error("nothing at " + std::string(path) + ": there is no " + std::string(path.substr(0, end)) +
                             (top ? "; on top lies " + top->name : ""));
}

bool TestClient::shows(std::string_view path) { return seek(process.root(), path, true); }

std::string TestClient::text(std::string_view path) {
    auto* label = at(path).get<Label>();
    if (!label) throw std::runtime_error("no label at " + std::string(path));
    return label->plainText();
}

// A text with its place relative to the window.
struct Said {
    Vec2 at;
    std::string text;
};

static std::string inOneLine(std::string text) { // without the spaces that leave room for icons
    constexpr std::string_view broad = "\u3000";
    for (size_t at; (at = text.find(broad)) != text.npos;)
        text.replace(at, broad.size(), " ");
    std::istringstream words(text);
    std::string line;
    for (std::string word; words >> word;)
        line += (line.empty() ? "" : " ") + word;
    return line;
}

static Said join(std::vector<Said> all) {
    std::ranges::stable_sort(all, std::greater{}, [](auto& s) { return s.at.y; });
    for (size_t i = 1; i < all.size(); ++i) // texts of different sizes are not at exactly the same height in their line
        if (all[i - 1].at.y - all[i].at.y < 10) all[i].at.y = all[i - 1].at.y;
    std::ranges::stable_sort(all, {}, [](auto& s) { return std::pair(-s.at.y, s.at.x); });
    for (size_t i = 1; i < all.size(); ++i)
        all[0].text += " · " + all[i].text;
    return all.empty() ? Said() : all[0];
}

static void hear(const Node& n, Vec2 at, std::vector<Said>& all) {
    std::vector<Said> inner;
    if (auto* label = n.get<Label>()) inner.push_back({at, inOneLine(label->plainText())});
    for (auto& c : n.children())
        if (c->active()) hear(*c, at + c->rest(), inner);
    std::erase_if(inner, [](auto& s) { return s.text.empty(); });
    if (!n.kind.empty() && !inner.empty()) inner = {join(std::move(inner))}; // the texts of a row stay together
    std::ranges::move(inner, std::back_inserter(all));
}

std::string TestClient::says(std::string_view path) {
    process.arrange(); // also makes the rows of long lists
    std::vector<Said> all;
    if (Node& n = at(path); n.live()) hear(n, {}, all);
    return join(std::move(all)).text;
}

std::string TestClient::numbers(std::string_view path) {
    constexpr std::string_view digits = "0123456789", whole = "0123456789/:.,%-";
    const std::string text = says(path);
    std::string all;
    for (size_t at = 0, end = 0; (at = text.find_first_of(digits, end)) != text.npos;) {
        end = std::min(text.find_first_not_of(whole, at), text.size());
        end = text.find_last_of("0123456789%", end - 1) + 1; // punctuation after the number is left out
        const bool sign = at > 0 && (text[at - 1] == '+' || text[at - 1] == '-');
        all += (all.empty() ? "" : " ") + text.substr(at - sign, end - at + sign);
    }
    return all;
}

void TestClient::press(std::string_view path) {
    std::string whole; // a path of numbers, since names may repeat
    for (Node* n = &at(path); n->parent(); n = n->parent()) {
        auto& all = n->parent()->children();
        auto place = std::ranges::find_if(all, [&](auto& c) { return c.get() == n; }) - all.begin();
        whole = "#" + std::to_string(place + 1) + (whole.empty() ? "" : "/" + whole);
    }
    EXPECT_TRUE(process.tap(whole)) << "a finger does not reach " << path;
}

void TestClient::step(double seconds) { process.step(std::max(seconds, Process::frameTime)); }

// --- the server ---

void TestClient::bytes(std::string_view raw) {
    wire_->received(raw);
    step();
}

void TestClient::say(std::string_view message) { bytes(framed(compress(message))); }

static std::string commandOf(std::string_view command) {
    auto dot = command.find('.');
    return R"({"c":")" + std::string(command.substr(0, dot)) + R"(","m":")" + std::string(command.substr(dot + 1)) +
           '"';
}

void TestClient::reply(std::string_view command, std::string_view data, std::string_view change) {
    say(commandOf(command) + ",\"data\":" + std::string(data) +
        (change.empty() ? "" : ",\"change\":" + std::string(change)) + "}");
}

void TestClient::refuse(std::string_view command, std::string_view error) {
    say(commandOf(command) + ",\"error\":\"" + std::string(error) + "\"}");
}

void TestClient::design(std::string_view tables) {
    auto data = std::make_shared<CacheData>();
    JsonValue all = boost::json::parse(tables);
    for (auto& [name, rows] : Json(all).members())
        data->setSegment(name, boost::json::serialize(rows));
    Services::Res->InitCache(std::move(data));
}

void TestClient::addTexts(const std::string& file) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error("cannot read " + file);
    std::string lines{std::istreambuf_iterator<char>(in), {}};
    auto& language = *Services::Manager->Language;
    language.ReadFromString("[Language]\n" + lines);
    language.goTo("Language");
}

void TestClient::hangUp(const std::string& why) {
    wire_->closed(why);
    step();
}

void TestClient::take(std::string_view frames) {
    if (onBytes) onBytes(frames);
    FrameSplitter().SplitPackage(frames, [this](std::string_view body) {
        JsonValue all = boost::json::parse(body);
        sent_.push_back({Json(all)["c"].text() + "." + Json(all)["m"].text(), Json(all)["data"].value()});
    });
}

std::string TestClient::Request::text() const {
    return data.is_null() ? command : command + " " + boost::json::serialize(data);
}

std::vector<std::string> TestClient::errors() {
    auto all = process.log.errors();
    std::vector<std::string> fresh(all.begin() + long(std::min(errors_, all.size())), all.end());
    errors_ = all.size();
    std::erase_if(fresh, [this](auto& error) { return !usual.empty() && error.starts_with(usual); });
    return fresh;
}
