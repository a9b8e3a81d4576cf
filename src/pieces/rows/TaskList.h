// A list of tasks or rewards. Each row shows what to do, the progress and the reward. Its single button claims the
// reward, leads to where the task is done, or shows the state.
//
//   Field<TaskList> list{this, "list"};
//
//   std::vector<Task> tasks;
//   for (auto& aim : aims)
//       tasks.push_back({
//           .title = aim.desc,
//           .num = aim.num,
//           .max = aim.max,
//           .res = aim.res,
//           .state = ClaimButton::State(aim.state),
//           .claim = {CMD.ActTarget_reward, {{"id", aim.id}}},
//       });
//   list->fill(tasks);
//
// After a tap, the list sends the request and marks the row when the answer has come. Further taps wait in line. The
// list always stands in its order, so a claimed row makes room at once.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/ClaimButton.h"
#include "engine/system/Json.h"
#include "pieces/forward.h"

struct Message;

struct Task {                 // Members that are not set are not shown. Use plain() for texts of other players.
    std::string ground, icon; // pictures: of the row's background, and beside the text
    int pin = 130;            // its hue, in a list of notes
    std::string title, tag;   // tag: one or two words beside the title
    std::string text;         // below the title
    int64_t num = 0, max = 0; // progress and goal, shown as a bar
    std::string res;          // the reward, as a reward text
    ClaimButton::State state = ClaimButton::NotYet;
    struct Claim { // the request, as for Socket->AskInTurn
        std::string_view command;
        JsonObject data = {};
        Handler<const Message&> then = {}; // the list has marked the row already
    } claim;
    std::string menu; // name of the menu entry where the task is done
    Handler<> go;     // called instead of opening the menu

    std::string identity() const; // made of "claim", by which the server knows the reward
};

// A row of a TaskList.
class TaskItem : public BaseBehaviour {
public:
    Field<Sprite> bg{this, "bg"}, icon{this, "icon"};
    Field<Label> titleTxt{this, "titleTxt"}, tagTxt{this, "tagTxt"}, descTxt{this, "descTxt"};
    Field<ItemGrid> rewards{this, "rewards"};
    Field<ClaimButton> getBtn{this, "getBtn"};
    Field<Button> goBtn{this, "goBtn"};
    Field<Label> goTxt{this, "goBtn/Label"};
    void show(const Task& task);
    void onCreate() override;

private:
    void go();
    Around<class TaskList> list_{this};
    Task task_;
};

class TaskList : public DynamicScrollView<TaskItem> {
public:
    TaskList() { inOrder = true; }
    enum Order { ClaimableFirst, AsGiven }; // claimed ones are last
    Order order = ClaimableFirst;
    bool notes = false; // each row is a note that hangs on a board by its pin, and not a card with a ground
    // For a list whose rows are things in a place: called for each row, to add what belongs to the scene.
    Handler<TaskItem&, const Task&> dress;
    void fill(std::vector<Task> tasks);   // scrolls to the start
    void update(std::vector<Task> tasks); // the scroll position stays
    void claim(const Task& task);         // called by the button of a row

private:
    std::vector<Task> ordered() const;
    void mark(const std::string& task); // task: its identity()
    std::vector<Task> tasks_;
};
