// The models of the player beside the parsing of what fills them: the bundle that opens a session, and changes.
#include "core/DataManager.h"
#include "data/ResourceManager.h"
#include "dungeons/QuestData.h"
#include "heroes/HeroData.h"
#include "items/BagData.h"
#include "measure.h"

using boost::json::array;

static JsonObject hero(int pid) {
    JsonObject h = toJson(HeroInfo()).as_object(); // all members, as the server tells them
    h["pid"] = pid, h["sysid"] = 1001 + pid % 40, h["pos"] = pid <= 15 ? pid : 0, h["name"] = "晨旗", h["cpi"] = pid * 37 % 5000;
    return h;
}

static JsonObject item(int id) {
    JsonObject i = toJson(ItemInfo()).as_object();
    i["id"] = id, i["sysid"] = "item_" + std::to_string(id % 200), i["num"] = id % 90 + 1, i["flag"] = id % 80 == 0;
    return i;
}

static JsonObject quest(int id) { return {{"id", id}, {"num", id % 7}, {"max", 9}, {"state", id % 9 == 0}, {"nextid", id}}; }

template <class Make> static JsonObject many(int count, Make make) {
    JsonObject all;
    for (int i = 1; i <= count; ++i) all[std::to_string(i)] = make(i);
    return all;
}

static void design() {
    array heroes, items, quests;
    for (int i = 0; i < 40; ++i) heroes.push_back({{"uid", 1001 + i}, {"model", "tobi"}, {"appraise", 3}});
    for (int i = 0; i < 200; ++i) items.push_back({{"id", "item_" + std::to_string(i)}, {"type", 1 + i % 8}, {"appraise", 3}});
    for (int i = 1; i <= 500; ++i) quests.push_back({{"id", i}, {"title", "晨旗"}});
    auto tables = std::make_shared<CacheData>();
    tables->setSegment("hero_info", serialize(heroes)), tables->setSegment("item_info", serialize(items));
    tables->setSegment("quest_info", serialize(quests));
    Services::Res->InitCache(tables);
}

static void apply(Json bundle) {
    auto& data = *Services::Data;
    data.quest->initData(bundle["quest"]), data.quest->init();
    data.bag->initData(bundle["item"]);
    data.hero->initData(bundle["hero"]), data.hero->init();
}

int main() {
    Process process;
    design();
    auto& data = *Services::Data;
    JsonValue bundle{{"quest", {{"list", many(500, quest)}}}, {"item", {{"list", many(2000, item)}}}, {"hero", {{"list", many(300, hero)}}}};
    std::string text = serialize(bundle);
    compare(
        "300 heroes, 2000 items, 500 quests", [&] { apply(bundle); }, [&] { boost::json::parse(text); }, 3);

    struct {
        const char* what;
        JsonValue from;
        std::function<void(Json)> change;
    } changes[] = {{"a change of 10 items", many(10, item),
                       [&](Json all) {
                           for (auto& [id, one] : all.members()) data.bag->addItem(one);
                       }},
        {"a change of 10 heroes", many(10, hero), [&](Json all) { data.hero->heroUpdate(all); }},
        {"a change of 10 quests", many(10, quest), [&](Json all) {
             for (auto& [id, one] : all.members()) data.quest->updateQuest(one);
         }}};
    for (auto& c : changes) {
        std::string text = serialize(c.from);
        auto times = [](auto what) {
            return [what] {
                for (int i = 0; i < 200; ++i) what();
            };
        };
        compare(c.what, times([&] { c.change(c.from); }), times([&] { boost::json::parse(text); }), 3);
    }
}
