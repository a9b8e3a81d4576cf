#include "worldwar/society/talk/Wow3MainUpPanel.h"
#include "engine/Process.h"
#include "engine/widgets/Touches.h"
#include "hub/IndexMain.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/talk/Talk.h"
#include "worldwar/society/talk/WorldLink.h"

static void openChat() { Services::main->worldSociety->showWow3ChatPanel(); }

void Wow3MainChatItem::onCreate() {
    itself->onClick = {this,
        [this] {
            const WorldLink link(msgTxt->linkAt(msgTxt->node().fromCanvas(process().touches().finger())));
            link ? link.follow() : openChat();
        }};
}

void Wow3MainChatItem::show(const WorldWarChatMsg& line) {
    typeSp->set("channel" + std::to_string(line.type));
    nameTxt->set(line.system() ? "[FFD35A]" + tr("ChatScrollItem.nameTxt.3") + "[-]" : talk::speaker(line, "57FF72"));
    msgTxt->set(talk::said(line));
}

constexpr float rests = 2; // seconds of rest at both ends

void Wow3MainChatItem::run() {
    constexpr float speed = 60;
    over_ = msgTxt->measure().x - node().size.x;
    if (over_ <= 0) return;
    process()
        .tween(msgTxt->node(), Motion::Shift, Vec2{}, Vec2{-over_, 0}, over_ / speed, rests)
        .with(Ease::Linear)
        .only({this, &Wow3MainChatItem::comeBack});
}

void Wow3MainChatItem::comeBack() {
    constexpr float quick = .3f;
    process()
        .tween(msgTxt->node(), Motion::Shift, Vec2{-over_, 0}, Vec2{}, quick, rests)
        .only({this, &Wow3MainChatItem::run});
}

void Wow3MainChatScrollView::onDrag(Vec2 at, Vec2 step) {
    held_ = true;
    Scroll::onDrag(at, step);
}

void Wow3MainChatScrollView::onRelease(Vec2 at) {
    held_ = false;
    Scroll::onRelease(at);
}

void Wow3MainChatScrollView::onUpdate() {
    Scroll::onUpdate();
    const float each = node().size.y, near = std::round(offset / each) * each, left = near - offset;
    if (held_ || left == 0) return;
    shift(std::abs(left) < 1 ? near : offset + left * .25f);
}

// --- the wall ---

void Wow3MainUpPanel::onCreate() {
    chatBtn->onClick = {this, openChat};
    scroll->onMove = {this, &Wow3MainUpPanel::look};
    scroll->node().clip = true;
}

void Wow3MainUpPanel::onEnable() { fill(); }

void Wow3MainUpPanel::onUpdate() {
    Data->of<WorldWarChatData>().learn(WorldWarChatData::World);
    if (!std::exchange(news_, false)) return;
    fill();
    constexpr float waves = 1.5f;
    guard->play("wave");
    cancelInvoke(&Wow3MainUpPanel::calm);
    invoke(waves, &Wow3MainUpPanel::calm);
}

void Wow3MainUpPanel::calm() { guard->play("stand"); }

void Wow3MainUpPanel::fill() {
    auto& lines = Data->of<WorldWarChatData>().newest;
    scroll->fill(lines);
    const Node& view = scroll->node();
    const float each = view.size.y;
    float y = 0;
    for (auto* row : scroll->rows())
        row->node().moveTo({0, -each * y++});
    scroll->length = each * y;
    scroll->moveTo(scroll->room());
    if (!lines.empty()) scroll->rows().back()->run();
    look();
}

void Wow3MainUpPanel::look() {
    auto& lines = Data->of<WorldWarChatData>().newest;
    const size_t at = size_t(std::max(0l, std::lround(scroll->offset / scroll->node().size.y)));
    guard->setActive(at < lines.size());
    if (at >= lines.size()) return;
    const std::string& model = lines[at].system() ? "saber" : lines[at].mod;
    if (guard->model == model) return;
    constexpr float high = 70, seconds = .25f;
    guard->show(model);
    process().tween(guard->node(), Motion::Shift, Vec2{0, -high}, Vec2{}, seconds).with(Ease::OutBack);
}
