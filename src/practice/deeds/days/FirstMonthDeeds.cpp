// Letters of a newcomer's first month: Ailin's when the first hour is over, and later those of the lamplighter in the
// old capital, on evenings that bring no new door. The road leads to him in the third month.
#include "practice/Letters.h"

static bool isNewcomer(Deed& d) { return d.role.text("start") == "new"; }

static void closeTheEvening(Deed& d) { // from here on a level takes a night
    constexpr int firstEvening = 16;
    if (!isNewcomer(d) || d.role.number("level") != firstEvening) return;
    constexpr const char* gift = "3:food_3:2";
    if (d.isFirstDay())
        practice::post(d, {"艾琳说明天见",
                              "今天走得够远了。你睡觉的时候，英雄们还在路上，明天一来就能升级。\n"
                              "那时又有免费的召唤，渡口的雾里还有人等你。\n——艾琳",
                              gift});
    else // perhaps the evening has just begun
        practice::post(d, {"艾琳说慢慢走",
                              "从这里起，升一级要走一夜。你睡觉的时候，英雄们也在路上。\n"
                              "别急，渡口的雾里，等你的人有耐心。\n——艾琳",
                              gift});
}

static void writeFromTheCapital(Deed& d) { // one a day at most, also for whoever was away
    static const struct {
        int day;
        const char *words, *gift;
    } letters[] = {
        {13, "我在旧王都点灯。昨夜山那边多了一点光，是你们的旗吗？\n送你一盏提灯，路上用。", "3:maze_lamp:1"},
        {14, "上次忘了写：第一盏在断桥边。\n你们来的时候，会先看见它。", "2:coin:5000"},
        {15, "四百盏灯，点完天刚好亮。\n有人问我累不累。这里没有人，是我自己问的。", "2:gold:20"},
        {17, "在面包店门口捡到一把钥匙。门没有锁。\n我还是把它挂回了门上。", "3:food_3:3"},
        {19, "下雨，有一盏怎么也点不着。\n我给它撑了一会儿伞，它就亮了。", "2:coin:8000"},
        {20, "钟楼的钟停了二十年。今晚我替它敲了一下。\n你那边听得见吗？", "3:call_ticket:2"},
        {24, "有只猫每晚跟我走到第三百盏，然后回家。\n我不知道它的家在哪里。", "3:food_4:1"},
        {26, "旧信箱里还有二十年前的信。\n收信的人搬走了，我先替他们收着。", "2:gold:30"},
        {27, "铁匠铺的炉子我擦过了。\n等人回来，添把柴就能用。", "3:mithril_ore:2"},
        {28, "灯油还够四十天。\n我算过，你们走得比这快。", "3:dice:3"},
        {30, "断桥那头有旗子在动。\n今晚我多点了一盏，四百零一。", "3:call_ticket_gold:1"},
    };
    Thing& mail = d.record("mail");
    const auto next = size_t(mail.number("lamplighter"));
    if (!isNewcomer(d) || next >= std::size(letters) || d.days() + 1 < letters[next].day) return;
    mail.set("lamplighter", int64_t(next + 1));
    practice::post(d, {"点灯人的信", letters[next].words, letters[next].gift, d.today() + practice::morning});
}

Deeds FirstMonthDeeds() {
    return {
        {"level", closeTheEvening},
        {"day", writeFromTheCapital},
    };
}
