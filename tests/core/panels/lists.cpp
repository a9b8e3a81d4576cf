// Lists of records: plain ones, and those that reuse their rows.
#include "TestClient.h"
#include "core/lists/DynamicScrollView.h"
#include "core/lists/LoopScrollView.h"
#include "engine/widgets/Touches.h"
#include <gtest/gtest.h>

namespace {

struct Member {
    std::string name;
    int level = 0;
};
BOOST_DESCRIBE_STRUCT(Member, (), (name, level))

struct MemberItem : BaseBehaviour {
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Button> lookBtn{this, "lookBtn"};
    static inline std::string looked; // names whose button was tapped
    void onCreate() override {
        lookBtn->onClick = {this, [this] { looked += nameTxt->text(); }};
    }
    void show(const Member& m, bool canLook = true) {
        nameTxt->set(m.name);
        levelTxt->set(std::to_string(m.level));
        lookBtn->setActive(canLook);
    }
};

std::vector<Member> members(int count) {
    std::vector<Member> all;
    for (int i = 0; i < count; ++i)
        all.push_back({"m" + std::to_string(i), i});
    return all;
}

template <class List> struct MembersPanel : BaseBehaviour {
    Field<List> list{this, "list"};
};

TEST(PlainLists, AreFilledChangedAndSearched) {
    TestClient client;
    auto& list = *client.make<MembersPanel<DynamicScrollView<MemberItem>>>("MembersPanel").list;
    list.fill(members(90), false);
    EXPECT_EQ(list.Length(), 90);
    EXPECT_FALSE(client.shows("MemberItem/lookBtn"));
    list.moveTo(500);
    list.update(members(29));
    EXPECT_EQ(list.offset, 500);
    auto* third = list.find([](auto& row) { return row.nameTxt->text() == "m3"; });
    list.moveToLast(third->node());
    EXPECT_EQ(list.offset, 0);
    EXPECT_EQ(list.getChild(28), &third->node());
    list.removeItem(third->node());
    list.removeItemAtFirst();
    list.removeItemAtLast();
    EXPECT_EQ(list.rows().front()->nameTxt->text() + list.rows().back()->nameTxt->text(), "m1m27");
    EXPECT_EQ(list.getChild(26), nullptr);
    list.fill(members(0));
    client.step();
    EXPECT_EQ(list.Length(), 0);
}

// If the list changes between press and release, the tap must not count for another record.
template <class List> void pressWhileFilled() {
    TestClient client;
    auto& list = *client.make<MembersPanel<List>>("MembersPanel").list;
    auto pressed = [&](std::vector<Member> then) {
        list.fill(members(5));
        MemberItem::looked.clear();
        Vec2 at = client.at("MembersPanel/list/#2/lookBtn").onCanvas();
        client.process.touches().rest();
        client.process.touches().press(at);
        list.update(std::move(then));
        client.step();
        client.process.touches().release(at);
        return MemberItem::looked;
    };
    EXPECT_EQ(pressed(members(5)), "m1");
    EXPECT_EQ(pressed(members(60)), "m1");
    auto others = members(5);
    others.erase(others.begin());
    EXPECT_EQ(pressed(others), "");
    EXPECT_EQ(pressed({}), "");
}
TEST(PlainLists, KeepATapForTheRecordThatWasPressed) { pressWhileFilled<DynamicScrollView<MemberItem>>(); }
TEST(LongLists, KeepATapForTheRecordThatWasPressed) { pressWhileFilled<LoopScrollView<MemberItem>>(); }

// Nothing moves under the finger, however the records are sorted by then.
template <class List> void sortWhileTapped() {
    TestClient client;
    auto& panel = client.make<MembersPanel<List>>("MembersPanel");
    auto& list = *panel.list;
    auto shown = [&](std::vector<Member> then) {
        list.update(std::move(then));
        client.step();
        std::string all;
        for (int i = 1; i <= list.Length(); ++i)
            all += client.text("MembersPanel/list/#" + std::to_string(i) + "/nameTxt") + " ";
        return all;
    };
    const Member a{"a"}, b{"b"}, c{"c"}, d{"d"};
    EXPECT_EQ(shown({a, b, c}), "a b c ");
    EXPECT_EQ(shown({b, c, a}), "b c a ") << "nobody has tapped yet";
    client.process.touches().rest();
    client.press("MembersPanel/list/#1/lookBtn");
    EXPECT_EQ(shown({a, b, c}), "b c a ");
    EXPECT_EQ(shown({d, a, b}), "d b a ") << "what is new stands where it belongs";
    panel.setActive(false);
    panel.setActive(true);
    EXPECT_EQ(shown({a, b, d}), "a b d ") << "the window was opened anew";
}
TEST(PlainLists, KeepTheirOrderUnderTheFinger) { sortWhileTapped<DynamicScrollView<MemberItem>>(); }
TEST(LongLists, KeepTheirOrderUnderTheFinger) { sortWhileTapped<LoopScrollView<MemberItem>>(); }

template <class List> void emptyThenFill() { // as when another tab is chosen and the server is asked for its rows
    TestClient client;
    auto& list = *client.make<MembersPanel<List>>("MembersPanel").list;
    list.fill(members(90));
    list.moveTo(500);
    list.removeItems();
    list.update(members(80));
    EXPECT_EQ(list.offset, 0);
}
TEST(PlainLists, ShowWhatIsNewFromItsStart) { emptyThenFill<DynamicScrollView<MemberItem>>(); }
TEST(LongLists, ShowWhatIsNewFromItsStart) { emptyThenFill<LoopScrollView<MemberItem>>(); }

TEST(Records, AreKnownByTheirIdOrByAllTheySay) {
    struct Offer {
        int id, price;
    };
    struct Odd {
        double price;
    };
    auto shared = std::make_shared<Offer>(Offer{7, 5});
    EXPECT_EQ(recordKey(Offer{7, 1}), recordKey(shared));
    EXPECT_NE(recordKey(Offer{7, 1}), recordKey(Offer{8, 1}));
    EXPECT_EQ(recordKey(Member{"a", 1}), recordKey(Member{"a", 1}));
    EXPECT_NE(recordKey(Member{"a", 1}), recordKey(Member{"a", 2}));
    EXPECT_NE(recordKey(0), recordKey(1));
    EXPECT_EQ(recordKey(Odd{1}), 0u); // such records can't be told apart, so the tap doesn't count
}

struct Long : testing::Test {
    TestClient client;
    MembersPanel<LoopScrollView<MemberItem>>& panel =
        client.make<MembersPanel<LoopScrollView<MemberItem>>>("MembersPanel");
    LoopScrollView<MemberItem>& list = *panel.list;
    // The visible rows from top to bottom; fails if there is a gap.
    std::string seen() {
        std::map<float, std::string> all;
        float high = list.node().size.y, tall = 0;
        for (auto& c : list.node().children()) {
            if (auto* row = c->get<MemberItem>(); row && c->active() && std::abs(c->pos().y) < (high + c->size.y) / 2) {
                all[-c->pos().y] = row->nameTxt->text();
                tall = c->size.y;
            }
        }
        float before = -high;
        for (auto& [y, name] : all) {
            if (before > -high) EXPECT_NEAR(y - before, tall + 8, 1) << name;
            before = y;
        }
        EXPECT_GT(before, high / 2 - tall - 20) << "rows are missing at the end";
        return all.empty() ? "" : all.begin()->second + "-" + all.rbegin()->second;
    }
};

TEST_F(Long, ShowTheirRecordsWhereverTheyAreMoved) {
    list.fill(members(100000));
    size_t rows = list.node().children().size();
    std::string start = seen();
    EXPECT_TRUE(start.starts_with("m0-")) << start;
    list.reveal(99999);
    EXPECT_TRUE(seen().ends_with("-m99999")) << seen();
    list.reveal(50000);
    EXPECT_TRUE(seen().starts_with("m50000-")) << seen();
    EXPECT_EQ(list.row(50000)->levelTxt->text(), "50000");
    EXPECT_EQ(list.row(0), nullptr);
    float offset = list.offset;
    list.update(members(60000));
    EXPECT_EQ(list.offset, offset);
    client.press("MembersPanel/list/MemberItem/lookBtn");
    for (int i = 0; i < 200; ++i) {
        list.moveBy({0, -37});
        client.step();
        seen();
    }
    EXPECT_EQ(list.node().children().size(), rows);
    list.Reposition();
    EXPECT_EQ(seen(), start);
}

TEST_F(Long, GrowShrinkAndTurnAround) {
    panel.setActive(false);
    list.fill(members(50));
    panel.setActive(true);
    client.step();
    EXPECT_TRUE(seen().starts_with("m0-")) << seen();
    list.fill(members(2));
    EXPECT_EQ(list.room(), 0);
    EXPECT_FALSE(list.row(1)->node().find("nameTxt")->get<Label>()->text().empty());
    EXPECT_EQ(list.row(2), nullptr);
    list.arrangeDirection = LoopScroll::Down_to_Up;
    list.fill(members(40));
    EXPECT_TRUE(seen().ends_with("-m0")) << seen();
    list.removeItems();
    client.step();
    EXPECT_EQ(list.Length(), 0);
    for (auto& c : list.node().children())
        EXPECT_FALSE(c->get<MemberItem>() && c->active());
}

} // namespace
