// Lists of records. A row is a class with its widgets and a method "show" that takes one record:
//
//   class MemberItem : public BaseBehaviour {
//   public:
//       Field<Label> nameTxt{this, "nameTxt"};
//       void show(const Member& m) { nameTxt->set(plain(m.name)); }
//   };
//
//   Field<DynamicScrollView<MemberItem>> list{this, "list"};   // in the panel
//   list->update(members);                                     // a row for each; the scroll position stays
//   list->fill(others);                                        // the same, but the list is scrolled to its start
//
// Nothing moves under the finger: once a row was tapped, update() leaves each record at its place until the window is
// opened anew or a new day begins, wherever the new order has it. Records that are new stand where that order has them.
// Where what was claimed is to make room at once, the panel says in onCreate: list->inOrder = true;
//
// With hundreds of records use a LoopScrollView instead: the rows and the calls are the same.
#pragma once
#include "core/lists/RecordKey.h"
#include "core/panels/BaseBehaviour.h"

// What all scrolling lists can do, whatever their rows are.
class ScrollView : public List, public Services {
public:
    int Length() const { return int(items().size()); }
    Node* getChild(int index) const; // null: there is none at this place
    void removeItem(Node& item) {
        item.destroyNow();
        Reposition();
    }
    void removeItems() { // what comes next is something else, so it is seen from its start
        clear();
        toStart();
    }
    void Reposition() { reposition(); }
    void moveToLast(Node& item) {
        item.toLast();
        Reposition();
    }
    void removeItemAtFirst();
    void removeItemAtLast();

protected:
    std::vector<Node*> items() const;
};

template <class Row> class DynamicScrollView : public ScrollView {
public:
    // Replaces all rows. Further arguments of "show" follow the records: fill(members, isLeader).
    template <class Records, class... More> void fill(Records&& records, const More&... more) {
        used = false;
        make(records, more...);
        reposition();
    }
    template <class Records, class... More> void update(Records&& records, const More&... more) {
        float seen = offset;
        auto shown = inPlace(records);
        clear();
        for (auto& record : shown)
            addItem(*record, more...);
        moveTo(seen);
    }
    template <class... Record> Row& addItem(const Record&... record) { // at the end
        Row& row = row_.make(node());
        if constexpr (sizeof...(record) > 0) row.node().record = recordKey(std::get<0>(std::tie(record...)));
        row.show(record...);
        return row;
    }

    std::vector<Row*> rows() const {
        std::vector<Row*> all;
        for (Node* n : items())
            if (Row* row = n->template get<Row>()) all.push_back(row);
        return all;
    }
    template <class Which> Row* find(Which which) const { // the first row for which "which" is true
        for (Row* row : rows())
            if (which(*row)) return row;
        return nullptr;
    }

private:
    // Where the records stand, in the order in which they are shown.
    template <class Records> auto inPlace(Records& records) const {
        std::vector<decltype(std::ranges::begin(records))> told, shown;
        for (auto record = std::ranges::begin(records); record != std::ranges::end(records); ++record)
            told.push_back(record);
        if (!keepsPlaces()) return told;
        std::vector<size_t> before, now;
        for (Node* row : items())
            before.push_back(row->record);
        for (auto& record : told)
            now.push_back(recordKey(*record));
        for (size_t i : keepPlaces(before, now))
            shown.push_back(told[i]);
        return shown;
    }
    template <class Records, class... More> void make(Records&& records, const More&... more) {
        clear();
        for (auto&& record : records)
            addItem(record, more...);
    }
    Template<Row> row_{""}; // a row's node is named after its class
};
