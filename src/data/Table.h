// The tables of the design data, and typed views of them. Rows are found by key and converted when they are first used.
//
//   struct KnightTables {                                                     // in the feature's own KnightTables.h
//       TableStore& in;
//       Table<union_level> UnionLevelList{in, "union_level", "level"};        // the key is a whole number
//       Table<union_card, std::string> UnionCardList{in, "union_card", "id"}; // the key is a text
//   };
//   if (auto* row = Cache->of<KnightTables>().UnionLevelList[5]) show(row->name);
//   for (auto& row : Cache->of<KnightTables>().UnionLevelList) …             // from the highest number down
//
// The build finds such a struct by the name of its file, and checks all rows against it. The rows are written in text
// files, such as assets/design/union_level/knights.json. A row can be spread over several files (tools/DesignData.h).
// "\\n" in a text of a row becomes a line break in the record.
#pragma once
#include "engine/system/Json.h"
#include <memory>
#include <optional>
#include <typeindex>

class AnyTable;

struct ParsedTable {                                              // its memory is freed as a whole
    ParsedTable(const std::string& table, std::string_view text); // throws BadData
    boost::json::monotonic_resource memory;
    JsonValue all = JsonValue(boost::json::storage_ptr(&memory));
};

class TableStore {
public:
    explicit TableStore(Trouble trouble = {});
    ~TableStore();
    TableStore(const TableStore&) = delete;

    void setSegment(std::string_view table, std::string json);
    // Parses a table and hands it over to the caller, so it works once for each table. Null: there is none.
    std::unique_ptr<ParsedTable> getSegment(std::string_view table);
    AnyTable* view(std::string_view table) const; // the first view of this table
    const std::vector<AnyTable*>& views() const { return views_; }
    void tell(const std::string& where, const std::string& why) const; // reports a mistake in the data

    template <class Views> Views& of() { // the tables of a feature, made when first used
        auto& made = groups_[typeid(Views)];
        if (!made) {
            making_ = &typeid(Views);
            made = std::shared_ptr<Views>(new Views{*this});
        }
        return *static_cast<Views*>(made.get());
    }

private:
    friend class AnyTable;
    Trouble trouble_;
    bool filled_ = false;
    std::map<std::string, std::string, std::less<>> cacheRawData;
    std::vector<AnyTable*> views_;
    std::map<std::type_index, std::shared_ptr<void>> groups_;
    const std::type_info* making_ = nullptr; // the struct whose views are being made; null: those of CacheData
};

struct RecordType {
    const RecordKind& kind;
    std::shared_ptr<void> (*make)();
};

class AnyTable {
public:
    virtual ~AnyTable() = default;
    virtual void load() = 0; // loads the rows before their first use
    const std::string table;
    const std::string key; // the member that is the key; empty: the key is computed
    const RecordType type;

protected:
    AnyTable(TableStore& in, std::string_view table, std::string_view key, RecordType type);
    std::shared_ptr<void> convert(Json row, int place) const;
    TableStore& store_;

private:
    std::string declaredBy() const;
    const std::type_info* group_;
};

// The rows of a table of any type. K is int or std::string.
template <class K> class Rows : public AnyTable {
public:
    using Key = std::conditional_t<std::is_same_v<K, int>, int, std::string_view>;
    using KeyOf = std::function<std::optional<K>(Json row, int place)>; // nothing: the row is left out

    ~Rows() override;
    int Count();
    void load() override;

protected:
    Rows(TableStore& in, std::string_view table, RecordType type, KeyOf key, std::function<void()> loaded);
    Rows(TableStore& in, std::string_view table, RecordType type, const char* key, std::function<void()> loaded);
    void* find(Key key);
    void put(Key key, std::shared_ptr<void> record);
    void* placed(int place); // place: in the order of iteration

private:
    struct Index;
    std::unique_ptr<Index> index_;
    KeyOf key_;
    std::function<void()> loaded_;
};
extern template class Rows<int>;
extern template class Rows<std::string>;

template <class T, class K = int> class Table : public Rows<K> {
public:
    using typename Rows<K>::Key, typename Rows<K>::KeyOf;
    // The key is a member of the rows, or is computed from the row. "loaded" is called once, before the first lookup.
    Table(TableStore& in, std::string_view table, const char* key, std::function<void()> loaded = {})
        : Rows<K>(in, table, type(), key, std::move(loaded)) {}
    Table(TableStore& in, std::string_view table, KeyOf key, std::function<void()> loaded = {})
        : Rows<K>(in, table, type(), std::move(key), std::move(loaded)) {}

    const T* operator[](Key key) { return static_cast<const T*>(this->find(key)); } // null: there is no such row
    // Replaces or adds a row. References to the old row stay valid, so rows can change places.
    void set(Key key, T record) { this->put(key, std::make_shared<T>(std::move(record))); }

    const T& at(int place) { return *static_cast<const T*>(this->placed(place)); }
    struct Iterator {
        using value_type = T;
        using difference_type = int;
        Table* in = nullptr;
        int place = 0;
        const T& operator*() const { return in->at(place); }
        Iterator& operator++() {
            ++place;
            return *this;
        }
        Iterator operator++(int) { return {in, place++}; }
        bool operator==(const Iterator& o) const { return place == o.place; }
    };
    Iterator begin() { return {this, 0}; }
    Iterator end() { return {this, this->Count()}; }

private:
    static RecordType type() {
        return {kindOf<T>(), [] { return std::shared_ptr<void>(std::make_shared<T>()); }};
    }
};
