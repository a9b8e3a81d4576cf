// Descriptions of skills, and names in the colour of their quality.
#include "TestClient.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "data/SkillText.h"
#include "data/records/Heroes.h"
#include <gtest/gtest.h>

namespace {

std::string describe(const char* desc, const char* values, const char* more = "", int level = 4, int atk = 333) {
    Skill_info skill;
    skill.id = 7;
    skill.desc = desc;
    skill.effect_value = values;
    skill.effect_value_ex = more;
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
        {"{1}", "", "1:$level*2", "8"},
        {"{1}", "1:$atk*1.5", "", "500"}, // 499.5 is rounded to the even number
        {"{1} {2}", "1:2.5;2:-2.5", "", "2 -2"},
        {"{1}", "1:12345678", "", "12345680"},             // seven digits
        {"{1} {2}", "1:1.$level;2:1$level*2", "", "1 28"}, // variables can also be parts of texts
        {"{1} {2}", "1:1e20;2:-1e20", "", "2147483647 -2147483648"},
        {"{1}", "1:pow(-1,.5)", "", "0"},
    };
    for (auto& c : cases)
        EXPECT_EQ(describe(c.desc, c.values, c.more), c.want);
    EXPECT_EQ(describe("{1}", "1:$atk*1.5", "", 1, 335), "502"); // 502.5
}

TEST(SkillText, ShowsZeroForWhatHasNoValueAndLogsWhy) {
    TestClient client;
    EXPECT_EQ(describe("{1} {2} {3} {4}", "1:100/$level;2:5-;3", "", 0), "0 0 0 0");
    EXPECT_EQ(client.errors(),
        (std::vector<std::string>{"skill_info有错 id->7 {1} 100/$level Evaluation failed: Divide by zero",
            "skill_info有错 id->7 {2} 5- Evaluation failed: Binary operator '-' needs two operands.",
            "skill_info有错 id->7 {3}  Evaluation failed: 公式有问题！",
            "skill_info有错 id->7 {4}  Evaluation failed: 公式有问题！"}));
    EXPECT_EQ(describe("{1}", "1:100/$level"), "25"); // a division by 0 in one row doesn't affect the next
}

TEST(SkillText, ReadsAFormulaOnce) {
    Process process;
    auto& texts = process.one<SkillText>();
    describe("{1} {2}", "1:$atk*2;2:$level");
    auto tree = texts.formula("$atk*2", {}).ExpressionTree();
    for (int level = 1; level <= 200; ++level)
        EXPECT_EQ(describe("{1} {2}", "1:$atk*2;2:$level", "", level, level),
            std::to_string(level * 2) + " " + std::to_string(level));
    EXPECT_EQ(texts.formula("$atk*2", {}).ExpressionTree(), tree);
}

// --- qualities and names ---

template <class Row> struct InHand {
    const Row* baseInfo;
    std::string name;
};

TEST(Names, HaveTheColourOfTheObjectInHand) {
    item_info sword{.name = "剑", .effect_base = 3, .appraise = 7};
    EXPECT_EQ(ItemConstants::getColorNameByQuality(sword), "[ffc926]剑[-]");
    EXPECT_EQ(ItemConstants::getColorNameByQuality(InHand<item_info>{&sword, ""}), "[d200ff]剑[-]");
    item_info bread{.name = "面包", .effect_base = 300, .appraise = 5, .kind = 2};
    EXPECT_EQ(ItemConstants::getColorNameByQuality(InHand<item_info>{&bread, ""}), "[ff8c26]面包[-]");
    hero_info hero{.name = "晨", .appraise = 5};
    EXPECT_EQ(HeroConstants::getHeroName(hero), "[ff8c26]晨[-]");
    std::string chosen = HeroConstants::getHeroName(InHand<hero_info>{&hero, "[b]我"});
    EXPECT_EQ(chosen, "[ff8c26]" + plain("[b]我") + "[-]");
    EXPECT_EQ(HeroConstants::getHeroName("晨\n旗", 5), "[ff8c26]晨 旗[-]");
    for (int ordinary : {1, 9})
        EXPECT_EQ(HeroConstants::getHeroName("晨", ordinary), "[FFFFFF]晨[-]");
}

TEST(Names, OfHeroesAreFoundByNumber) {
    TestClient client;
    client.design(R"({"hero_info":[{"uid":101,"name":"晨"},{"uid":7}]})");
    auto found = HeroConstants::getHeroArray("101,abc,999, 7");
    auto& heroes = Services::Cache->heroList;
    EXPECT_EQ(found, (std::vector<const hero_info*>{heroes[101], nullptr, nullptr, heroes[7]}));
    EXPECT_EQ(found[0]->name, "晨");
}

TEST(Names, OfSpritesAndTexts) {
    TestClient client;
    using H = HeroConstants;
    auto badge = [](int appraise, int better) { return H::getClassStr({.appraise = appraise, .is_better = better}); };
    auto worn = [](const char* type) {
        item_info row{.equip_type = type};
        return ItemConstants::getEquipTypeName(InHand<item_info>{&row, ""});
    };
    std::pair<std::string, std::string> cases[] = {{H::getBoxNameByQuality(0), "quality2"},
        {H::getBoxNameByQuality(4), "quality4"}, {H::getQualityBG(8), "Duzaruzid Frame"},
        {H::getQualityRing(1), "Ordinary Magic"}, {H::getQualityGradeUp(3), "Blue Ring"}, {badge(4, 1), "class3s"},
        {badge(5, 1), "class5s"}, {badge(4, 0), "class4"}, {worn("glove"), "手套"}, {worn("tail"), "主手"},
        {H::getTypeStr(5), "祭司"}, {H::getTypeStr(6), ""}, {H::getSexStr(0), "女"}, {H::getSexStr(3), ""},
        {H::getHeroRarityByQuality(5), "传说"}};
    for (auto& [name, want] : cases)
        EXPECT_EQ(name, want);
    EXPECT_EQ(H::getFightEffect("hp:100;none;atk:20;hp:1"),
        (std::vector<std::pair<std::string, std::string>>{{"生命", "100"}, {"攻击", "20"}, {"生命", "1"}}));
}

} // namespace
