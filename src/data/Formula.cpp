/*
 * Turns the text of a formula into a tree and calculates the value of that tree. Parse() lets a
 * Reader go through the text from left to right and hang each token into the tree; brackets and
 * arguments get a Reader of their own on a part of the same text. Evaluate() walks the tree and
 * can do so again after the values in variables have changed. Names must be in variables before
 * parsing, because an unknown one ends the reading. Both phases share m_failure, which keeps the
 * first mistake.
 */
#include "data/Formula.h"
#include "engine/system/Numbers.h"
#include "engine/system/Utf.h"
#include <algorithm>
#include <stdexcept>

namespace Expression {

// Limits for damaged data: deeper nesting would exhaust the stack.
static constexpr size_t longest = 2000;
// Long chains without brackets also make a deep tree: "1+1+1" gains a level with each operator,
// and EvaluateNode() calls itself for each level.
static constexpr int deepest = 100;

const Operator* ExpressionNode::op() const {
    auto* op = std::get_if<const Operator*>(&Token);
    return op ? *op : nullptr;
}

static bool IsDigit(char c) { return (c >= '0' && c <= '9') || c == '.'; }
static bool IsLetter(char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); }
static bool IsOperatorChar(char c) { return std::string_view("+-*/%><&|!~^=").find(c) != std::string_view::npos; }

static std::string_view bare(std::string_view text) { // a formula may begin with "="
    text = trimmed(text);
    return text.starts_with('=') ? text.substr(1) : text;
}

// Counts from the start of statement, so at must point into that same string; readers therefore
// work on views of m_statement.
static std::string place(const std::string& statement, const char* at) { // as an index in UTF-16 units
    return " at pos " + std::to_string(unitsOf({statement.data(), at}));
}

// --- parsing ---

// Parses a statement, or the contents of one pair of brackets, up to its end or the first mistake.
class Formula::Reader {
public:
    Reader(Formula& of, std::string_view text, bool inner = false) : of_(of), inner_(inner), rest_(text) {}

    // A mistake ends only this reader, and its tree so far is kept: "1+2)" gives 3, and "(1 2)+3"
    // gives 4 because the outer reader goes on.
    ExpressionNode::Link read() {
        try {
            for (SkipSpace(); !rest_.empty(); SkipSpace())
                step();
        } catch (const std::runtime_error& e) {
            of_.fail(e.what(), !inner_);
        }
        return root_;
    }

private:
    using Link = ExpressionNode::Link;

    void step() {
        char c = rest_[0];
        if (c == '"') return ParseString();
        if (c == '(') return ParseParentheses();
        if (IsLetter(c)) return ParseFunction();
        if (IsDigit(c)) return ParseNumber();
        if (IsOperatorChar(c)) return ParseOperator();
        if (c == '$' && ParseVariable()) return;
        auto from = rest_;
        takeChar(rest_);
        throw std::runtime_error(
            "Char '" + std::string(from.substr(0, from.size() - rest_.size())) + "' not supported.");
    }

    // --- position in the text ---

    std::string at(std::string_view part) const { return place(of_.m_statement, part.data()); }
    void SkipSpace() { rest_.remove_prefix(std::min(rest_.find_first_not_of(" \t"), rest_.size())); }
    std::string_view take(size_t n) {
        auto head = rest_.substr(0, n);
        rest_.remove_prefix(head.size());
        return head;
    }
    template <class F> size_t run(size_t from, F&& fits) const { // returns the end of the characters that fit
        while (from < rest_.size() && fits(rest_[from]))
            ++from;
        return from;
    }

    // --- the tree ---

    Link* open() { // the place for the next operand; null: an operator is expected
        if (!last_) return &root_;
        // Functions and brackets are complete when they enter the tree; only an operator still
        // waits for its right side.
        auto* op = last_->op();
        return op && (op->IsBinary() || op->IsUnary()) ? &last_->Right : nullptr;
    }
    void put(ExpressionNode node, const std::string& otherwise) {
        Link* to = open();
        if (!to) throw std::runtime_error(otherwise);
        last_ = *to = std::make_shared<ExpressionNode>(std::move(node));
    }
    void AddOperandNode(Operand value) { put({std::move(value)}, "Number should not appear here"); }

    // --- tokens ---

    void ParseString() {
        take(1);
        AddOperandNode(std::string(take(rest_.find('"'))));
        take(1);
    }

    std::string_view GetNumberString() {
        size_t end = run(0, IsDigit), point = rest_.find('.');
        if (point < end && (point = rest_.find('.', point + 1)) < end)
            throw std::runtime_error("Invalid number format" + at(rest_.substr(point)));
        auto digit = [](char c) { return c != '.' && IsDigit(c); };
        if (end < rest_.size() && (rest_[end] | 32) == 'e') {
            ++end;
            if (end < rest_.size() && (rest_[end] == '+' || rest_[end] == '-')) ++end;
            end = run(end, digit);
        }
        return take(end);
    }
    void ParseNumber() {
        auto text = GetNumberString();
        float number = 0;
        if (!readNumber(text, number)) throw std::runtime_error("'" + std::string(text) + "' is invalid number.");
        AddOperandNode(number);
    }

    bool ParseVariable() {
        // The whole run of letters must be a known name: if only "$level" is set, "$levels" is
        // refused.
        auto known = of_.variables.find(rest_.substr(0, run(1, IsLetter)));
        if (known == of_.variables.end()) return false;
        take(known->first.size());
        put({Variable{known->first}}, "Number should not appear here");
        return true;
    }

    std::string_view GetFunctionName() {
        size_t letters = run(0, [](char c) { return IsLetter(c) || c == '$' || c == ','; });
        return take(run(letters, [](char c) { return c >= '0' && c <= '9'; }));
    }
    void ParseFunction() {
        auto begin = rest_;
        auto name = GetFunctionName();
        // Tested before a bracket is required, since these two are literals. c | 32 makes letters
        // small and leaves digits, '$' and ',' as they are.
        for (bool truth : {false, true})
            if (std::ranges::equal(name, std::string_view(truth ? "true" : "false"), {},
                    [](char c) { return char(c | 32); }))
                return AddOperandNode(truth);
        SkipSpace();
        if (!rest_.starts_with('(')) throw std::runtime_error("Unmatched '('" + at(rest_));
        auto arguments = GetArgumentArrayFromString(GetContentInParentheses());
        auto* function = findFunction(name);
        if (!function) throw std::runtime_error("Function '" + std::string(name) + "' not implemented.");
        // For "sum(1,2)" the left child is 2; on the right follow a node holding 1 and one holding
        // 2. The chain hangs in call, so it must be finished before call moves into the tree.
        ExpressionNode call{function,
            std::make_shared<ExpressionNode>(ExpressionNode{Operand(float(arguments.size()))})};
        Link* end = &call.Right;
        for (auto& text : arguments) {
            *end = std::make_shared<ExpressionNode>(ExpressionNode{{}, Reader(of_, bare(text), true).read()});
            end = &(*end)->Right;
        }
        // Chooses the message in case put() refuses the call, as after brackets or after a value
        // in "2sum(3)".
        bool afterBrackets = last_ && last_->op();
        put(std::move(call), afterBrackets ? "Function should not appear here"
                                           : "Invalid char '" + std::string(begin.substr(0, 1)) + "'" + at(begin));
    }

    std::string_view GetContentInParentheses() { // if the closing bracket is missing, returns the whole rest
        auto open = rest_;
        take(1);
        int depth = 1;
        size_t end = run(0, [&](char c) { return (depth += (c == '(') - (c == ')')) > 0; });
        // Recorded, but reading goes on: "sum(1,2" still gives 3.
        if (end == rest_.size()) of_.fail("Unmatched '('" + at(open), false);
        auto content = take(end);
        take(1);
        return content;
    }
    static std::vector<std::string_view> GetArgumentArrayFromString(std::string_view text) {
        std::vector<std::string_view> out;
        int depth = 0;
        size_t begin = 0;
        for (size_t i = 0; i < text.size(); ++i) {
            depth += (text[i] == '(') - (text[i] == ')');
            if (text[i] == ',' && depth == 0) {
                out.push_back(text.substr(begin, i - begin));
                begin = i + 1;
            }
        }
        if (begin < text.size()) out.push_back(text.substr(begin));
        return out;
    }
    void ParseParentheses() {
        auto begin = rest_;
        auto inside = GetContentInParentheses();
        put({&Parentheses, {}, Reader(of_, bare(inside), true).read()}, "Invalid '('" + at(begin));
    }

    void ParseOperator() {
        // A sign is unary where an operand is expected: in "3--2" the second minus is. "!=" is
        // excluded because it begins with the unary "!".
        auto* op = open() && !rest_.starts_with("!=") ? findUnary(rest_) : nullptr;
        if (op) {
            take(1);
            put({op}, "");
            return;
        }
        op = findBinary(rest_);
        std::string sign(1, rest_[0]);
        if (!op)
            throw std::runtime_error(
                (sign == "=" ? "Invalid char '='" : "Invalid '" + sign + "' operator") + at(rest_));
        take(op->TokenName.size());
        // The loop goes down the right edge past operators that bind more loosely, and the node it
        // stops at becomes the left operand. In "1+2*3" it passes "+", and "*" takes over the 2.
        // In "8-3-2" it stops at the root, so the second "-" takes over 8-3.
        Link* at = &root_; // operators of equal priority are grouped from the left
        while (*at && (*at)->op() && (*at)->op()->ComparePriority(*op) < 0)
            at = &(*at)->Right;
        last_ = *at = std::make_shared<ExpressionNode>(ExpressionNode{op, *at});
    }

    Formula& of_;
    bool inner_;
    std::string_view rest_;
    Link root_, last_;
};

void Formula::Statement(std::string_view text) {
    text = bare(text);
    // New names in variables do not reach an unchanged text; call Parse() for that.
    if (text == m_statement) return;
    m_statement = text;
    Parse();
}

void Formula::Parse() {
    m_rootNode.reset();
    m_result.reset();
    m_failure.clear();
    m_whole = true;
    int depth = 0;
    // Must come before the Reader, which starts another Reader for each pair of brackets.
    auto tooDeep =
        std::ranges::find_if(m_statement, [&](char c) { return (depth += (c == '(') - (c == ')')) > deepest; });
    if (tooDeep != m_statement.end()) return fail("Nested too deeply" + place(m_statement, &*tooDeep));
    if (m_statement.size() > longest) return fail("Too long" + place(m_statement, m_statement.data() + longest));
    m_rootNode = Reader(*this, m_statement).read();
}

void Formula::fail(const std::string& message, bool tell) {
    m_whole = false;
    if (m_failure.empty()) m_failure = message;
    if (tell && OnEvaluateFailed) OnEvaluateFailed(message);
}

// --- evaluating ---

std::optional<Operand> Formula::EvaluateNode(const ExpressionNode* node) const {
    if (!node) return {};
    if (auto* value = std::get_if<Operand>(&node->Token)) return *value;
    // The name was found while parsing and must stay in variables; only its value may change.
    if (auto* variable = std::get_if<Variable>(&node->Token)) return variables.at(variable->name);
    auto* op = node->op();
    if (op == &Parentheses) return EvaluateNode(node->Right.get());
    std::vector<Operand> operands;
    auto add = [&](const ExpressionNode::Link& from) {
        // An operand without a value is left out. For "2*" Operator::Evaluate() then gets too few
        // and throws; an empty argument of a function just does not count, so "sum(1,,2)" gives 3.
        if (auto value = EvaluateNode(from.get())) operands.push_back(*std::move(value));
    };
    // Operands are calculated before the operator, also for && and ||, so "false && 1/0" fails
    // with the division by zero.
    if (op->IsBinary()) add(node->Left);
    if (!op->IsFunction()) add(node->Right);
    for (auto* each = op->IsFunction() ? node->Right.get() : nullptr; each; each = each->Right.get())
        add(each->Left);
    return op->Evaluate(operands);
}

std::optional<Operand> Formula::Evaluate() {
    m_result.reset();
    // Drops the message of an earlier evaluation but keeps a mistake from parsing, which still
    // holds for this statement.
    if (m_whole) m_failure.clear();
    try {
        m_result = EvaluateNode(m_rootNode.get());
        // Reached without an exception, as for an empty statement or "()"; OnEvaluateFailed is not
        // called then.
        if (!m_result && m_failure.empty()) m_failure = "公式有问题！";
    } catch (const std::runtime_error& e) {
        if (m_failure.empty()) m_failure = e.what();
        if (OnEvaluateFailed) OnEvaluateFailed(e.what());
    }
    return m_result;
}

} // namespace Expression
