// Slots, and the window in which the player selects things for them.
//
//   class MergyItemPanel : public Picker<MergyListItem, ItemPtr> {};          // the window; its rows are below
//   Field<MergyItemPanel> selectPanel{this, "selectPanel", Hidden};
//   selectPanel->pick({.all = equipment, .most = 6, .kind = slotOf}, {this, [this, n](auto& items) {
//       slots_.put(items, n);                                                 // n: the slot that was tapped, from 0
//   }});
//
//   class MergyListItem : public PickerRow {                                  // a row shows one thing
//   public:
//       void show(const Candidate<ItemPtr>& one);                             // must end with mark(one)
//   };
#pragma once
#include "core/lists/Choice.h"
#include "core/lists/LoopScrollView.h"

template <class Thing> class Slots { // Thing: a pointer, or any type that converts to false when empty
public:
    explicit Slots(size_t count) : all_(count) {}
    size_t size() const { return all_.size(); }
    const Thing& operator[](size_t slot) const { return all_[slot]; }
    void clear() { std::ranges::fill(all_, Thing()); }
    // The first thing goes into the tapped slot, the others into the remaining slots in order.
    void put(const std::vector<Thing>& things, size_t tapped = 0) {
        clear();
        size_t next = 0;
        for (size_t i = 0; i < things.size() && i < all_.size(); ++i) {
            if (i > 0 && next == tapped) ++next;
            all_[i == 0 ? tapped : next++] = things[i];
        }
    }
    std::vector<Thing> filled() const {
        std::vector<Thing> out;
        std::ranges::copy_if(all_, std::back_inserter(out), [](auto& thing) { return bool(thing); });
        return out;
    }

private:
    std::vector<Thing> all_;
};

template <class Thing> struct Candidate {
    int id = 0;
    Thing thing;
    bool chosen = false, fits = true; // fits: it can be selected together with the current selection
};

class Chooser : public BaseBehaviour { // a window with rows that can be tapped
public:
    virtual void tap(int id) = 0;
};

class PickerWindow : public Chooser {
public:
    Field<Label> titleTxt{this, "titleTxt"}, descTxt{this, "descTxt"}, countTxt{this, "countTxt"};
    Field<Button> returnBtn{this, "returnBtn"}, okBtn{this, "okBtn"};
};

class PickerRow : public BaseBehaviour {
public:
    Field<Button> itself{this, ""};
    Field<Sprite> gou{this, "gou", Hidden}; // marks a selected row
    void onCreate() override {
        itself->onClick = {this, [this] { window_->tap(id_); }};
    }

protected:
    template <class Thing> void mark(const Candidate<Thing>& one) {
        id_ = one.id;
        gou->setActive(one.chosen);
        node().alpha = one.chosen || one.fits ? 1 : .45f;
    }

private:
    Around<Chooser> window_{this};
    int id_ = 0;
};

template <class Row, class Thing> class Picker : public PickerWindow {
public:
    struct Offer {
        std::vector<Thing> all; // in the order in which they are listed
        size_t most = 1;
        std::function<size_t(const Thing&)> kind = {}; // only equal kinds go together; empty: all do
    };
    using Done = Handler<const std::vector<Thing>&>; // called with the selection, which can be empty

    Field<LoopScrollView<Row>> scroll{this, "scroll"};

    void pick(Offer offer, Done done) { // starts with nothing selected
        offer_ = std::move(offer);
        done_ = std::move(done);
        chosen_ = Choice<int>(offer_.most + 1); // so that a second tap always deselects; tap() checks the limit
        setActive(true);
        scroll->fill(candidates());
        showCount();
    }
    void onCreate() override { okBtn->onClick = {this, &Picker::agree}; }
    void tap(int id) override {
        const Thing* thing = find(id);
        if (!thing || !(chosen_.has(id) || rule()(*thing))) return;
        if (offer_.most == 1 && !chosen_.has(id)) chosen_.clear();
        chosen_.tap(id);
        scroll->update(candidates());
        showCount();
    }

private:
    const Thing* find(int id) const {
        auto found = std::ranges::find(offer_.all, id, [](auto& thing) { return thing->id; });
        return found == offer_.all.end() ? nullptr : &*found;
    }
    std::function<bool(const Thing&)> rule() const { // returns a test for things that can be selected in addition
        if (offer_.most == 1) return [](auto&) { return true; };
        if (chosen_.all().size() >= offer_.most) return [](auto&) { return false; };
        const Thing* first = offer_.kind && chosen_.one() ? find(*chosen_.one()) : nullptr;
        if (!first) return [](auto&) { return true; };
        return [this, kind = offer_.kind(*first)](auto& thing) { return offer_.kind(thing) == kind; };
    }
    std::vector<Candidate<Thing>> candidates() const {
        std::vector<Candidate<Thing>> out;
        out.reserve(offer_.all.size());
        for (auto fits = rule(); auto& thing : offer_.all)
            out.push_back({thing->id, thing, chosen_.has(thing->id), fits(thing)});
        return out;
    }
    void showCount() { countTxt->set(tr("Picker.countTxt", chosen_.all().size(), offer_.most)); }
    void agree() {
        std::vector<Thing> picked;
        for (auto& thing : offer_.all)
            if (chosen_.has(thing->id)) picked.push_back(thing);
        setActive(false);
        done_(picked);
    }
    Offer offer_;
    Done done_;
    Choice<int> chosen_;
};
