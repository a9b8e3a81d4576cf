// Names, colours and pictures of the factions: 1 晨光 is green, 2 赤炎 red, 3 银月 blue.
//
//   nameTxt->set(Faction::colored(info.league_id, plain(info.league_short))); // a text in its colour
//   nameTxt->set(Faction::name(role.league_id));                              // its own name, in its colour
//   logo->set(Faction::flag(role.league_id));
//   avatar->show(Faction::inClothes(m.mod, m.league_id));
//
// The names of a faction's pictures contain its number: "Country1" (flag), "icon1" (shield), "1sicon" (small). The
// posts at its court have "1icon" to "7icon".
#pragma once
#include "core/panels/BaseBehaviour.h"
#include "data/CacheData.h"
#include "data/records/Factions.h"
#include "engine/draw/Figure.h"

struct Faction {
    static constexpr int count = 3;
    static int orFirst(int id) { return id >= 1 && id <= count ? id : 1; } // for pictures, which exist only for 1 to 3
    static std::string color(int id) { return id == 1 ? "[00ff00]" : id == 2 ? "[ff6441]" : "[00E4FF]"; } // markup
    static std::string colored(int id, std::string_view text) { return color(id) + std::string(text) + "[-]"; }
    static const league_info* row(int id) { return Services::Cache->LeagueInfoList[id]; }
    static std::string name(int id) { return row(id) ? colored(id, row(id)->name) : ""; }
    static std::string shortName(int id) { return row(id) ? colored(id, row(id)->short_name) : ""; }
    static std::string flag(int id) { return "Country" + std::to_string(orFirst(id)); }
    static std::string bar(int id) { return id == 1 ? "barFill" : id == 2 ? "barRed" : "barBlue"; } // look of a bar
    static void share(Gauge& bar, int left, int right, float part) { // part: that of "left", from 0 to 1
        bar.sides = true;
        bar.held = part;
        bar.color = Faction::bar(left);
        bar.other = Faction::bar(right);
    }
    static std::string_view somebody(int id) { // model of a person who represents the faction
        constexpr std::string_view people[] = {"yishabeier", "yanyukaen", "xingyongluna"};
        return people[orFirst(id) - 1];
    }
    // The hero in the colour of the faction. headwear: one of Headwear.
    static std::string inClothes(const std::string& model, int id, int headwear = Headwear::None) {
        constexpr unsigned cloth[] = {Side::Green, Side::Red, Side::Blue};
        return model.empty() ? "" : wearing(dressed(model, cloth[orFirst(id) - 1]), headwear);
    }
};
