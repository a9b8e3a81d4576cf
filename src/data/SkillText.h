// Fills in the numbers of descriptions: "{1}" to "{5}" are replaced by values of formulas such as "100+$level*10".
#pragma once
#include "data/Formula.h"
#include "engine/tree/Node.h"

class SkillText : public Component {
public:
    using Values = std::map<std::string, int>; // variables, like {{"$level", 3}}

    // Values are rounded to whole numbers, halves to the even one. If a formula fails, its value is 0 and the log tells
    // why.
    std::string fill(std::string text, const std::vector<std::string>& formulas, const Values& values,
        const std::string& where);

    // The parsed formula, which is kept. variables: needed only the first time.
    Expression::Formula& formula(const std::string& statement, const Values& variables);

private:
    int number(const std::string& statement, const Values& values, const std::string& where);
    std::map<std::string, Expression::Formula> fm;
    Expression::Formula filled_; // for formulas that can be parsed only after replacing their variables
};
