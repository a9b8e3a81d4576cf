#include "practice/Gossip.h"
#include "data/ItemInfo.h"
#include "practice/wars/Orders.h"
#include <algorithm>
#include <span>

using namespace practice;

enum Channel { ToAll = 1, ToFaction, ToOne, ToOrder };

// What the player has come to, each as a number that grows.
enum Since { Always, Road, Level, Cards, Fed, Chosen }; // Fed: the highest level of a companion; Chosen: a faction

struct News {
    const char* uid;
    int channel;
    Since since;
    int reached;
    const char* msg; // {0}: the player
};

// The newest news is told first, so the rows stand in the order in which things happen.
static constexpr News amongNewcomers[] = {
    {"106102", ToAll, Always, 0, "第一天上班，请多关照。"},
    {"106104", ToAll, Always, 0, "有人看见城门吗？我转了三圈。"},
    {"106103", ToAll, Road, 1, "磨坊安静了，是谁把史莱姆赶走的？"},
    {"106102", ToAll, Road, 1, "是{0}，我趴在窗台上看见的。"},
    {"106101", ToAll, Road, 2, "磨坊主逢人就讲旧王都，讲了三遍。"},
    {"106103", ToAll, Level, 3, "金色召唤出来一位祭司，好温柔。"},
    {"106105", ToAll, Road, 3, "阁楼的箱子我也翻过，只有一双袜子。"},
    {"106106", ToAll, Fed, 4, "我给托比喂了三块蛋糕，他打嗝了。"},
    {"106103", ToAll, Road, 4, "米娅说，稻草人穿着她爷爷的衣服。"},
    {"106102", ToAll, Road, 5, "有个小女孩抱着面包，笑了一路。"},
    {"106101", ToAll, Level, 6, "能加好友了，先加我，每天送祝福。"},
    {"106107", ToAll, Road, 6, "野猪跑了，稻草人今晚能睡个好觉。"},
    {"106106", ToAll, Level, 7, "签到我闭着眼睛也能点到。"},
    {"106104", ToAll, Cards, 8, "天上刚才亮了十下，谁家在召唤？"},
    {"106105", ToAll, Cards, 9, "{0}的板凳上睡了一排人，打呼是和声。"},
    {"106107", ToAll, Level, 8, "四个人上阵，终于有人替我挡着了。"},
    {"106104", ToAll, Road, 7, "石桥通了，{0}走前面，我跟着。"},
    {"106101", ToAll, Level, 9, "打不过就先吃饭，我一直这么过的。"},
    {"106102", ToAll, Road, 8, "有封信只写着「给举旗的人」，收到了吗？"},
    {"106105", ToAll, Level, 10, "秘境里好亮，我掷了三次一。"},
    {"106106", ToAll, Fed, 10, "{0}家的英雄一顿吃几块？我的柜子空了。"},
    {"106103", ToAll, Road, 9, "退潮了，桥墩下面真的有箱子。"},
    {"106107", ToAll, Level, 11, "酒馆的汤热着，到饭点别忘了。"},
    {"106101", ToAll, Level, 12, "三面旗子都好看，我选了离家近的。"},
    {"106102", ToAll, Chosen, 1, "{0}也选好阵营了，城门口又多一面旗。"},
    {"106101", ToAll, Road, 10, "露娜说我的星星在打瞌睡，你们的呢？"},
    {"106105", ToAll, Level, 13, "铁匠铺响了一晚上，谁在打剑？"},
    {"106103", ToAll, Level, 14, "猎场首领打了个喷嚏，我们全趴下了。"},
    {"106106", ToAll, Road, 11, "皮普又炸了一炉，头发还在。"},
    {"106107", ToAll, Level, 15, "从山脚看天梯，脖子会酸。"},
    {"106104", ToAll, Road, 12, "沙滩上的蓝光会咬人，小心脚趾。"},
    {"106102", ToAll, Level, 16, "女神殿今晚多了一盏灯，是{0}点的？"},
    {"106104", ToAll, Road, 13, "渡口的幽灵终于拿到船票了。"},
    {"106105", ToAll, Road, 15, "雾里那个人是艾琳？她等了多久？"},
};
static constexpr News amongGrown[] = {
    {"101820", ToAll, Always, 0, "有没有人见过会发光的史莱姆？"},
    {"101544", ToOrder, Always, 0, "热汤在炉子上，自己盛。"},
    {"102901", ToAll, Always, 0, "等等我，我还在第一层……"},
    {"103222", ToFaction, Always, 0, "城门还缺两个人，来不来？"},
    {"105003", ToAll, Always, 0, "谁看见我的锤子了？"},
    {"103015", ToAll, Always, 0, "包裹送到了，送件人写着「晨曦」。"},
    {"101902", ToFaction, Always, 0, "北边下雪了，多穿一点。"},
    {"105933", ToAll, Always, 0, "面包刚出炉，先到先得。"},
    {"103222", ToOrder, Always, 0, "今天的花我浇过了。"},
    {"105670", ToAll, Always, 0, "打完这场就睡，说了三遍了。"},
    {"104108", ToAll, Always, 0, "今天也赢了一场，开心。"},
    {"105905", ToFaction, Always, 0, "今晚谁守西门？我带了糖。"},
    {"102377", ToAll, Always, 0, "冰龙打了个喷嚏，我的队伍全感冒了。"},
    {"101820", ToAll, Always, 0, "路灯换了新灯芯，今晚可以走远一点。"},
    {"101544", ToOrder, Always, 0, "矿洞口的猫是谁家的？它不肯让路。"},
    {"105933", ToAll, Always, 0, "今天烤焦了一炉，免费送，先到先得。"},
    {"101902", ToFaction, Always, 0, "王庭的地毯换了，进门请擦脚。"},
    {"103015", ToAll, Always, 0, "有封信退回来三次，收件人写着「明天」。"},
    {"102901", ToAll, Always, 0, "骰子又掷出一，我怀疑它认识我。"},
    {"105003", ToAll, Always, 0, "锤子找到了，在炉子里，还是热的。"},
    {"103222", ToOrder, Always, 0, "团里的旗洗过了，别拿它擦剑。"},
    {"105670", ToAll, Always, 0, "睡醒了，继续打刚才那场。"},
    {"104108", ToAll, Always, 0, "{0}路过我家门口，灯自己亮了。"},
    {"105905", ToFaction, Always, 0, "糖分完了，西门还是没人守。"},
};

int64_t practice::eventsCleared(Deed& d) {
    constexpr int ofSite = 3;
    Thing& road = d.record("road");
    const int64_t open = std::max<int64_t>(1, road.number("openid"));
    const Json newest = road["newest"];
    return (open - 1) * ofSite + (newest["id"].big() == open ? int64_t(newest["events"].members().size()) : 0);
}

static int64_t reachedBy(Deed& d, Since since) {
    int64_t all = 0;
    switch (since) {
    case Always: break;
    case Road: return eventsCleared(d);
    case Level: return d.role.number("level");
    case Chosen: return d.role.number("league_id") != 0;
    case Cards:
        for (auto& [id, item] : d.list("RoleItem.list"))
            all += !item.gone && item.text("sysid").starts_with("hero_");
        break;
    case Fed:
        for (auto& [pid, hero] : d.list("RoleHero.getHeros"))
            if (!hero.gone && hero.number("master") != 1) all = std::max(all, hero.number("level"));
    }
    return all;
}

bool practice::hears(Deed& d, int channel) {
    if (channel == ToFaction) return d.role.number("league_id") != 0;
    return channel != ToOrder || !d.role.text("union_id").empty();
}

static const News* newest(Deed& d, std::span<const News> all) { // null: all was said
    const JsonObject told = d.record("chat").part("told");
    auto fits = [&](const News& one) {
        return !told.contains(one.msg) && hears(d, one.channel) && reachedBy(d, one.since) >= one.reached;
    };
    for (size_t i = all.size(); i-- > 0;)
        if (fits(all[i])) return &all[i];
    return nullptr;
}

// Returns this one if they belong to the player's faction or order, else somebody who does. Empty: there is nobody.
static std::string voice(Deed& d, int channel, const std::string& uid) {
    std::vector<std::string> all;
    if (channel == ToFaction)
        for (Json one : d.record("faction")["people" + d.role.text("league_id")])
            all.push_back(one.text());
    else if (channel == ToOrder)
        for (Json one : Json(Orders(d).own()["members"]))
            all.push_back(one["uid"].text());
    else
        return uid;
    std::erase(all, d.role.text("uid"));
    if (all.empty()) return "";
    return std::ranges::count(all, uid) ? uid : all[size_t(d.chance(int(all.size())))];
}

std::optional<Line> practice::gossip(Deed& d) {
    constexpr int grown = 17; // the level from which newcomers hear what all others do, if not from the second day on
    const bool fresh = d.role.text("start") == "new";
    const News* one = fresh ? newest(d, amongNewcomers) : nullptr;
    const bool withAll = !fresh || !d.isFirstDay() || d.role.number("level") >= grown;
    if (!one && withAll) one = newest(d, amongGrown);
    if (!one) {
        if (withAll) // all news has been told, so it begins again, but nobody is new once more
            for (auto& old : amongGrown)
                d.record("chat").part("told").erase(old.msg);
        return {};
    }
    d.record("chat").part("told")[one->msg] = 1;
    std::string msg = one->msg;
    if (size_t name = msg.find("{0}"); name != msg.npos) msg.replace(name, 3, d.role.text("role_name"));
    const std::string uid = voice(d, one->channel, one->uid);
    if (uid.empty()) return {};
    return Line{uid, one->channel, std::move(msg)};
}
