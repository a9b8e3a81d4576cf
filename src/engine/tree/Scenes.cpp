#include "engine/tree/Scenes.h"
#include "engine/Process.h"
#include "engine/draw/Canvas.h"

void Scenes::add(std::string name, Builder build, std::vector<Ahead> pictures) {
    all_[std::move(name)] = {std::move(build), std::move(pictures)};
}

void Scenes::load(std::string_view name) {
    next_ = name;
    loading_ = nullptr;
}

std::shared_ptr<SceneLoading> Scenes::prepare(std::string_view name) {
    loading_ = std::make_shared<SceneLoading>(SceneLoading{std::string(name)});
    painting_ = false;
    return loading_;
}

void Scenes::step() {
    if (loading_) {
        auto scene = all_.find(loading_->name);
        size_t all = scene == all_.end() ? 0 : scene->second.pictures.size();
        if (all && !std::exchange(painting_, true)) process_.picture().prepare(scene->second.pictures);
        size_t left = all ? std::min(all, process_.picture().preparing()) : 0;
        // Without this, rounding could leave it just below .9, for which the loading screen waits.
        loading_->progress = left ? .9f * float(all - left) / float(all) : .9f;
        if (!left && loading_->activate) {
            loading_->progress = 1;
            next_ = loading_->name;
            loading_ = nullptr;
        }
    }
    if (!next_.empty()) change(std::exchange(next_, {}));
}

void Scenes::change(const std::string& name) {
    auto scene = all_.find(name);
    if (scene == all_.end()) return process_.log.error("no scene \"" + name + "\"");
    if (scene_) scene_->destroyNow();
    active_ = name;
    Node& fresh = process_.root().child(name);
    fresh.size = process_.canvasSize();
    scene_ = &fresh;
    try {
        scene->second.build(fresh);
    } catch (const std::exception& e) { // the program goes on with an incomplete scene
        process_.log.error("scene \"" + name + "\": " + e.what());
    }
}
