#include "data/SkillText.h"
#include "core/tools/StringUtil.h"
#include "data/Record.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include <cmath>

static void replaceAll(std::string& in, std::string_view what, const std::string& with) {
    for (size_t at = 0; (at = in.find(what, at)) != in.npos; at += with.size())
        in.replace(at, what.size(), with);
}

static int rounded(const Expression::Operand& value) { // rounds the value as it is written, with 7 digits
    return asInt(wholeOf(std::nearbyint(toNumber<double>(value.AsString()))));
}

Expression::Formula& SkillText::formula(const std::string& statement, const Values& variables) {
    auto [at, fresh] = fm.try_emplace(statement);
    for (auto& [name, value] : variables)
        at->second.variables[name] = float(value);
    if (fresh) at->second.Statement(statement);
    return at->second;
}

int SkillText::number(const std::string& statement, const Values& values, const std::string& where) {
    auto* f = &formula(statement, values);
    if (!f->whole() || statement.find('"') != statement.npos) { // such as "1.0$level", or a variable inside a text
        std::string text = statement;
        for (auto& [name, value] : values)
            replaceAll(text, name, std::to_string(value));
        f = &filled_;
        f->Statement(text);
    }
    auto value = f->Evaluate();
    if (!f->failure().empty()) process().log.error(where + " " + statement + " Evaluation failed: " + f->failure());
    return value ? rounded(*value) : 0;
}

std::string SkillText::fill(std::string text, const std::vector<std::string>& formulas, const Values& values,
    const std::string& where) {
    for (size_t n = 1; n <= 5; ++n) {
        std::string place = "{" + std::to_string(n) + "}";
        if (text.find(place) == text.npos) continue;
        replaceAll(text, place,
            std::to_string(number(n <= formulas.size() ? formulas[n - 1] : "", values, where + " " + place)));
    }
    return text;
}

std::string Skill_info::skillDesc(int level, int atk) const {
    std::vector<std::string> formulas; // entries begin with a key: "atk:$atk*2"
    for (auto* list : {&effect_value, &effect_value_ex}) {
        if (list->empty()) continue;
        for (auto& entry : StringUtil::Split(*list, ';'))
            formulas.push_back(pairOf(entry).second); // an empty entry is kept, as formulas are found by their place
    }
    auto& texts = Process::current().one<SkillText>();
    return _skillDesc = texts.fill(desc, formulas, {{"$level", level}, {"$atk", atk}},
               "skill_info有错 id->" + std::to_string(id));
}
