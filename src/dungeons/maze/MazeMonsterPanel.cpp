#include "dungeons/maze/MazeMonsterPanel.h"
#include "core/models/DataManager.h"
#include "core/models/RoleData.h"
#include "core/session/GameSocket.h"
#include "data/CacheData.h"

void MazeMonsterPanel::show(const fb_event& info, MazePlace at) {
    at_ = at;
    descTxt->set(tr("MazeMonsterPanel.descTxt", Cache->getDescByCpi(Data->role->cpi, info.cpi)));
    meet(info.event_des, info.model_left, info.model);
    stage->set("mazeExit" + std::to_string(std::clamp(int(Data->of<MazeData>().type), 1, 3)));
}

void MazeMonsterPanel::finish() {
    setActive(false);
    Socket->Ask(CMD.Maze_run, {{"row", at_.row}, {"col", at_.col}});
}
