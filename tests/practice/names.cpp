// Records are read by the names of their members, and a misspelt one would read as nothing for ever. So each name that
// the practice side takes from an object or puts into one stands in a second place, where it is written, read or told.
#include "practice/servers/Bytes.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <regex>
#include <sstream>
#include <unordered_map>

TEST(PracticeNames, StandInASecondPlace) {
    const std::regex member(R"re([(\[{,]\s*"([a-z][a-z_]*[a-z])"[,)\]}])re");
    std::map<std::string, std::string> members; // with a file that names them
    std::unordered_map<std::string, int> words; // how often they stand anywhere
    for (auto* folder : {"src", "assets", "tests"}) {
        for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            if (!file.is_regular_file()) continue;
            const std::string path = file.path();
            std::string text = practice::contents(path).value_or("");
            if (path.starts_with("src/practice"))
                for (std::sregex_iterator one(text.begin(), text.end(), member), end; one != end; ++one)
                    members[(*one)[1]] = path;
            std::ranges::replace_if(text, [](unsigned char c) { return c != '_' && !std::isalnum(c); }, ' ');
            std::istringstream all(std::move(text));
            for (std::string word; all >> word;)
                ++words[word];
        }
    }
    EXPECT_FALSE(members.empty());
    for (auto& [name, path] : members)
        EXPECT_GT(words[name], 1) << path << ": nothing else is called \"" << name << "\"";
}
