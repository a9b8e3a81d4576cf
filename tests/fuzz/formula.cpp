// Any text as a formula: nothing crashes or hangs, each failure has a reason, and a variable gives the same result as
// its number.
#include "data/Formula.h"
#include <cstdlib>

using namespace Expression;

static std::string valueOf(Formula& f, const std::string& statement) {
    f.Statement(statement);
    auto value = f.Evaluate();
    if (!value && f.failure().empty()) std::abort();
    return value ? value->AsString() : "none";
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    if (size < 1) return 0;
    int level = int8_t(data[0]);
    std::string text(reinterpret_cast<const char*>(data) + 1, size - 1), filled = text;
    static constexpr std::string_view name = "$level";
    for (size_t at; (at = filled.find(name)) != filled.npos;)
        filled.replace(at, name.size(), std::to_string(level));

    Formula with, without;
    with.variables[std::string(name)] = float(level);
    std::string value = valueOf(with, text), other = valueOf(without, filled);
    if (with.whole() && text.find('"') == text.npos && value != other) std::abort();
    return 0;
}
