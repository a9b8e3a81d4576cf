// Settings and language files, and texts with placeholders.
#include "core/tools/Texts.h"
#include "core/tools/IniFile.h"
#include "engine/Process.h"
#include "engine/system/Utf.h"
#include <gtest/gtest.h>

namespace {

TEST(IniFile, ReadsSectionsAndKeepsTheFirstOfEqualKeys) {
    Process p;
    IniFile f;
    f.ReadFromString("lost = 1\r\n[ A ] x\r\n# c = 1\r\na = b = c\r\nnothing\r\n[B]\nb=\\n2\n[A]\na = again\n é = "
                     "[FF0000]红\\x3d\\u4e00\\\\ ");
    EXPECT_EQ(p.log.errors(),
        std::vector<std::string>{"An element with the same key already exists in the dictionary. a = again"});
    EXPECT_EQ(f.ToString(), "[A]\na = b\né = [FF0000]红\\x3d\\u4e00\\\\\n[B]\nb = \\n2\n");
    EXPECT_EQ(f.GetString("a"), "a"); // no section is selected yet
    EXPECT_TRUE(f.goTo("B"));
    EXPECT_FALSE(f.goTo("C"));
    EXPECT_EQ(f.GetString("b"), "\n2");
    EXPECT_TRUE(f.goTo("A"));
    EXPECT_EQ(f.GetString(" é "), "[FF0000]红=一\\");
    EXPECT_EQ(f.GetString(" missing "), "missing");
    EXPECT_EQ(f.GetString("missing", "a\\tb"), "a\tb");
}

TEST(IniFile, NumbersAreReadOrRefused) {
    Process p;
    IniFile f;
    f.ReadFromString("[S]\nport = 8001\nsize = 1.5\nwrong = 80x");
    f.goTo("S");
    EXPECT_EQ(f.GetInt("port"), 8001);
    EXPECT_EQ(f.GetInt("missing", -3), -3);
    EXPECT_EQ(f.GetFloat("size"), 1.5f);
    EXPECT_THROW(f.GetInt("wrong"), std::invalid_argument);
    f.SetInt("port", 3);
    f.SetFloat("size", .1f);
    EXPECT_EQ(f.GetString("port") + f.GetString("size"), "30.1");
}

TEST(Texts, WidgetsAndCodeReadOneFileWithTheErrorsBeforeIt) {
    Process p;
    auto language = openLanguage("Lan_zh_cn");
    language->SetString("Bag.full", "{0}号");
    EXPECT_EQ(tr("Bag.full", 7), "7号");
    language->errorList = [](std::string_view id) {
        return id == "Bag.full" ? std::optional<std::string>("背包已满") : std::nullopt;
    };
    EXPECT_EQ(tr("Bag.full"), "背包已满");
    EXPECT_EQ(p.texts("Bag.full"), "背包已满");
    EXPECT_EQ(p.texts("Bag.none") + tr("Bag.none"), "Bag.none");
}

TEST(Texts, PlaceholdersAreFilledInOnePass) {
    struct {
        const char* text;
        std::vector<std::string> values;
        const char* want;
    } cases[] = {
        {"{1}{0}{0}", {"{1}", "{0}"}, "{0}{1}{1}"}, // inserted values are not searched for placeholders
        {"{0} {1}", {"x"}, "x {1}"},
        {"{0:N0}金币", {"-1234567"}, "-1,234,567金币"},
        {"{0:N0} {1:N0}", {"999", "名字"}, "999 名字"},
        {"{{0}} {a} {", {"x"}, "{0} {a} {"},
    };
    for (auto& c : cases)
        EXPECT_EQ(fill(c.text, c.values), c.want);
}

TEST(Utf, NoCharacterIsCutInHalf) {
    EXPECT_EQ(unitsOf("a红😀"), 4u);
    const char* wanted[] = {"", "a", "a红", "a红", "a红😀", "a红😀"};
    for (size_t i = 0; i < 6; ++i)
        EXPECT_EQ(cutTo("a红😀", i), wanted[i]);
    std::string_view broken = "\xe7\xba"
                              "b\xff";
    std::string read;
    while (!broken.empty())
        addChar(read, takeChar(broken));
    EXPECT_EQ(read, "\ufffdb\ufffd");
}

TEST(Utf, IsBlankIfNothingCanBeSeen) {
    for (auto* text : {"", " \t\n", "　\u00a0", "\u200b\u2060\ufeff", "\u3164\u2800", "\U000e0020"})
        EXPECT_TRUE(isBlank(text));
    for (auto* text : {"　晨", "※", "……", "—"})
        EXPECT_FALSE(isBlank(text)) << text;
}

} // namespace
