#include "engine/Http.h"

struct Http::Work {};
Http::Http(Log&) : work_(std::make_unique<Work>()) {}
Http::~Http() = default;
void Http::deliver() {}
