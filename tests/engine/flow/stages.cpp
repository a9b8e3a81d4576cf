// Panels that begin with a scene.
#include "engine/Process.h"
#include "engine/draw/Art.h"
#include "engine/flow/Audit.h"
#include "engine/flow/Layouts.h"
#include "engine/widgets/Stage.h"
#include <gtest/gtest.h>

namespace {

struct Stool : Component {
    Field<Animation> model{this, "model"};
    Field<Label> nameTxt{this, "nameTxt"};
};

struct ChestPanel : Component { // with a figure
    Field<Animation> model{this, "model"};
};

struct NotePanel : Component {
    Field<Label> title{this, "title"}, noteTxt{this, "noteTxt"};
};

struct HallPanel : Component {
    Field<Stage> stage{this, "stage"};
    Field<Label> titleTxt{this, "titleTxt"};
    Field<Button> closeBtn{this, "closeBtn"}, okBtn{this, "okBtn"};
    Field<Sprite> table{this, "table"}, flag{this, "flag"};
    Fields<Stool> seats{this, "seat#", 3};
    Field<List> list{this, "list"};
};

struct Hall : testing::Test {
    Process p;
    HallPanel* panel = nullptr;
    HallPanel& open(const std::string& size) {
        p.texts = [](std::string_view key) { return key.ends_with("Txt") || key.ends_with("Btn") ? "大厅" : ""; };
        p.art().read(R"({"sprites": {"greatHall": {"kind": "town"}, "table": {"kind": "chest"}}})", "hall.json");
        p.layouts().read(R"({"HallPanel": {"stage": {"sprite": "greatHall")" + size + R"(},
                "seat#": {"places": [[0, 200], [-90, 150], [90, 240]], "size": [90, 120]},
                "table": {"at": [0, 120], "size": [300, 60], "sprite": "table", "layer": 1},
                "~plate": {"at": [0, 300], "size": [300, 60], "look": "plate", "layer": 1, "depth": -2},
                "flag": {"at": [0, 300], "size": [40, 40], "sprite": "table", "layer": 1, "depth": -1}},
            "Stool": {"nameTxt": {"at": [0, -50], "size": [80, 26]}}})",
            "Hall.json");
        panel = &p.root().child("HallPanel").add<HallPanel>();
        for (int i = 0; i < 4; ++i)
            panel->list->node().child("row").child("nameTxt").add<Label>().set("骑士");
        p.step(.1);
        return *panel;
    }
    float lower(const Component& c) const { return c.node().pos().y - c.node().size.y / 2; }
    float upper(const Component& c) const { return c.node().pos().y + c.node().size.y / 2; }
};

TEST_F(Hall, TheRestFollowsBelowAScene) {
    auto& hall = open(R"(, "size": [640, 500])");
    for (int more : {0, 250}) { // higher windows give more room to both the scene and the list
        p.fitCanvas(640, 1136 + more);
        p.arrange();
        EXPECT_EQ(upper(*hall.stage), float(1136 + more) / 2);
        EXPECT_EQ(lower(*hall.stage), 68);
        EXPECT_LT(upper(*hall.list), 68);
        EXPECT_GT(lower(*hall.list), upper(*hall.okBtn));
        EXPECT_GT(lower(*hall.titleTxt), upper(hall.seats[2]));
        EXPECT_LT(upper(*hall.stage) - upper(*hall.closeBtn), 20);
        EXPECT_EQ(hall.seats[0].node().pos(), (Vec2{0, 200}));
        EXPECT_EQ(audit(hall.node()), std::vector<std::string>());
    }
    EXPECT_EQ(p.log.errors(), std::vector<std::string>());
}

TEST_F(Hall, ASceneWithoutAHeightFillsTheWindow) {
    auto& hall = open("");
    p.fitCanvas(640, 1386);
    p.arrange();
    EXPECT_EQ(hall.stage->node().size, (Vec2{640, 1386}));
    EXPECT_LT(lower(*hall.okBtn), -600);
}

TEST_F(Hall, WhoKeepsItStandsOnOneWindowOnly) {
    p.texts = [](std::string_view) { return "公告"; };
    p.art().read(R"({"models": {"bard": {}}})", "hall.json");
    auto open = [&](const char* name) -> Node& {
        Node& page = p.root().child(name);
        page.add<NotePanel>();
        page.dress.home = std::make_shared<Home>(Home{.keeper = "bard"});
        p.arrange();
        return page;
    };
    auto keeper = [](const Node& page) {
        const Node* n = page.find("~keeper");
        return n ? n->get<Animation>()->model : "";
    };
    Node& first = open("FirstPanel");
    EXPECT_EQ(keeper(first), "bard");
    EXPECT_EQ(keeper(open("SecondPanel")), "");
    first.setActive(false);
    EXPECT_EQ(keeper(open("ThirdPanel")), "bard");
}

TEST_F(Hall, WhoStandsLowerIsNearer) {
    auto& hall = open(R"(, "size": [640, 500])");
    auto depth = [&](int i) { return hall.seats[size_t(i)].node().depth; };
    EXPECT_GT(depth(1), depth(0));
    EXPECT_GT(depth(0), depth(2));
    EXPECT_LT(depth(1), 0) << "before the rest of the page";
    hall.seats[2].node().moveTo({90, 100}); // walks to the front
    p.step(.1);
    EXPECT_GT(depth(2), depth(1));
    // The table is in front of the people; their names are in front of the table.
    EXPECT_EQ(hall.seats[2].nameTxt->node().layer, 1);
    const int table = hall.table->node().depth;
    EXPECT_LT(table, depth(2));
    EXPECT_EQ(hall.flag->node().depth, -1) << "it belongs on its plate";
    hall.table->node().child("chest").add<ChestPanel>();
    p.step(.1);
    EXPECT_EQ(hall.table->node().depth, table) << "a window that opens from it doesn't make it one of them";
    hall.list->node().moveTo({0, 120});
    hall.list->node().child("row").child("model").add<Animation>();
    p.step(.1);
    EXPECT_EQ(hall.list->node().depth, 0) << "nor do figures in the rows of a list";
}

} // namespace
