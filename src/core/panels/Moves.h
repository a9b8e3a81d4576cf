// Motions in sequence: an entrance, a blow, a film. A row names the part, its motion, from, to, duration and delay.
//
//   Field<Moves> moves{this, ""};
//   moves->play({{bg, Motion::Scale, Vec2{1, .1f}, Vec2{1, 1}, .1f}, {ring, Motion::Turn, 0, 30, 1, .2f}})
//       .then({{title, Motion::Alpha, 0, 1, .3f}})
//       .after(1.5f, {this, &AwardPanel::close});
//   if (moves->playing()) return moves->finish(); // a tap brings everything to its end
//
// They belong to the node on which they are declared: they pause while it is hidden and go with it. Several sequences
// of one panel are declared on several of its nodes.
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
    // The first start value of a part holds from the first moment, also while it waits; {} starts from what it finds.
    // A hidden part is shown when it begins to move.
    struct Row {
        Part part;
        Motion motion;
        std::optional<Amount> from;
        Amount to;
        float length = 0, delay = 0;
        Ease ease = Ease::Out;
    };
    using Rows = std::vector<Row>;

    Moves& play(Rows rows); // what was still under way stays where it is
    Moves& then(Rows rows) { return after(0, std::move(rows)); }
    Moves& then(Handler<> call) { return after(0, std::move(call)); }
    Moves& together(Rows rows) { return add(begin_, std::move(rows)); } // with the rows or the call named before
    Moves& together(Handler<> call) { return add(begin_, std::move(call)); }
    Moves& after(float seconds, Rows rows) {
        return add(end_ + seconds, std::move(rows));
    } // since all before has ended
    Moves& after(float seconds, Handler<> call) { return add(end_ + seconds, std::move(call)); }

    bool realTime = false; // Goes on at its own pace whatever the time scale is, also while that is 0.
    bool playing() const { return !steps_.empty(); }
    void finish(); // all parts stand where they end, and the calls run; what these add is played as usual
    void stop();   // all parts stay where they are, and no call runs
    void onUpdate() override;
    void onHalt() override { stop(); }

private:
    struct Step {
        double at;
        unsigned number;
        Handler<> call; // or a row
        std::optional<Row> row;
        bool begun = false;
    };
    Moves& add(double at, Rows rows);
    Moves& add(double at, Handler<> call);
    void insert(Step step);
    void advance();
    void begin(Step& step);
    bool show(const Step& step) const;
    std::vector<Step> steps_; // in the order of their times
    double time_ = 0, begin_ = 0, end_ = 0;
    unsigned added_ = 0, stops_ = 0;
};
