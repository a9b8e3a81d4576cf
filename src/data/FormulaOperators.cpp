// The values of formulas, with all operators and functions.
#include "data/Formula.h"
#include "engine/system/Numbers.h"
#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>

namespace Expression {

// --- values ---

Operand::Operand(OperandType type) {
    // A truth value needs no line of its own, because m_value starts as false. This exception is
    // not a std::runtime_error, so Formula::Evaluate() would not catch it.
    if (type == OperandUnknown) throw std::invalid_argument("a value has a type");
    if (type == OperandNumber) m_value = 0.f;
    if (type == OperandString) m_value = std::string();
}

static std::string lower(std::string_view s) {
    std::string out(s);
    for (char& c : out)
        c = char(c | (c >= 'A' && c <= 'Z') << 5);
    return out;
}

float Operand::AsFloat() const {
    if (auto* number = std::get_if<float>(&m_value)) return *number;
    if (auto* truth = std::get_if<bool>(&m_value)) return *truth;
    float number = 0;
    return readNumber(std::get<std::string>(m_value), number) ? number : 0;
}

bool Operand::AsBoolean() const {
    // A text is true only if it says so: "1" as a text is false, while the number 1 is true.
    if (auto* text = std::get_if<std::string>(&m_value)) return lower(trimmed(*text)) == "true";
    return AsFloat() != 0;
}

std::string Operand::AsString() const {
    if (auto* text = std::get_if<std::string>(&m_value)) return *text;
    if (auto* truth = std::get_if<bool>(&m_value)) return *truth ? "True" : "False";
    float number = std::get<float>(m_value);
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    char s[32];
    // Adding 0 turns -0 into 0, which would otherwise be written with its sign.
    std::string out(s, std::to_chars(s, s + sizeof s, number + 0.f, std::chars_format::general, 7).ptr);
    if (auto e = out.find('e'); e != out.npos) out[e] = 'E';
    return out;
}

int Operand::CompareTo(const Operand& other) const {
    if (this == &other) return 0;
    // One text is enough to compare both as texts, character by character: "10" comes before 9,
    // although the number 10 is greater.
    if (type() == OperandString || other.type() == OperandString) {
        int order = AsString().compare(other.AsString());
        return (order > 0) - (order < 0);
    }
    float a = AsFloat(), b = other.AsFloat();
    return a == b ? 0 : a < b ? -1 : 1;
}

// --- operators ---

using Operands = Operator::Operands;

// Cuts off the fraction, so -2.7 becomes -2. The range is tested first because converting a float
// beyond it to int is undefined; the limit is 2^31, since the greatest int has no exact float.
static int whole(const Operand& o) { // limited to the range of int
    static constexpr float end = 0x1p31f;
    float number = o.AsFloat();
    if (std::isnan(number)) return 0;
    return number >= end    ? std::numeric_limits<int>::max()
           : number <= -end ? std::numeric_limits<int>::min()
                            : int(number);
}

static float divisor(const Operand& o) {
    float by = o.AsFloat();
    if (by == 0) throw std::runtime_error("Divide by zero");
    return by;
}

// Keeps the type of the value, so +"5" stays a text and +"5"+1 gives "51"; Minus makes a number of
// it.
static Operand Plus(Operands o) { return o[0]; }
static Operand Minus(Operands o) { return -o[0].AsFloat(); }
static Operand Not(Operands o) { return !o[0].AsBoolean(); }
static Operand BitwiseNot(Operands o) { return float(~whole(o[0])); }

static Operand Mul(Operands o) { return o[0].AsFloat() * o[1].AsFloat(); }
static Operand Div(Operands o) { return o[0].AsFloat() / divisor(o[1]); }
// The result has the sign of the left operand: -7%3 gives -1.
static Operand Mod(Operands o) { return std::fmod(o[0].AsFloat(), divisor(o[1])); }
// & 31 keeps the distance in the range that int allows, so 1<<33 shifts by 1 and gives 2.
static Operand ShiftLeft(Operands o) { return float(int(unsigned(whole(o[0])) << (whole(o[1]) & 31))); }
static Operand ShiftRight(Operands o) { return float(whole(o[0]) >> (whole(o[1]) & 31)); }
static Operand Xor(Operands o) { return float(whole(o[0]) ^ whole(o[1])); }
static Operand Sub(Operands o) { return o[0].AsFloat() - o[1].AsFloat(); }
static Operand BitwiseAnd(Operands o) { return float(whole(o[0]) & whole(o[1])); }
static Operand BitwiseOr(Operands o) { return float(whole(o[0]) | whole(o[1])); }
static Operand Greater(Operands o) { return o[0].CompareTo(o[1]) > 0; }
static Operand GreaterEqual(Operands o) { return o[0].CompareTo(o[1]) >= 0; }
static Operand Less(Operands o) { return o[0].CompareTo(o[1]) < 0; }
static Operand LessEqual(Operands o) { return o[0].CompareTo(o[1]) <= 0; }
static Operand Equal(Operands o) { return o[0].CompareTo(o[1]) == 0; }
static Operand NotEqual(Operands o) { return o[0].CompareTo(o[1]) != 0; }
static Operand And(Operands o) { return o[0].AsBoolean() && o[1].AsBoolean(); }
static Operand Or(Operands o) { return o[0].AsBoolean() || o[1].AsBoolean(); }
// A text on either side joins both as texts, "Lv"+3 to "Lv3"; otherwise a number makes it a sum,
// true+1 to 2. Two truth values are combined by And.
static Operand Add(Operands o) {
    auto either = [&](OperandType type) { return o[0].type() == type || o[1].type() == type; };
    if (either(OperandString)) return o[0].AsString() + o[1].AsString();
    if (either(OperandNumber)) return o[0].AsFloat() + o[1].AsFloat();
    return And(o);
}

static Operand Sum(Operands o) {
    float sum = 0;
    for (auto& each : o)
        sum += each.AsFloat();
    return sum;
}
// The size is at least 1, because Operator::Evaluate() refuses a call without operands.
static Operand Average(Operands o) { return Sum(o).AsFloat() / float(o.size()); }
static Operand Power(Operands o) { return float(std::pow(double(o[0].AsFloat()), double(o[1].AsFloat()))); }

using P = PriorityType;
// The priority decides the grouping and differs from C++ in places: shifts bind like "*", so
// 1+2<<3 is 1+16, and "&" binds more tightly than "==", so 6&3==2 is true.
static constexpr Operator binary[] = {
    // longer names come before those with the same beginning
    {"<<", P::MulAndDiv, ShiftLeft, 2, 2},
    {">>", P::MulAndDiv, ShiftRight, 2, 2},
    {">=", P::Compare, GreaterEqual, 2, 2},
    {"<=", P::Compare, LessEqual, 2, 2},
    {"==", P::Logic, Equal, 2, 2},
    {"!=", P::Logic, NotEqual, 2, 2},
    {"&&", P::Logic, And, 2, 2},
    {"||", P::Logic, Or, 2, 2},
    {"*", P::MulAndDiv, Mul, 2, 2},
    {"/", P::MulAndDiv, Div, 2, 2},
    {"%", P::MulAndDiv, Mod, 2, 2},
    {"^", P::MulAndDiv, Xor, 2, 2},
    {"+", P::AddAndSub, Add, 2, 2},
    {"-", P::AddAndSub, Sub, 2, 2},
    {"&", P::Bitwise, BitwiseAnd, 2, 2},
    {"|", P::Bitwise, BitwiseOr, 2, 2},
    {">", P::Compare, Greater, 2, 2},
    {"<", P::Compare, Less, 2, 2},
};
// Formula::Reader takes one character for each of these, so a longer name needs a change there.
static constexpr Operator unary[] = {{"+", P::Unary, Plus, 1, 1}, {"-", P::Unary, Minus, 1, 1},
    {"!", P::Unary, Not, 1, 1}, {"~", P::Unary, BitwiseNot, 1, 1}};
// Names must be in small letters, as findFunction() compares them with a name made small.
static constexpr Operator functions[] = {{"sum", P::Function, Sum}, {"average", P::Function, Average},
    {"power", P::Function, Power, 2}, {"pow", P::Function, Power, 2}};
// EvaluateNode() knows brackets by the address of this object. The highest priority keeps them
// whole when an operator follows.
const Operator Parentheses{"(", P::Parentheses, Plus, 1, 1};

// The first match wins. The result points into a table that lasts as long as the program, so nodes
// can keep it.
static const Operator* found(std::span<const Operator> in, auto&& fits) {
    auto at = std::ranges::find_if(in, fits, &Operator::TokenName);
    return at == in.end() ? nullptr : &*at;
}
const Operator* findBinary(std::string_view text) {
    return found(binary, [&](auto name) { return text.starts_with(name); });
}
const Operator* findUnary(std::string_view text) {
    return found(unary, [&](auto name) { return text.starts_with(name); });
}
const Operator* findFunction(std::string_view name) {
    return found(functions, [wanted = lower(name)](auto name) { return name == wanted; });
}

// The functions above read o[0] and o[1] without a check and rely on this one. For "2*" only one
// operand arrives, and the message is that of a binary operator.
Operand Operator::Evaluate(Operands operands) const {
    if (operands.size() >= MinArgumentNum && operands.size() <= MaxArgumentNum) return apply(operands);
    std::string name = "'" + std::string(TokenName) + "'";
    if (IsFunction()) throw std::runtime_error("Too many or few arguments for function " + name + ".");
    throw std::runtime_error(
        IsBinary() ? "Binary operator " + name + " needs two operands." : "Operator " + name + " needs one operand.");
}

} // namespace Expression
