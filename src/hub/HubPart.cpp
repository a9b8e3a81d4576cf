#include "hub/HubPart.h"
#include "core/Debuger.h"
#include "core/TipsManager.h"
#include "engine/Process.h"
#include "engine/Touches.h"
#include "hub/IndexMain.h"

PanelSlotBase::PanelSlotBase(HubPart* owner, PanelInfo info) : info(info), owner_(owner) { owner->slots_.push_back(this); }

Node& PanelSlotBase::make() {
    Node& n = owner_->main->panels().child(std::string(info.name));
    n.setActive(false);
    node_ = &n;
    return n;
}

void PanelSlotBase::open() { owner_->main->hideAllPanel(*node_, info.bars); }

void PanelSlotBase::close() {
    if (Ref<Node> n = std::exchange(node_, {})) n->destroyNow();
}

void HubPart::notOpen(std::string_view panel) const {
    process().log.info(std::string(panel) + " is not open yet");
    if (process().touches().tapping()) Tip->show(tr("HubPart.notOpen"));
}

void HubRows::add(Rows& rows, int rank, std::string_view member, Handler<Json> apply) {
    bool twice = rows.contains(rank);
    for (auto& r : rows) twice |= r.second.member == member;
    if (twice) return Process::now().log.error("the hub has two of \"" + std::string(member) + "\" or of its rank " + std::to_string(rank));
    rows.emplace(rank, Row{member, std::move(apply)});
}

void HubRows::route(int fight, Handler<> back) {
    if (!routes_.emplace(fight, std::move(back)).second) Process::now().log.error("fights of type " + std::to_string(fight) + " have two ways back");
}

void HubRows::apply(const Rows& rows, Json from) const {
    for (auto& [rank, row] : rows)
        if (Json member = from[row.member]) try {
                row.apply(member);
            } catch (const std::exception& e) { Process::now().log.error("\"" + std::string(row.member) + "\" does not fit: " + e.what()); }
}
