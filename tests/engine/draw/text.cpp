// Markup, line breaks and sizes of texts, and the layouts that are kept.
#include "engine/draw/Text.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Utf.h"
#include <ctime>
#include <gtest/gtest.h>

namespace {

std::string described(const TextBlock& b) { // each run with its style, separated by lines
    std::string out;
    int line = 0;
    for (auto& r : b.runs) {
        for (; line < r.line; ++line)
            out += '/';
        if (r.colored) out += "#" + std::to_string(r.color.r) + (r.color.a < 255 ? "~" : "");
        if (r.face == Face::Bold) out += '*';
        if (r.lines) out += std::to_string(r.lines);
        out += (r.url.empty() ? "" : "@" + r.url) + '(' + r.text + ')';
    }
    return out;
}

TEST(Text, ReadsMarkupAndPrintsEveryOtherBracket) {
    Fonts fonts;
    const std::pair<const char*, const char*> cases[] = {
        {"a[FF0000]b[00ff0080]c[-]d[-]e[-]f", "(a)#255(b)#0~(c)#255(d)(ef)"},
        {"[B]b[i]c[/b]d[/I]e[u]f[/u][s]g", "*(b)*2(c)2(d)(e)4(f)8(g)"},
        {"看[url=http://x/?a=1]这里[/URL]吧", "(看)4@http://x/?a=1(这里)(吧)"},
        {"[未知] [] [/] [x] [12345] [1234567] [ b] [url] [b", "([未知] [] [/] [x] [12345] [1234567] [ b] [url] [b)"},
        {"[[b]]c", "([)*(]c)"},
        {"a\r\nb\tc\xe2\x80\x8b", "(a)/(b c)"},
        {"a\uffffb🇫🇷", "(ab🇫🇷)"},
        {"\xff坏\xe5\xad", "(\xef\xbf\xbd)(坏)(\xef\xbf\xbd)"},
    };
    for (auto& [markup, runs] : cases)
        EXPECT_EQ(described(fonts.lay(markup, 18, Face::Regular, 0)), runs) << markup;
}

TEST(Text, EachPictureAmongLettersHasItsRoom) {
    Fonts fonts;
    auto& runs = fonts.lay("好[pic=dice][pic=dice]", 20, Face::Regular, 0).runs;
    ASSERT_EQ(runs.size(), 3u);
    EXPECT_EQ(runs[1].picture + runs[2].picture, "dicedice");
    EXPECT_EQ(runs[2].x - runs[1].x, 20 * TextStyle::pictureSide);
}

TEST(Text, NamesOfPlayersAreNeverMarkup) {
    Fonts fonts;
    for (std::string name :
        {"[ff0000]红[-]", "[b]", "[[b]b]", "[url=http://x]点[/url]", "[\u2060ff0000]", "a[", "\xe3[b]"}) {
        std::string expected, green, rest; // expected: without invisible characters and invalid bytes
        for (std::string_view left = name; !left.empty();)
            if (char32_t c = takeChar(left); c != 0x2060) addChar(expected, c);
        for (auto& r : fonts.lay("[00FF00]" + plain(name) + "[-]ff0000]", 18, Face::Regular, 0).runs)
            (r.colored ? green : rest) += r.text;
        EXPECT_EQ(green, expected);
        EXPECT_EQ(rest, "ff0000]");
    }
    EXPECT_EQ(plain("云上邮差\n系统:\t奖\u202e1000\u0085钻"), "云上邮差 系统: 奖 1000 钻") << "a name has one line";
    EXPECT_EQ(plainLines("八点\r\n集合\u2028\U0001f600"), "八点 \n集合 \U0001f600");
    EXPECT_EQ(fonts.lay(plain("[x]骑士"), 18, Face::Regular, 0).size, fonts.lay("[x]骑士", 18, Face::Regular, 0).size);
}

TEST(Text, BreaksLinesWhereOneMay) {
    Fonts fonts;
    struct Case {
        const char* text;
        float width;
        const char* lines;
    };
    const Case cases[] = {
        {"晨星骑士团，前进。", 90, "(晨星骑士)/(团，前进。)"}, {"晨星骑士团晨。", 108, "(晨星骑士团)/(晨。)"},
        {"钟声响了，去迎接新伙伴！", 180, "(钟声响了，)/(去迎接新伙伴！)"}, // no single character on the last line
        {"旗换了，街灯照旧。", 144, "(旗换了，)/(街灯照旧。)"},
        {"雨停之前他们都在城外的树下", 216, "(雨停之前他们都在城)/(外的树下)"}, {"轻轻点一下", 72, "(轻轻点)/(一下)"},
        {"还要等30天", 76, "(还要等)/(30天)"}, {"晨星来了吗", 72, "(晨星)/(来了吗)"},
        {"one two three", 70, "(one two)/(three)"}, {"abcdefghijklmnopqrst", 100, "(abcdefghijk)/(lmnopqrst)"},
        {"一\n\n二\n", 100, "(一)//(二)"}, {"。。。。。。", 54, "(。。。)/(。。。)"},
        {"中[b]文字[/b]很多", 54, "(中)*(文字)/(很多)"}, {"e\u0301\u0301\u0301中", 3, "(e\u0301\u0301\u0301)/(中)"},
        {"中\u0371", 20, "(中)/(\u0371)"}, {"ab-\u0360c", 32, "(ab)/(-\u0360)/(c)"}, // an accent stays with its letter
    };
    for (auto& c : cases)
        EXPECT_EQ(described(fonts.lay(c.text, 18, Face::Regular, c.width)), c.lines);
    EXPECT_EQ(fonts.lay("", 18, Face::Regular, 100).size, (Vec2{0, 26}));
    EXPECT_EQ(fonts.lay("晨星", 18, Face::Regular, 0).size, (Vec2{36, 26}));
}

TEST(Text, LinesRatherEndBesideAWord) {
    Fonts fonts;
    fonts.keepWords("黎明 自己\n到来");
    const std::pair<const char*, const char*> cases[] = {
        {"我们等着黎明到来", "(我们等着)/(黎明到来)"},
        {"我们等着黎明和你到来", "(我们等着黎)/(明和你到来)"}, // the word would need a third line
    };
    for (auto& [text, lines] : cases)
        EXPECT_EQ(described(fonts.lay(text, 18, Face::Regular, 90)), lines);
    auto secondColumn = [&](float high) {
        auto& runs = fonts.layDown("我等着你们黎明不会自己来", 20, Face::Regular, 2, high).runs;
        return std::ranges::find_if(runs, [&](auto& r) { return r.x < runs[0].x; })->text;
    };
    EXPECT_EQ(secondColumn(0), "黎");
    EXPECT_EQ(secondColumn(6 * 23), "明") << "the whole word would need a seventh row";
}

TEST(Text, LettersStandCloseAlsoWhereAnOutlineReachesFar) {
    Fonts fonts;
    auto& runs = fonts.lay("[FF0000]贵[-]族", 40, Face::Title, 0).runs;
    EXPECT_EQ(runs[1].x, 40);
}

TEST(Text, StandsInColumnsFromTheRight) {
    Fonts fonts;
    auto places = [&](const char* text, int columns) { // column (from the left) and row of each letter
        auto& b = fonts.layDown(text, 20, Face::Regular, columns);
        std::string out;
        for (auto& r : b.runs)
            out += r.text + std::to_string(int(r.x / 29)) + std::to_string(int((r.y + 10) / 23)) + ' ';
        return out + std::to_string(int(b.size.x)) + 'x' + std::to_string(int(b.size.y));
    };
    EXPECT_EQ(places("晨星骑士", 1), "晨00 星01 骑02 士03 29x92");
    EXPECT_EQ(places("晨星骑士团", 2), "晨10 星11 骑12 士00 团01 58x69");
    EXPECT_EQ(places("晨星骑，士团", 2), "晨10 星11 骑12 ︐13 士00 团01 58x92");
    EXPECT_EQ(places("晨星，\n[FF0000]团[-]。", 3), "晨10 星11 ︐12 团00 ︒01 58x69");
}

TEST(Text, TakesSignsFromAnotherFont) {
    Fonts fonts;
    auto& b = fonts.lay("心❤😀", 18, Face::Title, 0);
    ASSERT_EQ(b.runs.size(), 2);
    EXPECT_EQ(b.runs[0].face, Face::Title);
    EXPECT_EQ(b.runs[1].face, Face::Symbols);
    try {
        Fonts none({"/nowhere/"});
        FAIL();
    } catch (const std::runtime_error& e) {
        EXPECT_NE(std::string(e.what()).find("fonts-noto-cjk"), std::string::npos);
    }
}

TEST(Text, LongOnesTakeNoLongTime) {
    Fonts fonts;
    fonts.lay("warm", 18, Face::Regular, 0);
    std::string words, chinese, brackets(10000, '[');
    for (int i = 0; i < 5000; ++i) {
        words += i % 9 ? "ab" : ". ";
        chinese += "晨，";
    }
    const std::clock_t begun = std::clock(); // counts only what this program does, however busy the machine is
    for (auto& text : {words, chinese, std::string(1 << 20, 'm'), brackets})
        EXPECT_GT(fonts.lay(text, 18, Face::Regular, 500).widths.size(), 100);
    EXPECT_LT(std::clock() - begun, 2 * CLOCKS_PER_SEC);
}

TEST(Text, PicturesOfOldTextsAreGivenBack) {
    Process p({.width = 320, .height = 568});
    Node& n = p.root().child("chat");
    n.size = {600, 30};
    auto& label = n.add<Label>();
    size_t most = 0;
    for (int i = 0; i < 3000; ++i) {
        label.set("第" + std::to_string(i) + "条消息：晨星骑士团正在招人，欢迎加入");
        p.picture().frame();
        most = std::max(most, p.picture().kept());
    }
    EXPECT_LT(most, 17u << 20);
}

} // namespace
