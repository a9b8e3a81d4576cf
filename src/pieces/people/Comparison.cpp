#include "pieces/people/Comparison.h"
#include "engine/Process.h"
#include <algorithm>

std::string gainText(int64_t gain) {
    if (gain == 0) return "";
    return gain > 0 ? "[00FF00]+" + std::to_string(gain) + "[-]" : "[FF0000]" + std::to_string(gain) + "[-]";
}

Values valuesOf(const ItemInfo& item) {
    Values all;
    for (auto& props : {item.getMajorProps(), item.getMinorProps()}) {
        for (auto& [key, value] : props) {
            std::string name = tr("Equip.prop." + std::string(key));
            auto same = std::ranges::find(all, name, &Values::value_type::first);
            if (same == all.end())
                all.emplace_back(name, value);
            else
                same->second += value;
        }
    }
    std::ranges::stable_sort(all, std::greater(), &Values::value_type::second);
    return all;
}

std::vector<ComparedValue> compared(const Values& now, const Values& before) {
    std::vector<ComparedValue> all;
    auto of = [](const Values& values, const std::string& name) {
        auto found = std::ranges::find(values, name, &Values::value_type::first);
        return found == values.end() ? 0 : found->second;
    };
    for (auto& [name, value] : now)
        all.push_back({name, value, of(before, name)});
    for (auto& [name, value] : before)
        if (!of(now, name)) all.push_back({name, 0, value});
    return all;
}

void ComparedLine::show(const ComparedValue& value) {
    nameTxt->set(value.name);
    valueTxt->set("+" + std::to_string(value.now));
    gainTxt->set(gainText(value.now - value.before));
    const float most = float(std::max({value.now, value.before, 1}));
    held_ = float(std::max(0, std::min(value.now, value.before))) / most;
    change_ = float(value.now - value.before) / most;
    bar->color = "thumb";
    bar->more = "barFill";
    bar->less = "barRed";
    showPart(1, 1);
}

void ComparedLine::showPart(float worn, float gain) {
    bar->held = held_ * worn;
    bar->gained = change_ > 0 ? change_ * gain : 0;
    bar->lost = change_ < 0 ? -change_ * gain : 0;
}

void Comparison::show(const std::vector<ComparedValue>& values) {
    const float top = node().size.y / 2 - 19, step = values.size() > 5 ? 36 : 47; // a few lines stand apart
    begins_ = -1;
    for (size_t i = 0; i < line.size(); ++i) {
        if (i < values.size()) line[i].show(values[i]);
        line[i].node().moveTo({0, top - step * float(i)});
        line[i].setActive(i < values.size());
    }
}

void Comparison::grow(float delay) {
    begins_ = process().scaled() + delay;
    onUpdate();
}

void Comparison::onUpdate() {
    constexpr double worn = .25, gain = .3;
    if (begins_ < 0) return;
    double passed = process().scaled() - begins_;
    auto part = [](double time, double length) { return float(std::clamp(time / length, 0., 1.)); };
    for (auto& one : line)
        one->showPart(part(passed, worn), part(passed - worn, gain));
    if (passed > worn + gain) begins_ = -1;
}
