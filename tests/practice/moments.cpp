// Time passes while the player is there, and looks on.
#include "Walk.h"
#include "core/models/RoleData.h"
#include "core/popups/TipsManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "data/records/Events.h"
#include <gtest/gtest.h>
#include <set>

namespace {

struct Watch : Walk {
    explicit Watch(int server) { enter(server); }
    void passAndSee(double seconds) {
        pass(seconds);
        rest(1.5);
    }
};

Button* button(Node& n, std::string_view name) { // the first one that can be pressed
    auto* own = n.live() && n.name == name ? n.get<Button>() : nullptr;
    if (own && own->enabled) return own;
    for (auto& child : n.children())
        if (Button* found = button(*child, name)) return found;
    return nullptr;
}

std::string shown(const Node* n) {
    Process::current().arrange(); // also makes captions
    if (!n || !n->live()) return "";
    auto* label = n->get<Label>();
    auto* button = n->get<Button>();
    std::string all = label ? label->plainText() + "\n" : "";
    if (button && !button->enabled) all += n->name + " rests\n";
    for (auto& child : n->children())
        all += shown(child.get());
    return all;
}

} // namespace

TEST(Midnight, GivesBackWhatWasUsedUpAlsoInAnOpenWindow) {
    Watch walk(9);
    const std::pair<const char*, const char*> windows[] = {{"AdventureGuidePanel.offers", "buyBtn"},
        {"LeagueHonorAwardPanel", "okBtn"}, {"LeagueGradeAwardPanel", "okBtn"}};
    for (auto [window, use] : windows) {
        SCOPED_TRACE(window);
        Ref<Node> page = walk.open(window); // may be closed meanwhile
        Button* tapped = page ? button(*page, use) : nullptr;
        ASSERT_TRUE(tapped);
        tapped->tap();
        walk.rest();
        walk.process.tap("services/DiamondsDialogManager/okBtn");
        walk.rest();
        walk.home();

        page = walk.open(window);
        const std::string before = shown(page.get());
        constexpr double day = 86400;
        walk.passAndSee(day);
        const std::string after = shown(page.get());
        EXPECT_NE(after, before);
        walk.home();
        EXPECT_EQ(after, shown(walk.open(window)));
        walk.home();
    }
}

TEST(Reminders, LeadNobodyToAClosedDoor) {
    Watch walk(2); // in no faction and no order
    std::string told;
    int reminders = 0;
    walk.process.one<TipsManager>().heard = [&](const std::string& toast) { told += toast; };
    std::set<int64_t> begins; // seconds of a day at which one begins
    for (auto& row : Services::Cache->ActBubbleUpList)
        for (auto& time : StringUtil::Split(row.time, ','))
            begins.insert(toNumber(time.substr(0, 2)) * 3600 + toNumber(time.substr(3, 2)) * 60);
    const int64_t today = GameDay::begin(Services::Data->role->now());
    for (int day = 1; day <= 7; ++day)
        for (int64_t begin : begins) {
            walk.passAndSee(double(today + day * GameDay::length + begin + 60 - Services::Data->role->now()));
            Node* reminder = walk.shown("IndexTipPanel");
            if (!reminder) continue;
            ++reminders;
            told.clear();
            const std::string says = shown(reminder);
            button(*reminder, "tipGotoBtn")->tap();
            walk.rest();
            EXPECT_EQ(told, "") << says;
            walk.home();
        }
    EXPECT_GT(reminders, 20);
}
