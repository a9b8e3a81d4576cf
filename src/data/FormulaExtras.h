// Not used at present: calculations by the name of an operator, and the declarations of another set of tokens.
#pragma once
#include <string>
#include <string_view>

struct OperatorUtil {
    static bool isOperatorOneTarget(std::string_view name);
    static int getPriority(std::string_view name); // 0: unknown
    static float getValue(std::string_view name, float right, float left);
    static std::string getOperator(std::string_view text, size_t index); // the operator that begins at this index
    static bool isNumber(std::string_view text, size_t index);
};

namespace Expression::Package {

struct Operand {
    float AsFloat = 0;
    bool AsBoolean = false;
    std::string AsString;
};
struct OperandBoolean : Operand {};
struct OperandNumber : Operand {};
struct OperandString : Operand {};

struct Operator {
    bool Token = false, IsBinary = false, IsUnary = false, IsFunction = false, IsParentheses = false;
};
struct Function : Operator {
    std::string Name;
    int MinArgumentNum = 0, MaxArgumentNum = 0;
};

} // namespace Expression::Package
