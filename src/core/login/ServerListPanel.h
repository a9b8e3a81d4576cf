// The list of game servers: those where the player has a role, and all of them.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/login/ServerInfo.h"

class ServerSelectPanel;

// How a server's state is shown: an icon before its name and a word behind it.
struct ServerMark {
    std::string icon, name; // name: the title with the word, coloured
    explicit ServerMark(const ServerInfo& info);
};

// One server: its number, its name and how busy it is.
class ServerListItem : public BaseBehaviour {
public:
    Field<Button> self{this, ""};
    Field<Sprite> stateIcon{this, "stateIcon"};
    Field<Label> shortTxt{this, "shortTxt"}, nameTxt{this, "nameTxt"};
    void show(const ServerInfo& info, ServerSelectPanel* serverSelect);
};

class ServerListPanel : public BaseBehaviour {
public:
    Field<Button> closeBtn{this, "closeBtn"};
    Field<Label> recentloginTxt{this, "recentloginTxt"};
    Field<DynamicScrollView<ServerListItem>> selfList{this, "selfList"};
    Field<Label> allserverTxt{this, "allserverTxt"};
    Field<DynamicScrollView<ServerListItem>> allList{this, "allList"};
    Link<ServerSelectPanel> serverSelect{this};

    void onCreate() override;
    void show();
    void renew(); // shows the new list while the panel is open

private:
    void close();
};
