#include "engine/Process.h"
#include "engine/Art.h"
#include "engine/Canvas.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Layouts.h"
#include "engine/Preferences.h"
#include "engine/Scenes.h"
#include "engine/Sound.h"
#include "engine/Text.h"
#include "engine/Touches.h"
#include <algorithm>

Process::Process(ProcessOptions o) : options(std::move(o)) {
    if (current_) throw std::logic_error("there is another process");
    current_ = this;
    files_ = std::make_unique<Files>(log, options.assets.empty() ? besideProgram("assets") : options.assets, options.data);
    preferences_ = std::make_unique<Preferences>(*files_);
    http_ = std::make_unique<Http>(log);
    sound_ = std::make_unique<Sound>(*files_, log, options.sound);
    art_ = std::make_unique<Art>();
    fonts_ = std::make_unique<Fonts>();
    layouts_ = std::make_unique<Layouts>(*this);
    touches_ = std::make_unique<Touches>(*this);
    scenes_ = std::make_unique<Scenes>(*this);
    for (auto& name : files_->assets("layouts")) layouts_->read(*files_->asset("layouts/" + name), name);
    if (auto text = files_->asset("sprites.json")) art_->readSprites(*text, "sprites.json", log);
    if (auto text = files_->asset("figures.json")) art_->readFigures(*text, "figures.json", log);
    root_ = std::make_unique<Node>(*this, "");
    root_->live_ = true;
    fitCanvas(options.width, options.height);
    services_ = &root_->child("services");
}

Process::~Process() {
    root_->sync(false);
    root_->die();
    root_.reset();
    graves_.clear(), kept_.clear(), timers_.clear(), moves_.clear();
    current_ = nullptr;
}

Canvas& Process::picture() {
    if (!picture_) picture_ = std::make_unique<Canvas>(*this, options.width, options.height, options.window);
    return *picture_;
}

// --- time ---

void Process::after(float delay, Handler<> what, float every) { timers_.emplace(scaled_ + delay, Timer{std::move(what), every}); }

void Process::cancel(const Handler<>& what) {
    std::erase_if(timers_, [&](auto& t) { return t.second.what == what; });
}

void Process::cancelAll(const Living* owner) {
    std::erase_if(timers_, [&](auto& t) { return t.second.what.owner() == owner; });
}

void Process::runTimers(double until) { // in the order of their times, each repeat in its turn
    while (!timers_.empty() && timers_.begin()->first <= until + 1e-9) {
        auto t = timers_.extract(timers_.begin());
        scaled_ = std::max(scaled_, std::min(t.key(), until));
        auto what = t.mapped().what;
        if (t.mapped().every > 0 && what) t.key() += t.mapped().every, timers_.insert(std::move(t));
        what();
    }
    scaled_ = until;
}

void Process::step(double seconds) {
    for (rest_ += seconds; rest_ + 1e-9 >= frameTime; rest_ -= frameTime) frame();
}

void Process::frame() {
    real_ += frameTime;
    http_->deliver();
    for (auto list = std::exchange(starting_, {}); auto& c : list) {
        if (c && !c->started_ && c->node().live())
            c->started_ = true, c->onStart();
        else if (c && !c->started_)
            starting_.push_back(c);
    }
    auto update = [](auto& self, Node& n) -> void { // services first: they stand first in the tree
        for (size_t i = 0; i < n.components_.size(); ++i)
            if (n.live_ && n.components_[i]->started_) n.components_[i]->onUpdate();
        for (size_t i = 0; i < n.children_.size(); ++i)
            if (Node& c = *n.children_[i]; c.live_) self(self, c);
    };
    update(update, *root_);
    double passed = frameTime * timeScale;
    runMotions(float(passed), float(frameTime));
    runTimers(scaled_ + passed);
    scenes_->step();
    bury();
    touches_->frame();
    preferences_->save();
}

void Process::bury() {
    for (auto list = std::exchange(dying_, {}); auto& n : list)
        if (n) n->destroyNow();
    while (!graves_.empty()) { // what dies may release more
        auto graves = std::exchange(graves_, {});
        graves.clear();
    }
    kept_.clear();
}

// --- what is shown ---

void Process::fitCanvas(int width, int height) {
    float unit = std::min(float(width) / canvas.x, float(height) / canvas.y); // window pixels for one of the canvas
    Vec2 size{std::round(float(width) / unit), std::round(float(height) / unit)};
    if (size == root_->size) return;
    canvasSize_ = root_->size = size;
    auto all = [](auto& self, Node& n) -> void {
        n.laid.stale = true;
        for (auto& c : n.children()) self(self, *c);
    };
    all(all, *root_);
    touch();
}

std::vector<Node*> Process::pages() const {
    std::vector<std::pair<int, Node*>> found;
    auto seek = [&](auto& self, Node& n, int above) -> void {
        int depth = n.page ? std::max(n.depth, above + 1) : above;
        if (n.page) found.emplace_back(depth, &n);
        for (auto& c : n.children())
            if (c->live()) self(self, *c, depth);
    };
    seek(seek, *root_, -1);
    std::ranges::stable_sort(found, {}, &std::pair<int, Node*>::first);
    std::vector<Node*> out;
    out.reserve(found.size());
    for (auto& f : found) out.push_back(f.second);
    return out;
}

bool Process::tap(std::string_view path) {
    Node* n = root_->find(path);
    if (!n || !n->live()) return false;
    Vec2 at = n->onCanvas();
    Touch* met = touches_->under(at);
    bool reached = met && (&met->node() == n || &met->node() == n->parent()) && met->enabled;
    touches_->press(at);
    touches_->release(at);
    return reached;
}
