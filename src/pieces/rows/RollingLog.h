// Lines of what others have won. When there are more than have room they roll by, one each second, again and again.
//
//   Field<RollingLog> log{this, "log"};
//   log->show(info.logs);                // as the server tells them: texts with their colours
//   log->add(tr("…", name, item));       // what has just happened comes up next
//
// It shows four lines. In a layout file that gives it another "size" there are as many as stand in that, up to eight.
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
    size_t room() const; // for so many
    void go();
    void roll();
    void write();
    std::vector<std::string> lines_;
};
