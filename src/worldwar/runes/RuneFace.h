// The picture of a rune: the sign of its suit on its form.
//   Field<RuneFace> runeIcon{this, "runeIcon"};     runeIcon->show(rune.info());
#pragma once
#include "engine/widgets/Widgets.h"

struct wow_rune_info;

class RuneFace : public Sprite {
public:
    void show(const wow_rune_info& rune);
    Visual* copy() const override;

protected:
    void paint(Canvas&, const std::string& name, Color tint) override;

private:
    std::string sign_;
    int shape_ = 0;
};
