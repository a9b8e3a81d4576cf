// The alliances of the world war: finding one, founding and leaving it, and what its officers decide. While the map is
// looked at, somebody applies or leaves now and then.
#include "data/records/WorldWar.h"
#include "engine/system/Utf.h"
#include "practice/wars/Alliances.h"
#include "worldwar/map/land/Countries.h"
#include <algorithm>

namespace {
using boost::json::array;
using practice::Alliances, practice::in, practice::People, practice::WorldMap;

enum Post { Leader = 1, Deputy, Member };
constexpr const char* harvest = "WorldWar.fieldnotify"; // the alliance's cities are part of it

std::string own(Deed& d) { return d.role.text("uid"); }

struct Here { // each deed needs these
    explicit Here(Deed& d) : world(d), alliances(d, world), id(alliances.ownId()) {}
    WorldMap world;
    Alliances alliances;
    std::string id; // the player's own; empty: none
};

void needOfficer(Deed& d, Here& here) {
    if (here.id.empty()) d.refuse("请先加入一个同盟");
    if (here.alliances.postOf(own(d)) == Member) d.refuse("这件事由盟主和官员决定");
}

void countApplicants(Deed& d) {
    Thing& record = d.record("alliance");
    record.set("waiting", record["applicants"].size());
}

bool drop(Deed& d, const char* list, const std::string& one) { // false: it isn't there
    const bool there =
        practice::eraseIf(d.record("alliance").rows(list), [&](auto& id) { return id == JsonValue(one); });
    countApplicants(d);
    return there;
}

// --- the own one, or another ---

void info(Deed& d) {
    Here here(d);
    const std::string id = d.request["id"] ? d.request["id"].text() : here.id;
    d.data = id.empty() ? JsonObject{{"id", ""}} : here.alliances.card(id);
}

void members(Deed& d) {
    Here here(d);
    d.data["list"] = here.id.empty() ? array() : here.alliances.tellMembers(here.id);
}

void cities(Deed& d) {
    Here here(d);
    d.data["list"] = here.id.empty() ? array() : here.alliances.tellCities(here.id);
}

void notice(Deed& d) {
    Here here(d);
    needOfficer(d, here);
    if (here.alliances.postOf(own(d)) > Deputy) d.refuse("盟约由盟主来写");
    here.alliances.of(here.id)["notice"] = d.request["text"].text();
}

void quit(Deed& d) {
    Here here(d);
    if (here.id.empty()) d.refuse("你不在同盟里");
    here.alliances.remove(own(d));
    d.tell(harvest, {});
    here.alliances.state()["expire"] = int64_t(d.now()) + d.design.number("wow_alliance_exit_cd");
    d.record("alliance").set({{"applicants", array()}, {"waiting", 0}});
}

// --- posts ---

void operate(Deed& d) {
    enum { Appoint = 1, HandOver, SendAway };
    Here here(d);
    auto& all = here.alliances;
    const int type = d.request["type"].number(), mine = all.postOf(own(d));
    const std::string uid = d.request["uid"].text();
    if (here.id.empty() || mine > Deputy || (type == HandOver && mine != Leader)) d.refuse("这件事由盟主决定");
    if (uid == own(d) || here.world.people.allianceOf(uid) != here.id) d.refuse("他已经不在同盟里了");
    if (all.postOf(uid) <= mine) d.refuse("这件事由盟主决定");
    if (type == SendAway) {
        all.remove(uid);
    } else if (type == HandOver) {
        all.appoint(own(d), Member);
        all.appoint(uid, Leader);
    } else {
        const int post = std::clamp(d.request["pos"].number(), int(Deputy), 5), most = post == Deputy ? 1 : 2;
        const auto there = all.members(here.id);
        const auto held = std::ranges::count(there, post, [&](auto& one) { return all.postOf(one); });
        if (post != Member && held >= most) d.refuse("这个职位已经满了");
        all.appoint(uid, post);
    }
    d.data = {{"type", type}, {"uid", uid}};
}

// --- applicants ---

void applicants(Deed& d) {
    Here here(d);
    needOfficer(d, here);
    array list;
    for (Json uid : d.record("alliance")["applicants"])
        list.push_back(d.person(uid.text(), {"role_name"}));
    d.data["list"] = std::move(list);
}

void agree(Deed& d) {
    Here here(d);
    needOfficer(d, here);
    const std::string uid = d.request["uid"].text();
    if (!drop(d, "applicants", uid)) d.refuse("他已经去了别的同盟");
    here.alliances.add(uid, here.id);
}

void reject(Deed& d) {
    Here here(d);
    needOfficer(d, here);
    drop(d, "applicants", d.request["uid"].text());
}

void begin(Deed& d) {
    d.record("alliance").set("begun", 1); // a changed record is kept, and so is the end of the player's waiting time
    d.nowAndThen(70, 90, "WorldWar.coming");
}

void somebody(Deed& d) { // somebody wants to join, or leaves
    static constexpr const char* loose[] = {"107009", "107012", "107013", "107015", "107017", "107018", "107019",
        "107021", "107022", "107025"};
    constexpr int patience = 700; // the map asks for its income every ten minutes
    Here here(d);
    Thing& record = d.record("alliance");
    if (Json(here.world.state()["looked"]).big() + patience < int64_t(d.now())) return;
    record.add("beats", 1);
    if (here.id.empty()) return;
    const int beat = int(record.number("beats")), leaves = 4; // each fourth time
    array& all = record.rows("applicants");
    constexpr size_t most = 5;
    for (size_t i = 0; i < std::size(loose); ++i) {
        const std::string uid = loose[(size_t(beat) + i) % std::size(loose)];
        const bool belongs = here.world.people.allianceOf(uid) == here.id;
        if (beat % leaves == 0) {
            if (belongs) return here.alliances.remove(uid); // they have found a home elsewhere
        } else if (!belongs && !std::ranges::count(all, JsonValue(uid))) {
            if (here.alliances.postOf(own(d)) == Member || all.size() >= most) return;
            all.push_back(JsonValue(uid));
            if (!here.world.people.allianceOf(uid).empty())
                here.alliances.remove(uid); // only who has none asks for one
            countApplicants(d);
            return d.tell("WorldWar.applyx", {});
        }
    }
}

// --- finding one ---

void list(Deed& d) {
    Here here(d);
    array list;
    for (auto& id : here.alliances.ids())
        list.push_back(here.alliances.entry(id));
    d.data = {{"list", std::move(list)}};
    if (const int64_t end = d.record("alliance").number("expire"); end > int64_t(d.now())) d.data["expire"] = end;
}

void needFree(Deed& d, Here& here) {
    if (!here.id.empty()) d.refuse("你已经有同盟了");
    if (d.record("alliance").number("expire") > int64_t(d.now())) d.refuse("刚刚离开同盟，过一会儿再来吧");
}

void wish(Deed& d, Here& here, const std::string& id) {
    needFree(d, here);
    array& all = d.record("alliance").rows("applied");
    if (std::ranges::count(all, JsonValue(id))) d.refuse("已经申请过了，等等答复");
    if (int(here.alliances.members(id).size()) >= here.alliances.room(id)) d.refuse("这个同盟已经满员了");
    all.push_back(JsonValue(id));
    d.after(8 + d.chance(10), "WorldWar.agreex", {{"id", id}});
}

void apply(Deed& d) {
    enum { Join = 1 };
    Here here(d);
    const std::string id = d.request["id"].text();
    if (d.request["type"].number() == Join)
        wish(d, here, id);
    else
        drop(d, "applied", id);
}

void applyByName(Deed& d) {
    Here here(d);
    for (auto& id : here.alliances.ids())
        if (People::allianceName(id) == d.request["name"].text()) return wish(d, here, id);
    d.refuse("没有叫这个名字的同盟");
}

void enter(Deed& d, Here& here, const std::string& id) {
    here.alliances.add(own(d), id);
    d.tell(harvest, {});
    d.record("alliance").set({{"applied", array()}, {"applicants", array()}, {"waiting", 0}});
}

void agreed(Deed& d) { // the alliance accepts the player
    Here here(d);
    const std::string id = d.request["id"].text();
    if (!here.id.empty() || !drop(d, "applied", id)) d.refuse("这个申请已经过去了");
    enter(d, here, id);
    d.data["id"] = id;
}

void found(Deed& d) {
    constexpr size_t longest = 6;
    Here here(d);
    needFree(d, here);
    const std::string name = cutTo(trimmed(d.request["name"].text()), longest);
    if (isBlank(name)) d.refuse("先给同盟起个名字");
    for (auto& id : here.alliances.ids())
        if (id == name || People::allianceName(id) == name) d.refuse("这个名字已经有人用了");
    const WorldPos home = here.world.home();
    here.alliances.all()[name] =
        JsonObject{{"level", 1}, {"exp", 0}, {"city", spotAt(home).country}, {"notice", "旗已经升起来了，等你来。"}};
    enter(d, here, name);
    here.alliances.appoint(own(d), Leader);
    d.data["id"] = name;
}

} // namespace

Deeds WorldAllianceDeeds() {
    return {
        {"enter", begin},
        {"WorldWar.alliance", info},
        {"WorldWar.getMemberList", members},
        {"WorldWar.getAllianceCity", cities},
        {"WorldWar.modifyNotice", notice},
        {"WorldWar.exitAlliance", quit},
        {"WorldWar.op", operate},
        {"WorldWar.getApplyList", applicants},
        {"WorldWar.agree", agree},
        {"WorldWar.reject", reject},
        {"WorldWar.coming", somebody},
        {"WorldWar.getAllianceList", list},
        {"WorldWar.apply", apply},
        {"WorldWar.apply2", applyByName},
        {"WorldWar.agreex", agreed},
        {"WorldWar.createAlliance", found},
    };
}
