#include "DesignData.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/tools/StringUtil.h"
#include "data/Blob.h"
#include "data/ItemInfo.h"
#include "data/records/Heroes.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include <fstream>
#include <iostream>
#include <iterator>
#include <set>

namespace json = boost::json;

// The only model that the tables need is the role: some rows depend on the server day.
void DataManager::clearAllData() { role = &of<RoleData>(); }

void DesignData::tell(const std::string& what) {
    std::cerr << what << "\n";
    ++mistakes;
}

static int lineAt(std::string_view text, size_t place) {
    return 1 + int(std::ranges::count(text.substr(0, place), '\n'));
}

void DesignData::add(const std::string& table, const std::filesystem::path& file) {
    if (!inUse_.contains(table))
        return tell(file.string() + ": no …Tables.h has a table called " + table + " (src/data/Table.h)");
    std::ifstream in(file, std::ios::binary);
    std::string text{std::istreambuf_iterator<char>(in), {}};
    json::parser parser({}, {.allow_comments = true, .allow_trailing_commas = true});
    json::error_code ec;
    size_t good = parser.write(text, ec);
    if (ec) return tell(file.string() + ":" + std::to_string(lineAt(text, good)) + ": " + ec.message());
    JsonValue all = parser.release();
    if (!all.is_array()) return tell(file.string() + ": no list of rows");
    for (auto& row : all.as_array()) {
        std::string where = file.string() + ", row " + std::to_string(&row - all.as_array().data() + 1);
        row.is_object() ? tables_[table].push_back({file.string(), where, std::move(row)})
                        : tell(where + " is no object");
    }
}

// --- checks ---

void DesignData::onTrouble(const std::string& where, const std::string& why) { // where: "hero_info[12].uid"
    size_t open = where.find('['), close = where.find(']');
    auto table = tables_.find(where.substr(0, open));
    if (table == tables_.end() || close == where.npos) return tell("design data: " + where + ": " + why);
    auto& row = table->second.at(std::stoul(where.substr(open + 1)));
    tell(row.where + where.substr(close + 1) + ": " + why);
}

void DesignData::checkRows(const AnyTable& view) {
    for (auto& row : tables_[view.table]) {
        view.type.kind.read(view.type.make().get(), row.value, row.where,
            [this](auto& where, auto& why) { tell(where + ": " + why); });
        for (auto& [name, value] : row.value.as_object())
            if (std::ranges::find(*view.type.kind.members, std::string_view(name), &RecordMember::name) ==
                view.type.kind.members->end())
                tell(row.where + ": " + std::string(name) + " is no member of " + view.table);
    }
}

void DesignData::joinRows(const AnyTable& view) {
    if (view.key.empty()) return;
    std::map<std::string, size_t> places;
    std::vector<Row> joined;
    for (auto& row : tables_[view.table]) {
        std::string key = Json(row.value)[view.key].text();
        auto first = places.emplace(key, joined.size()).first;
        // A key repeated in the same file is a mistake.
        if (first->second == joined.size() || key.empty() || joined[first->second].file == row.file)
            joined.push_back(std::move(row));
        else
            add(joined[first->second], row, view.key);
    }
    tables_[view.table] = std::move(joined);
}

void DesignData::add(Row& to, const Row& more, const std::string& key) {
    for (auto& [name, value] : more.value.as_object())
        if (name != key && !to.value.as_object().emplace(name, value).second)
            tell(more.where + ": " + std::string(name) + " is given already in " + to.where);
    to.where += " and " + more.where;
}

void DesignData::checkRewards() { // every item in a reward text must exist
    std::set<std::string> items;
    for (auto& row : tables_["item_info"])
        items.insert(Json(row.value)["id"].text());
    for (auto& [table, rows] : tables_)
        for (auto& row : rows)
            for (auto& [name, value] : row.value.as_object())
                for (auto& entry : StringUtil::Split(Json(value).isText() ? Json(value).text() : "", ';'))
                    if (auto fields = StringUtil::Split(entry, ':');
                        fields.size() > 2 && fields[0] == "3" && !items.contains(fields[1]))
                        tell(row.where + "." + std::string(name) + ": no item is called " + fields[1]);
}

// Currencies must be members of the role; others would be lost when they are given.
void DesignData::checkCurrencies() {
    for (auto& row : tables_["item_info"]) {
        const std::string id = Json(row.value)["id"].text();
        const bool counted =
            Json(row.value)["type"].number() == ItemInfo::TypeEnergy && id != "hero_exp"; // these belong to the heroes
        if (counted && !Services::Data->role->property(id))
            tell(row.where + ": of type 7 are the members of the role (RoleData), and it has no " + id);
    }
}

void DesignData::checkMenus() { // every menu entry named in a row must exist
    std::set<std::string> menus;
    for (auto& row : tables_["menus"])
        menus.insert(Json(row.value)["id"].text());
    for (auto& [table, rows] : tables_)
        for (auto& row : rows)
            for (auto* member : {"menu", "guide_menu"})
                if (std::string menu = Json(row.value)[member].text(); !menu.empty() && !menus.contains(menu))
                    tell(row.where + "." + member + ": no menu is called " + menu);
}

void DesignData::checkSkills(CacheData& client) { // the formulas must give a result
    Log& log = Process::current().log;
    int listener = log.listen([this](auto& line) { tell(line.text); });
    for (auto& skill : client.SkillInfo)
        skill.skillDesc(1, 100);
    log.unlisten(listener);
}

void DesignData::check() {
    CacheData client([this](auto& where, auto& why) { onTrouble(where, why); });
    makeViews(client);
    for (auto* view : client.views()) {
        checkRows(*view);
        joinRows(*view);
    }
    readTables(client, plain());
    for (auto* view : client.views())
        view->load();
    checkRewards();
    checkCurrencies();
    checkMenus();
    checkSkills(client);
}

// --- packing ---

JsonValue DesignData::collections() const { // for each card: ids of the collections that need it, separated by commas
    std::map<std::string, std::string> all;
    if (auto rows = tables_.find("hero_collect_info"); rows != tables_.end()) {
        for (auto& row : rows->second) {
            for (auto& card : StringUtil::Split(Json(row.value)["req_item"].text(), ',')) {
                auto& list = all[card];
                list += (list.empty() ? "" : ",") + Json(row.value)["id"].text();
            }
        }
    }
    return json::value_from(all);
}

std::string DesignData::plain() const {
    std::vector<std::pair<std::string, std::string>> all{{"hero_collect_info_indexs", json::serialize(collections())}};
    for (auto& [table, rows] : tables_) {
        json::array list;
        for (auto& row : rows)
            list.push_back(row.value);
        all.emplace_back(table, json::serialize(list));
    }
    return writeTables(all);
}

std::string DesignData::packed() const {
    BlobCipher cipher = blobCipher();
    return DESEncrypt(compress(plain()), cipher.key, cipher.start);
}

// --- art ---

std::string DesignData::artList() const {
    Art& art = Process::current().art();
    JsonObject sprites, models;
    auto addModel = [&](const std::string& name, JsonObject figure) {
        if (!name.empty() && !art.knows("head_" + name)) models.emplace(name, std::move(figure));
    };
    if (auto heroes = tables_.find("hero_info"); heroes != tables_.end())
        for (Json row : heroes->second)
            addModel(row["model"].text(), {{"weapon", row["weapon_type"].number()}, {"sex", row["sex"].number()}});
    for (auto& [table, rows] : tables_) {
        for (Json row : rows) {
            for (auto& [member, value] : row.members()) {
                std::string name = Json(value).text();
                bool head = table == "item_info" && row["type"].number() == ItemInfo::TypeHero;
                if (member.starts_with("mod") || member == "scene_show")
                    for (auto& model : StringUtil::Split(name, ','))
                        addModel(model, {});
                if ((member == "icon" || member.starts_with("effect_icon")) && !head &&
                    art.standOf(name).kind == "unknown")
                    sprites.emplace(name, JsonObject());
            }
        }
    }
    return json::serialize(JsonObject{{"sprites", sprites}, {"models", models}});
}
