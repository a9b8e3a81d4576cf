#include "core/tools/ToolKit.h"
#include "core/aids/Debuger.h"
#include "core/popups/TipsManager.h"
#include "core/tools/TransformUtils.h"
#include "engine/draw/Canvas.h"
#include "engine/system/Desktop.h"
#include "engine/system/Json.h"
#include "engine/system/Utf.h"

Node* ToolKit::getKid(std::string_view name, Node& parent, bool shown) {
    if (shown && !parent.live()) return nullptr;
    if (parent.name == name) return &parent;
    for (auto& c : parent.children())
        if (Node* found = getKid(name, *c, shown)) return found;
    return nullptr;
}

Node* ToolKit::FindChildDeep(Node& parent, std::string_view name) {
    for (auto& c : parent.children())
        if (c->name == name) return c.get();
    for (auto& c : parent.children())
        if (Node* found = FindChildDeep(*c, name)) return found;
    return nullptr;
}

void ToolKit::modifyRenderQ(Node& n, int queue) {
    if (n.visual()) n.depth = queue;
    for (auto& c : n.children())
        modifyRenderQ(*c, queue);
}

void ToolKit::SetLayer(Node& n, int layer) {
    n.layer = layer;
    for (auto& c : n.children())
        SetLayer(*c, layer);
}

void ToolKit::ResetTransformValues(Node& n) { TransformUtils::initTrans(n); }
void ToolKit::CopyTransformValues(const Node& from, Node& to) {
    to.moveTo(from.pos());
    to.turn = from.turn;
    to.scale = from.scale;
}

Node& ToolKit::addChild(const Node& pattern, Node& parent) {
    Node& n = pattern.copyLook(parent);
    ResetTransformValues(n);
    return n;
}

int ToolKit::GetRandomValueBySeed(int seed) { return int((unsigned(seed) * 1103515245u + 12345u) & 0x7fffffff); }

int ToolKit::GetStringLength(std::string_view text) {
    int n = 0;
    while (!text.empty()) {
        char32_t c = takeChar(text);
        n += (c >= 0x4e00 && c <= 0x9fa5) || c >= 0x10000 ? 2 : 1;
    }
    return n;
}

int ToolKit::getDirByAngle(float angle) {
    static constexpr std::pair<float, int> from[] = {{170, 7}, {115, 0}, {75, 1}, {20, 2}, {-10, 3}, {-60, 4},
        {-115, 5}, {-160, 6}, {-180, 7}};
    for (auto [least, direction] : from)
        if (angle >= least) return angle <= 180 ? direction : 0;
    return 0;
}

static std::string hostOf(std::string_view url) { // without the path, which may contain the player's key
    url.remove_prefix(std::min(url.size(), url.find("://") == url.npos ? 0 : url.find("://") + 3));
    url = url.substr(0, url.find_first_of("/?#\\"));
    return std::string(url.substr(url.rfind('@') + 1));
}

void ToolKit::browse(const std::string& url) {
    std::string_view told = openInBrowser(url) ? "ToolKit.browse" : "ToolKit.browseFailed";
    TipsManager::Instance()->show(tr(told, plain(hostOf(url))), 20);
}

void ToolKit::setTimeCutStart() { dm().testTime = Process::current().clock.unix(); }

void ToolKit::showTimeCut(const std::string& tag) {
    Debuger::Log(tag + " ->  time " + shown((Process::current().clock.unix() - dm().testTime) * 1000));
}

int ToolKit::getIndexByRdmGroup(const std::vector<int>& rate) {
    if (rate.size() == 1) return 0;
    float sum = 0;
    for (int r : rate)
        sum += float(r);
    int drawn = int(std::nearbyint(Process::current().chance.part() * sum)), reached = 0; // rounds .5 to even
    for (size_t i = 0; i < rate.size(); ++i)
        if ((reached += rate[i]) >= drawn) return int(i);
    return -1;
}

Pixels ToolKit::getScreenShot(bool) {
    Canvas& canvas = Process::current().picture();
    canvas.frame();
    return canvas.snapshot();
}
