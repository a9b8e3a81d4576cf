// The cost of scrolling: 100,000 records compared with 100, and the allocations of frames without a new row.
#include "allocations.h"
#include "core/lists/LoopScrollView.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "measure.h"

struct MemberItem : BaseBehaviour {
    Field<Sprite> icon{this, "icon"};
    Field<Label> nameTxt{this, "nameTxt"}, levelTxt{this, "levelTxt"};
    Field<Button> lookBtn{this, "lookBtn"};
    void show(int number) {
        icon->set("head_saber");
        nameTxt->set("晨星骑士" + std::to_string(number % 50));
        levelTxt->set(std::to_string(number % 60));
        ++shown;
    }
    static inline int shown = 0;
};

struct MembersPanel : BaseBehaviour {
    Field<Label> title{this, "title"};
    Field<LoopScrollView<MemberItem>> list{this, "list"};
};

int main() {
    Process process;
    auto make = [&](const char* name, int count) -> MembersPanel& {
        auto& panel = process.root().child(name).add<MembersPanel>();
        std::vector<int> members;
        for (int i = 0; i < count; ++i)
            members.push_back(i);
        panel.title->set("骑士团");
        panel.list->fill(members);
        return panel;
    };
    MembersPanel &many = make("many", 100000), &few = make("few", 100);
    Canvas& canvas = process.picture();
    auto scroll = [&](MembersPanel& panel, float step, int frames) { // scrolls down and up again
        many.setActive(&panel == &many);
        few.setActive(&panel == &few);
        for (int i = 0; i < frames; ++i) {
            panel.list->moveBy({0, i < frames / 2 ? step : -step});
            process.frame();
            canvas.frame();
        }
    };
    compare("100,000 rows against 100", [&] { scroll(many, 30, 200); }, [&] { scroll(few, 30, 200); }, 1.1);

    scroll(many, 3, 2);
    size_t quiet = 0, frames = 0;
    for (int i = 0; i < 600; ++i) {
        int shown = MemberItem::shown;
        size_t before = allocations;
        many.list->moveBy({0, 3});
        process.frame();
        canvas.frame();
        if (shown == MemberItem::shown) {
            ++frames;
            quiet += allocations - before;
        }
    }
    std::printf("%zu allocations in %zu frames that brought no new row\n", quiet, frames);
}
