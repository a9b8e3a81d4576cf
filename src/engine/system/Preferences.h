// Texts and whole numbers that are kept between starts, by key.
#pragma once
#include <map>
#include <optional>
#include <set>
#include <string>
#include <string_view>

class Files;

class Preferences {
public:
    explicit Preferences(Files& files);
    ~Preferences();
    bool has(std::string_view key) const { return values_.find(key) != values_.end(); }
    std::string text(std::string_view key, std::string none = "") const;
    int number(std::string_view key, int none = 0) const; // also for a text that contains a number
    void set(std::string_view key, std::string value);
    void set(std::string_view key, int value);
    void remove(std::string_view key);
    void save(); // Called each frame; writes only changes. Changes saved by another program are kept.

private:
    using Values = std::map<std::string, std::string, std::less<>>;
    std::optional<Values> saved() const; // empty: the file cannot be read
    Files& files_;
    Values values_;
    std::set<std::string, std::less<>> changed_; // not saved yet
    bool late_ = false;                          // saving failed; the next change and the end try again
};
