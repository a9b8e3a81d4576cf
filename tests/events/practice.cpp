// The practice side of the events: progress is counted, and no reward is given twice.
#include "PracticeTest.h"

namespace {

struct PracticeEvents : PracticeTest {};

TEST_F(PracticeEvents, PayOnce) {
    enter(9);
    expect({
        {"ActSplendid.reward", {{"actid", "feast"}, {"boxid", "2"}}, "change.gold", "8900"},
        {"ActSplendid.reward", {{"actid", "feast"}, {"boxid", "2"}}, "error", "条件还没有达成"},
        {"ActSplendid.reward", {{"actid", "feast"}, {"boxid", "3"}}, "error", "条件还没有达成"},
        {"ActRank.reward", {{"type", "call"}}, "change.gold", "9200"},
        {"ActRank.getinfo", {}, "data.ranks.call.state", "2"},
        {"ActRank.reward", {{"type", "call"}}, "error", "条件还没有达成"},
        {"ActVip.reward", {}, "change.coin", "12600000"},
        {"ActVip.reward", {}, "error", "已经领取过了"},
        {"ActFirstPay.reward", {}, "change.firstaward", "1"},
        {"ActFirstPay.getinfo", {}, "data.state", "2"},
        {"ActMeal.reward", {{"id", 3}}, "data.id", "3"},
        {"ActMeal.reward", {{"id", 3}}, "error", "现在没有这份餐点"},
        {"ActMeal.reward", {{"id", 12}}, "error", "现在没有这份餐点"},
    });
    practice->pass(60); // long enough for the next snack
    expect({
        {"ActMeal.reward", {{"id", 12}}, "data.id", "12"},
        {"ActTarget.reward", {{"id", 1}}, "data.id", "2"},
        {"ActTarget.reward", {{"id", 1}}, "error", "已经领取过了"},
        {"ActTarget.reward", {{"id", 2}}, "error", "条件还没有达成"},
    });
}

TEST_F(PracticeEvents, FillWithWhatThePlayerDoes) {
    enter(9);
    expect({
        {"Tavern.start", {{"type", 1}, {"batch", 1}}, "change.act_splendidx.feast.0.num", "42"},
        {"ActSplendid.getinfo", {}, "data.list.0.box.2.num", "42"},
    });
}

TEST_F(PracticeEvents, TheCatTakesWhatItsTableSays) {
    enter(9);
    for (int i = 0; i < 2; ++i)
        ask("ActNeko.knock", {}, "data.exp");
    expect({{"ActNeko.getinfo", {}, "data.level", "8"}});
    ask("ActNeko.knock", {}, "");
    expect({{"ActNeko.knock", {}, "change.ticket", "595"}});
}

} // namespace
