#include "events/TargetPanel.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/DataManager.h"
#include "core/tools/GameDay.h"
#include "core/tools/StringUtil.h"
#include "data/CacheData.h"
#include "engine/Process.h"
#include "events/ActivityData.h"
#include "events/EventTables.h"
#include "heroes/HeroData.h"
#include "hub/IndexMain.h"
#include "hub/session/RoleHub.h"
#include "hub/town/IndexPanel.h"
#include "hub/town/TownHub.h"
#include "pieces/ItemBox.h"
#include "pieces/people/BaseAvatar.h"

static const act_target_gift* rowOf(int target) { return Services::Cache->of<EventTables>().ActTargetGiftList[target]; }
static std::string menuOf(const ActivityData::TargetList& target) { // where it is done; "": not yet open to the player
    auto* row = rowOf(target.id);
    const bool leads = row && Services::main->town->indexPanel->checkLevelOpen(row->guide_menu);
    return leads ? row->guide_menu : "";
}

// --- a stretch of the road ---

void TargetStretch::show(const Task& task, size_t place, const std::string& who) {
    const bool leftwards = place % 2, reached = task.state == ClaimButton::Open;
    const float part = reached ? 1 : std::clamp(float(task.num) / float(task.max), 0.f, 1.f);

    auto painted = [&](const char* name, int number) { return name + std::to_string(2 * number + leftwards); };
    constexpr int zones = 3, steps = 20, colors = 5;
    road->set(painted("targetRoad", std::min(int(place) / 2, zones - 1)));
    trail->set(painted("targetTrail", int(part * steps)));
    flag->set(painted(reached ? "targetFlag" : "targetRolled", int(place) % colors));
    light->setActive(reached);
    rays->setActive(reached);
    if (reached) process().tween(rays->node(), Motion::Turn, 0.f, 360.f, 24).looping(Play::Loop);

    auto number = [](int64_t count) { return StringUtil::formatCount(count); };
    countTxt->set(number(task.num) + "/" + number(task.max));
    titleTxt->letters = countTxt->letters = reached ? "green" : "white";
    descTxt->setActive(false); // it only repeats the number

    placeWalker(who, part, placeGifts());
    placeWords(leftwards);
    if (leftwards) mirror();
    if (place == 0) leaveRoomAbove();
}

void TargetStretch::mirror() {
    for (auto& thing : node().children())
        placeOnBoard(*thing, {-thing->dress.at.x, thing->dress.at.y});
    walker->changeDirect = BaseAvatar::Left;
    walker->nowDirect(BaseAvatar::Left);
}

void TargetStretch::leaveRoomAbove() { // for the clouds before the summit
    constexpr float clouds = 32;
    node().dress.board.y += clouds;
    for (auto& thing : node().children())
        placeOnBoard(*thing, thing->dress.at - Vec2{0, clouds / 2});
}

float TargetStretch::placeGifts() {
    constexpr float end = 238, room = 276, large = 60, gap = 4;
    auto gifts = rewards->boxes();
    std::erase_if(gifts, [](ItemBox* gift) { return !gift->node().active(); });
    const float count = float(gifts.size()), each = std::min(large, room / std::max(count, 1.f)), wide = count * each;
    for (size_t i = 0; i < gifts.size(); ++i) {
        Node& gift = gifts[i]->node();
        gift.size = {each - gap, each - gap};
        gift.moveTo({(float(i) - (count - 1) / 2) * each, 0});
    }
    for (Node* thing : {&rewards->node(), &light->node(), &rays->node()})
        placeOnBoard(*thing, {end - wide / 2, thing->dress.at.y});
    return end - wide;
}

void TargetStretch::placeWalker(const std::string& who, float part, float gifts) {
    constexpr float start = -240, before = 36, low = -16, rise = .046f, high = 84;
    const float x = start + part * (gifts - before - start);
    const char* does = part >= 1 ? "cheer" : part > 0 ? "walk" : "stand";
    const Vec2 feet{x, low + rise * (x - start)};
    walker->pose(who, {.feet = feet, .high = high, .does = does, .looks = BaseAvatar::Right});
    placeOnBoard(walker->node(), walker->node().rest());
    walker->node().depth = 2;
}

// Beside the button, as the gifts of the next stretch lie below the other end. The number follows the name, also where
// all else is mirrored.
void TargetStretch::placeWords(bool leftwards) {
    constexpr float button = 146, gap = 12, longest = 310, rim = 4;
    float end = button;
    auto put = [&](Label& words) {
        const float wide = std::min(words.measure().x + rim, longest);
        words.node().size.x = wide;
        placeOnBoard(words.node(), {end - wide / 2, words.node().dress.at.y});
        end -= wide + gap;
    };
    put(leftwards ? *titleTxt : *countTxt);
    put(leftwards ? *countTxt : *titleTxt);
}

// --- the page ---

void TargetPanel::onCreate() {
    list->dress = {this, &TargetPanel::dress};
    list->order = TaskList::AsGiven;
    placeSlope();
    descTxt->set(Cache->setting("act_target_gift_desc"));
    timeTxt->set(tr("TargetPanel.timeTxt", Cache->setting("act_target_gift_expire")));
}

void TargetPanel::onInfo(const Message& msg) {
    auto& events = Data->of<ActivityData>();
    auto& targets = events.targetInfo.list;
    events.targetInfo = msg.as<ActivityData::TargetInfo>();
    for (auto& target : targets)
        if (!rowOf(target.id))
            process().log.error("act_target_gift has no row for the target " + std::to_string(target.id));
    // Whoever has done more than needed comes first, then what is reached, and what is still locked last.
    auto turn = [](const ActivityData::TargetList& target) {
        return target.num > target.max ? 0 : target.num == target.max ? 1 : !menuOf(target).empty() ? 2 : 3;
    };
    std::ranges::stable_sort(targets, {}, turn);
    cdTxt->show(events.targetInfo.end_time);
    list->setActive(true);
    list->update(tasks());
}

void TargetPanel::placeSlope() { // from the clouds down to the lower edge of the window
    constexpr float clouds = 376, length = 1500;
    constexpr float rim = 3; // what is cut off at the edges of a clipped node
    const Vec2 canvas = process().canvasSize(), room{canvas.x + 2 * rim, canvas.y - clouds + 2 * rim};
    if (slope->size != room) {
        for (Node* part : {slope.get(), &list->node()}) {
            part->size.y = room.y;
            part->moveTo({0, -clouds / 2});
            part->touch();
        }
        slope->size.x = room.x;
        slope->clip = true;
        wall->node().size = {room.x, length};
    }
    const float hidden = length - room.y, follows = std::min(1.f, hidden / std::max(list->room(), 1.f));
    wall->node().moveTo({0, std::clamp(list->offset * follows, 0.f, hidden) - hidden / 2});
    constexpr float belowRoad = 96;
    camp->node().moveTo({0, room.y / 2 - list->length - belowRoad + list->offset});
    camp->setActive(list->isActive());
}

void TargetPanel::onUpdate() {
    placeSlope();
    cdTxt->letters = cdTxt->left() < GameDay::length ? "red" : "white";
}

void TargetPanel::dress(TaskItem& row, const Task& task) {
    std::vector<std::string> friends;
    for (auto& [pos, hero] : Data->hero->fightList)
        friends.push_back(hero->mod);
    friends.insert(friends.end(), {"ailin", "yishabeier", "meilisha"});
    const size_t place = size_t(list->Length() - 1);
    if (place == 0) walkers_ = 0;
    const bool walked = walkers_ < friends.size();
    row.getBtn->setActive(task.state == ClaimButton::Open);
    row.node().need<TargetStretch>().show(task, place, walked ? friends[walkers_++] : "");
}

std::vector<Task> TargetPanel::tasks() {
    std::vector<Task> all;
    for (auto& target : Data->of<ActivityData>().targetInfo.list) {
        auto* row = rowOf(target.id);
        if (!row) continue;
        const bool reached = target.num >= target.max;
        all.push_back({
            .title = row->title,
            .num = target.num,
            .max = target.max,
            .res = row->res,
            .state = reached ? ClaimButton::Open : ClaimButton::NotYet,
            .claim = {CMD.ActTarget_reward, {{"id", target.id}}, {this, &TargetPanel::onReward}},
            .menu = menuOf(target),
        });
    }
    return all;
}

void TargetPanel::onReward(const Message& msg) { // the message also has the next target
    Json next = msg.data();
    const int old = next["oldid"].number();
    if (auto* row = rowOf(old)) main->role->flyHome(row->res, list->node());
    Data->of<ActivityData>().updateTarget({next["id"].number(), next["num"].number(), next["max"].number()}, old);
    list->update(tasks());
}
