// The two benches below the formation. The painter and the list of heroes who sit on them share this.
#pragma once

struct Benches {
    static constexpr float line = 162; // from one to the other
    static constexpr float grain = 92; // the boards look the same after this distance
};
