// The hub of a session without a signed-in player, for measuring.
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

// Compares the cost of a window with a long and with a short answer: it opens, gets the answer, and closes.
inline void compareAnswers(Process& process, const char* what, const Message& many, const Message& few, auto open,
    auto close) {
    auto show = [&] {
        process.frame();
        process.picture().frame();
    };
    auto once = [&](Message told) { // the answer was parsed on another thread
        return timeOf([&] {
            open();
            show(); // the answer comes in a later frame
            process.one<GameSocket>().receive(std::move(told));
            show();
            close();
            show();
        });
    };
    compareSizes(what, [&] { return once(many); }, [&] { return once(few); });
}
