// The player's letters and the gifts in them. Now and then somebody writes.
#include "practice/Letters.h"
#include "social/EmailData.h"

namespace {

using Mails = boost::json::array;

Mails mailsOf(Deed& d) { return d.record("mail").list("list"); }
void keep(Deed& d, Mails all) { d.record("mail").set("list", std::move(all)); }

int64_t stateOf(const JsonValue& mail) { return Json(mail)["state"].big(); }

template <class What> void change(Deed& d, What what) { // of the letter that is asked for
    Mails all = mailsOf(d);
    auto mail = std::ranges::find(all, d.request["id"].number(), [](auto& mail) { return Json(mail)["id"].number(); });
    if (mail == all.end()) d.refuse("这封信已经不在了");
    what(mail->as_object());
    keep(d, std::move(all));
}

void claim(Deed& d, JsonObject& mail) {
    d.give(Json(mail["attachment"]).text());
    mail["state"] = int(EmailData::Claimed);
}

void read(Deed& d) {
    change(d, [](JsonObject& mail) {
        if (!stateOf(mail)) mail["state"] = int(EmailData::Opened);
    });
}

void fetch(Deed& d) {
    change(d, [&](JsonObject& mail) {
        if (Json(mail["attachment"]).text().empty() || stateOf(mail) == EmailData::Claimed) d.refuse("礼物已经领过了");
        claim(d, mail);
    });
}

void batch(Deed& d) { // whatever waits; letters whose gifts were claimed before are thrown away
    Mails left, gone;
    for (auto& one : mailsOf(d)) {
        JsonObject mail = one.as_object();
        if (stateOf(mail) == EmailData::Claimed) {
            gone.push_back(mail["id"]);
            continue;
        }
        if (!Json(mail["attachment"]).text().empty()) claim(d, mail);
        left.push_back(std::move(mail));
    }
    keep(d, std::move(left));
    if (!gone.empty()) d.tell("RoleEmail.delete", {{"delete", std::move(gone)}});
}

void write(Deed& d) {
    static const practice::Letter letters[] = {
        {"月亮请假了的来信", "今晚我请假，路灯就拜托你了。\n带上这些，路上吃。", "3:food_2:3"},
        {"面包店的回礼", "上次多亏你帮忙赶走老鼠，这是刚出炉的。\n趁热！", "3:food_1:5;2:coin:2000"},
        {"旅行商人的明信片", "远海孤岛的日落很好看，替你多看了一会儿。", ""},
        {"艾琳的便条", "旗子我洗好了，挂在城门上。\n训练别偷懒。", "2:gold:20"},
    };
    constexpr double rest = 300;
    d.after(rest + d.chance(200), "RoleEmail.new");
    constexpr size_t most = 30;
    if (mailsOf(d).size() < most) practice::post(d, letters[d.chance(std::size(letters))]);
}

} // namespace

Deeds MailDeeds() {
    return {
        {"begin", [](Deed& d) { d.after(240, "RoleEmail.new"); }},
        {"RoleEmail.getlist", [](Deed& d) { d.data["list"] = mailsOf(d); }},
        {"RoleEmail.read", read},
        {"RoleEmail.fetch", fetch},
        {"RoleEmail.batch", batch},
        {"RoleEmail.new", write},
    };
}
