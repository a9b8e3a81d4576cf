// Signatures: a few digits, made from a text and a secret salt. By them servers recognise what this client has sent.
#pragma once
#include "engine/tree/Node.h"

class TakenTools : public Component {
public:
    static TakenTools& current();
    static std::string getSign(std::string_view text); // 4 hexadecimal digits; upper and lower case give the same
    std::string salt;                                  // from the settings; the servers have the same salt
    void onCreate() override;
};
