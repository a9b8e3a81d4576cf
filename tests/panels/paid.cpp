// A player with quick fingers, and a line on which answers get lost: whatever a button spends or brings is asked for
// once, and afterwards its panel shows what the server remembers.
#include "core/panels/CountdownLabel.h"
#include "core/panels/PanelList.h"
#include "core/publisher/HostBridge.h"
#include "core/session/Frames.h"
#include "engine/system/Files.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "game/Game.h"
#include "practice/Guide.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>
#include <mutex>
#include <set>
#include <thread>

namespace {

// What one tap asks for, and what becomes of the answer.
struct Loss {
    std::mutex lock;
    bool listens = false;
    std::string lost; // the command whose answer did not arrive
    std::vector<std::string> asked;

    bool takes(const std::string& command, Json message) { // true: nobody hears it
        std::lock_guard guard(lock);
        const bool own = std::ranges::find(asked, command) != asked.end();
        if (!listens || !lost.empty() || !own || message["change"].members().empty()) return false;
        lost = command;
        return true;
    }
};

struct Sieve : Wire::User {
    Sieve(std::shared_ptr<Wire::User> to, Loss& loss) : to(std::move(to)), loss(loss) {}
    std::shared_ptr<Wire::User> to;
    Loss& loss;
    FrameSplitter frames;
    void connected() override { to->connected(); }
    void sent(size_t bytes) override { to->sent(bytes); }
    void closed(const std::string& why) override { to->closed(why); }
    void received(std::string_view bytes) override {
        frames.SplitPackage(bytes, [this](std::string_view body) {
            const JsonValue all = readBody(body);
            if (!loss.takes(Json(all)["c"].text() + "." + Json(all)["m"].text(), Json(all))) to->received(framed(body));
        });
    }
};

struct Ear : Wire { // hears what is asked
    Ear(std::unique_ptr<Wire> to, Loss& loss) : to(std::move(to)), loss(loss) {}
    std::unique_ptr<Wire> to;
    Loss& loss;
    FrameSplitter frames;
    void send(std::string bytes) override {
        frames.SplitPackage(bytes, [this](std::string_view body) {
            const JsonValue all = boost::json::parse(body);
            std::lock_guard guard(loss.lock);
            if (loss.listens) loss.asked.push_back(Json(all)["c"].text() + "." + Json(all)["m"].text());
        });
        to->send(std::move(bytes));
    }
};

struct Spender {
    Practice practice{{.designData = besideProgram("assets/cache"), .haste = 10, .chance = 1}};
    Process process{{.width = 320, .height = 568}};
    Loss loss;
    std::shared_ptr<Wire::User> line; // the one that is open
    std::set<std::string> tried;      // commands whose answer was lost once
    std::vector<std::string> faults;

    Spender() {
        process.chance.seed(1);
        makeGame(process, practice.host());
        process.one<GameSocket>().open = [this](const std::string& host, int port, std::shared_ptr<Wire::User> user) {
            line = user;
            auto sieve = std::make_shared<Sieve>(user, loss);
            return std::unique_ptr<Wire>(std::make_unique<Ear>(openTcp(host, port, sieve), loss));
        };
        process.scenes().load("Empty");
    }

    void rest(int frames = 40) { // answers need real time
        for (; frames > 0; --frames) {
            process.step(.05);
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
    }
    static bool isClock(const Node& n) { return dynamic_cast<const CountdownLabel*>(n.visual()); }
    void read(Node& n, const std::string& path, std::map<std::string, std::string>& to) {
        if (!n.live()) return;
        const bool figure = n.kind == "BaseAvatar" || n.kind == "Tooltip";
        if (figure) return;
        if (auto* label = n.get<Label>(); label && !isClock(n)) to[path] = label->plainText();
        for (size_t i = 0; i < n.children().size(); ++i)
            read(*n.children()[i], path + "/" + n.children()[i]->name + "#" + std::to_string(i), to);
    }
    std::map<std::string, std::string> texts(Node& page) {
        std::map<std::string, std::string> all;
        read(page, "", all);
        return all;
    }
    void buttonsIn(Node& n, std::set<std::string>& names, std::vector<Ref<Button>>& to) {
        if (!n.live()) return;
        if (auto* b = n.get<Button>(); b && b->enabled && b->onClick && names.insert(n.name).second) to.emplace_back(b);
        for (auto& c : n.children())
            buttonsIn(*c, names, to);
    }
    void tap(Button& button) { // twice, as practised fingers do
        auto& touches = process.touches();
        const Vec2 at = button.node().onCanvas();
        for (int times = 0; times < 2; ++times) {
            touches.press(at);
            process.step(.05);
            touches.release(at);
        }
    }

    // One button of a panel: its answer gets lost, then the panel tells the same as when it is opened anew.
    void tryButton(const std::string& screen, Node& page, Button& button) {
        const std::string name = button.node().name;
        if (process.touches().under(button.node().onCanvas()) != &button) return;
        {
            std::lock_guard guard(loss.lock);
            loss.listens = true;
            loss.lost.clear();
            loss.asked.clear();
        }
        process.step(1);
        tap(button);
        rest(4);
        for (auto question : {"DialogManager", "DiamondsDialogManager"})
            if (Node* asked = process.root().find(question); asked && asked->live())
                if (Node* ok = asked->find("okBtn"); ok && ok->live()) ok->get<Button>()->tap();
        rest(20);
        std::string lost;
        {
            std::lock_guard guard(loss.lock);
            loss.listens = false;
            lost = loss.lost;
            if (std::ranges::count(loss.asked, lost) > 1 && !lost.empty())
                faults.push_back(screen + "/" + name + ": " + lost + " was asked for twice");
        }
        if (lost.empty() || !tried.insert(lost).second) return;
        for (int seconds = 0; seconds < 22; ++seconds) {
            if (seconds % 5 == 0) line->received(framed(compress(R"({"c":"Test","m":"alive"})")));
            process.step(1);
        }
        rest(60);
        if (!page.live()) return;
        auto seen = texts(page);
        page.setActive(false);
        page.setActive(true);
        rest(60);
        auto told = texts(page);
        for (auto& [path, text] : told)
            if (auto before = seen.find(path); before != seen.end() && before->second != text)
                faults.push_back(screen + "/" + name + ": after a lost " + lost + " " + path + " says \"" +
                                 before->second + "\", not \"" + text + "\"");
    }
    void look(const std::string& screen, Node& page) {
        std::set<std::string> names;
        std::vector<Ref<Button>> all;
        buttonsIn(page, names, all);
        Ref<Node> alive = &page;
        for (auto& button : all)
            if (alive && alive->live() && button && button->isActive()) tryButton(screen, *alive, *button);
    }
};

TEST(Paid, OnceAndKnowingly) {
    const char* only = std::getenv("PAID_ONLY"); // a part of the names of the screens
    if (!only) GTEST_SKIP() << "it takes long: PAID_ONLY=Market names the panels to try";
    Spender spender;
    auto wanted = [&](const std::string& screen) { return !only || screen.find(only) != screen.npos; };
    guide(
        spender.process, [&](const std::string& screen, Node& page) { spender.look(screen, page); }, wanted);
    for (auto& fault : spender.faults)
        ADD_FAILURE() << fault;
    for (auto& command : spender.tried)
        printf("%s ", command.c_str());
}

} // namespace
