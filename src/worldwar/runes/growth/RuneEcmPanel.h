// Enchanting and recasting runes. The rune is the heart of a flower, and each enchant is a moth that hatches from a
// cocoon. Recasting turns the moth into a cocoon again. The new enchant is random.
#pragma once
#include "worldwar/runes/growth/RuneWorkPage.h"

class RuneEcmPanel : public RuneBowlPage {
public:
    static constexpr int most = WorldWarRuneData::mostEnchants;
    Field<Sprite> flower{this, "flower"};
    Fields<Sprite> wings{this, "wings#", most, Hidden};
    Fields<Button> wingsBtn{this, "wings#", most, Hidden};
    Fields<Sprite> cocoon{this, "cocoon#", most, Hidden};
    Fields<Label> secondProList{this, "proTxt#", most, Hidden};
    Field<Sprite> halo{this, "halo", Hidden}; // marks the enchant chosen for recasting
    Field<Sprite> silk{this, "silk", Hidden}, beam{this, "beam", Hidden}, dusk{this, "dusk", Hidden};
    Field<Button> btnEcm{this, "btnEcm"};
    Field<Label> actTxt{this, "btnEcm/actTxt"};
    Field<PriceTag> constTxt{this, "btnEcm/constTxt"};
    void dress(RuneBowl& bowl, const RuneInfo& rune) const override;
    void onCreate() override;

protected:
    void showRune(const RuneInfo* rune) override;
    void arrange() const override;

private:
    bool canRes(const RuneInfo& rune) const { return rune.room() > 0 && rune.enchant >= rune.room(); }
    int slotOf(const RuneInfo& rune) const;
    void placeMoths(int room);
    void choose(int slot);
    void act();
    void enchanted(const Message& msg, int slot, bool again);
    void hatch(int slot, bool again);
    std::map<int, int> proSlot_; // enchant chosen for recasting, by rune
};
