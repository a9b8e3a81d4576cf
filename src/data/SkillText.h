// The numbers in descriptions: "{1}" to "{5}" stand for the values of formulas such as "100+$level*10".
#pragma once
#include "data/Formula.h"
#include "engine/tree/Node.h"

class SkillText : public Component {
public:
    using Values = std::map<std::string, int>; // of the variables: {{"$level", 3}}

    // Values are rounded to whole numbers, halves to the even one. What has no value shows 0, and the log tells why.
    std::string fill(std::string text, const std::vector<std::string>& formulas, const Values& values,
        const std::string& where);

    // As read once, whatever the variables are afterwards.
    Expression::Formula& formula(const std::string& statement, const Values& variables);

private:
    int number(const std::string& statement, const Values& values, const std::string& where);
    std::map<std::string, Expression::Formula> fm;
    Expression::Formula filled_; // for what can only be read after its variables were filled in
};
