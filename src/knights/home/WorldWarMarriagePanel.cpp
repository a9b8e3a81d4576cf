#include "knights/home/WorldWarMarriagePanel.h"
#include "core/lists/placeOnBoard.h"
#include "core/models/RoleData.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "data/CacheData.h"
#include "data/HeroConstants.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "hub/IndexMain.h"
#include "hub/town/TownHub.h"
#include "items/BagData.h"
#include "knights/KnightHead.h"
#include "pieces/people/HeroBox.h"

static int64_t rings() { return Services::Data->bag->getItemCount("ring_forever"); }
static constexpr int married = 2;

// --- a row of the list ---

void WorldWarMarriageItem::onCreate() {
    partner1->lookIcon->onClick = {this, [this] { main->town->showPlayerInfoPanel(info_.uid); }};
    partner2->lookIcon->onClick = {this, [this] { main->town->showPlayerInfoPanel(info_.target); }};
    ApplicationBtn->onClick = {this, [this] { panel_->propose(info_); }};
    cancelBtn->onClick = {this, [] { Socket->Ask(CMD.Union_cancel); }};
    smallBtn->onClick = {this, [this] {
                             if (info_.target == Data->role->uid.get()) // the player's own proposal
                                 Socket->Ask(CMD.Union_cancel);
                             else
                                 Socket->Ask(CMD.Union_marry, {{"type", 2}});
                         }};
    divorceBtn->onClick = {this, [this] {
                               if (info_.state == married)
                                   panel_->divorce(info_.id);
                               else
                                   panel_->accept(info_);
                           }};
}

void MarryPartner::show(const std::string& name, const std::string& mod, int quality, int level, int pos, int online) {
    avatar->show(mod, quality);
    sprite->show(pos);
    nameTxt->set(HeroConstants::getHeroName(KnightHead::inOneLine(name), quality));
    heroLv->set(tr("WorldWarMarriageItem.heroLv", level));
    statusTxt->set(tr(online == 1 ? "WorldWarMarriageItem.statusTxt.1" : "WorldWarMarriageItem.statusTxt.2"));
}

void WorldWarMarriageItem::show(const KnightData::MarryInfo& info) {
    info_ = info;
    const std::string& player = Data->role->uid;
    const bool mine = info.uid == player, second = info.target == player, open = info.target.empty();
    const bool couple = info.state == married, own = mine || (second && couple);

    partner1->show(info.role_name1, info.mod1, info.quality1, info.level1, info.pos1, info.online1);
    partner2->setActive(!info.role_name2.empty());
    partner2->show(info.role_name2, info.mod2, info.quality2, info.level2, info.pos2, info.online2);

    struct Sign {
        const char *sprite, *text;
    };
    const Sign shown = open     ? Sign{"marriage", "3"}
                       : couple ? Sign{"lover", "5"}
                       : mine   ? Sign{"ring", "1"}
                                : Sign{"waiting", "4"};
    sign->set(shown.sprite);
    signTxt->set(mine && open ? tr("WorldWarMarriageItem.NotimeTxt")
                              : tr("WorldWarMarriageItem.getIconStr." + std::string(shown.text)));

    ApplicationBtn->setActive(open && !mine);
    cancelBtn->setActive(open && mine);
    divorceBtn->setActive(own && !open);
    divorceTxt->set(tr(couple ? "WorldWarMarriageItem.getIconStr.2" : "WorldWarMarriageItem.yes"));
    smallBtn->setActive((mine || second) && !open && !couple);
    smallTxt->set(tr(second ? "WorldWarMarriageItem.cancelTxt" : "WorldWarMarriageItem.no"));
    // Two buttons share the space of one.
    const bool both = divorceBtn->isActive() && smallBtn->isActive();
    constexpr float x = 230, apart = 16;
    placeOnBoard(divorceBtn->node(), {x, both ? apart : 0});
    placeOnBoard(smallBtn->node(), {x, both ? -apart : 0});
}

// --- rings ---

void WorldWarMarryPanel::onCreate() {
    ring->set("ring_forever");
    addBtn->onClick = {this, &WorldWarMarryPanel::buy};
    okBtn->onClick = {this, [this] {
                          Socket->Ask(CMD.Union_match);
                          setActive(false);
                      }};
}

void WorldWarMarryPanel::showRings() { consumeTxt->set(tr("WorldWarMarryPanel.consumeTxt", rings())); }

void WorldWarMarryPanel::buy() {
    auto bought = [this](const Message&) { showRings(); };
    auto ask = [this, bought] { Socket->Ask(CMD.Union_buyring, {}, {this, bought}); };
    confirm(tr("WorldWarMarryPanel.addBtn.Dialog", Cache->setting("wow_ring_price")), {this, ask});
}

void WorldWarBuyringPanel::onCreate() {
    okBtn->onClick = {this, [this] { setActive(false); }};
}

// --- the panel ---

void WorldWarMarriagePanel::onCreate() { AppBtn->onClick = {this, &WorldWarMarriagePanel::apply}; }

// The list gets the space below two lines of text.
void WorldWarMarriagePanel::fit() {
    constexpr float head = 50;
    const Vec2 room = node().size;
    if (std::exchange(fitted_, room) == room) return;
    const float top = room.y / 2;
    for (auto [part, at] : {std::pair(&nameTxt->node(), Vec2{-190, top - 14}), {&numberTxt->node(), Vec2{60, top - 14}},
             {&descriptionTxt->node(), Vec2{-70, top - 38}}, {&AppBtn->node(), Vec2{235, top - 25}}})
        part->moveTo(at);
    list->node().size = {room.x, room.y - head};
    list->node().moveTo({0, -head / 2});
    list->node().touch(); // its rows may have been placed already
}

void WorldWarMarriagePanel::apply() {
    if (!rings()) return Tip->show(tr("WorldWarMarriagePanel.AppBtn.tip.2"));
    marryPanel->setActive(true);
}

// The question closes if the row has changed in the meantime.
void WorldWarMarriagePanel::ask(const std::string& question, int id, Handler<> yes) {
    auto couple = [id] { // empty after a divorce
        auto& order = Data->of<KnightData>();
        auto row = std::ranges::find(order.marryData.list, id, &KnightData::MarryInfo::id);
        return row == order.marryData.list.end() ? std::string() : std::to_string(row->state) + row->uid + row->target;
    };
    confirm(question, std::move(yes), {this, couple});
}

void WorldWarMarriagePanel::propose(const KnightData::MarryInfo& to) {
    ask(tr("WorldWarMarriageItem.propose", KnightHead::inOneLine(to.role_name1)), to.id,
        {this, [id = to.id] { Socket->Ask(CMD.Union_propose, {{"id", id}}); }});
}

void WorldWarMarriagePanel::accept(const KnightData::MarryInfo& from) {
    ask(tr("WorldWarMarriageItem.accept", KnightHead::inOneLine(from.role_name2)), from.id,
        {this, [] { Socket->Ask(CMD.Union_marry, {{"type", 1}}); }});
}

void WorldWarMarriagePanel::divorce(int id) {
    ask(tr("WorldWarMarriageItem.divorceBtn.Dialog"), id, {this, [] { Socket->Ask(CMD.Union_cancel); }});
}

void WorldWarMarriagePanel::onMarriage(const Message& msg) {
    auto& order = Data->of<KnightData>();
    auto before = std::exchange(order.marryData.list, {});
    order.marryData = msg.as<KnightData::MarryData>();
    auto& data = order.marryData;
    nameTxt->set(data.spouse.empty() ? tr("WorldWarMarriagePanel.nameTxt")
                                     : tr("WorldWarMarriagePanel.nameTxt1", KnightHead::inOneLine(data.spouse)));
    numberTxt->set(tr("WorldWarMarriagePanel.nameTxt2", order.num, data.max, data.num));
    descriptionTxt->set(tr("WorldWarMarriagePanel.descriptionTxt", data.num, Cache->setting("wow_mary_add_max")));
    AppBtn->enable(!data.state, tr("WorldWarMarriagePanel.AppBtn.tip.1"));
    list->update(data.list);
    auto own = [&player = Data->role->uid.get()](auto& row) { return row.uid == player || row.target == player; };
    const KnightData::MarryInfo* news = nullptr; // the newest couple; the player's own wedding comes first
    for (auto& row : data.list) {
        if (row.state != married && !row.target.empty()) // there may soon be a wedding
            process().picture().prepare({{"weddingGarden", {640, 0}}, {"rays", {620, 620}}});
        auto old = std::ranges::find(before, row.id, &KnightData::MarryInfo::id);
        if (row.state != married || old == before.end() || old->state == married) continue;
        if (!news || own(row)) news = &row;
    }
    if (news && (own(*news) || !wedding->isActive())) wedding->show(*news);
}
