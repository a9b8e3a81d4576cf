#include "data/Table.h"
#include "core/session/Packing.h"
#include "core/tools/Texts.h"
#include <algorithm>
#include <boost/core/demangle.hpp>
#include <boost/unordered/unordered_flat_map.hpp>

// --- the store ---

ParsedTable::ParsedTable(const std::string& table, std::string_view text)
    : memory(std::max<size_t>(1024, text.size())) {
    boost::json::parser parser;
    boost::json::error_code ec;
    if (text.empty()) return;
    parser.reset(&memory);
    size_t good = parser.write(text, ec);
    if (ec) throw BadData(table + " is no JSON from byte " + std::to_string(good) + " on: " + ec.message());
    all = parser.release();
}

TableStore::TableStore(Trouble trouble) : trouble_(std::move(trouble)) {}
TableStore::~TableStore() = default;

void TableStore::setSegment(std::string_view table, std::string json) {
    filled_ = true;
    if (!cacheRawData.emplace(table, std::move(json)).second) throw BadData(std::string(table) + " is given twice");
}

std::unique_ptr<ParsedTable> TableStore::getSegment(std::string_view table) {
    if (!filled_) tell(std::string(table), "Cache is't init.");
    auto raw = cacheRawData.extract(std::string(table));
    if (!raw) return {};
    try {
        return std::make_unique<ParsedTable>(raw.key(), raw.mapped());
    } catch (const BadData& e) {
        tell(raw.key(), e.what());
        return {};
    }
}

AnyTable* TableStore::view(std::string_view table) const {
    auto found = std::ranges::find(views_, table, &AnyTable::table);
    return found == views_.end() ? nullptr : *found;
}

void TableStore::tell(const std::string& where, const std::string& why) const {
    if (trouble_) trouble_(where, why);
}

// --- views ---

AnyTable::AnyTable(TableStore& in, std::string_view table, std::string_view key, RecordType type)
    : table(table), key(key), type(type), store_(in), group_(in.making_) {
    if (auto* first = in.view(table))
        in.tell(this->table,
            "has a view in " + first->declaredBy() + " and another in " + declaredBy() + ", which stays empty");
    in.views_.push_back(this);
}

std::string AnyTable::declaredBy() const { return group_ ? boost::core::demangle(group_->name()) : "CacheData"; }

static void breakLines(void* record, const RecordKind& kind) { // turns "\\n" into line breaks in all texts
    for (auto& member : *kind.members) {
        if (member.kind != &kindOf<std::string>) continue;
        auto& text = *reinterpret_cast<std::string*>(static_cast<char*>(record) + member.offset);
        if (text.find('\\') != text.npos) text = unescaped(text);
    }
}

std::shared_ptr<void> AnyTable::convert(Json row, int place) const {
    auto record = type.make();
    if (!type.kind.read(record.get(), row, "", {}))
        type.kind.read(record.get(), row, table + "[" + std::to_string(place) + "]",
            [this](auto& where, auto& why) { store_.tell(where, why); });
    breakLines(record.get(), type.kind);
    return record;
}

template <class K> struct Rows<K>::Index {
    struct Row {
        const JsonValue* from; // the row as JSON, until it is converted
        int place;
        std::shared_ptr<void> record;
    };
    struct Hash { // allows searching for texts without copying them
        using is_transparent = void;
        size_t operator()(int key) const { return size_t(key); }
        size_t operator()(std::string_view key) const { return std::hash<std::string_view>()(key); }
    };
    using Map = boost::unordered_flat_map<K, Row, Hash, std::equal_to<>>;
    bool loaded = false;
    std::unique_ptr<ParsedTable> parsed;
    size_t raw = 0; // number of rows that are not converted yet
    Map rows;
    std::vector<typename Map::value_type*> walk; // the rows in the order of iteration; empty: not made yet
    std::vector<std::shared_ptr<void>> replaced; // kept because references to them may exist
};

template <class K>
Rows<K>::Rows(TableStore& in, std::string_view table, RecordType type, KeyOf key, std::function<void()> loaded)
    : AnyTable(in, table, "", type),
      index_(std::make_unique<Index>()),
      key_(std::move(key)),
      loaded_(std::move(loaded)) {}
template <class K>
Rows<K>::Rows(TableStore& in, std::string_view table, RecordType type, const char* key, std::function<void()> loaded)
    : AnyTable(in, table, key, type), index_(std::make_unique<Index>()), loaded_(std::move(loaded)) {
    key_ = [this](Json row, int place) -> std::optional<K> {
        Json key = row[this->key];
        if constexpr (std::is_same_v<K, int>) {
            constexpr int64_t none = std::numeric_limits<int64_t>::min();
            if (int64_t n = key.big(none); n == int(n)) return int(n);
        } else if (key.isText() || key.isNumber()) {
            return key.text();
        }
        store_.tell(this->table + "[" + std::to_string(place) + "]." + this->key, compact(key.value()) + " is no key");
        return {};
    };
}
template <class K> Rows<K>::~Rows() = default;

template <class K> void Rows<K>::load() {
    Index& i = *index_;
    if (std::exchange(i.loaded, true)) return;
    i.parsed = store_.getSegment(table);
    Json all = i.parsed ? Json(i.parsed->all) : Json();
    if (all && !all.isArray() && !all.value().is_null()) store_.tell(table, "is no list of rows");
    i.rows.reserve(all.size());
    int place = 0;
    for (Json row : all) {
        auto key = key_(row, place);
        if (key && !i.rows.insert_or_assign(*key, typename Index::Row{&row.value(), place, {}}).second)
            store_.tell(table + "[" + std::to_string(place) + "]",
                "has the key " + compact(JsonValue(*key)) + " of an earlier row, which it replaces");
        ++place;
    }
    i.raw = i.rows.size();
    if (loaded_) loaded_();
}

template <class K> void* Rows<K>::find(Key key) {
    Index& i = *index_;
    if (!i.loaded) load();
    auto found = i.rows.find(key);
    if (found == i.rows.end()) return nullptr;
    auto& row = found->second;
    if (!row.record) {
        row.record = convert(*row.from, row.place);
        if (--i.raw == 0) i.parsed.reset();
    }
    return row.record.get();
}

template <class K> void Rows<K>::put(Key key, std::shared_ptr<void> record) {
    Index& i = *index_;
    if (find(key)) {
        i.replaced.push_back(std::exchange(i.rows.find(key)->second.record, std::move(record)));
    } else {
        i.rows.emplace(K(key), typename Index::Row{nullptr, int(i.rows.size()), std::move(record)});
        i.walk.clear();
    }
}

template <class K> int Rows<K>::Count() {
    load();
    return int(index_->rows.size());
}

template <class K> void* Rows<K>::placed(int place) {
    Index& i = *index_;
    if (i.walk.empty()) {
        for (auto& row : i.rows)
            i.walk.push_back(&row);
        std::ranges::sort(i.walk, [](auto* a, auto* b) {
            if constexpr (std::is_same_v<K, int>)
                return a->first > b->first;
            else
                return a->second.place < b->second.place;
        });
    }
    return find(i.walk[size_t(place)]->first);
}

template class Rows<int>;
template class Rows<std::string>;
