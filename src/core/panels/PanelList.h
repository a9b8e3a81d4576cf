// Tells how to open each panel of a feature. The test that opens every panel and "./run --pictures DIR" use it. A
// feature lists its panels in its part of the hub:
//   void ItemsHub::panels(PanelList& all) {
//       all.add("Bag", [this] { showBagPanel(); });                               // its opener
//       all.add("Bag.pieces", [this] { showBagPanel(); }).press("tabBtn4");       // another state of it
//       all.add("Bag.puzzle", [this] { showBagPanel(); }).press("tabBtn4").press("scroll/#2"); // two taps away
//       all.add("GiftPanel");                                                     // opened by what the server says
//       all.made<QueuePanel>("QueuePanel", [](auto& panel) { panel.show(120); }); // nothing in the game opens it
//   }
//
// The practice side answers what the panels ask for (src/practice/replies). What the server says by itself, once a row
// is open, stands in a file with the row's name, src/practice/samples/GiftPanel.json:
//   [{"after": 0.5, "command": "Role.gift", "data": {"res": "3:bread:5"}}]
// A panel that is part of another one needs no line.
#pragma once
#include "core/session/GameSocket.h"
#include "core/tools/ToolKit.h"
#include "engine/tree/Scenes.h"

class PanelList {
public:
    struct Row {
        std::string name; // class name; a word after a dot names the state
        std::function<void()> open;
        std::vector<std::string> buttons = {}; // pressed in this order after opening
        float rest = .7f; // seconds until all movement has ended, after opening and after each button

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
    Row& add(std::string name) {
        return add(std::move(name), [] {});
    }
    Row& add(std::string name, std::function<void()> open) {
        return rows_.emplace_back(Row{std::move(name), std::move(open)});
    }
    template <class T> Row& made(std::string name, std::function<void(T&)> show = {}) {
        return add(std::move(name), [show] {
            T& panel = ToolKit::loadPrefab<T>(*Process::current().scenes().scene());
            panel.node().depth = 10; // as deep as the hub's windows: above the bars
            if (show) show(panel);
            panel.setActive(true);
        });
    }
    const std::vector<Row>& rows() const { return rows_; }

private:
    std::vector<Row> rows_;
};
