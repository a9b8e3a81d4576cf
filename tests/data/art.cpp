// Icons by the names that the server and the design tables use.
#include "TestClient.h"
#include "data/ItemInfo.h"
#include "data/ResourceManager.h"
#include "engine/system/Log.h"
#include <gtest/gtest.h>

namespace {

TEST(Icons, WhatNobodyKnowsHasAPictureOfItsOwn) {
    TestClient client;
    client.design(
        R"({"item_info":[{"id":"card","type":4,"icon":"tobi"},{"id":"bread","type":10,"icon":"bread"},{"id":"odd","icon":"no such"}]})");
    auto& sprite = client.make<Sprite>("icon");
    struct {
        const char *item, *shows;
    } cases[] = {{"card", "head_tobi"}, {"bread", "bread"}, {"odd", "99999"}, {"gone", "99999"}};
    for (auto& c : cases) {
        EXPECT_EQ(Services::Res->showItemIcon(sprite, ItemInfo::createItemInfoByBaseId(c.item, 1)),
            std::string(c.shows) != "99999");
        EXPECT_EQ(sprite.name(), c.shows) << c.item;
    }
    EXPECT_EQ(client.errors().size(), 1u) << "the name on no list";
}

} // namespace
