// Places, colours, references that know when their object is gone, and handlers that die with their owner.
#pragma once
#include <array>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <cstring>
#include <functional>
#include <memory>

struct Vec2 {
    float x = 0, y = 0;
    bool operator==(const Vec2&) const = default;
    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    float length() const { return std::hypot(x, y); }
};

struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Color&) const = default;
};

// Whatever can be referred to after its end: the token outlives it and then says false.
class Living {
public:
    Living() = default;
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;
    const std::shared_ptr<bool>& alive() const { return alive_; }

protected:
    ~Living() { *alive_ = false; }
    void end() { *alive_ = false; } // from now on every reference reads as empty

private:
    std::shared_ptr<bool> alive_ = std::make_shared<bool>(true);
};

// Reads as empty once its object was destroyed.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(T* p) : p_(p), alive_(p ? p->alive() : nullptr) {}
    template <std::derived_from<T> U> Ref(const Ref<U>& o) : Ref(o.get()) {}
    T* get() const { return alive_ && *alive_ ? p_ : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get(); }
    bool operator==(const T* o) const { return get() == o; }
    bool operator==(const Ref& o) const { return get() == o.get(); }

private:
    T* p_ = nullptr;
    std::shared_ptr<bool> alive_;
};

// Something to call, tied to the object that gave it: once that object is gone, calling does nothing.
// The same method of the same object is the same handler.
//   {this, &Panel::buy}      {this, [this] { ... }}
template <class... A> class Handler {
public:
    Handler() = default;
    template <class T, class U>
        requires std::derived_from<T, U> Handler(T* owner, void (U::*method)(A...))
            : Handler(owner, std::function<void(A...)>([=](A... a) { (owner->*method)(a...); })) {
            static_assert(sizeof method <= sizeof method_);
            std::memcpy(method_.data(), &method, sizeof method);
        }
        Handler(const Living* owner, std::function<void(A...)> f)
            : owner_(owner), alive_(owner->alive()), call_(std::make_shared<std::function<void(A...)>>(std::move(f))) {}

        void operator()(A... a) const {
            if (auto keep = call_; keep && *alive_) (*keep)(a...); // kept: the call may replace or destroy this handler
        }
        explicit operator bool() const { return call_ && *alive_; }
        const Living* owner() const { return *this ? owner_ : nullptr; }
        bool operator==(const Handler& o) const {
            return call_ == o.call_ || (owner() && owner() == o.owner() && method_ != Method{} && method_ == o.method_);
        }

    private:
        using Method = std::array<char, 2 * sizeof(void*)>;
        const Living* owner_ = nullptr;
        std::shared_ptr<bool> alive_;
        std::shared_ptr<std::function<void(A...)>> call_;
        Method method_{};
};
