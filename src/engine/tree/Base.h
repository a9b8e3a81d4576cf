// Vectors, colours, references that know when their object is gone, and handlers that end with their owner.
#pragma once
#include <array>
#include <atomic>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <cstring>
#include <memory>
#include <string_view>
#include <utility>

struct Vec2 {
    float x = 0, y = 0;
    bool operator==(const Vec2&) const = default;
    friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
    float length() const { return std::hypot(x, y); }
    Vec2 turned(float degrees) const; // anticlockwise if y points upwards
};

// The place of the i-th of so many things in lines of "each" around a middle. The last line is centred, too.
Vec2 inMiddle(size_t i, size_t count, Vec2 cell, size_t each = SIZE_MAX);

struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    bool operator==(const Color&) const = default;
};

class Component;

// Shared by an object and everything that refers to it.
struct Life {
    const Component* part = nullptr; // the object itself, if it is a part of the scene tree
    bool runs = true;                // false once the object was destroyed
    bool there = true; // false once the memory is freed; a node's memory is kept until the end of the frame
    std::atomic<int> holders = 1;
};

// Counts the references to a Life. Not a template, as every panel has dozens of them.
class LifeHolder {
public:
    LifeHolder() = default;
    explicit LifeHolder(Life* life) : life_(life) {}
    LifeHolder(const LifeHolder& o);
    LifeHolder(LifeHolder&& o) noexcept : life_(o.life_) { o.life_ = nullptr; }
    LifeHolder& operator=(LifeHolder o) noexcept {
        std::swap(life_, o.life_);
        return *this;
    }
    ~LifeHolder() {
        if (life_) release();
    }
    Life* operator->() const { return life_; }
    explicit operator bool() const { return life_; }
    bool operator==(const LifeHolder&) const = default;

private:
    void release();
    Life* life_ = nullptr;
};

// Base of all objects that can be referred to after their end.
class Living {
public:
    Living();
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;
    const LifeHolder& life() const { return life_; }

protected:
    ~Living() { life_->runs = life_->there = false; }
    void end() { life_->runs = false; } // from now on every reference to it is empty

private:
    LifeHolder life_;
};

// Whoever uses an object that isn't there fails with an exception: the handler that runs ends, and the program goes on.
[[noreturn]] void notThere(std::string_view call);
template <class T> T* there(T* object) {
    if (!object) [[unlikely]]
        notThere(__PRETTY_FUNCTION__);
    return object;
}

// A reference that becomes empty when its object is destroyed. With -> a handler can still use the object until the end
// of the frame: that has no effect, but does no harm.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(T* p) : p_(p), life_(p ? p->life() : LifeHolder()) {}
    template <std::derived_from<T> U> Ref(const Ref<U>& o) : Ref(o.get()) {}
    T* get() const { return life_ && life_->runs ? p_ : nullptr; }
    T* operator->() const { return ::there(life_ && life_->there ? p_ : nullptr); }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return get(); }
    bool operator==(const T* o) const { return get() == o; }
    bool operator==(const Ref& o) const { return get() == o.get(); }

private:
    T* p_ = nullptr;
    LifeHolder life_;
};

// A function tied to the object that gave it: once that object is gone, calling it does nothing. Two handlers are equal
// if they name the same method of the same object.
//   {this, &Panel::buy}      {this, [this] { ... }}
template <class... A> class Handler {
public:
    Handler() = default;
    template <class T, class U>
        requires(std::derived_from<T, U>)
    Handler(T* owner, void (U::*method)(A...)) : owner_(owner), life_(owner->life()), run_(&runMethod<T, U>) {
        static_assert(sizeof method <= sizeof method_);
        std::memcpy(method_.data(), &method, sizeof method);
    }
    template <std::invocable<A...> F> Handler(const Living* owner, F what)
        : owner_(owner),
          life_(owner->life()),
          run_(&runOwn<F>),
          own_(static_cast<Own*>(new Holds<F>(std::move(what)))) {}

    void operator()(A... a) const {
        if (*this) run_(*this, a...);
    }
    explicit operator bool() const { return life_ && life_->runs; }
    const Living* owner() const { return *this ? owner_ : nullptr; }
    bool operator==(const Handler& o) const { return life_ == o.life_ && own_ == o.own_ && method_ == o.method_; }

private:
    struct Own {
        virtual ~Own() = default;
    };
    template <class F> struct Holds : Own {
        explicit Holds(F f) : what(std::move(f)) {}
        F what;
    };
    template <class T, class U> static void runMethod(const Handler& h, A&... a) {
        void (U::*method)(A...);
        std::memcpy(&method, h.method_.data(), sizeof method);
        (static_cast<T*>(const_cast<Living*>(h.owner_))->*method)(std::forward<A>(a)...);
    }
    template <class F> static void runOwn(const Handler& h, A&... a) {
        auto keep = h.own_; // the call may replace or destroy this handler
        static_cast<Holds<F>&>(*keep).what(std::forward<A>(a)...);
    }
    const Living* owner_ = nullptr;
    LifeHolder life_;
    void (*run_)(const Handler&, A&...) = nullptr;
    std::array<char, 2 * sizeof(void*)> method_{};
    std::shared_ptr<Own> own_;
};
