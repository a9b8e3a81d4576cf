// "Keep what was told, then show it", in a row of Replies.h:
//   {CMD.ActForever_getinfo, told(this, &PromotionData::actForever, &ActForeverPanel::show), Replies::State},
//
// What is kept is a member of a model. A function of the model, such as one that checks the answer, gets its data.
// Without a third argument it is only kept.
#pragma once
#include "core/models/DataManager.h"
#include "core/session/GameSocket.h"

template <class Panel, class Model, class Kept> GameSocket::SocketCallback told(Panel* panel, Kept Model::* kept,
    void (std::type_identity_t<Panel>::*then)() = nullptr) {
    return {panel, [=](const Message& msg) {
                auto& model = Services::Data->of<Model>();
                if constexpr (std::is_function_v<Kept>)
                    (model.*kept)(msg.data());
                else
                    model.*kept = msg.as<Kept>();
                if (then) (panel->*then)();
            }};
}
