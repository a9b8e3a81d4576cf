// Runs work in several processes at the same time. The lines that they print are collected and returned.
//   for (auto& line : inShares(4, [](size_t number, FILE* say) { fprintf(say, "%zu\\n", number); }))
#pragma once
#include <cstdio>
#include <functional>
#include <stdexcept>
#include <string>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

inline std::vector<std::string> inShares(size_t count, const std::function<void(size_t number, FILE* say)>& work) {
    struct Share {
        pid_t child;
        FILE* from;
    };
    std::vector<Share> shares;
    for (size_t i = 0; i < count; ++i) {
        int ends[2];
        pid_t child = pipe(ends) ? -1 : fork();
        if (child < 0) throw std::runtime_error("no process for a share of the work");
        if (!child) {
            close(ends[0]);
            FILE* say = fdopen(ends[1], "w");
            work(i, say);
            fclose(say);
            _exit(0);
        }
        close(ends[1]);
        shares.push_back({child, fdopen(ends[0], "r")});
    }
    std::vector<std::string> all;
    for (auto& share : shares) {
        char* line = nullptr;
        size_t room = 0;
        for (ssize_t n; (n = getline(&line, &room, share.from)) > 0;)
            all.emplace_back(line, size_t(n) - 1);
        free(line);
        fclose(share.from);
        int end = 0;
        if (waitpid(share.child, &end, 0) != share.child || end)
            all.push_back("a share of the work\tthe program has ended there");
    }
    return all;
}
