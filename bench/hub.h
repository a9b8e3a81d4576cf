// The controller of a session in which nobody is logged in, for programs that only measure.
#pragma once
#include "core/session/GameSocket.h"
#include "core/tools/GlobalTools.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"
#include "game/Game.h"
#include "hub/IndexMain.h"
#include "measure.h"

inline IndexMain& enterHub(Process& process) {
    GlobalTools::current().isUpToDate = true;
    Node& scene = process.root().child("Index");
    scene.setActive(false);
    makeHub(scene);
    scene.setActive(true);
    return *scene.get<IndexMain>();
}

// What a window costs with a long answer against a short one: it opens, is told, and closes.
inline void compareAnswers(Process& process, const char* what, const Message& many, const Message& few, auto open,
    auto close) {
    auto show = [&] {
        process.frame();
        process.picture().frame();
    };
    auto once = [&](Message told) { // it was read on another thread
        return timeOf([&] {
            open();
            show(); // the answer comes later
            process.one<GameSocket>().receive(std::move(told));
            show();
            close();
            show();
        });
    };
    compareSizes(
        what, [&] { return once(many); }, [&] { return once(few); });
}
