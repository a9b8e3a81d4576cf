#include "core/TakenTools.h"
#include "core/LoginMsg.h"
#include "engine/Process.h"

TakenTools& TakenTools::now() { return Process::now().one<TakenTools>(); }

std::string TakenTools::getSign(std::string_view text) {
    std::string all(text);
    for (char& c : all) c = char(c | (c >= 'A' && c <= 'Z') << 5);
    return LoginMsg::GetMD5(all += now().salt).substr(0, 4);
}
