// Formulas of the design data.
#include "data/Formula.h"
#include <cmath>
#include <gtest/gtest.h>

using namespace Expression;

namespace {

struct Case {
    const char* statement;
    const char* value;        // empty: no result
    const char* message = ""; // the first message
};

void expect(std::initializer_list<Case> cases) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.statement);
        std::string told;
        Formula f;
        f.OnEvaluateFailed = [&](auto& message) { told = told.empty() ? message : told; };
        f.Statement(c.statement);
        auto value = f.Evaluate();
        EXPECT_EQ(value ? value->AsString() : "", c.value);
        EXPECT_EQ(told, c.message);
    }
}

TEST(Formula, TightOperatorsComeFirstAndEqualOnesFromTheLeft) {
    expect({{"2*3+4", "10"}, {"2+3*4", "14"}, {"10-2-3", "5"}, {" (2+3)\t* 4 ", "20"}, {"-2+3", "1"}, {"2*-3+1", "-5"},
        {"--3", "3"}, {"=1+1", "2"}, {"1+2<4==true", "True"}, {"1|2^3*2", "3"}, {"8/2/2", "2"}, {"-(1+2)*2", "-6"},
        {"(=4)", "4"}});
}

TEST(Formula, NumbersAreOfSinglePrecisionAndShownWithSevenDigits) {
    expect({{".5", "0.5"}, {"5.", "5"}, {"1.5e+1", "15"}, {"3E2", "300"}, {"1e10", "1E+10"}, {"0.00001", "1E-05"},
        {"16777216+1", "1.677722E+07"}, {"1/3", "0.3333333"}, {"-0", "0"}, {"1e38*10", "Infinity"},
        {"pow(-1,.5)", "NaN"}});
}

TEST(Formula, Operators) {
    expect({{"10%3", "1"}, {"-7%3", "-1"}, {"7.5%2", "1.5"}, {"1<<4", "16"}, {"1<<33", "2"}, {"-8>>1", "-4"},
        {"6&3", "2"}, {"6|3", "7"}, {"6^3", "5"}, {"~0", "-1"}, {"(6&3)+1", "3"}, {"1e20|0", "2.147484E+09"},
        {"!1", "False"}, {"1==1", "True"}, {"1!=1", "False"}, {"2<10", "True"}, {"2>=2&&2<=1", "False"},
        {"0||3>2", "True"}, {"1+true", "2"}, {"True+false", "False"}, {R"("ab"+1)", "ab1"}, {R"("2"<"10")", "False"},
        {R"(" +2 "*3)", "6"}, {R"("abc"*3)", "0"}, {R"(!" TRUE")", "False"}});
}

TEST(Formula, Functions) {
    expect({{"sum(1,2,3)", "6"}, {"SUM (1, (2))", "3"}, {"average(1,2)", "1.5"}, {"power(2,10)", "1024"},
        {"pow(2,3,9)*2", "16"}, {"sum(1,,2)", "3"}, {"sum(sum(1,2),3)", "6"},
        {"power(2)", "", "Too many or few arguments for function 'power'."},
        {"sum()", "", "Too many or few arguments for function 'sum'."},
        {"max(1,2)", "", "Function 'max' not implemented."}});
}

TEST(Formula, SaysWhatIsWrongAndKeepsWhatWasUnderstood) {
    expect({{"1+2#3", "3", "Char '#' not supported."}, {"1+红", "", "Char '红' not supported."},
        {"2 3", "2", "Number should not appear here"}, {"2(3)", "2", "Invalid '(' at pos 1"},
        {"2 sum(1)", "2", "Invalid char 's' at pos 2"}, {"(2)sum(1)", "2", "Function should not appear here"},
        {"1..2", "", "Invalid number format at pos 2"}, {"1.5e", "", "'1.5e' is invalid number."},
        {"7+.", "", "'.' is invalid number."}, {"sum", "", "Unmatched '(' at pos 3"},
        {"1!2", "1", "Invalid '!' operator at pos 1"}, {"1~2", "1", "Invalid '~' operator at pos 1"},
        {R"("红😀"=2)", "红😀", "Invalid char '=' at pos 5"}, {"$level", "", "Char '$' not supported."}, {"(1+2", "3"},
        {"2*sum(1,2", "6"}, {"1+2)", "3", "Char ')' not supported."}, {"(1#)+1", "2"}, {"", ""}, {"()", ""},
        {"5-", "", "Binary operator '-' needs two operands."}, {"*5", "", "Binary operator '*' needs two operands."},
        {"2*-", "", "Operator '-' needs one operand."}, {"1/0", "", "Divide by zero"}, {"5%0", "", "Divide by zero"}});
    for (auto& [statement, why] :
        {std::pair("(1#)+1", "Char '#' not supported."), {"2*sum(1,2", "Unmatched '(' at pos 5"}}) {
        Formula f(statement);
        EXPECT_EQ(f.failure(), why) << "what the callback is spared";
        EXPECT_FALSE(f.whole());
    }
}

TEST(Formula, IsNotExhaustedByLongOrDeepOnes) {
    std::string deep = std::string(1000, '(') + "5" + std::string(1000, ')');
    expect({{deep.c_str(), "", "Nested too deeply at pos 100"}, {deep.substr(901, 199).c_str(), "5"},
        {std::string(1999, '-').append("5").c_str(), "-5"},
        {std::string(100000, '!').c_str(), "", "Too long at pos 2000"}});
}

TEST(Formula, IsReadOnceForAllValuesOfItsVariables) {
    int told = 0;
    Formula f;
    f.OnEvaluateFailed = [&](auto&) { ++told; };
    f.variables["$level"] = 3;
    f.Statement("=100+$level*10#");
    f.Statement("=100+$level*10#");
    EXPECT_EQ(told, 1);
    auto tree = f.ExpressionTree();
    EXPECT_EQ(f.Evaluate()->AsFloat(), 130);
    f.variables["$level"] = 4;
    EXPECT_EQ(f.Evaluate()->AsFloat(), 140);
    EXPECT_EQ(f.ExpressionTree(), tree);
}

} // namespace
