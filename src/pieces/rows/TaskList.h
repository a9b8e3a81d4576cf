// A list of tasks or rewards. Each row says what is to be done, how far it is and what it brings, and has one button:
// it claims, leads to where the task is worked on, or tells how it stands.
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
// The list asks for what was tapped, one after the other, and marks each row once its answer has come.
#pragma once
#include "core/lists/DynamicScrollView.h"
#include "core/panels/BaseBehaviour.h"
#include "core/panels/ClaimButton.h"
#include "engine/system/Json.h"
#include "pieces/forward.h"

struct Message;

struct Task { // What is left out takes no room. Texts may be coloured: plain() takes in those of others.
    std::string ground, icon; // pictures: behind the row, and on it
    std::string title, tag;   // tag: a word or two beside the title
    std::string text;         // below it
    int64_t num = 0, max = 0; // so far, and needed: a bar
    std::string res;          // what it brings: a reward text
    ClaimButton::State state = ClaimButton::NotYet;
    struct Claim { // as Socket->AskInTurn takes it
        std::string_view command;
        JsonObject data = {};
        Handler<const Message&> then = {}; // The row is marked already: for what else is different now.
    } claim;
    std::string menu; // leads there until it is done: the name of a menu entry
    Handler<> go;     // or does this

    std::string identity() const; // what claims it: the server knows a reward by that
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
    enum Order { ClaimableFirst, AsGiven }; // what was claimed stands last
    Order order = ClaimableFirst;
    void fill(std::vector<Task> tasks);   // seen from the first one
    void update(std::vector<Task> tasks); // what the player looks at stays in view
    void claim(const Task& task);         // what the button of a row does

private:
    std::vector<Task> ordered() const;
    void mark(const std::string& task); // by its identity
    std::vector<Task> tasks_;
};
