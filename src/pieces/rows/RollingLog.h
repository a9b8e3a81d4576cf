// Shows what other players have won. If there are too many lines, they scroll by one each second, endlessly.
//
//   Field<RollingLog> log{this, "log"};
//   log->show(info.logs);                // texts from the server, with their colours
//   log->add(tr("…", name, item));       // becomes the next line
//
// It shows four lines, or as many as fit into the "size" that a layout file gives it, up to eight.
#pragma once
#include "core/panels/BaseBehaviour.h"

class RollingLog : public BaseBehaviour {
public:
    static constexpr int most = 8;
    Fields<Label> line{this, "line#", most, Hidden};
    void show(std::vector<std::string> lines);
    void add(const std::string& line);
    void onEnable() override { go(); }
    void onDisable() override { cancelInvokes(); }

private:
    size_t room() const; // number of lines that fit
    void go();
    void roll();
    void write();
    std::vector<std::string> lines_;
};
