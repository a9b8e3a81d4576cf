// Small things to remember from one start to the next, by key: texts and whole numbers.
#pragma once
#include <map>
#include <string>
#include <string_view>

class Files;

class Preferences {
public:
    explicit Preferences(Files& files);
    ~Preferences();
    bool has(std::string_view key) const { return values_.find(key) != values_.end(); }
    std::string text(std::string_view key, std::string none = "") const;
    int number(std::string_view key, int none = 0) const; // also of a text that is a number
    void set(std::string_view key, std::string value);
    void set(std::string_view key, int value);
    void remove(std::string_view key);
    void save(); // when something changed; each frame does it

private:
    Files& files_;
    std::map<std::string, std::string, std::less<>> values_;
    bool changed_ = false, late_ = false; // late: the last saving failed; the next change or the end tries again
};
