// The collection book: cards are put in and taken out again. The more cards a chapter has, the more it gives.
#include "core/tools/StringUtil.h"
#include "practice/Collection.h"
#include "practice/Combos.h"

namespace {
using practice::collected;

void tell(Deed& d) {
    auto& record = d.record("collect");
    JsonObject counts, powers;
    for (int chapter = 1; chapter <= 4; ++chapter) {
        auto now = collected(d, chapter);
        counts[std::to_string(chapter)] = now.count;
        powers[std::to_string(chapter)] = now.power;
    }
    for (const char* kept : {"list", "reward"})
        d.data[kept] = record[kept].members();
    d.data["count"] = std::move(counts);
    d.data["cpis"] = std::move(powers);
}

void place(Deed& d) {
    enum { In = 1, Out = 2 };
    const int id = d.request["id"].number(), pos = d.request["pos"].number();
    auto* row = d.design.HeroCollectInfoList[id];
    auto cards = StringUtil::Split(row ? row->req_item : "", ',');
    if (!row || pos < 0 || size_t(pos) >= cards.size()) d.refuse("图鉴里没有这张卡的位置");
    const std::string &card = cards[size_t(pos)], name = std::to_string(id), at = std::to_string(pos);
    auto& record = d.record("collect");
    JsonObject& own = practice::part(record.part("list"), name);
    const bool in = d.request["type"].number() == In;
    if (in == own.contains(at)) d.refuse(in ? "这张卡已经放好了" : "这里没有英雄卡");
    if (in) {
        d.take(card, 1);
        own[at] = card;
    } else {
        d.add(card, 1);
        own.erase(at);
    }
    const auto now = collected(d, row->chapter);
    d.data = {{"id", id}, {"chapter", row->chapter}, {"count", now.count}, {"cpi", now.power}, {"list", own}};
}

void pay(Deed& d) {
    const int chapter = d.request["id"].number(), num = d.request["num"].number();
    auto& record = d.record("collect");
    JsonObject& paid = practice::part(record.part("reward"), std::to_string(chapter));
    if (paid.contains(std::to_string(num))) d.refuse("这份奖励已经领过了");
    if (collected(d, chapter).count < num) d.refuse("收录的英雄卡还不够");
    for (auto& row : d.design.of<DungeonTables>().HeroCollectRewardList) {
        if (row.chapter == chapter && row.num == num) {
            d.give(row.res);
            paid[std::to_string(num)] = 1;
        }
    }
    d.data = {{"id", chapter}, {"num", num}};
}

void combos(Deed& d) {
    JsonObject powers;
    for (auto& combo : d.design.CombineSkillInfoList)
        powers[std::to_string(combo.id)] = practice::powerOf(combo);
    d.data["cpis"] = std::move(powers);
}

} // namespace

Deeds CollectDeeds() {
    return {
        {"Collect.getinfo", tell},
        {"Collect.set", place},
        {"Collect.reward", pay},
        {"RoleTeam.getCombo", combos},
    };
}
