// Small tools for nodes: make a panel that has no slot in the hub, find a node by its name, open a page in the browser.
//
//   auto& panel = ToolKit::loadPrefab<KnightPanel>(main->node());
//   panel.show(info);
//
// For delays use the engine's invoke(), process().after() and Moves (docs/how-it-runs.md). delayCall() is only needed
// for calls that are stopped by their ID.
#pragma once
#include "core/tools/DelayManager.h"
#include "engine/Process.h"
#include "engine/flow/Layouts.h"

struct Pixels;

struct ToolKit {
    static DelayManager& dm() { return Process::current().one<DelayManager>(); }
    static void init() { dm(); }
    static std::string delayCall(float t, Handler<> fn, std::string ID = "") {
        return dm().addDelay(t, std::move(fn), std::move(ID));
    }
    static void stopDelayCall(const Handler<>& fn) { dm().stopDelay(fn); }
    static void stopDelayCallByID(std::string_view ID) { dm().stopDelayByID(ID); }

    // Makes a panel, hidden and with all its fields bound. The caller sets its values and then shows it. Without a name
    // the panel is named after its class.
    template <class T> static T& loadPrefab(Node& parent, const std::string& goName = "") {
        Node& n = parent.child(goName);
        n.setActive(false);
        T& made = n.add<T>();
        if (goName.empty()) n.name = classOf(made);
        return made;
    }
    template <class T> static T& getOrLoadPrefab(Node& parent, const std::string& goName) {
        Node* n = getKid(goName, Process::current().root(), true);
        T* found = n ? n->get<T>() : nullptr;
        return found ? *found : loadPrefab<T>(parent, goName);
    }

    static Node* getKid(std::string_view name, Node& parent, bool shown = false); // parent, or the first below it
    static Node* FindChildDeep(Node& parent, std::string_view name);              // children before grandchildren
    static float getFrameTime(int frame) { return float(frame) / 60; }
    static void modifyRenderQ(Node& object, int queue);
    static void SetLayer(Node& object, int layer);
    static void ResetTransformValues(Node& n);
    static void CopyTransformValues(const Node& from, Node& to);
    static Node& addChild(const Node& pattern, Node& parent);
    static int GetRandomValueBySeed(int seed);
    static int GetStringLength(std::string_view text); // Chinese characters count twice
    static std::string getProjectRoot() { return Process::current().options.data; }
    static int getDirByAngle(float angle);      // 0 to 7, for -180 to 180 degrees
    static void browse(const std::string& url); // opens the browser and tells the player so
    static void setTimeCutStart();
    static void showTimeCut(const std::string& tag);
    static int str2Int(std::string_view text) { return toNumber(text); }
    static int getIndexByRdmGroup(const std::vector<int>& rate); // a random index, by weight; -1 if the list is empty
    static Pixels getScreenShot(bool useMapCamera = false);      // the parameter has no effect, as there is one camera
    static bool isExFile(int viewID) {
        return (viewID >= 105000 && viewID < 110000) || (viewID >= 110201 && viewID <= 110209);
    }
    static void KillTweener(Tween& tween) { tween.stop(); }
};
