// The cost of a frame: a full list of members on a background, about 300 widgets.
#include "allocations.h"
#include "copy.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "measure.h"

struct MemberRow : Component {
    Field<Sprite> icon{this, "icon"}, stateSign{this, "stateSign"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"}, numTxt{this, "numTxt"},
        stateTxt{this, "stateTxt"};
    Field<Button> lookBtn{this, "lookBtn"};
};

struct MembersPanel : Component {
    Field<Label> titleTxt{this, "titleTxt"}, noticeTxt{this, "noticeTxt"};
    Field<List> list{this, "list"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"}, exitBtn{this, "exitBtn"};
    Template<MemberRow> row{"row"};
    void fill() {
        titleTxt->set("骑士团");
        noticeTxt->set("每晚 20:00 领地战，请准时上线！捐献满 [FFD24A]300[-] 可领取团长的谢礼，新人请先加群。");
        for (int i = 0; i < 36; ++i) {
            auto& r = row.make(list->node());
            r.icon->set("head_" + std::to_string(i));
            r.stateSign->set("ftz");
            r.nameTxt->set("晨星骑士" + std::to_string(i));
            r.levelTxt->set(std::to_string(60 - i));
            r.numTxt->set(std::to_string(128000 - i * 4100));
            r.stateTxt->set("在线");
        }
    }
};

static int widgets(const Node& n) {
    int all = int(n.components().size());
    for (auto& c : n.children())
        all += widgets(*c);
    return all;
}

int main() {
    Process process;
    auto& backdrop = process.root().child("backdrop").add<Sprite>();
    backdrop.node().size = Process::canvas;
    backdrop.set("backdrop");
    auto& panel = process.root().child("MembersPanel").add<MembersPanel>();
    panel.fill();
    Canvas& canvas = process.picture();
    for (int i = 0; i < 60; ++i) {
        process.frame();
        canvas.frame();
    }
    if (const char* png = std::getenv("PICTURE")) canvas.save(png);

    size_t before = allocations;
    bool drawn = false;
    for (int i = 0; i < 100; ++i) {
        process.frame();
        drawn |= canvas.frame();
    }
    std::printf("%d widgets, nothing moves: %zu allocations in 100 frames, %s drawn\n", widgets(process.root()),
        allocations - before, drawn ? "something" : "nothing");

    FullCopy copy;

    compare("a frame in which nothing moves", [&] { canvas.frame(); }, copy);
    compare(
        "a full redraw",
        [&] {
            canvas.spoil();
            canvas.frame();
        },
        copy, 6);
    int n = 0;
    compare(
        "a line of text moves",
        [&] {
            panel.noticeTxt->node().shift.x = float(++n % 2);
            canvas.frame();
        },
        copy);
    compare(
        "the list scrolls",
        [&] {
            panel.list->moveTo(float(++n * 3 % 300));
            canvas.frame();
        },
        copy);
}
