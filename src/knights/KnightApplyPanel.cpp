#include "knights/KnightApplyPanel.h"
#include "core/models/DataManager.h"
#include "core/popups/Tooltip.h"
#include "data/CacheData.h"
#include "engine/system/Utf.h"
#include "hub/IndexMain.h"
#include "knights/KnightHead.h"
#include "knights/KnightsHub.h"
#include "knights/home/KnightHomeHub.h"

constexpr size_t longestName = 4, longestBadge = 1;

// --- an order in the list ---

void KnightApplyItem::onCreate() {
    applyBtn->onClick = {this, [this] { panel_->apply(info.id); }};
    itself->onClick = lookBtn->onClick = {this, [this] { panel_->look(info.id); }};
}

// The level of an order builds its house, its members light the windows, and the door tells whether one may apply.
void KnightApplyItem::showHouse() {
    enum Size { Cottage = 1, Dormers, Towers };
    enum Door { Open, Letter, Shut };
    const Size size = info.level < 5 ? Cottage : info.level < 9 ? Dormers : Towers;
    const Door way = info.state == 0 ? Open : info.state == 1 ? Letter : Shut;
    const int windows = size == Cottage ? 4 : 6, faction = std::clamp(info.league_id, 1, 3);
    const float taken = info.num < info.max ? std::max(0.f, float(info.num) / float(info.max)) : 1;
    const int lit = taken < 1 ? int(std::ceil(taken * float(windows - 1))) : windows; // all only if it is full
    const size_t thingsOfTheirOwn = std::hash<std::string>()(info.name) % 16;
    house->set("orderHouse" + std::to_string(faction) + std::to_string(size));
    lights->set("orderLights" + std::to_string(lit));
    door->set("houseDoor" + std::to_string(way));
    things->set("houseThings" + std::to_string(thingsOfTheirOwn));
}

void KnightApplyItem::show(const KnightData::KnightInfo& order) {
    info = order;
    shortName->show(order.short_name);
    nameTxt->set(tr("KnightApplyItem.nameTxt", KnightHead::inOneLine(order.name),
        KnightData::getLeagueColor(order.league_id) + plain("[" + order.league + "]") + "[-]"));
    levelTxt->set(tr("KnightPanel.level", order.level));
    numTxt->set(std::to_string(order.num) + "/" + std::to_string(order.max));
    stateTxt->set(StateToString(order.state));
    stateTxt->setActive(order.state != 0);
    applyBtn->setActive(order.state == 0);
    showHouse();
}

std::string KnightApplyItem::StateToString(int state) {
    return state >= 1 && state <= 4 ? tr("KnightApplyItem.str" + std::to_string(state)) : "";
}

// --- founding an order ---

void KnightCreatePanel::onCreate() {
    for (auto* one : {&toggle1, &toggle2, &toggle3, &toggle4})
        (*one)->group = true;
    nameTxt->hint = tr("KnightCreatePanel.fourwordTxt");
    shortTxt->hint = tr("KnightCreatePanel.onewordTxt");
    toggle1->set(true);
    toggle4->set(true);
    prizeTxt->show(Cache->setting("union_create_req"));
    saveBtn->onClick = {this, &KnightCreatePanel::save};
}

static void cut(Input& input, size_t length) {
    if (unitsOf(input.text()) > length) input.set(cutTo(input.text(), length));
}

void KnightCreatePanel::onUpdate() { // cut only afterwards: Chinese is typed with more letters
    if (!nameTxt->focused()) cut(*nameTxt, longestName);
    if (!shortTxt->focused()) cut(*shortTxt, longestBadge);
    badge->show(cutTo(shortTxt->text(), longestBadge));
    previewTxt->set(plain(cutTo(nameTxt->text(), longestName)));
}

void KnightCreatePanel::save() {
    cut(*nameTxt, longestName);
    cut(*shortTxt, longestBadge);
    auto founded = [this](const Message& msg) {
        setActive(false);
        main->knights->joined(msg.data()["id"].text());
    };
    Socket->Ask(CMD.Union_create,
        {{"name", nameTxt->text()}, {"short_name", shortTxt->text()}, {"check", getCheckType()},
            {"invite", getNeedType()}},
        {this, founded});
}

// --- the list ---

void KnightApplyPanel::onCreate() {
    Tooltip::explain(*tipBtn, tr("KnightApplyPanel.str"));
    createBtn->onClick = {this, [this] { createPanel->setActive(true); }};
    checkInviteBtn->onClick = {this, [] {
                                   main->knightHome->showKnightInvitePanel();
                                   Data->role->union_invite.update(0);
                               }};
}

void KnightApplyPanel::onUpdate() {
    constexpr float around = 224;
    streets->follow(*list, {312, 276}, around);
}

void KnightApplyPanel::onKinghtListInfo(const Message& msg) {
    Data->of<KnightData>().initData(msg.data());
    show();
}

void KnightApplyPanel::show() {
    showInvitations();
    list->update(Data->of<KnightData>().list.get());
}

void KnightApplyPanel::showInvitations() {
    inviteBtnTxt->set(tr("KnightApplyPanel.inviteBtnTxt", Data->of<KnightData>().invite_num.get()));
    tipNum->show(Data->role->union_invite);
}

void KnightApplyPanel::onBeInviteBack(const Message&) {
    Data->role->union_invite = 1;
    auto& order = Data->of<KnightData>();
    order.invite_num = order.invite_num + 1;
    showInvitations();
}

void KnightApplyPanel::onReturn(const Message&) { // the answer by which an order took the player in may be lost
    const std::string id = Data->role->union_id;
    if (!id.empty()) main->knights->joined(id);
}

void KnightApplyPanel::apply(const std::string& id) {
    auto answered = [](const Message& msg) {
        if (msg.data()["succ"].number() == 1) return main->knights->joined(msg.data()["id"].text());
        Socket->Send(CMD.Union_getlist); // the answer contains the new state of this row
    };
    Socket->Ask(CMD.Union_apply, {{"id", id}}, {this, answered});
}

void KnightApplyPanel::look(const std::string& id) {
    auto seen = [](const Message& msg) {
        Data->of<KnightData>().view = msg.as<KnightData::ViewInfo>();
        main->knightHome->showKnightFormationPanel();
    };
    Socket->AskNewest(CMD.Union_view, {{"unionid", id}}, {this, seen});
}
