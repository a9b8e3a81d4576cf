#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Text.h"
#include "engine/flow/Layouts.h"
#include "engine/sound/Sound.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Memory.h"
#include "engine/system/Preferences.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Timers.h"
#include "engine/widgets/Touches.h"
#include <algorithm>

Process::Process(ProcessOptions o) : options(std::move(o)) {
    if (current_) throw std::logic_error("there is another process");
    current_ = this;
    keepMemory();
    timers_ = std::make_unique<Timers>();
    files_ = std::make_unique<Files>(log, options.assets.empty() ? besideProgram("assets") : options.assets,
        options.data, options.forgets ? Files::Forgets : Files::Keeps);
    preferences_ = std::make_unique<Preferences>(*files_);
    http_ = std::make_unique<Http>(log);
    sound_ = std::make_unique<Sound>(*files_, log, options.sound);
    art_ = std::make_unique<Art>(*files_, log);
    fonts_ = std::make_unique<Fonts>();
    fonts_->keepWords(files_->asset("words.txt").value_or(""));
    layouts_ = std::make_unique<Layouts>(*this);
    touches_ = std::make_unique<Touches>(*this);
    scenes_ = std::make_unique<Scenes>(*this);
    for (auto& name : files_->assets("layouts"))
        layouts_->read(*files_->asset("layouts/" + name), name);
    root_ = std::make_unique<Node>(*this, "");
    root_->live_ = true;
    fitCanvas(options.width, options.height);
    services_ = &root_->child("services");
}

Process::~Process() {
    root_->live_ = false; // nodes that hooks still add get no hooks
    for (size_t i = 0; i < root_->components_.size(); ++i)
        root_->components_[i]->sync();
    while (root_->children_.size() > 1) { // services go last, as the others may need them
        auto& all = root_->children_;
        (all.back().get() == services_ ? all.front() : all.back())->destroyNow();
    }
    bury();
    // Services may need each other while their hooks run.
    services_->mark(false);
    services_->wake();
    while (!services_->children_.empty()) {
        services_->children_.back()->destroyNow();
        bury();
    }
    root_.reset();
    current_ = nullptr;
}

void* Process::service(const std::type_info& type, void* (*as)(Component&)) const {
    for (auto& k : known_)
        if (k.type == &type && k.alive) return k.part;
    for (auto& n : services_->children()) {
        for (auto& c : n->components()) {
            if (void* part = as(*c)) {
                known_.push_back({&type, part, c.get()});
                return part;
            }
        }
    }
    return nullptr;
}

Canvas& Process::picture() {
    if (!picture_) picture_ = std::make_unique<Canvas>(*this, options.width, options.height);
    return *picture_;
}

// --- time ---

void Process::after(float delay, Handler<> what, float every) { timers_->add(scaled_, delay, every, std::move(what)); }
void Process::cancel(const Handler<>& what) { timers_->cancel(what); }
void Process::cancelAll(const Living* owner) { timers_->cancelAll(owner); }

void Process::step(double seconds) {
    for (rest_ += seconds; rest_ + 1e-9 >= frameTime && !quitting; rest_ -= frameTime)
        frame();
}

void Process::updating(Component& c) {
    const Node* n = c.node_;
    while (n && n != services_)
        n = n->parent_;
    updating_[n ? 0 : 1].push_back(&c);
}

void Process::start() {
    for (size_t i = 0; i < starting_.size(); ++i) { // onStart may add others
        if (Component* c = starting_[i].get(); c && !c->started_ && c->node_->live_) {
            c->started_ = true;
            c->run(&Component::onStart);
        }
    }
    starting_.clear();
}

void Process::call(const Handler<>& what) {
    try {
        what();
    } catch (...) {
        failed("handler");
    }
}

void Process::failed(const std::string& where) {
    try {
        throw;
    } catch (const std::exception& e) {
        log.error(where + ": " + e.what());
    } catch (...) {
        log.error(where + " failed");
    }
}

void Process::frame() {
    real_ += frameTime;
    http_->deliver();
    if (picture_) picture_->deliver();
    start();
    for (auto& all : updating_)
        for (size_t i = 0; i < all.size(); ++i)
            if (Component& c = *all[i]; c.started_ && c.node_->live_) c.run(&Component::onUpdate);
    double passed = frameTime * std::clamp(timeScale, 0.f, 3.f);
    runMotions(passed, frameTime);
    double until = scaled_ + passed;
    for (Handler<> what; timers_->next(scaled_, until, what);)
        call(what);
    scenes_->step();
    bury();
    touches_->frame();
    preferences_->save();
}

void Process::bury() {
    for (size_t i = 0; i < dying_.size(); ++i) // hooks may add others
        if (Node* n = dying_[i].get()) n->destroyNow();
    dying_.clear();
    while (!graves_.empty()) { // destroying one may release others
        for (auto& all : updating_)
            std::erase_if(all, [](Component* c) { return !c->life()->runs; });
        auto graves = std::exchange(graves_, {});
        graves.clear();
    }
    kept_.clear();
}

// --- what is shown ---

void Process::fitCanvas(int width, int height) {
    float unit = std::min(float(width) / canvas.x, float(height) / canvas.y); // window pixels for a unit of the canvas
    Vec2 size{std::round(float(width) / unit), std::round(float(height) / unit)};
    if (size == root_->size) return;
    root_->size = size;
    auto all = [](auto& self, Node& n) -> void {
        n.laid.stale = true;
        for (auto& c : n.children())
            self(self, *c);
    };
    all(all, *root_);
    touch();
}

const std::vector<Node*>& Process::pages() const { // called each frame, so the lists keep their memory
    pages_.clear();
    depths_.clear();
    constexpr int deep = -10000; // a page this deep takes the pages inside it down with it
    auto seek = [&](auto& self, Node& n, int above) -> void {
        int depth = n.page ? std::max(n.depth, above + 1) : above;
        if (n.page && above <= deep)
            depth = above + 1 + std::max(n.depth, 0);
        else if (n.page && n.depth <= deep)
            depth = n.depth;
        if (n.page) {
            auto at = std::ranges::upper_bound(depths_, depth) - depths_.begin();
            depths_.insert(depths_.begin() + at, depth);
            pages_.insert(pages_.begin() + at, &n);
        }
        for (auto& c : n.children())
            if (c->live()) self(self, *c, depth);
    };
    seek(seek, *root_, -1);
    return pages_;
}

bool Process::tap(std::string_view path) {
    Node* n = root_->find(path);
    if (!n || !n->live()) return false;
    for (Node* list = n->parent(); list; list = list->page ? nullptr : list->parent())
        if (auto* s = dynamic_cast<Scroll*>(list->touchArea())) s->reveal(*n); // as a player would
    Vec2 at = n->onCanvas();
    Touch* met = touches_->under(at);
    auto meant = [&](Touch* t) { return t && t->enabled && (&t->node() == n || &t->node() == n->parent()); };
    if (!meant(met) && !meant(Touches::tapped(met))) return false;
    touches_->rest();
    touches_->press(at);
    touches_->release(at);
    return true;
}
