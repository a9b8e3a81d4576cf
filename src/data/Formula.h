// Formulas of the design data, such as "100+$level*10": read once into a tree, evaluated as often as wanted.
//
//   Formula f("2*(3+4)");
//   if (auto value = f.Evaluate()) show(value->AsFloat()); else log.error(f.failure());
//
// Numbers are of single precision. A formula with a mistake is evaluated as far as it was understood.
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

// A number, a truth or a text. Each reads as the others: a text that is no number reads as 0.
class Operand {
public:
    Operand(float number = 0) : m_value(number) {}
    Operand(std::same_as<bool> auto truth) : m_value(truth) {}
    Operand(std::string text) : m_value(std::move(text)) {}
    explicit Operand(OperandType type); // the empty value of that type

    OperandType type() const { return OperandType(m_value.index() + 1); }
    float AsFloat() const;
    bool AsBoolean() const;
    std::string AsString() const;              // numbers with 7 digits at most: 150, 1.5, 1E+10
    int CompareTo(const Operand& other) const; // -1, 0 or 1; as texts when one is a text

private:
    std::variant<bool, float, std::string> m_value;
};

// the higher binds tighter
enum class PriorityType { Logic, Compare, Bitwise, AddAndSub, MulAndDiv, Function, Unary, Parentheses };

// What can be done with values: an operator or a function. Evaluating throws std::runtime_error.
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
const Operator* findBinary(std::string_view text); // with which the text begins
const Operator* findUnary(std::string_view text);
const Operator* findFunction(std::string_view name); // in any letter case

struct Variable {
    std::string name; // "$level"
};

// A literal or variable has no children; a binary operator has its operands left and right; a unary operator and a
// group have theirs on the right. A function has the number of its arguments on the left and on the right a chain of
// nodes without a token: the argument on the left, the next node on the right.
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
    void Statement(std::string_view text); // parses it, unless it is the one that is there
    void Parse();
    std::optional<Operand> Evaluate(); // none: it failed

    const ExpressionNode::Link& ExpressionTree() const { return m_rootNode; }
    const std::optional<Operand>& Result() const { return m_result; } // of the last evaluation
    bool whole() const { return m_whole; }                            // all of the statement was understood
    const std::string& failure() const { return m_failure; }          // the first, also of what is in brackets

    std::map<std::string, float, std::less<>> variables; // by name, "$level"; known before the statement is
    // not told of mistakes in brackets, nor of their missing end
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
