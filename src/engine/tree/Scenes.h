// The scenes of the program. There is one at a time, a node under the root; it is built when it is loaded and destroyed
// when the next one comes.
#pragma once
#include "engine/draw/Ahead.h"
#include "engine/tree/Node.h"
#include <map>

struct SceneLoading { // a scene that is prepared while another is shown
    std::string name;
    float progress = 0; // 0.9: ready, waiting for activate
    bool activate = false;
};

class Scenes {
public:
    explicit Scenes(Process& process) : process_(process) {}
    using Builder = std::function<void(Node& scene)>;
    void add(std::string name, Builder build, std::vector<Ahead> pictures = {});
    void load(std::string_view name); // at the end of this frame
    std::shared_ptr<SceneLoading> prepare(std::string_view name);
    const std::string& active() const { return active_; }
    Node* scene() const { return scene_.get(); }
    void step(); // at the end of each frame

private:
    struct Scene {
        Builder build;
        std::vector<Ahead> pictures;
    };
    void change(const std::string& name);
    Process& process_;
    std::map<std::string, Scene, std::less<>> all_;
    std::string active_, next_;
    Ref<Node> scene_;
    std::shared_ptr<SceneLoading> loading_;
    bool painting_ = false;
};
