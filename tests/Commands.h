// All commands of the game server, each with the header of src that names it.
#pragma once
#include "engine/system/Files.h"
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <regex>

inline std::map<std::string, std::string> commands() { // {"Mall.buy": "core/session/CommandName.h"}
    static const std::regex named(R"re(std::string_view \w+ = "(\w+\.\w+)")re");
    const std::filesystem::path sources = besideProgram("../src");
    std::map<std::string, std::string> all;
    for (auto& file : std::filesystem::recursive_directory_iterator(sources)) {
        if (file.path().extension() != ".h") continue;
        std::ifstream in(file.path());
        const std::string text{std::istreambuf_iterator<char>(in), {}};
        for (std::sregex_iterator row(text.begin(), text.end(), named), end; row != end; ++row)
            all.emplace((*row)[1], std::filesystem::relative(file.path(), sources).string());
    }
    return all;
}
