// The splendid events. Their boxes fill while the player plays elsewhere: "achievement_id" names the quest with which
// one of them counts.
#include "practice/Deed.h"

static void fill(Deed& d) {
    for (auto& [id, event] : d.list("ActSplendid.getinfo")) {
        if (d.now() < double(event.number("start_time")) || d.now() >= double(event.number("end_time"))) continue;
        auto boxes = event.list("box");
        boost::json::array moved;
        for (auto& box : boxes) {
            const int64_t before = Json(box)["num"].big();
            const int64_t now = d.counted(Json(box)["achievement_id"].number(), before);
            if (now == before) continue;
            box.as_object()["num"] = now;
            moved.push_back({{"id", Json(box)["id"].text()}, {"num", now}, {"max", Json(box)["max"].big()}});
        }
        if (moved.empty()) continue;
        event.set("box", std::move(boxes));
        JsonObject all = Json(d.change["act_splendidx"]).members();
        all[id] = std::move(moved);
        d.change["act_splendidx"] = std::move(all);
    }
}

Deeds EventDeeds() {
    return {
        {"quest", fill},
    };
}
