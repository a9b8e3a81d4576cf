#include "items/merge/DecomposePage.h"
#include "core/models/DataManager.h"
#include "core/popups/DialogManager.h"
#include "core/popups/TipsManager.h"
#include "core/tools/StringUtil.h"
#include "data/ItemConstants.h"
#include "data/ResInfo.h"
#include "items/BagData.h"
#include "items/merge/NewEquipMergePanel.h"

static constexpr int plainGrades = 3; // grades that can be selected by colour; better pieces only one by one

void DecomposePage::onCreate() {
    for (auto& one : colour)
        one->set(true);
    autoBtn->onClick = {this, [this] {
                            std::vector<int> grades;
                            for (int grade = 1; grade <= plainGrades; ++grade)
                                if (colour[size_t(grade - 1)].on()) grades.push_back(grade);
                            if (grades.empty()) return Tip->show(tr("NewEquipMergePanel.autoBtn.tip"));
                            preview(ByColour, StringUtil::join(grades, ","));
                        }};
    decomposeBtn->onClick = {this, [this] {
                                 std::vector<int> ids;
                                 for (auto& item : items_)
                                     if (chosen_.has(item->id)) ids.push_back(item->id);
                                 if (ids.empty()) return Tip->show(tr("NewEquipMergePanel.decomposeBtn.tip"));
                                 preview(ByChoice, StringUtil::join(ids, ","));
                             }};
}

void DecomposePage::show() {
    int counts[plainGrades] = {};
    items_.clear();
    for (auto& item : Data->bag->getEquipByType(ItemInfo::EquipAll)) {
        int grade = item->baseInfo->effect_base;
        if (grade > plainGrades)
            items_.push_back(item);
        else if (grade > 0)
            ++counts[grade - 1];
    }
    std::ranges::stable_sort(items_, std::greater(), [](auto& item) { return item->cpi; });
    for (size_t i = 0; i < countTxt.size(); ++i)
        countTxt[i].set(tr("DecomposePage.countTxt", tr("Hero.Color." + std::to_string(i + 2)), counts[i]));
    chosen_.clear();
    list();
}

void DecomposePage::list() {
    std::vector<Candidate<ItemPtr>> all;
    for (auto& item : items_)
        all.push_back({item->id, item, chosen_.has(item->id)});
    scroll->update(all);
}

void DecomposePage::tap(int id) {
    chosen_.tap(id);
    list();
}

// Asks the server for the yield, which the player then confirms.
void DecomposePage::preview(Way way, const std::string& what) {
    auto told = [this, way, what](const Message& msg) { ask(way, what, msg.data()); };
    Socket->Ask(CMD.RoleMerge_decompose, {{"type", int(way)}, {"value", what}, {"op", 0}}, {this, told});
}

void DecomposePage::ask(Way way, const std::string& what, Json yield) {
    std::vector<std::pair<std::string, int64_t>> counts;
    for (auto& [colour, count] : yield["counts"].members())
        counts.emplace_back(tr("Hero.Color." + std::string(colour)), Json(count).big());
    if (counts.empty()) return Tip->show(tr("NewEquipMergePanel.nothing"));
    std::string pieces =
        StringUtil::join(counts, "，", [](auto& one) { return one.first + "x" + std::to_string(one.second); });
    std::string gain = StringUtil::join(ResInfo::str2itemList(yield["res"].text()), "，", [](auto& item) {
        return ItemConstants::getColorNameByQuality(item) + "x" + StringUtil::formatCount(item.num);
    });
    auto done = [this](auto&) {
        forge_->showComposeInfo(); // there are more materials now, and fewer pieces
        Tip->show(tr("NewEquipMergePanel.decomposed"));
    };
    auto answer = [this, way, what, done] { // sends the same selection that was previewed
        Socket->Ask(CMD.RoleMerge_decompose, {{"type", int(way)}, {"value", what}, {"op", 1}}, {this, done});
    };
    confirm(tr("NewEquipMergePanel.onDecompose.Dialog", pieces, gain), {this, answer});
}
