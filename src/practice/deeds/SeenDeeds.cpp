// The first dot on a door goes out when the player looks behind it. The client does that by itself, and what the panel
// then asks for tells the server, so that the next sign-in doesn't light the dot again.
#include "practice/Deed.h"

template <size_t length> struct SwitchName {
    char text[length];
    constexpr SwitchName(const char (&name)[length]) { std::copy_n(name, length, text); }
};

template <SwitchName name, int fresh, int seen> static void see(Deed& d) {
    if (d.role.number(name.text) == fresh) d.role.set(name.text, seen);
}

static void seeWeek(Deed& d) {
    see<"act_crazy7", 1, 0>(d);
    d.change["act_crazy7"] = JsonObject(); // changes of this name tell tasks, and none has moved
}

Deeds SeenDeeds() {
    return {
        {"seen ActAnniversary.getDayInfo", see<"act_anniversary", 2, 1>},
        {"seen ActCollectCard.getinfo", see<"collect_card", 2, 1>},
        {"seen ActCrazy7.getinfo", seeWeek},
        {"seen ActForever.getinfo", see<"act_forever", 2, 1>},
        {"seen ActHeroBank.getinfo", see<"herobank", 2, 1>},
        {"seen ActHeroLimit.getinfo", see<"act_herolimit", 1, 2>},
        {"seen ActMagicalGirl.getinfo", see<"mgirl_tips", 1, 0>},
        {"seen ActMall.getinfo", see<"act_mall", 2, 1>},
        {"seen ActMallSpecial.getinfo", see<"act_mallsp", 2, 1>},
        {"seen ActManyGold.getinfo", see<"act_manygold", 1, 0>},
        {"seen ActPayMore.getinfo", see<"paymore", 2, 1>},
        {"seen ActPayOnce.getinfo", see<"payonce", 2, 1>},
        {"seen ActRedpacket.getinfo", see<"act_redpacket", 2, 1>},
        {"seen ActSpecial.getinfo", see<"act_special", 1, 2>},
        {"seen ActUpdate.getinfo", see<"act_update", 1, 2>},
        {"seen ActVote.getinfo", see<"vote", 2, 1>},
    };
}
