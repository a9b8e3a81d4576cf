// Plays the game by itself, as a finger would. What is asked for is answered between two frames, so that the same
// happens each time, however busy the machine is.
//   Guide guide(practice, process, options.clock);
//   guide.open(row);    // a panel that the features list (core/panels/PanelList.h)
//   guide.rest(2);
#pragma once
#include "core/panels/PanelList.h"
#include "engine/Process.h"

class Practice;

class Guide {
public:
    // clock: that of the practice side. If it stands, sixty frames are a second for both sides; 0: it goes on by
    // itself.
    Guide(Practice& practice, Process& process, double clock);
    virtual ~Guide() = default;
    virtual void frame();
    void frames(int count);
    void rest(double seconds = .2);
    void pass(double seconds); // at once
    void press(Node& n);
    static Node* seek(Node& in, std::string_view path); // wherever it is shown there; null: nowhere
    Node* shown(std::string_view kind) const;           // the same, by its class
    Node* open(const PanelList::Row& row);              // null: it did not come

    // Opens every panel, and calls "look" at each screen that has come to rest; "wanted" can leave some out by their
    // names. False: a screen did not come, and the log tells why.
    bool showAround(const std::function<void(const std::string& screen, Node& page)>& look,
        const std::function<bool(const std::string& screen)>& wanted = {});
    // Opens the panel of this name and leaves the game there, for the grown role or for the one on the newest server.
    // Returns why that role can't open it, and the game is in the town; empty: it is open. Throws if there is no such
    // panel, or no way into the town.
    enum Who { Grown, Newest };
    std::string leaveAt(const std::string& panel, Who who = Grown);

protected:
    void begin(); // with a new process

private:
    using Look = std::function<void(const std::string& screen, Node& page)>;
    // Calls "panels" with the panels of each scene that has some; when it returns false the walk ends there. False: a
    // screen did not come.
    bool walk(Who who, const Look& look, const std::function<bool(const PanelList&)>& panels);
    Node* await(const std::function<Node*()>& find, double patience);
    Node* await(const std::string& what, const std::function<Node*()>& find);
    std::vector<Ref<Node>> pages() const;
    bool show(const PanelList::Row& row, const Look& look);
    void greet(const PanelList& here, const PanelList::Row& row);
    void closeNews();
    Practice& practice_;
    Process& process_;
    const std::shared_ptr<double> clock_; // the process may outlive its guide
    int frames_ = 0;
    std::string said_; // the last toast since a panel was to open
};
