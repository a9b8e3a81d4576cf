// What players write about heroes. One has to have trained a hero to write about them.
#include "practice/Deed.h"

namespace {

using Comments = boost::json::array;

std::string heroOf(Deed& d) { return d.request["heroid"].text(); }

Comments commentsOf(Deed& d, const std::string& hero) { // all heroes begin with the same ones
    Thing& board = d.record("comments");
    return board.list(board[hero].isArray() ? hero : "all");
}

bool mayWrite(Deed& d) {
    int64_t level = toNumber<int64_t>(d.design.setting("hero_comment_req_num"));
    return std::ranges::any_of(d.list("RoleHero.getHeros"), [&](auto& one) {
        auto& hero = one.second;
        return !hero.gone && hero.text("sysid") == heroOf(d) && hero.number("level") >= level;
    });
}

Comments& boardOf(Deed& d, const std::string& hero) { // a board of the hero's own, which can be changed
    d.record("comments").set(hero, commentsOf(d, hero));
    return d.record("comments").rows(hero);
}

template <class Order> void tell(Deed& d, Order order) {
    Comments all = commentsOf(d, heroOf(d));
    std::ranges::stable_sort(all, std::greater(), order);
    d.data["can"] = int(mayWrite(d));
    d.data["list"] = std::move(all);
}

void write(Deed& d) {
    std::string hero = heroOf(d);
    if (!mayWrite(d)) d.refuse("先和这位英雄多走一段路吧");
    d.record("comments").add("last", 1);
    boardOf(d, hero).push_back({{"id", d.record("comments").number("last")}, {"msg", d.request["msg"].text()},
        {"like", 0}, {"uid", d.role.text("uid")}, {"role_name", d.role.text("role_name")}, {"mod", d.role.text("mod")},
        {"quality", d.role.number("quality")}, {"league_id", d.role.number("league_id")}});
}

void like(Deed& d) { // each comment once
    boardOf(d, heroOf(d));
    JsonObject* comment = d.record("comments").row(heroOf(d), d.request["msgid"].number());
    if (!comment) d.refuse("这条留言已经不在了");
    if (practice::in(*comment, "liked").number()) d.refuse("你已经赞过这条留言了");
    (*comment)["liked"] = 1;
    practice::add(*comment, "like", 1);
    d.data["msgid"] = d.request["msgid"].number();
}

} // namespace

Deeds CommentDeeds() {
    return {
        {"Comment.getNews", [](Deed& d) { tell(d, [](auto& one) { return Json(one)["id"].number(); }); }},
        {"Comment.getTops", [](Deed& d) { tell(d, [](auto& one) { return Json(one)["like"].number(); }); }},
        {"Comment.getCount", [](Deed& d) { d.data["count"] = commentsOf(d, d.request["id"].text()).size(); }},
        {"Comment.send", write},
        {"Comment.like", like},
    };
}
