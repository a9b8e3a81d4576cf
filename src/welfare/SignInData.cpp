#include "welfare/SignInData.h"

void SignInData::init(Json data) {
    list = JsonValue();
    initData(data);
}

void SignInData::sign(Json data) {
    initData(data);
    JsonObject claimed = Json(list.get()).members();
    claimed[data["pos"].text()] = 1;
    list = JsonValue(std::move(claimed));
}
