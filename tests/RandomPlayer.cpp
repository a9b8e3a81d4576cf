#include "RandomPlayer.h"
#include "Visitor.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/session/Frames.h"
#include "core/tools/GlobalTools.h"
#include "data/ItemConstants.h"
#include "data/records/Heroes.h"
#include "data/records/Items.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Entrances.h"
#include "engine/flow/FlowRoles.h"
#include "engine/system/Log.h"
#include "engine/system/Numbers.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Touches.h"
#include "hub/HubRows.h"
#include "hub/IndexMain.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "practice/Deed.h"
#include <regex>
#include <sstream>

namespace {

constexpr double readFor = .3; // seconds for which a price must have been there
constexpr int glance = 3;      // frames between two looks at it

// What is spent besides diamonds
const std::set<std::string_view> purses{"coin", "hero_soul", "summon_soul", "merge_point", "friendship", "arena_point",
    "arena_glory", "league_medal", "union_medal", "courage_medal", "champion_medal", "crystal"};

// These tell what the role has.
void tellDiamonds(Deed& d) { d.data["diamonds"] = d.role.number("gold") + d.role.number("ticket"); }
void tellAll(Deed& d) {
    if (d.role.text("role_name").empty()) return; // it isn't made yet
    tellDiamonds(d);
    JsonObject rare; // heroes by their ids, and how many things of a name and picture
    for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
        if (auto* who = d.design.heroList[int(hero.number("sysid"))]) rare[pid] = who->name + "|" + who->model;
    // Pieces only become a whole, and the buttons that take vouchers say so in words.
    for (auto& [id, item] : d.list("RoleItem.list"))
        if (auto* kind = d.design.ItemList[item.text("sysid")];
            kind && kind->appraise >= Quality::Orange && kind->compose.empty() && !kind->id.ends_with("voucher"))
            practice::add(rare, kind->name + "|" + kind->icon, item.number("num"));
    for (auto& purse : purses)
        rare[purse] = d.role.number(purse);
    d.data["rare"] = std::move(rare);
}
void tellPayment(Deed& d) { d.data["paid"] = d.request.value(); }
const char *const diamonds = "Random.diamonds", *const everything = "Random.everything";

Deeds tellingDeeds(const practice::DeedRow* more) {
    Deeds all = {{diamonds, tellDiamonds}, {everything, tellAll}, {"Resource.new", tellPayment}};
    if (more) all.push_back(*more);
    return all;
}
PracticeOptions optionsOf(const RandomPlayer::Game& game, const Deeds& deeds) {
    return {.level = game.level, .deeds = &deeds, .chance = game.chance};
}

std::string nameOf(const Node& n) { // as far as its page
    std::string path = n.name;
    const Node* in = &n;
    while (!in->page && in->parent()) {
        in = in->parent();
        path = (in->page && !in->kind.empty() ? in->kind : in->name) + "/" + path;
    }
    return path;
}

enum class Listed { No, Yes }; // rows of lists
void textsIn(const Node& n, Listed rows, std::string& all) {
    if (!n.active() || n.alpha <= 0) return;
    if (auto* label = n.get<Label>(); label && !label->text().empty()) {
        std::string text = label->plainText();
        std::erase(text, ',');
        all += text + "\n";
    }
    for (auto& c : n.children())
        if (rows == Listed::Yes || !c->record) textsIn(*c, rows, all);
}

void thingsIn(const Node& n, std::set<std::string>& all) {
    if (!n.active() || n.alpha <= 0) return;
    if (auto* label = n.get<Label>()) all.insert(label->plainText());
    if (auto* picture = n.get<Sprite>()) all.insert(picture->name());
    if (auto* figure = n.get<Animation>()) all.insert(figure->model);
    for (auto& c : n.children())
        thingsIn(*c, all);
}

void touchesIn(Node& n, std::vector<Touch*>& all) {
    if (!n.active() || n.alpha <= 0) return;
    if (Touch* t = n.touchArea(); t && t->enabled && t->taps()) all.push_back(t);
    for (auto& c : n.children())
        touchesIn(*c, all);
}

} // namespace

// --- the line to the practice side ---

// Answers come late, or never, in the client's time.
struct RandomPlayer::Line : Wire {
    struct Ear : User {
        explicit Ear(Line& line) : line(line) {}
        void connected() override { line.user->connected(); }
        void received(std::string_view frame) override { line.player.hear(line, frame); }
        void closed(const std::string& why) override { line.user->closed(why); }
        Line& line;
    };
    struct Coming {
        double when;
        std::string frame;
    };
    Line(RandomPlayer& player, std::shared_ptr<User> user) : player(player), user(std::move(user)) {
        player.line_ = this;
        if (player.away_ > 0)
            this->user->closed("Connection refused");
        else
            to = player.practice.line()("", player.practice.port(player.game_.server), std::make_shared<Ear>(*this));
    }
    ~Line() override {
        if (player.line_ == this) player.line_ = nullptr;
    }
    void send(std::string bytes) override {
        if (to) player.ask(*this, bytes);
    }
    void refuse(Json request) {
        const JsonObject answer{{"c", request["c"].text()}, {"m", request["m"].text()}, {"error", "no"}};
        coming.push_back({player.process.real() + player.late_, framed(compress(compact(answer)))});
    }
    void hangUp() {
        coming.clear();
        to.reset();
    }
    RandomPlayer& player;
    std::shared_ptr<User> user;
    std::deque<Coming> coming;
    std::unique_ptr<Wire> to; // null: the line is broken
};

void RandomPlayer::hear(Line& line, std::string_view frame) {
    const JsonValue all = readBody(frame.substr(sizeof(uint32_t)));
    const Json data = Json(all)["data"];
    if (data["diamonds"]) diamonds_ = data["diamonds"].big();
    if (data["rare"]) rare_ = data["rare"].value();
    if (data["paid"]) spent(compact(data["paid"].value()), data["paid"]["amount"].big());
    if (Json(all)["c"].text() != "Random") line.coming.push_back({process.real() + late_, std::string(frame)});
}

void RandomPlayer::count(Line& line, const char* what) { line.to->send(framed(Visitor::request(what))); }

void RandomPlayer::ask(Line& line, const std::string& bytes) {
    const JsonValue request = boost::json::parse(std::string_view(bytes).substr(sizeof(uint32_t)));
    const std::string command = Json(request)["c"].text() + "." + Json(request)["m"].text();
    const bool reads = command.find(".get") != command.npos || command.starts_with("Role.");
    if (refuses_ && !reads) return line.refuse(request);
    count(line, diamonds);
    const int64_t before = diamonds_;
    const JsonValue rare = std::exchange(rare_, {});
    const size_t heard = line.coming.size();
    line.to->send(bytes);
    count(line, everything);
    if (before > diamonds_ && !command.starts_with("Role.login"))
        spent(command + " " + compact(Json(request)["data"].value()), before - diamonds_);
    for (auto& [thing, num] : Json(rare_).empty() ? JsonObject() : Json(rare).members()) // else a login begins
        if (Json now = Json(rare_)[thing]; Json(num).isText() && !now)
            usedUp(command, Json(num).text());
        else if (Json(num).isNumber() && Json(num).big() > now.big())
            purses.contains(thing) ? mustBeRead(command, Json(num).big() - now.big()) : usedUp(command, thing);
    if (!command.starts_with("Practice.") && std::exchange(loses_, false)) line.coming.resize(heard);
}

// --- what is a fault ---

void RandomPlayer::fault(const std::string& what) {
    if (fault_.empty()) fault_ = what;
}

static Node* windowOf(Node* page) { // the outermost one, which holds all others
    Node* window = page;
    for (Node* n = page; n && n->parent(); n = n->parent())
        if (n->page) window = n;
    return window;
}

void RandomPlayer::read() {
    Node* window = windowOf(process.touches().pageUnder({}));
    if (!window) return;
    const double now = process.real();
    Seen seen{now, nameOf(*window), {}};
    textsIn(*window, Listed::Yes, seen.text);
    const bool same = !seen_.empty() && seen_.back().window == seen.window && seen_.back().text == seen.text;
    if (!same) seen_.push_back(std::move(seen));
    constexpr size_t most = 500;
    if (seen_.size() > most) seen_.pop_front();
}

// Notes what is around the finger: its row, or the page without its rows.
void RandomPlayer::noteTap(Vec2 at) {
    read();
    Node* window = windowOf(process.touches().pageUnder(at));
    Touch* touch = Touches::tapped(process.touches().meant(at));
    Node* around = touch && !touch->node().page ? touch->node().parent() : window;
    while (around && !around->page && around->kind.empty())
        around = around->parent();
    Tap tap{.when = process.real(), .window = window ? nameOf(*window) : "", .text = {}, .things = {}};
    if (around) textsIn(*around, Listed::No, tap.text);
    if (window) thingsIn(*window, tap.things);
    taps_.push_back(std::move(tap));
    constexpr size_t most = 100; // a request may wait for long behind others
    if (taps_.size() > most) taps_.pop_front();
}

bool RandomPlayer::Tap::asks() const { return window.ends_with("DialogManager"); }

// True if this number stood where the finger was, and in this window for long enough before.
bool RandomPlayer::readable(int64_t amount, const Tap& tap, bool partly) const {
    auto shows = [&](const std::string& text) {
        static const std::regex number("(\\d+)(万)?");
        for (std::sregex_iterator one(text.begin(), text.end(), number), end; one != end; ++one)
            if (const auto n = toNumber<int64_t>((*one)[1].str());
                n == ((*one)[2].matched ? amount / 10000 : amount) || (partly && n > amount))
                return true;
        return false;
    };
    if (!shows(tap.text)) return false;
    double since = tap.when;
    for (auto seen = seen_.rbegin(); seen != seen_.rend(); ++seen) {
        if (seen->since > tap.when) continue;
        if (seen->window != tap.window || !shows(seen->text)) break;
        since = seen->since;
    }
    auto chose = [&](const Tap& before) { // who has just chosen another amount needn't read it
        constexpr double atOnce = .15;
        return !tap.asks() && before.window == tap.window && before.bought.empty() && before.when < since &&
               since < before.when + atOnce;
    };
    return tap.when - since >= readFor - glance * Process::frameTime || std::ranges::any_of(taps_, chose);
}

// A question may leave out what was read on the button before it.
bool RandomPlayer::known(const std::function<bool(const Tap&)>& reads) const {
    for (auto tap = taps_.rbegin(); tap != taps_.rend(); ++tap) {
        if (reads(*tap)) return true;
        if (tapping_ && !tap->asks()) return false; // else it may have waited in line
    }
    return false;
}

void RandomPlayer::mustBeRead(const std::string& request, int64_t amount) {
    const std::string what = request + " has spent " + std::to_string(amount);
    if (tell) tell("# " + what);
    const bool prayer = request == "League.pray"; // its gift holds medals, as some purchases bring diamonds
    if (!known([&](const Tap& tap) { return readable(amount, tap, prayer || tap.asks()); }))
        fault(what + ", which couldn't be read on " + (taps_.empty() ? "" : taps_.back().window));
}

void RandomPlayer::spent(const std::string& request, int64_t amount) {
    mustBeRead(request, amount);
    if (taps_.empty()) return;
    if (taps_.back().bought == request) fault(request + " has spent something for the second time after one tap");
    taps_.back().bought = request;
}

void RandomPlayer::usedUp(const std::string& request, const std::string& thing) {
    const std::string name = thing.substr(0, thing.find('|')), icon = thing.substr(name.size() + 1);
    if (tell) tell("# " + request + " has used up " + name);
    auto shows = [&](const Tap& tap) {
        auto names = [&](auto& text) { return text == name || (tap.asks() && text.find(name) != text.npos); };
        return tap.things.contains(icon) || std::ranges::any_of(tap.things, names);
    };
    if (!known(shows))
        fault(request + " has used up " + name + ", which couldn't be seen on " +
              (taps_.empty() ? "" : taps_.back().window));
}

void RandomPlayer::listenToLogs() {
    for (auto* log : {&process.log, &practice.log()})
        for (auto& error : log->errors())
            fault("error in the log: " + error);
}

// --- time ---

void RandomPlayer::frame() {
    if (away_ > 0) away_ -= Process::frameTime;
    while (line_ && !line_->coming.empty() && line_->coming.front().when <= process.real()) {
        const std::string frame = std::move(line_->coming.front().frame);
        line_->coming.pop_front();
        line_->user->received(frame);
    }
    if (Services::main) Services::DiamondsDialog->toggle->set(false); // "don't ask again"
    Walk::frame();
    if (++frames_ % glance == 0) read();
}

// --- the road to the town ---

std::string RandomPlayer::Game::text() const {
    return "chance " + std::to_string(chance) + " server " + std::to_string(server) + " level " + std::to_string(level);
}

RandomPlayer::Game RandomPlayer::Game::read(const std::string& text) {
    Game game;
    std::istringstream in(text);
    for (std::string name; in >> name;) {
        if (name == "chance") in >> game.chance;
        if (name == "server") in >> game.server;
        if (name == "level") in >> game.level;
    }
    return game;
}

RandomPlayer::RandomPlayer(const Game& game, const practice::DeedRow* deed)
    : Walk(optionsOf(game, tellingDeeds(deed)), {.width = 320, .height = 568}), game_(game), dice_(game.chance) {
    begin();
}

RandomPlayer::~RandomPlayer() { process.one<GameSocket>().Closed(); } // while its line can still tell

void RandomPlayer::begin() {
    taps_.clear();
    seen_.clear();
    process.one<GameSocket>().open = [this](auto&, int, auto user) {
        return std::make_unique<Line>(*this, std::move(user));
    };
    arrive();
}

void RandomPlayer::arrive() {
    late_ = away_ = 0;
    loses_ = refuses_ = false;
    if (!arrives()) fault("the town can't be reached");
}

// --- the player ---

bool RandomPlayer::alone() const {
    return Services::Dialog->isActive() && Services::Dialog->title->text() == tr("GameSocket.Dialog1");
}

void RandomPlayer::tap(Vec2 at, int down) {
    auto& finger = process.touches();
    if (!alone()) noteTap(at);
    Node* page = finger.pageUnder(at);
    const bool opens = page && Entrances::isWindow(*page) && process.real() - page->since < readFor;
    opens ? finger.ignore(at) : finger.press(at); // as in a real window
    frames(down);
    tapping_ = true;
    finger.release(at);
    tapping_ = false;
}

Touch* RandomPlayer::anyTouch() {
    std::vector<Touch*> all;
    touchesIn(process.root(), all);
    const Vec2 half = process.canvasSize() * .5f;
    std::erase_if(all, [&](Touch* t) {
        const Vec2 at = t->node().onCanvas();
        return std::abs(at.x) >= half.x || std::abs(at.y) >= half.y;
    });
    for (int tries = 0; tries < 40 && !all.empty(); ++tries) {
        Touch* t = all[size_t(below(int(all.size())))];
        const bool asks = t->node().around<Question>();
        const int known = asks ? 0 : known_[nameOf(t->node())];
        if (below(1 + known) > 2) continue; // what is new is more tempting
        if (natureOf(t->node()) == Role::Close && below(3)) continue;
        if (Touches::tapped(process.touches().under(t->node().onCanvas())) == t) return t;
    }
    return nullptr;
}

static std::string place(Vec2 at) { return std::to_string(int(at.x)) + " " + std::to_string(int(at.y)); }

// The windows of the hub that can be opened by themselves.
static std::vector<std::string> slots() {
    std::set<std::string_view> known;
    for (auto& part : Services::main->node().children())
        if (auto* hub = part->get<HubPart>())
            for (auto* slot : hub->slots())
                if (!slot->info.first) known.insert(slot->info.name); // no film
    std::vector<std::string> all;
    const PanelList here = panelsHere(Process::current());
    for (auto& row : here.rows())
        if (known.contains(row.name)) all.push_back(row.name);
    return all;
}

std::string RandomPlayer::choose() {
    const Vec2 half = process.canvasSize() * .5f;
    auto anywhere = [&] {
        return Vec2{float(below(int(half.x) * 2)) - half.x, float(below(int(half.y) * 2)) - half.y};
    };
    if (game_.server != 10 && below(8) == 0 && seesTown()) { // a grown role can be everywhere
        auto all = slots();
        if (!all.empty()) return "open " + all[size_t(below(int(all.size())))];
    }
    if (below(3) == 0 && seesTown()) {
        std::vector<std::string_view> links;
        for (auto& row : Services::main->rows().menus())
            if (row.link && Services::main->town->indexPanel->checkLevelOpen(row.name)) links.push_back(row.name);
        if (!links.empty()) return "link " + std::string(links[size_t(below(int(links.size())))]);
    }
    Touch* t = anyTouch();
    Vec2 at = t ? t->node().onCanvas() : anywhere();
    const std::string name = t ? nameOf(t->node()) : "anywhere";
    if (t) ++known_[name];
    const int what = below(100);
    if (what < 56) return "tap " + place(at) + " " + name;
    if (what < 62) { // quickly, whatever comes up
        std::string all = "hammer " + std::to_string(4 + below(40));
        for (int i = 0; i < 5; ++i)
            if (Touch* one = anyTouch()) all += " " + place(one->node().onCanvas());
        return all;
    }
    if (what < 66) return "tap " + place(anywhere()) + " anywhere";
    if (what < 74) return "twice " + place(at) + " " + std::to_string(6 + below(50)) + " " + name;
    if (what < 79) return "drag " + place(at) + " " + place(anywhere()) + " " + name;
    if (what < 82) return "hold " + place(at) + " " + name;
    if (what < 84) return "type " + std::to_string(below(100000));
    if (what < 86) return "back";
    if (what < 89) return "wait " + std::to_string(1 + below(30));
    if (what < 90) return "pass " + std::to_string(1 + below(40));
    if (what < 91) return "level";
    if (what < 92) return "gift";
    if (what < 94) return "late " + std::vector<std::string>{"0", "0.3", "1", "3", "10"}[size_t(below(5))];
    if (what < 95) return "lose";
    if (what < 96) return "refuse";
    if (what < 98) return below(8) ? "break " + std::to_string(below(2) * 8) : "restart";
    return "home";
}

void RandomPlayer::doStep(const std::string& step) {
    std::istringstream in(step);
    std::string what;
    in >> what;
    auto& finger = process.touches();
    auto& socket = process.one<GameSocket>();
    auto point = [&] {
        Vec2 at;
        in >> at.x >> at.y;
        return at;
    };
    auto number = [&] {
        int n = 0;
        in >> n;
        return n;
    };
    if (what == "tap") {
        const Vec2 at = point();
        rest(readFor);
        tap(at);
    } else if (what == "twice") {
        const Vec2 at = point();
        rest(readFor);
        tap(at);
        frames(number());
        tap(at);
    } else if (what == "hammer") {
        const int gap = number();
        for (Vec2 at = point(); in; at = point()) {
            Touch* met = Touches::tapped(finger.meant(at));
            if (tell && met) tell("# " + nameOf(met->node()));
            tap(at);
            frames(gap);
        }
    } else if (what == "hold") {
        const Vec2 at = point();
        rest(readFor);
        tap(at, 50);
    } else if (what == "drag") {
        const Vec2 from = point(), to = point();
        constexpr int pieces = 12;
        finger.press(from);
        for (int i = 1; i <= pieces; ++i) {
            frames(1);
            finger.drag(from + (to - from) * (float(i) / pieces));
        }
        finger.release(to);
    } else if (what == "type") {
        finger.type(std::to_string(number()));
    } else if (what == "back") {
        finger.key(Key::Back);
    } else if (what == "link") {
        std::string menu;
        in >> menu;
        if (seesTown()) Services::main->town->indexPanel->showPanelByMenu(menu);
    } else if (what == "open") {
        std::string name;
        in >> name;
        const auto all = panelsHere(process);
        auto row = std::ranges::find(all.rows(), name, &PanelList::Row::name);
        finger.tapping(true);
        if (seesTown() && row != all.rows().end()) process.call({&process.root(), row->open});
        finger.tapping(false);
    } else if (what == "wait") {
        rest(number());
    } else if (what == "pass") {
        pass(number() * 3600.);
    } else if (what == "level" || what == "gift") {
        if (socket.Connected()) socket.Send("Practice." + what);
    } else if (what == "late") {
        in >> late_;
    } else if (what == "lose") {
        loses_ = true;
    } else if (what == "refuse") {
        refuses_ = true;
    } else if (what == "break") {
        away_ = number();
        if (line_) line_->hangUp();
    } else if (what == "home") {
        goHome();
    } else if (what == "restart") {
        process.quitting = true;
    }
    rest(.4);
    refuses_ = refuses_ && !seesTown();
    if (paints) process.picture().frame();
    if (process.quitting) {
        restart();
        begin();
    }
    if (process.scenes().active() != GlobalTools::IndexStage) arrive();
    listenToLogs();
}

std::string RandomPlayer::play(int count) {
    for (int i = 0; i < count && fault_.empty(); ++i) {
        steps.push_back(choose());
        if (tell) tell(steps.back());
        doStep(steps.back());
    }
    return fault_;
}

std::string RandomPlayer::repeat(const std::vector<std::string>& all) {
    for (auto& step : all) {
        if (!fault_.empty()) break;
        if (tell) tell(step);
        doStep(step);
    }
    if (!picture.empty()) {
        process.picture().frame(); // has its pictures painted
        rest(.5);
        process.picture().frame();
        process.picture().save(picture);
    }
    return fault_;
}

// --- the way back ---

bool RandomPlayer::seesTown() {
    if (process.scenes().active() != GlobalTools::IndexStage) return true; // it is left
    for (Vec2 at : {Vec2{0, 0}, Vec2{0, 300}, Vec2{0, -200}}) {
        Node* page = process.touches().pageUnder(at);
        while (page && page->kind != "IndexPanel")
            page = page->parent();
        if (!page) return false;
    }
    return true;
}

// What the town shows must be what the role has.
void RandomPlayer::compare() {
    constexpr int patience = 60; // the client asks again when an answer was lost
    auto shown = [] { return int64_t(Services::Data->role->gold) + Services::Data->role->ticket; };
    for (int i = 0; i < patience && shown() != diamonds_; ++i) {
        rest(1);
        if (process.scenes().active() != GlobalTools::IndexStage || !process.one<GameSocket>().signedIn()) return;
        if (!seesTown()) return; // a fight that was asked for has begun: what comes meanwhile waits for its end
    }
    if (shown() != diamonds_)
        fault("the town shows " + std::to_string(shown()) + " diamonds, the role has " + std::to_string(diamonds_));
}

// What leads out of a window is tried first, then everything else in it.
void RandomPlayer::goHome() {
    const double late = std::exchange(late_, 0);
    away_ = 0;
    loses_ = false;
    constexpr int patience = 60;
    std::map<std::string, int> tries;
    std::string page;
    for (int i = 0; i < patience; ++i) {
        if (seesTown()) {
            compare();
            if (!seesTown()) continue;
            late_ = late;
            return;
        }
        if (process.quitting) return;
        Node* top = process.touches().pageUnder({});
        page = top ? nameOf(*top) : "";
        const bool paused = process.timeScale == 0; // a fight
        auto leads = [&](Touch* t) {
            static const std::vector<std::string> words{"skip", "end", "cancel", "yes", "ok", "black"};
            const Node& n = t->node();
            if ((alone() && n.name == "okBtn") || (paused && n.name == "pauseBtn")) return 0;
            if (natureOf(n) == Role::Close) return 1;
            auto word = std::ranges::find_if(words, [&](auto& word) { return n.name.starts_with(word); });
            return 2 + int(word - words.begin()) + (dynamic_cast<Button*>(t) ? 0 : 10);
        };
        Vec2 way;
        std::string name = page;
        int least = 8 + 10 * tries[page]; // a tap somewhere
        std::vector<Touch*> all;
        touchesIn(process.root(), all);
        for (Touch* t : all) {
            const Vec2 at = t->node().onCanvas();
            const int far = leads(t) + (natureOf(t->node()) == Role::Close ? 2 : 10) * tries[nameOf(t->node())];
            if (far >= least || Touches::tapped(process.touches().under(at)) != t) continue;
            least = far;
            way = at;
            name = nameOf(t->node());
        }
        ++tries[name];
        if (tell) tell("# " + page + " by " + name);
        tap(way);
        rest(i < patience / 2 ? 1 : 3);
    }
    fault("no way back from " + page);
}
