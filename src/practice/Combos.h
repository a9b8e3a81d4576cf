// Combos work as soon as the player owns all their heroes. A deed that changes who is there tells which ones have
// started or ended:
//   Combos combos(d);
//   d.join(1027);
//   combos.tellChanges();
#pragma once
#include "practice/Deed.h"
#include <set>

struct combine_skill_info;

namespace practice {

class Combos {
public:
    explicit Combos(Deed& d) : d_(d), before_(complete(d)) {}
    void tellChanges();
    static int64_t power(Deed& d); // of all that work
    static int64_t power(const combine_skill_info& combo);

private:
    static std::set<int> complete(Deed& d);
    Deed& d_;
    std::set<int> before_;
};

} // namespace practice
