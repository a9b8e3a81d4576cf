// Lists of hundreds of records or more. There are only as many rows as can be seen: a row that leaves on one side comes
// back on the other with another record. It is filled like a DynamicScrollView, with the same rows:
//
//   Field<LoopScrollView<BagItem>> list{this, "list"};
//   list->fill(std::move(items));
//   list->update(items);              // after a change: the list holds copies of the records
//
// As rows are used again, "show" sets everything that differs from record to record, also whether a part is visible.
#pragma once
#include "core/lists/RecordKey.h"
#include "core/panels/BaseBehaviour.h"

class LoopScroll : public List, public Services {
public:
    enum ArrangeDirection { Left_to_Right, Right_to_Left, Up_to_Down, Down_to_Up };
    ArrangeDirection arrangeDirection = Up_to_Down; // set it before filling

    int Length() const { return cells.all; }
    void Reposition();
    void reveal(int index);  // scrolls no more than needed to show this record whole
    void refresh() = delete; // It could only show the old copies again: call update() with the new records.
    void removeItems() {
        start(0);
        toStart();
    }
    void onUpdate() override;

protected:
    void start(size_t count, std::vector<size_t> order = {}); // order: of the records in the list; empty: as they are
    std::vector<size_t> shownKeys() const;                    // of the records, in the order of the list
    Node* item(int index) const;                              // null: out of view
    virtual Node& create() = 0;
    virtual void show(Node& item, size_t index) = 0;
    void Validate(); // brings the rows in line with what can be seen
    int filled = 0;  // how often the list was filled
    std::function<size_t(size_t)> keyOf;

private:
    void provide(size_t rows);
    void assign(int place);
    int turned(int place) const { return arrangeDirection % 2 ? cells.all - 1 - place : place; }
    size_t recordAt(int place) const;
    int placeOf(int index) const;
    std::vector<size_t> order_;
    std::vector<Ref<Node>> itemsList; // the record at place n is in row n % size
};

template <class Row> class LoopScrollView : public LoopScroll {
public:
    // Scrolls to the start. The list keeps the records; further arguments of "show" follow them.
    template <class Records, class... More> void fill(Records&& records, More... more) {
        used = false;
        keep(std::forward<Records>(records), more...);
        Reposition();
    }
    // Like fill, but the scroll position stays.
    template <class Records, class... More> void update(Records&& records, More... more) {
        float seen = offset;
        keep(std::forward<Records>(records), more...);
        moveTo(seen);
        Validate();
    }
    Row* row(int index) const { // null: out of view
        Node* n = item(index);
        return n ? n->template get<Row>() : nullptr;
    }

private:
    template <class Records, class... More> void keep(Records&& records, More... more) {
        using Record = std::remove_cvref_t<decltype(*records.begin())>;
        std::vector<Record> all;
        if constexpr (std::same_as<Records, std::vector<Record>>)
            all = std::move(records);
        else
            for (auto&& r : records)
                all.push_back(r);
        std::vector<size_t> before = keepsPlaces() ? shownKeys() : std::vector<size_t>(), now;
        if (keepsPlaces()) std::ranges::transform(all, std::back_inserter(now), recordKey<Record>);
        auto kept = std::make_shared<const std::vector<Record>>(std::move(all));
        keyOf = [kept](size_t i) { return recordKey((*kept)[i]); };
        show_ = [kept, more...](Row& row, size_t i) {
            if (size_t key = recordKey((*kept)[i])) row.node().record = key;
            row.show((*kept)[i], more...);
        };
        start(kept->size(), keepPlaces(before, now));
    }
    Node& create() override { return row_.make(node()).node(); }
    void show(Node& item, size_t index) override {
        item.record = mixKeys(size_t(filled), index); // stays the same until the list is filled again
        show_(*item.get<Row>(), index);
    }
    Template<Row> row_{""};
    std::function<void(Row&, size_t)> show_;
};
