// What players write about heroes. One has to have trained a hero to write about them.
#include "core/tools/Texts.h"
#include "data/CacheData.h"
#include "data/records/Heroes.h"
#include "practice/Deed.h"

namespace {

using Comments = boost::json::array;

struct Opinion {
    const char* about; // a word on the hero's card, or what they are; empty: fits everybody
    const char* msg;   // {0}: the hero's weapon, {1}: what they say of themselves
};

constexpr Opinion opinions[] = {
    {"剑士", "木剑换成铁剑那天，我们一起喝了汤。"},
    {"剑士", "前排有这把{0}，我都敢吃面包了。"},
    {"射手", "站在最后一排，却总是第一个打中。"},
    {"射手", "借我的苹果练准头，苹果还我了，箭也在上面。"},
    {"法师", "咒语我也背下来了，就是不响。"},
    {"法师", "{0}一抬，对面后排就安静了。"},
    {"骑士", "躲在后面特别踏实，还能打个盹。"},
    {"骑士", "挡了整整一场，盾上数得出对面有几个人。"},
    {"祭司",
        "迷宫里黑得什么都看不见，是一盏灯带我们出来的。那盏灯现在还挂在我们骑士团的门口，路过的人都会停下来看一会儿。"},
    {"祭司", "三次以为要输了，三次都被拉了回来。"},
    {"矮人", "个子不高，酒杯很高。"},
    {"精灵", "问过年纪，对方数了一下午。"},
    {"狐族", "别和狐狸打赌，我的坚果没了。"},
    {"狼族", "月圆那天别约架，约饭可以。"},
    {"天翼族", "掉了一根羽毛，我夹在书里了。"},
    {"龙裔", "打喷嚏的时候，请离窗帘远一点。"},
    {"魔裔", "看着吓人，其实会给路边的猫让路。"},
    {"晨光平原", "老乡！我家的麦田就在隔壁。"},
    {"旧王都", "旧王都的每条街，都叫得出名字。"},
    {"赤月峡谷", "峡谷里长大的，喝热汤从来不吹。"},
    {"霜语森林", "一起走过森林，连树叶都不响了。"},
    {"铁岭雄关", "铁岭来的，门一关，谁也别想过。"},
    {"天空回廊", "从那么高的地方下来，第一句话是问路。"},
    {"落星湖畔", "湖边那晚的星星，是我们一起数的。"},
    {"云中驿站", "托付的事，从来没有误过。"},
    {"远海孤岛", "坐船不晕，坐马车晕。"},
    {"寡言", "一路上说了两个字，我都记在本子上了。"},
    {"沉", "别看话不多，关键的时候总站在前面。"},
    {"豪", "请全队吃了顿饭，钱包空了还在笑。"},
    {"温", "我连输三场，没有听到一句责怪。"},
    {"傲", "嘴上说不帮，跑得比谁都快。"},
    {"冷", "说我走位难看，第二天陪我练到天黑。"},
    {"严", "我迟到过一次，只有那一次。"},
    {"坚", "我们都倒下了，还站着的就是这一位。"},
    {"", "「{1}」这句话我念了一整天。"},
    {"", "第一次组队就遇见了，现在全队都离不开。"},
    {"", "求问配什么装备？我先把面包都喂了。"},
    {"", "把{0}画下来，贴在床头了。"},
    {"", "站姿很帅，我截了一整晚的图。"},
    {"", "今天也一起赢了！"},
};

std::string heroOf(Deed& d) { return d.request["heroid"].text(); }

// What stands on a hero's board at first: what fits them, each by somebody else.
Comments firstOf(Deed& d, const hero_info& hero) {
    static constexpr const char* crafts[] = {"", "剑士", "射手", "法师", "骑士", "祭司"};
    static constexpr const char* writers[] = {"102377", "101820", "102901", "101544", "103222", "103015", "101902",
        "104108"};
    constexpr int some = 3, most = 130, great = 90; // every third of those that fit everybody; likes
    const std::string card = crafts[std::clamp(hero.weapon_type, 0, 5)] + hero.race + hero.born + hero.emotion;
    Comments all;
    int turn = hero.uid;
    for (auto& one : opinions) {
        const bool fits = *one.about ? card.find(one.about) != card.npos : ++turn % some == 0;
        if (!fits || all.size() == std::size(writers)) continue;
        const int id = int(all.size()) + 1, like = (hero.uid * 31 + id * 47) % most + 2;
        JsonObject comment =
            d.person(writers[size_t(hero.uid + id) % std::size(writers)], {"role_name", "mod", "quality", "league_id"});
        comment["id"] = id;
        comment["msg"] = fill(one.msg, {hero.weapon, hero.quote});
        comment["like"] = like;
        comment["best"] = int(like >= great);
        all.push_back(std::move(comment));
    }
    return all;
}

Comments commentsOf(Deed& d, const std::string& hero) {
    Thing& boards = d.record("comments");
    if (boards[hero].isArray()) return boards.list(hero);
    auto* who = d.design.heroList[toNumber(hero)];
    return who ? firstOf(d, *who) : Comments();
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
