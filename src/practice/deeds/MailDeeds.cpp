// The player's letters and the gifts in them. Now and then somebody writes.
#include "practice/Letters.h"
#include "social/EmailData.h"

namespace {

using Mails = boost::json::array;
using practice::in;

Mails& mailsOf(Deed& d) { return d.record("mail").rows("list"); }

int64_t stateOf(const JsonObject& mail) { return in(mail, "state").big(); }

JsonObject& mailOf(Deed& d) { // the one that is asked for
    JsonObject* mail = d.record("mail").row("list", d.request["id"].number());
    if (!mail) d.refuse("这封信已经不在了");
    return *mail;
}

void claim(Deed& d, JsonObject& mail) {
    d.give(in(mail, "attachment").text());
    mail["state"] = int(EmailData::Claimed);
}

void read(Deed& d) {
    JsonObject& mail = mailOf(d);
    if (!stateOf(mail)) mail["state"] = int(EmailData::Opened);
}

void fetch(Deed& d) {
    JsonObject& mail = mailOf(d);
    if (in(mail, "attachment").text().empty() || stateOf(mail) == EmailData::Claimed) d.refuse("礼物已经领过了");
    claim(d, mail);
}

void batch(Deed& d) { // claims all gifts; letters whose gifts were claimed before are thrown away
    Mails &all = mailsOf(d), gone;
    auto empty = [](const JsonValue& mail) { return Json(mail)["state"].number() == EmailData::Claimed; };
    for (auto& mail : all)
        if (empty(mail)) gone.push_back(Json(mail)["id"].value());
    practice::eraseIf(all, empty);
    for (auto& mail : all)
        if (!Json(mail)["attachment"].text().empty()) claim(d, mail.as_object());
    if (!gone.empty()) d.tell("RoleEmail.delete", {{"delete", std::move(gone)}});
}

void write(Deed& d) { // nobody sends the same letter twice
    static const practice::Letter letters[] = {
        {"月亮请假了的来信", "今晚我请假，路灯就拜托你了。\n带上这些，路上吃。", "3:food_1:3"},
        {"面包店的回礼", "上次多亏你帮忙赶走老鼠，这是刚出炉的。\n趁热！", "3:food_1:5;2:coin:2000"},
        {"旅行商人的明信片", "远海孤岛的日落很好看，替你多看了一会儿。", ""},
        {"艾琳的便条", "旗子我洗好了，挂在城门上。\n训练别偷懒。", "2:gold:20"},
        {"磨坊主的字条", "史莱姆走了，面粉又是白的。\n有空来吃饼。", "3:food_1:3"},
        {"托比的作业", "艾琳让我写一百个字：今天我很勇敢。\n今天我很勇敢。……剩下的下次写。", ""},
        {"稻草人田来信", "野猪没有再来。\n稻草人让我转告你：帽子随时可以借。", "2:coin:1500"},
        {"没有署名的画", "画上是你和旗子。旗子画得比你好。", ""},
        {"灯油铺的账单", "你上次买的灯油，已经有人替你付过了。\n他说：路上亮一点。", "2:gold:10"},
        {"铁匠铺的试用品", "新来的徒弟多打了一锤。\n样子怪了点，材料是好的。", "3:iron_ore:4"},
        {"捡到的骰子", "在秘境门口捡到的，上面有你的旗印。\n我掷了一次，是六。", "3:dice:1"},
        {"米娅的明信片", "星星我数到一半睡着了，剩下的归你。", "3:food_1:2"},
    };
    constexpr double rest = 220;
    d.after(rest + d.chance(40), "RoleEmail.new");
    constexpr size_t most = 30;
    if (mailsOf(d).size() >= most) return;
    JsonObject& sent = d.record("mail").part("sent");
    std::vector<const practice::Letter*> left;
    for (auto& letter : letters)
        if (!sent.contains(letter.title)) left.push_back(&letter);
    if (left.empty()) return;
    auto& next = *left[size_t(d.chance(int(left.size())))];
    sent[next.title] = 1;
    practice::post(d, next);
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
