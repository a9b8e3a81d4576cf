// Brings art and design data up to date.
#pragma once
#include "core/SceneSingleton.h"

struct HttpRequest;

class ResourceManager : public SceneSingleton<ResourceManager> {
public:
    using Progress = Handler<int>; // whole percents; 100: done
    bool hasCache = false;         // there is design data

    void syncResource(Label& showTxt, Progress callback); // at the start: the art

private:
    void checkBundles();
    Ref<Label> showTxt;
    Progress callback;
    bool debugMode = true; // art is at hand
    std::vector<std::shared_ptr<HttpRequest>> bundles_;
};
