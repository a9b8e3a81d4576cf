// What brings up each panel of a feature, so that all of them can be looked at: by the test that opens every panel, and
// by "./run --pictures DIR". A feature hands in a line for each of its panels, in its part of the hub:
//
//   void ItemsHub::panels(PanelList& all) {
//       all.add("BagPanel", [this] { showBagPanel(); });                          // its opener
//       all.add("BagPanel.pieces", [this] { showBagPanel(); }).press("tabBtn2");  // another side of it
//       all.add("BagPanel.sale", [this] { showBagPanel(); }).press("tabBtn2").press("sellBtn"); // behind two buttons
//       all.push("GiftPanel", "Role.gift", R"({"res": "3:bread:5"})");            // the server says something
//       all.made<QueuePanel>("QueuePanel", [](auto& panel) { panel.show(120); }); // made directly: no way leads to it
//   }
//
// What a panel asks for is answered by the practice side (src/practice/replies). A panel that is part of another one
// comes up with it and needs no line.
#pragma once
#include "core/session/GameSocket.h"
#include "core/tools/ToolKit.h"
#include "engine/tree/Scenes.h"

class PanelList {
public:
    struct Row {
        std::string name; // the class; behind a dot, which side of it
        std::function<void()> open;
        std::vector<std::string> buttons = {}; // pressed in it then, in this order
        float rest = .7f; // seconds until all that comes in has come to rest, after each button too

        Row& press(std::string path) {
            buttons.push_back(std::move(path));
            return *this;
        }
        Row& after(float seconds) {
            rest = seconds;
            return *this;
        }
        std::string kind() const { return name.substr(0, name.find('.')); }
    };
    Row& add(std::string name, std::function<void()> open) {
        return rows_.emplace_back(Row{std::move(name), std::move(open)});
    }
    Row& push(std::string name, const std::string& command, std::string_view data, std::string_view change = "");
    template <class T> Row& made(std::string name, std::function<void(T&)> show = {}) {
        return add(std::move(name), [show] {
            T& panel = ToolKit::loadPrefab<T>(*Process::current().scenes().scene());
            panel.node().depth = 10; // as the hub's windows: above the bars
            if (show) show(panel);
            panel.setActive(true);
        });
    }
    const std::vector<Row>& rows() const { return rows_; }

private:
    std::vector<Row> rows_;
};
