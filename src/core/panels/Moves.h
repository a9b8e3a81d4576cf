// Plays motions one after the other: an entrance, a blow, a film. A row has: part, motion, from, to, seconds, delay.
//
//   Field<Moves> moves{this, ""};
//   moves->play({{bg, Motion::Scale, Vec2{1, .1f}, Vec2{1, 1}, .1f}, {ring, Motion::Turn, 0, 30, 1, .2f}})
//       .then({{title, Motion::Alpha, 0, 1, .3f}})
//       .after(1.5f, {this, &AwardPanel::close});
//   if (moves->playing()) return moves->finish(); // a tap skips to the end
//
// The motions belong to the node of the field: they pause while it is hidden and end with it. If a panel plays several
// sequences at the same time, each needs a field on another node.
#pragma once
#include "engine/tree/Fields.h"
#include "engine/tree/Motion.h"
#include <optional>
#include <vector>

class Moves : public Component {
public:
    struct Part { // any field of a panel, or what it refers to
        Part(Node& n) : node(&n) {}
        Part(const Component& c) : node(&c.node()) {}
        Part(const Ref<Node>& n) : node(n) {}
        template <std::derived_from<Component> T> Part(const Ref<T>& c) : node(c ? &c->node() : nullptr) {}
        Ref<Node> node;
    };
    // A part takes its first start value at once, even if the motion begins later; {} means: start from the current
    // value. A hidden part is shown when its motion begins.
    struct Row {
        Part part;
        Motion motion;
        std::optional<Amount> from;
        Amount to;
        float length = 0, delay = 0;
        Ease ease = Ease::Out;
    };
    using Rows = std::vector<Row>;

    Moves& play(Rows rows); // replaces a running sequence; its parts stay where they are
    Moves& then(Rows rows) { return after(0, std::move(rows)); }
    Moves& then(Handler<> call) { return after(0, std::move(call)); }
    Moves& together(Rows rows) { return add(begin_, std::move(rows)); } // at the same time as the last rows or call
    Moves& together(Handler<> call) { return add(begin_, std::move(call)); }
    Moves& after(float seconds, Rows rows) {
        return add(end_ + seconds, std::move(rows));
    } // counted from the end of everything before
    Moves& after(float seconds, Handler<> call) { return add(end_ + seconds, std::move(call)); }

    bool realTime = false; // Ignores the time scale, also when that is 0.
    bool playing() const { return !steps_.empty(); }
    void finish(); // Moves all parts to their end and runs the calls. Steps that these add are played normally.
    void stop();   // All parts stay where they are; no call runs.
    void onUpdate() override;
    void onHalt() override { stop(); }

private:
    struct Step {
        double at;
        unsigned number;
        Handler<> call; // empty if the step is a row
        std::optional<Row> row;
        bool begun = false;
    };
    Moves& add(double at, Rows rows);
    Moves& add(double at, Handler<> call);
    void insert(Step step);
    void advance();
    void begin(Step& step);
    bool show(const Step& step) const;
    std::vector<Step> steps_; // sorted by time
    double time_ = 0, begin_ = 0, end_ = 0;
    unsigned added_ = 0, stops_ = 0;
};
