#include "worldwar/society/alliance/Wow3UnionMemberPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/session/GameSocket.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/records/WorldWar.h"
#include "hub/IndexMain.h"
#include "pieces/people/HeroBox.h"
#include "worldwar/map/WorldMapHub.h"
#include "worldwar/map/WorldWarData.h"
#include "worldwar/society/WorldSocietyHub.h"
#include "worldwar/society/alliance/AlliancePost.h"

static int ownPost() {
    auto& society = Services::Data->of<WorldWarSocietyData>();
    return society.allianceInfo ? society.allianceInfo->pos : 0;
}

// --- a member ---

void Wow3UnionMemberItem::onCreate() {
    look->onClick = {this, [this] { main->worldSociety->showWow3InformationPanel(info_.uid); }};
    opreateBtn->onClick = {this, [this] { panel_->manage(info_); }};
    goBtn->onClick = {this, [this] { main->worldMap->showWorldWarPos(info_.x, info_.y); }};
}

void Wow3UnionMemberItem::show(const AllianceMember& member) {
    info_ = member;
    const auto* country = Cache->WowCityMapList[member.city];
    showMember({.uid = member.uid,
        .name = member.role_name,
        .mod = member.mod,
        .quality = Quality::Ordinary,
        .post = member.pos == AlliancePost::Member ? "" : AlliancePost::name(member.pos),
        .total = member.power});
    nameTxt->set(plain(member.role_name)); // without a colour, as the frame: the quality is unknown
    levelTxt->set((country ? country->name + " " : "") + plain(member.server));
    posTxt1->set(tr("Wow3Union0ccupyPanel.posTxt", member.x, member.y));
    exploitTxt->set(tr("Wow3UnionMemberItem.exploitTxt", member.exploit));
    timeTxt->set(tr("Wow3UnionMemberItem.membTxt1", member.power));
    donateTxt->set(tr("Wow3UnionMemberItem.contributeTxt", StringUtil::formatCount(member.point),
        StringUtil::formatCount(member.week_point)));
    const int own = ownPost();
    opreateBtn->setActive(own == AlliancePost::Leader   ? member.pos != AlliancePost::Leader
                          : own == AlliancePost::Deputy ? member.pos > AlliancePost::Deputy
                                                        : false);
}

// --- posts ---

void Wow3UnionTransferPanel::onCreate() {
    okBtn->onClick = {this, [this] {
                          if (answerTxt->text() != "8") return Tip->show(tr("Wow3UnionTransferPanel.wrong"));
                          setActive(false);
                          onSure();
                      }};
}

enum : int { Appoint = 1, HandOver, SendAway }; // actions for a member
static constexpr int postOf[] = {AlliancePost::Deputy, AlliancePost::Counsel, AlliancePost::Envoy, AlliancePost::Member,
    AlliancePost::Leader};
static constexpr int most[] = {1, 2, 2};

void Wow3UnionEditPanel::onCreate() {
    for (size_t i = 0; i < choices; ++i) {
        box[i].group = true;
        nameTxt[i].set(i < std::size(postOf) ? AlliancePost::name(postOf[i]) : tr("Wow3UnionEditPanel.Content6"));
        tipTxt[i].set(tr("Wow3UnionEditPanel.tipTxt" + std::to_string(i + 1)));
    }
    okBtn->onClick = {this, &Wow3UnionEditPanel::apply};
    transferPanel->onSure = {this, [this] { operation(HandOver); }};
}

void Wow3UnionEditPanel::show(const AllianceMember& member) {
    member_ = member;
    for (auto& one : box)
        one->set(false);
    box[Plain].setActive(member.pos != AlliancePost::Member);
    constexpr float each = 73;
    float y = each * (choices - 1) / 2;
    for (auto& one : box) { // available posts move together
        if (!one->node().active()) continue;
        one->node().moveTo({0, y});
        y -= each;
    }
    hero->show(member.mod, Quality::Ordinary);
    descTxt->set(tr("Wow3UnionEditPanel.descTxt", plain(member.role_name)));
    for (size_t i = 0; i < num.size(); ++i) {
        const auto held =
            std::ranges::count(Data->of<WorldWarSocietyData>().allianceMemberList, postOf[i], &AllianceMember::pos);
        num[i].set("(" + std::to_string(held) + "/" + std::to_string(most[i]) + ")");
    }
    setActive(true);
}

void Wow3UnionEditPanel::apply() {
    if (box[Lead].on()) return transferPanel->setActive(true);
    if (box[Expel].on())
        return confirm(tr("Wow3UnionEditPanel.box4.2", plain(member_.role_name)),
            {this, [this] { operation(SendAway); }}, {}, {.title = tr("Wow3UnionEditPanel.box4.1")});
    for (Choice choice : {Deputy, Counsel, Envoy, Plain})
        if (box[choice].on()) return operation(Appoint, postOf[choice]);
}

void Wow3UnionEditPanel::operation(int type, int pos) {
    JsonObject data{{"type", type}, {"uid", member_.uid}};
    if (pos) data["pos"] = pos;
    auto done = [this, type](const Message&) {
        auto& info = Data->of<WorldWarSocietyData>().allianceInfo;
        if (type == HandOver && info) info->pos = AlliancePost::Member;
        panel_->onChange();
    };
    Socket->Ask(CMD.WorldWar_op, data, {this, done});
    setActive(false);
}

// --- the list ---

void Wow3UnionMemberPanel::onCreate() {
    typeBtn->fill({tr("Wow3UnionMemberPanel.typeName"), tr("Wow3UnionMemberPanel.selectListBtn")});
    typeBtn->onChange = {this, [this] {
                             list->used = false; // this order is asked for
                             show();
                             list->toStart();
                         }};
    myinfoBtn->onClick = {this, &Wow3UnionMemberPanel::goToSelf};
}

void Wow3UnionMemberPanel::show() {
    shown_ = Data->of<WorldWarSocietyData>().allianceMemberList;
    if (typeBtn->chosen() == 1) std::ranges::stable_sort(shown_, std::greater(), &AllianceMember::power);
    list->update(shown_);
}

void Wow3UnionMemberPanel::goToSelf() {
    auto self = std::ranges::find(shown_, Data->role->uid.get(), &AllianceMember::uid);
    if (self != shown_.end()) list->reveal(int(self - shown_.begin()));
}
