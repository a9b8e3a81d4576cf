// The cost of filling the player's models, compared with parsing the same text: the data at the start of a session, and
// changes.
#include "core/models/DataManager.h"
#include "data/ResourceManager.h"
#include "game/Game.h"
#include "heroes/HeroData.h"
#include "hub.h"
#include "hub/HubRows.h"
#include "items/BagData.h"
#include "measure.h"

using boost::json::array;

static JsonObject hero(int pid) {
    JsonObject h = toJson(HeroInfo()).as_object(); // all members, as the server sends them
    h["pid"] = pid;
    h["sysid"] = 1001 + pid % 40;
    h["pos"] = pid <= 15 ? pid : 0;
    h["name"] = "晨旗";
    h["cpi"] = pid * 37 % 5000;
    return h;
}

static JsonObject item(int id) {
    JsonObject i = toJson(ItemInfo()).as_object();
    i["id"] = id;
    i["sysid"] = "item_" + std::to_string(id % 200);
    i["num"] = id % 90 + 1;
    i["flag"] = id % 80 == 0;
    return i;
}

static JsonObject quest(int id) {
    return {{"id", id}, {"num", id % 7}, {"max", 9}, {"state", id % 9 == 0}, {"nextid", id}};
}

template <class Make> static JsonObject many(int count, Make make) {
    JsonObject all;
    for (int i = 1; i <= count; ++i)
        all[std::to_string(i)] = make(i);
    return all;
}

static void design() {
    array heroes, items, quests;
    for (int i = 0; i < 40; ++i)
        heroes.push_back({{"uid", 1001 + i}, {"model", "tobi"}, {"appraise", 3}});
    for (int i = 0; i < 200; ++i)
        items.push_back({{"id", "item_" + std::to_string(i)}, {"type", 1 + i % 8}, {"appraise", 3}});
    for (int i = 1; i <= 500; ++i)
        quests.push_back({{"id", i}, {"title", "晨旗"}});
    auto tables = std::make_shared<CacheData>();
    tables->setSegment("hero_info", serialize(heroes));
    tables->setSegment("item_info", serialize(items));
    tables->setSegment("quest_info", serialize(quests));
    Services::Res->InitCache(tables);
}

static JsonValue bag(int items) { return {{"item", {{"list", many(items, item)}}}}; }

int main() {
    Process process;
    design();
    auto& hub = enterHub(process);
    JsonValue bundle = bag(2000);
    bundle.as_object()["quest"] = {{"list", many(500, quest)}};
    bundle.as_object()["hero"] = {{"list", many(300, hero)}};
    std::string text = serialize(bundle);
    compare(
        "300 heroes, 2000 items, 500 quests", [&] { hub.rows().applySections(bundle); },
        [&] { boost::json::parse(text); }, 3);

    auto times = [](auto what) {
        return [what] {
            for (int i = 0; i < 200; ++i)
                what();
        };
    };
    JsonValue items{{"items", {{"update", many(10, item)}}}};
    struct {
        const char* what;
        JsonValue change;
        double most = 3;
    } changes[] = {{"a change of 10 items", items},
        {"a change of 10 heroes", {{"heros", {{"update", many(10, hero)}}}}},
        {"a change of 8 quests", {{"quest", many(8, quest)}}, 6},
        {"a change of 5 numbers", {{"gold", 1}, {"coin", 2}, {"exp", 3}, {"wood", 4}, {"glory", 5}}}};
    for (auto& c : changes) {
        std::string text = serialize(c.change);
        compare(c.what, times([&] { hub.rows().applyChanges(c.change); }), times([&] { boost::json::parse(text); }),
            c.most);
    }

    BagData few;
    auto *&now = Services::Data->bag, *large = now, *small = &few;
    now = small;
    hub.rows().applySections(bag(200));
    auto with = [&](BagData* which) {
        return times([&, which] {
            now = which;
            hub.rows().applyChanges(items);
        });
    };
    compare("it beside a bag of 200 items", with(large), with(small), 1.5);
}
