#include "events/WonderfulPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/Tooltip.h"
#include "core/tools/GameDay.h"
#include "core/tools/SoundUtils.h"
#include "core/tools/StringUtil.h"
#include "data/ResInfo.h"
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"
#include "pieces/people/HeroInfo.h"
#include "pieces/rows/ExchangeList.h"

using WonderBox = ActivityData::WonderBox;

static bool isFull(const WonderBox& box) { return box.num >= box.max; }

// The picture shows how full the box is, in tenths; only a box that can be claimed is a full balloon.
static std::string airOf(const WonderBox& box, int more = 0) {
    static constexpr const char* colors[] = {"Red", "Green", "Blue", "Gold", "Pink", "Violet"};
    const int tenths = isFull(box) ? 10 : std::clamp(int(10 * int64_t(box.num) / std::max(1, box.max)), 1, 9);
    return std::string("air") + colors[size_t(std::max(0, box.order - 1)) % std::size(colors)] +
           std::to_string(tenths + more);
}

static std::string progress(const WonderBox& box) {
    return StringUtil::formatCount(box.num) + "/" + StringUtil::formatCount(box.max);
}

void WonderScrollItem::onCreate() {
    itself->onClick = {this, [this] { panel_->choose(id_); }};
}

void WonderScrollItem::show(const WonderBox& box) {
    id_ = box.id;
    balloon->set(airOf(box));
    countTxt->set(isFull(box) ? StringUtil::inked(true, progress(box)) : progress(box));
}

// --- the panel ---

const ActivityData::WonderList* WonderfulPanel::info() const {
    auto& all = Data->of<ActivityData>().wonderInfo.wonderList;
    auto event = std::ranges::find(all, event_, &ActivityData::WonderList::id);
    return event == all.end() ? nullptr : &*event;
}

void WonderfulPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("ActivityPanel.Show"));
    getBtn->button->onClick = {this, &WonderfulPanel::claim};
    std::vector<std::string> friends;
    for (auto& [pos, hero] : Data->hero->fightList)
        if (!hero->master) friends.push_back(hero->mod);
    friends.insert(friends.end(), {"ailin", "tobi", "yishabeier", "meilisha"});
    gather(crew, {
                     {friends[0], {.feet = {-56, -304}, .high = 240, .shadow = false, .looks = BaseAvatar::Left}},
                     {friends[1], {.feet = {60, -306}, .high = 236, .shadow = false, .looks = BaseAvatar::Right}},
                     {friends[2], {{-276, -326}, 176, "cheer"}},
                     {friends[3], {{276, -326}, 168, "wave"}},
                 });
}

void WonderfulPanel::onEnable() { // the balloons sway in the wind
    process().tween(balloon->node(), Motion::Turn, -1.2f, 1.2f, 2.6f).with(Ease::InOut).looping(Play::PingPong);
    float length = 2.2f;
    for (auto& one : flown)
        process()
            .tween(one->node(), Motion::Shift, Vec2{0, -5}, Vec2{0, 5}, length += .4f)
            .with(Ease::InOut)
            .looping(Play::PingPong);
}

void WonderfulPanel::onDisable() {
    cancelInvokes();
    flying_ = false;
    shown_.clear();
}

void WonderfulPanel::show(const std::string& event) {
    event_ = event;
    auto* shown = info();
    if (!shown) return;
    // A visit begins with what can be claimed, whichever box was in the middle before.
    if (shown_ != shown->box) box_.clear();
    static constexpr std::string_view magicChest = "魔法宝箱"; // the only event with an explanation
    tipBtn->setActive(shown->short_ == magicChest);
    const std::string own = "UIbg_" + shown->icon;
    stage->set(!shown->icon.empty() && process().art().lists(own) ? own : "airSky");
    titleTxt->set(shown->title);
    descTxt->set(shown->desc);
    auto date = GameDay::full;
    timeTxt->set(tr("WonderfulPanel.timeTxt", date(shown->start_time), date(shown->end_time)));
    cdTxt->show(shown->end_time);
    cancelInvokes();
    tick();
    invoke(1, &WonderfulPanel::tick, 1);
    showBoxes();
}

void WonderfulPanel::tick() {
    auto* shown = info();
    if (!shown) return;
    if (shown_ != shown->box) showBoxes();
}

// --- the boxes ---

void WonderfulPanel::choose(const std::string& box) {
    box_ = box;
    showBoxes();
}

void WonderfulPanel::showBoxes() {
    auto* shown = info();
    if (!shown || flying_) return;
    shown_ = shown->box;
    std::vector<WonderBox> open, done;
    for (int place = 0; auto box : shown->box) {
        box.order = ++place;
        (box.done == 1 ? done : open).push_back(box);
    }
    std::ranges::stable_sort(open, {}, [](auto& box) { return !isFull(box); });
    if (auto chosen = std::ranges::find(open, box_, &WonderBox::id); chosen != open.end())
        std::rotate(open.begin(), chosen, open.end()); // the boxes after it are shown beside it
    for (size_t i = 0; i < beside.size(); ++i) {
        beside[i].setActive(i + 1 < open.size());
        if (i + 1 < open.size()) beside[i].show(open[i + 1]);
        crew[i + 2].setActive(open.empty() || i + 1 < open.size()); // holds the ropes of that balloon
    }
    for (size_t i = 0; i < flown.size(); ++i) {
        flown[i].setActive(i < done.size());
        if (i >= done.size()) continue;
        flown[i].set(airOf(done[i]));
        Tooltip::explain(past[i],
            done[i].desc + "\n" + StringUtil::join(ResInfo::str2itemList(done[i].res), "、", withAmount));
    }
    showIf(!open.empty(), balloon, rig, basket, getBtn, &crew[0], &crew[1]);
    if (!open.empty()) return showMain(open[0]);
    box_.clear();
    showItems(item, "");
    titleTxt->node().moveTo({0, 60});
    talk->say(tr("WonderfulPanel.allGone"), crew[2].overHead(), {.side = Balloon::Right});
}

void WonderfulPanel::showMain(const WonderBox& box) {
    const bool full = isFull(box), fresh = box_ != box.id;
    box_ = box.id;
    // A balloon that is still filling hangs above the crew.
    balloon->set(airOf(box, full ? 0 : 100));
    balloon->node().size = full ? Vec2{326, 374} : Vec2{280, 300};
    balloon->node().moveTo({0, full ? 65.f : 18.f});
    rig->setActive(full);
    titleTxt->node().moveTo({0, full ? 108.f : 272.f}); // on the balloon's belt, or above it
    for (size_t i : {0u, 1u})
        crew[i].model->play(full ? "wave" : "stand");
    showItems(item, box.res);
    getBtn->show(full ? ClaimButton::Open : ClaimButton::NotYet, box.desc + "  " + progress(box));
    if (fresh) process().tween(balloon->node(), Motion::Scale, Vec2{.9f, .8f}, Vec2{1, 1}, .35f).with(Ease::OutBack);
    if (!full) talk->hush();
    if (full && fresh) talk->say(tr("WonderfulPanel.talk"), {104, -166}, {.delay = .4f, .side = Balloon::Right});
}

// --- claiming a reward ---

void WonderfulPanel::claim() {
    auto claimed = [this, event = event_, box = box_](const Message&) { onReward(event, box); };
    Socket->Ask(CMD.ActSplendid_reward, {{"actid", event_}, {"boxid", box_}}, {this, claimed});
}

void WonderfulPanel::onReward(const std::string& event, const std::string& id) {
    for (auto& one : Data->of<ActivityData>().wonderInfo.wonderList) {
        auto box = std::ranges::find(one.box, id, &WonderBox::id);
        if (one.id != event || box == one.box.end()) continue;
        box->done = 1;
        if (isActive()) main->role->flyHome(box->res, basket->node());
    }
    if (!isActive() || event != event_ || id != box_) return;
    talk->hush();
    SoundUtils::PlaySFX("whoosh");
    flying_ = true;
    flyAway();
}

void WonderfulPanel::flyAway() { // the balloon with its basket gets smaller and rises to the claimed ones
    constexpr float length = .9f, small = .16f;
    const Vec2 middle = basket->node().pos(), to{-210, 250};
    auto rise = [&](Node& node) {
        const Vec2 away = (node.pos() - middle) * (small - 1) + to - middle;
        process().tween(node, Motion::Shift, Vec2{}, away, length, .1f).with(Ease::In);
        process().tween(node, Motion::Scale, Vec2{1, 1}, Vec2{small, small}, length, .1f).with(Ease::In);
    };
    std::vector<Ref<Node>> all{&balloon->node(), &rig->node(), &basket->node(), &crew[0].node(), &crew[1].node()};
    for (auto& node : all)
        rise(*node);
    showItems(item, "");
    titleTxt->set("");
    getBtn->show(ClaimButton::Claimed);
    auto land = [this, all] {
        for (auto& node : all) {
            process().tweenTo(*node, Motion::Shift, Vec2{}, 0);
            process().tweenTo(*node, Motion::Scale, Vec2{1, 1}, 0);
        }
        flying_ = false;
        if (auto* shown = info()) titleTxt->set(shown->title);
        box_.clear();
        showBoxes();
    };
    process().after(length + .15f, {this, land});
}
