// Joins and cuts lists.
#pragma once
#include "engine/Process.h"
#include <stdexcept>

struct ArrayUtils {
    template <class T> static std::vector<T> MergerArray(std::vector<T> First, const std::vector<T>& Second) {
        First.insert(First.end(), Second.begin(), Second.end());
        return First;
    }
    static std::vector<std::string> MergerArray(std::vector<std::string> Source, const std::string& str) {
        Source.push_back(str);
        return Source;
    }
    // The last byteLen elements. If there are fewer, blanks are put before them.
    static std::vector<std::string> MergerArray(std::vector<std::string> First, int byteLen) {
        int more = byteLen - int(First.size());
        if (more > 0)
            First.insert(First.begin(), size_t(more), " ");
        else
            First.erase(First.begin(), First.begin() - more);
        return First;
    }
    // StartIndex and EndIndex are both included.
    template <class T> static std::vector<T> SplitArray(const std::vector<T>& Source, int StartIndex, int EndIndex) {
        std::vector<T> out;
        for (int i = StartIndex; i <= EndIndex; ++i)
            out.push_back(Source.at(size_t(i)));
        return out;
    }
    template <class Map> static Map* MergerDictionary(Map* First, const Map* Second) {
        if (!First || !Second) {
            Process::current().log.error("Pamas First or Second is null!");
            return nullptr;
        }
        for (auto& entry : *Second)
            if (!First->insert(entry).second) throw std::invalid_argument("a key is in both");
        return First;
    }
};
