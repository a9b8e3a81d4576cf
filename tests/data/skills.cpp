// Descriptions of skills, and names in the colours of their quality.
#include "data/records/Skills.h"
#include "TestClient.h"
#include "data/SkillText.h"
#include <gtest/gtest.h>

namespace {

std::string describe(const char* desc, const char* values, const char* more = "", int level = 4, int atk = 333) {
    Skill_info skill;
    skill.id = 7, skill.desc = desc, skill.effect_value = values, skill.effect_value_ex = more;
    return skill.skillDesc(level, atk);
}

TEST(SkillText, FillsTheNumbersOfADescription) {
    TestClient client;
    struct {
        const char *desc, *values, *more, *want;
    } cases[] = {
        {"造成{1}点伤害", "1:100+$level*10", "", "造成140点伤害"},
        {"{1} {2}", "a:10;b:$atk*2:x", "", "10 666"},
        {"{2}{1}{2}{0}{6}", "1:10", "2:$level*2", "8108{0}{6}"},
        {"{1}", "1:$atk*1.5", "", "500"}, // 499.5: to the even one
        {"{1} {2}", "1:2.5;2:-2.5", "", "2 -2"},
        {"{1}", "1:12345678", "", "12345680"},             // seven digits
        {"{1} {2}", "1:1.$level;2:1$level*2", "", "1 28"}, // variables are texts, too
        {"{1} {2}", "1:1e20;2:-1e20", "", "2147483647 -2147483648"},
        {"{1}", "1:pow(-1,.5)", "", "0"},
    };
    for (auto& c : cases) EXPECT_EQ(describe(c.desc, c.values, c.more), c.want);
    EXPECT_EQ(describe("{1}", "1:$atk*1.5", "", 1, 335), "502"); // 502.5
}

TEST(SkillText, ShowsZeroForWhatHasNoValueAndLogsWhy) {
    TestClient client;
    EXPECT_EQ(describe("{1} {2} {3} {4}", "1:100/$level;2:5-;3", "", 0), "0 0 0 0");
    EXPECT_EQ(client.errors(),
        (std::vector<std::string>{"skill_info有错 id->7 {1} 100/$level Evaluation failed: Divide by zero",
            "skill_info有错 id->7 {2} 5- Evaluation failed: Binary operator '-' needs two operands.",
            "skill_info有错 id->7 {3}  Evaluation failed: 公式有问题！", "skill_info有错 id->7 {4}  Evaluation failed: 公式有问题！"}));
    EXPECT_EQ(describe("{1}", "1:100/$level"), "25"); // a row's 0 spoils nothing for the next
}

TEST(SkillText, ReadsAFormulaOnce) {
    Process process;
    auto& texts = process.one<SkillText>();
    describe("{1} {2}", "1:$atk*2;2:$level");
    auto tree = texts.formula("$atk*2", {}).ExpressionTree();
    for (int level = 1; level <= 200; ++level)
        EXPECT_EQ(describe("{1} {2}", "1:$atk*2;2:$level", "", level, level), std::to_string(level * 2) + " " + std::to_string(level));
    EXPECT_EQ(texts.formula("$atk*2", {}).ExpressionTree(), tree);
}

} // namespace
