// Shows pictures by the names that the server and the design tables use. A name without a picture file is painted
// (engine/draw/Art.h).
#pragma once
#include "engine/widgets/Widgets.h"

struct ItemInfo;

class ArtLoader {
public:
    static constexpr const char* missing = "99999"; // shown instead of an unknown icon

    // These return false for an unknown icon.
    static bool showIcon(Sprite& to, const std::string& id);
    static bool showSkillIcon(Sprite& to, const std::string& id) { return showIcon(to, id); }
    static bool showHeadIcon(Sprite& to, const std::string& id); // id: the model of a hero or monster
    static bool showItemIcon(Sprite& to, const std::string& id) { return showIcon(to, id); }
    static bool showItemIcon(Sprite& to, const ItemInfo& item); // a hero card shows the hero

    // Large pictures.
    static std::string getTexture2D(const std::string& name, const std::string& folder) { return folder + "_" + name; }
    static std::string getBattleBg(const std::string& name) { return getTexture2D(name, "BattleBg"); }
    static std::string getBattleEffect(const std::string& name) { return getTexture2D(name, "BattleEffect"); }
    static std::string getLeagueEventBg(const std::string& name) { return getTexture2D(name, "leagueWar"); }
    static std::string getLeagueBg(const std::string& name) { return getTexture2D(name, "leagueBg"); }
    static std::string getUIBg(const std::string& name) { return getTexture2D(name, "UIbg"); }
    static std::string getLogin(const std::string& name) { return getTexture2D(name, "Login"); }
    static std::string getBackGround(const std::string& name) { return getTexture2D(name, "Backgrounds"); }
    static std::string getMysteryBg(const std::string& name) { return getTexture2D(name, "MysteryBg"); }
    static void showMapTexture(Texture& to, const std::string& name) { to.set(getBackGround(name)); }
    static void showSecMapTexture(Texture& to, const std::string& name) { to.set(getMysteryBg(name)); }
    static void showLoginTexture(Texture& to, const std::string& name) { to.set(getLogin(name)); }
    static void showBattleEffect(Texture& to, const std::string& name) { to.set(getBattleEffect(name)); }
    static void showUIbgTexture(Texture& to, const std::string& name) { to.set(getUIBg(name)); }
    static void showWorldWarTexture(Texture& to, const std::string& name) { to.set(getTexture2D(name, "worldWar")); }
    static void showGemIcon(Texture& to, const std::string& name) { to.set(getTexture2D(name, "GemIcon")); }

    static void showSkillEffect(Sprite& at, const std::string& skill); // shows a hit once: it grows and fades
};
