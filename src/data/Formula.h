// Formulas of the design data, such as "100+$level*10". They are parsed once and can be evaluated many times.
//
//   Formula f("2*(3+4)");
//   if (auto value = f.Evaluate()) show(value->AsFloat()); else log.error(f.failure());
//
// Numbers have single precision. If a formula has a mistake, the part before it is evaluated.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <variant>

namespace Expression {

enum OperandType { OperandUnknown, OperandBoolean, OperandNumber, OperandString };

// A number, a truth value or a text. Each can be read as the others; a text that is not a number reads as 0.
class Operand {
public:
    Operand(float number = 0) : m_value(number) {}
    Operand(std::same_as<bool> auto truth) : m_value(truth) {}
    Operand(std::string text) : m_value(std::move(text)) {}
    explicit Operand(OperandType type); // the empty value of that type

    OperandType type() const { return OperandType(m_value.index() + 1); }
    float AsFloat() const;
    bool AsBoolean() const;
    std::string AsString() const;              // numbers have at most 7 digits: 150, 1.5, 1E+10
    int CompareTo(const Operand& other) const; // -1, 0 or 1; compares texts if one of them is a text

private:
    std::variant<bool, float, std::string> m_value;
};

// Higher values bind more tightly.
enum class PriorityType { Logic, Compare, Bitwise, AddAndSub, MulAndDiv, Function, Unary, Parentheses };

// An operator or function. Evaluating it throws std::runtime_error.
struct Operator {
    using Operands = std::span<const Operand>;
    std::string_view TokenName;
    PriorityType Priority;
    Operand (*apply)(Operands);
    size_t MinArgumentNum = 1, MaxArgumentNum = 65535;

    bool IsBinary() const { return Priority < PriorityType::Function; }
    bool IsUnary() const { return Priority == PriorityType::Unary; }
    bool IsFunction() const { return Priority == PriorityType::Function; }
    int ComparePriority(const Operator& other) const {
        return (Priority > other.Priority) - (Priority < other.Priority);
    }
    Operand Evaluate(Operands operands) const;
};
extern const Operator Parentheses;
const Operator* findBinary(std::string_view text); // the operator with which the text begins
const Operator* findUnary(std::string_view text);
const Operator* findFunction(std::string_view name); // ignores upper and lower case

struct Variable {
    std::string name; // like "$level"
};

// Literals and variables have no children. Binary operators have an operand on each side; unary operators and brackets
// have theirs on the right. A function has the number of its arguments on the left, and on the right a chain of nodes
// without a token: each has an argument on the left and the next node on the right.
struct ExpressionNode {
    using Link = std::shared_ptr<ExpressionNode>;
    std::variant<std::monostate, Operand, Variable, const Operator*> Token;
    Link Left = {}, Right = {};
    const Operator* op() const;
    Link Copy() const { return std::make_shared<ExpressionNode>(*this); }
};

class Formula {
public:
    Formula() = default;
    explicit Formula(std::string_view statement) { Statement(statement); }

    const std::string& Statement() const { return m_statement; }
    void Statement(std::string_view text); // parses the text if it is a new one
    void Parse();
    std::optional<Operand> Evaluate(); // empty: evaluation failed

    const ExpressionNode::Link& ExpressionTree() const { return m_rootNode; }
    const std::optional<Operand>& Result() const { return m_result; } // of the last evaluation
    bool whole() const { return m_whole; }                            // the whole statement was understood
    const std::string& failure() const { return m_failure; }          // the first mistake, also inside brackets

    std::map<std::string, float, std::less<>> variables; // by name, like "$level"; set them before the statement
    // Not called for mistakes inside brackets or for a missing closing bracket.
    std::function<void(const std::string& message)> OnEvaluateFailed;

private:
    class Reader;
    void fail(const std::string& message, bool tell = true);
    std::optional<Operand> EvaluateNode(const ExpressionNode* node) const;
    std::string m_statement, m_failure;
    ExpressionNode::Link m_rootNode;
    std::optional<Operand> m_result;
    bool m_whole = true;
};

} // namespace Expression
