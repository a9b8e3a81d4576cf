#include "engine/draw/Painters.h"
#include <algorithm>
#include <sys/resource.h>
#include <unistd.h>

Painted::Painted(Pixels all) : pixels(std::move(all)), wide(pixels.w), high(pixels.h) {
    if (wide == 0) return;
    pixels.crop(x, y);
    solid = pixels.solid();
}

Painters::~Painters() {
    {
        std::lock_guard guard(lock_);
        ending_ = true;
    }
    asked_.notify_all();
    for (auto& t : threads_)
        t.join();
}

void Painters::ask(std::string key, int area, How how) {
    if (threads_.empty()) { // at least two, so that a large landscape doesn't block all others
        unsigned cores = std::thread::hardware_concurrency();
        for (unsigned i = std::clamp(cores, 3u, 5u); --i > 0;)
            threads_.emplace_back(&Painters::work, this);
    }
    {
        std::lock_guard guard(lock_);
        auto place = std::ranges::lower_bound(orders_, area, std::greater(), &Order::area); // equal ones stay in order
        orders_.insert(place, {std::move(key), area, std::move(how)});
    }
    asked_.notify_one();
}

void Painters::forget() {
    std::lock_guard guard(lock_);
    orders_.clear();
    finished_.clear();
    ++batch_;
}

std::vector<Painted> Painters::take(size_t most) {
    std::lock_guard guard(lock_);
    if (finished_.size() <= most) return std::exchange(finished_, {});
    const auto end = finished_.begin() + long(most);
    std::vector<Painted> first(std::make_move_iterator(finished_.begin()), std::make_move_iterator(end));
    finished_.erase(finished_.begin(), end);
    return first;
}

std::vector<Painted> Painters::takeWithin(std::chrono::milliseconds patience, size_t most) {
    {
        std::unique_lock guard(lock_);
        done_.wait_for(guard, patience, [&] { return !finished_.empty(); });
    }
    return take(most);
}

Painted Painters::paint(const How& how) {
    try {
        return how();
    } catch (const std::exception& e) {
        Painted none(Pixels(1, 1));
        none.why = e.what();
        return none;
    }
}

void Painters::work() {
    constexpr int behind = 5;
    setpriority(PRIO_PROCESS, id_t(gettid()), behind); // lower priority than the thread that shows frames
    std::unique_lock guard(lock_);
    for (;;) {
        asked_.wait(guard, [&] { return ending_ || !orders_.empty(); });
        if (ending_) return;
        Order order = std::move(orders_.back());
        orders_.pop_back();
        unsigned batch = batch_;
        guard.unlock();
        Painted painted = paint(order.how);
        painted.key = std::move(order.key);
        order.how = {};
        guard.lock();
        if (batch == batch_) finished_.push_back(std::move(painted));
        done_.notify_one();
    }
}
