/*
 * Looks up operators and functions by name in one table and calculates with plain floats.
 * getOperator() finds the name that stands at a place in a text, and the functions that take a
 * name look for exactly that name in the same table. An unknown name gives false, 0 or an empty
 * text instead of an error.
 */
#include "data/FormulaExtras.h"
#include <algorithm>
#include <cmath>

struct Row {
    std::string_view name;
    int priority;
    // Rows with oneTarget use right and ignore left. If this is null, getValue() gives 0.
    float (*value)(float left, float right);
    bool oneTarget = false;
};

// By default round goes to the even neighbour, so 2.5 becomes 2. A division by 0 gives 0 here,
// while Formula throws.
static constexpr Row rows[] = {
    // longer names come before those with the same beginning
    {"round", 13, [](float, float r) { return std::nearbyint(r); }, true},
    {"floor", 13, [](float, float r) { return std::floor(r); }, true},
    {"ceil", 13, [](float, float r) { return std::ceil(r); }, true},
    {"sqrt", 13, [](float, float r) { return std::sqrt(r); }, true},
    {"sin", 13, [](float, float r) { return std::sin(r); }, true},
    {"cos", 13, [](float, float r) { return std::cos(r); }, true},
    {"tan", 13, [](float, float r) { return std::tan(r); }, true},
    {"cot", 13, [](float, float r) { return 1 / std::tan(r); }, true},
    {"log", 13, [](float, float r) { return std::log(r); }, true},
    {"min", 13, [](float l, float r) { return std::min(l, r); }},
    {"max", 13, [](float l, float r) { return std::max(l, r); }},
    {"pow", 12, [](float l, float r) { return std::pow(l, r); }},
    {">=", 7, [](float l, float r) { return float(l >= r); }},
    {"<=", 7, [](float l, float r) { return float(l <= r); }},
    {"!=", 6, nullptr},
    {"==", 6, nullptr},
    {">>", 8, nullptr},
    {"<<", 8, nullptr},
    {"||", 1, nullptr},
    {"&&", 2, nullptr},
    {"!", 11, [](float, float r) { return float(r == 0); }, true},
    {"*", 10, [](float l, float r) { return l * r; }},
    {"/", 10, [](float l, float r) { return r == 0 ? 0 : l / r; }},
    {"%", 10, [](float l, float r) { return r == 0 ? 0 : std::fmod(l, r); }},
    {"+", 9, [](float l, float r) { return l + r; }},
    {"-", 9, [](float l, float r) { return l - r; }},
    {">", 7, [](float l, float r) { return float(l > r); }},
    {"<", 7, [](float l, float r) { return float(l < r); }},
    {"=", 6, nullptr},
    {"&", 5, nullptr},
    {"^", 4, nullptr},
    {"|", 3, nullptr},
    {")", -1, nullptr},
};

static const Row* find(std::string_view name) {
    auto at = std::ranges::find(rows, name, &Row::name);
    return at == std::end(rows) ? nullptr : at;
}

bool OperatorUtil::isOperatorOneTarget(std::string_view name) {
    auto* row = find(name);
    return row && row->oneTarget;
}

int OperatorUtil::getPriority(std::string_view name) {
    auto* row = find(name);
    // 0 lies below the operators but above ")" with its -1.
    return row ? row->priority : 0;
}

// right comes before left in the parameters, unlike in the calculation: getValue("-", 2, 10) is 8.
float OperatorUtil::getValue(std::string_view name, float right, float left) {
    auto* row = find(name);
    return row && row->value ? row->value(left, right) : 0;
}

std::string OperatorUtil::getOperator(std::string_view text, size_t index) {
    // An index beyond the end leaves an empty rest, which matches no row. Only the beginning is
    // compared, so "maximum" gives "max".
    auto rest = text.substr(std::min(index, text.size()));
    auto at = std::ranges::find_if(rows, [&](auto& row) { return rest.starts_with(row.name); });
    return at == std::end(rows) ? "" : std::string(at->name);
}

bool OperatorUtil::isNumber(std::string_view text, size_t index) {
    return index < text.size() && ((text[index] >= '0' && text[index] <= '9') || text[index] == '.');
}
