// Who somebody is, and how strong, is told in many windows: in all of them the same.
#include "PracticeTest.h"
#include "data/ItemConstants.h"
#include "practice/Deed.h"
#include <regex>
#include <set>

namespace {

struct PracticePeople : PracticeTest {
    using Told = std::map<std::string, std::string>; // by value: where it was told
    std::map<std::string, std::map<std::string, Told>> people;
    std::set<std::string> uids;
    std::string home; // the player's server
    void meet(Json told, const std::string& where) {
        if (told.isArray())
            for (Json one : told)
                meet(one, where);
        const bool byFaction = where == "League.getScoreInfo"; // there the colour is the faction's
        if (told.isText() && !byFaction) {                     // such as "[ff0808]月亮请假了[-] 点亮了一盏灯"
            static const std::regex named(R"(\[(\w{6})\]([^\[]+)\[-\])");
            const std::string line = told.text();
            for (std::sregex_iterator one(line.begin(), line.end(), named), end; one != end; ++one)
                people[one->str(2)]["colour"].emplace(one->str(1), where);
        }
        if (!told.isObject()) return;
        const std::string uid = told["uid"].text();
        const bool person = told["role_name"] || !uid.empty() || told["alliance_name"];
        const std::string name = person ? told[told["role_name"] ? "role_name" : "name"].text() : "";
        if (!name.empty() && uid != "sys") {
            if (!uid.empty()) uids.insert(uid);
            if (!uid.empty()) people[name]["uid"].emplace(uid, where);
            if (Json order = told["union_name"] ? told["union_name"] : told["uname"]; order || where == "Chat.logs")
                people[name]["order"].emplace(order.text(), where);
            if (!where.starts_with("card"))
                people[name]["server"].emplace(where.starts_with("KingWar") ? told["server"].text() : home, where);
            for (auto* fact : {"level", "cpi", "vip", "mod", "quality", "league_id", "short_name"})
                if (Json value = told[fact]) people[name][fact].emplace(value.text(), where);
            if (Json power = told["power"]) people[name]["cpi"].emplace(power.text(), where);
            for (auto* alliance : {"alliance", "alliance_name"}) // in the world war
                if (Json value = told[alliance]) people[name]["alliance"].emplace(value.text(), where);
            const std::string post = where == "League.getMembers" ? "pos"
                                     : where == "Chat.logs"       ? "position"
                                                                  : "league_pos";
            if (Json value = told[post]) people[name]["post"].emplace(value.text(), where);
            if (Json quality = told["quality"])
                people[name]["colour"].emplace(ItemConstants::getQualityColor(quality.number()), where);
        }
        for (auto* best : {"power_ranks", "hurt_ranks"}) { // in the newspaper, such as "晚舟,5;夜航船,7"
            static const std::regex ranked(R"(([^,;]+),(\d))");
            const std::string line = told[best].text();
            for (std::sregex_iterator one(line.begin(), line.end(), ranked), end; one != end; ++one)
                people[one->str(1)]["quality"].emplace(one->str(2), where);
        }
        for (auto& [member, value] : told.members())
            meet(value, where);
    }
    static void addUp(Json card) { // the powers on a card
        SCOPED_TRACE(card["role_name"].text());
        int64_t pieces = 0, heroes = 0, all = 0;
        for (Json team : card["equip"])
            pieces += team["cpi"].big();
        for (Json hero : card["heros"])
            heroes += hero["cpi"].big();
        for (auto* part : {"equip_cpi", "collect_cpi", "goddess_cpi", "team_cpi"}) {
            EXPECT_GE(card[part].big(), 0) << part;
            all += card[part].big();
        }
        EXPECT_EQ(all, card["cpi"].big());
        EXPECT_EQ(pieces, card["equip_cpi"].big());
        EXPECT_EQ(heroes, card["team_cpi"].big());
        EXPECT_GT(card["hp"].big(), 0);
    }
};

TEST_F(PracticePeople, AreTheSameInEachWindow) {
    for (int server : {9, 3, 10}) {
        SCOPED_TRACE(server);
        people.clear();
        uids.clear();
        home = "S" + std::to_string(server);
        enter(server);
        const auto byFilesAlone = {"ActForever.getinfo", "ActHeroLimit.getinfo", "RoleMerge.composeInfo"};
        std::set<std::string> commands(byFilesAlone.begin(), byFilesAlone.end());
        static const std::regex asks(R"(\w+\.(get\w*|\w*([Ii]nfo|[Rr]ank|[Ll]ogs?|List|recommend)))");
        for (auto& row : practice::allDeeds())
            if (std::string command(row.command); std::regex_match(command, asks)) commands.insert(command);
        for (auto& command : commands)
            meet(Json(visitor->ask(command))["data"], command);
        const JsonValue news = visitor->ask("WorldWar.getNewsInfo");
        for (Json key : Json(news)["data"]["list"])
            meet(Json(visitor->ask("WorldWar.getNewInfo", {{"key", key.value()}}))["data"], "WorldWar.getNewInfo");
        for (auto& uid : std::set(uids)) {
            if (uid.starts_with("npc")) continue;
            const JsonValue card = visitor->ask("Role.info", {{"uid", uid}});
            meet(Json(card)["data"], "card of " + uid);
            const JsonValue abroad = visitor->ask("WorldWar.role", {{"uid", uid}});
            meet(Json(abroad)["data"], "card in the world war");
            addUp(Json(card)["data"]);
            for (Json fight : Json(card)["data"]["combat_logs"]) { // each can be watched
                visitor->send("Arena.combatlog", {{"id", fight["combatid"].value()}});
                const JsonValue report = visitor->hear("Combat.complete");
                const Json told = Json(report)["data"], teams = told["team"];
                for (Json side : teams)
                    people[side["name"].text()]["cpi"].emplace(side["cpi"].text(), "a fight on the card of " + uid);
                const Json winner = fight["win"].number() ? Json(card)["data"] : fight;
                EXPECT_EQ(teams[size_t(told["winner"].number())]["name"].text(), winner["role_name"].text());
            }
        }
        EXPECT_GT(people.size(), 70u);
        for (auto& [name, facts] : people)
            for (auto& [fact, told] : facts)
                EXPECT_EQ(told.size(), 1u) << name << ": " << fact << " " << testing::PrintToString(told);
    }
}

} // namespace
