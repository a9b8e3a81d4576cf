// The magical girls: more power wins, and each plunder may bring one of the girl's characters.
#include "data/Prices.h"
#include "data/Record.h"
#include "festivals/FestivalTables.h"
#include "practice/Letters.h"

namespace {

Thing& story(Deed& d) { return d.record("magicgirls"); }

void takeBooks(Deed& d, int girl, int num) {
    if (girl != 1) return d.take("magical_girl_book_" + std::to_string(girl), num);
    if (story(d).number("num") < num) d.refuse("魔法书不足");
    story(d).add("num", -num);
}

void plunder(Deed& d, int girl, int times) {
    static constexpr const char* characters[] = {"12", "3", "4"}; // each girl's
    const std::string own = characters[girl - 1];
    boost::json::array res;
    JsonObject won;
    JsonObject& items = story(d).part("items");
    auto rewards = ResInfo::str2list(story(d).text("res_" + std::to_string(girl)));
    const int luck = times < d.design.number("act_mgirl_add_num") ? 4 : 5; // of 10: many in a row find more
    for (int i = 0; i < times && !rewards.empty(); ++i) {
        auto& one = rewards[size_t(d.chance(int(rewards.size())))];
        const std::string text = one.text();
        d.bring(text);
        res.emplace_back(text);
        if (d.chance(10) >= luck) continue;
        const std::string number(1, own[size_t(d.chance(int(own.size())))]);
        practice::add(won, number, 1);
        practice::add(items, number, 1);
    }
    d.data = {{"level", girl}, {"num", story(d).number("num")}, {"res", std::move(res)}, {"item", std::move(won)},
        {"batch", int(times > 1)}};
}

int girlOf(Deed& d) {
    const int girl = d.request["level"].number();
    if (girl < 1 || girl > 3) d.refuse("没有这位魔法少女");
    return girl;
}
bool beaten(Deed& d, int girl) {
    return std::ranges::any_of(story(d).list("girls"), [girl](auto& one) { return Json(one).number() == girl; });
}

void mustRun(Deed& d) {
    if (!d.hours("mgirl_type").runs(d.now())) d.refuse("挑战已经结束了");
}

void fire(Deed& d) {
    const int girl = girlOf(d);
    mustRun(d);
    if (beaten(d, girl)) d.refuse("已经战胜过她了");
    takeBooks(d, girl, 1);
    if (d.role.number("cpi") < story(d).number("cpi_" + std::to_string(girl))) {
        d.data = {{"succ", 0}, {"level", girl}, {"num", story(d).number("num")}};
        return;
    }
    story(d).rows("girls").emplace_back(girl);
    plunder(d, girl, 1);
    d.data["succ"] = 1;
}

void pillage(Deed& d) {
    mustRun(d);
    const int girl = girlOf(d), times = d.request["batch"].number() ? 10 : 1;
    if (!beaten(d, girl)) d.refuse("要先战胜她");
    takeBooks(d, girl, times);
    plunder(d, girl, times);
}

void buy(Deed& d) {
    constexpr int most = 100;
    static constexpr std::string act_magical_girl_buy::* columns[] = {&act_magical_girl_buy::req_1,
        &act_magical_girl_buy::req_2, &act_magical_girl_buy::req_3};
    mustRun(d);
    const int girl = girlOf(d), num = d.request["num"].number();
    const std::string key = std::to_string(girl);
    const int before = story(d)["buy"][key].number();
    if (num < 1 || num > most - before) d.refuse("不能再购买了");
    auto& rows = d.design.of<FestivalTables>().ActMagicalGirlBuyList;
    int64_t price = 0;
    for (int i = 1; i <= num; ++i)
        price += priceOf(rows, before + i, columns[girl - 1]);
    d.take("gold", price);
    story(d).part("buy")[key] = before + num;
    girl == 1 ? story(d).add("num", num) : d.add("magical_girl_book_" + key, num);
    d.data = {{"level", girl}, {"num", story(d).number("num")}, {"buy", before + num},
        {"from", d.request["from"].text()}};
}

auto wordsOfEnd(Deed& d) { // "1:3": three of the first character
    return pairsOf<std::string, int>(story(d).text("exchange_req"));
}

bool hasEnd(Deed& d) {
    auto isThere = [&](auto& word) { return story(d)["items"][word.first].big() >= word.second; };
    const auto words = wordsOfEnd(d);
    return !words.empty() && std::ranges::all_of(words, isThere);
}

std::string takeEnd(Deed& d) { // returns what it brings
    for (auto& [number, num] : wordsOfEnd(d))
        practice::add(story(d).part("items"), number, -num);
    return story(d).text("exchange_res");
}

void writeEnd(Deed& d) {
    if (!hasEnd(d)) d.refuse("还有字没有找回来");
    d.give(takeEnd(d));
    d.data = {{"items", story(d).part("items")}};
}

void sendLeft(Deed& d) { // all words were there, but nobody has written the end
    std::string ends;
    while (practice::closedAt(d, "mgirl_type") && hasEnd(d))
        ends += ";" + takeEnd(d);
    practice::sendLeft(d, "mgirl_type", ends);
}

void light(Deed& d) { // for a challenge, or for the end
    const bool fights = d.hours("mgirl_type").runs(d.now()) && story(d).number("num") > 0;
    if (d.role.number("mgirl_type")) d.light("mgirl_tips", fights || hasEnd(d));
}

} // namespace

Deeds MagicGirlDeeds() {
    return {
        {"over", sendLeft},
        {"day",
            [](Deed& d) {
                constexpr int64_t books = 3;
                if (d.role.number("mgirl_type")) story(d).set("num", std::max(story(d).number("num"), books));
            }},
        {"doors", light},
        {"ActMagicalGirl.getinfo",
            [](Deed& d) {
                d.data = story(d).all;
                const practice::Hours hours = d.hours("mgirl_type");
                d.data["start_time"] = hours.start;
                d.data["end_time"] = hours.end;
                d.data["close_time"] = hours.close;
            }},
        {"ActMagicalGirl.fire", fire},
        {"ActMagicalGirl.pillage", pillage},
        {"ActMagicalGirl.buy", buy},
        {"ActMagicalGirl.exchange", writeEnd},
    };
}
