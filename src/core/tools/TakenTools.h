// Signatures: a few digits over a text and a salt, by which servers tell what this client built from what others did.
#pragma once
#include "engine/tree/Node.h"

class TakenTools : public Component {
public:
    static TakenTools& current();
    static std::string getSign(std::string_view text); // 4 hexadecimal digits; the case of letters makes no difference
    std::string salt;                                  // from the settings; the servers hold the same
    void onCreate() override;
};
