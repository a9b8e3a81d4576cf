#include "Adventurer.h"
#include "practice/Practice.h"
#include <gtest/gtest.h>
#include <set>

Adventurer::Adventurer(Practice& practice, int server) : server_(server) {
    enter(practice);
    ask("Role.register", {{"roleName", "晨"}, {"major", 1}});
    enter(practice);
}

void Adventurer::enter(Practice& practice) {
    practice_ = &practice;
    line_ = std::make_unique<Visitor>(practice.port(server_));
    role = Json(line_->login("lin"))["data"].value();
}

void Adventurer::pass(double seconds) { practice_->pass(seconds); }

JsonValue Adventurer::ask(const std::string& command, const JsonObject& request) {
    JsonValue answer = line_->ask(command, request);
    for (auto& [name, value] : Json(answer)["change"].members())
        if (name != "cpi") role.as_object()[name] = value;
    return answer;
}

bool Adventurer::can(const std::string& command, const JsonObject& request) {
    return at(ask(command, request), "error").empty();
}

Json Adventurer::heroes() {
    heroes_ = line_->ask("RoleHero.getHeros");
    return Json(heroes_)["data"]["list"];
}

Json Adventurer::items() {
    items_ = line_->ask("RoleItem.list");
    return Json(items_)["data"]["list"];
}

int64_t Adventurer::power() {
    int64_t all = 0;
    for (auto& [pid, hero] : heroes().members())
        if (Json(hero)["pos"].big()) all += Json(hero)["cpi"].big();
    return all;
}

void Adventurer::fillPlaces() {
    std::set<int64_t> taken;
    std::vector<int64_t> resting;
    for (auto& [pid, hero] : heroes().members())
        if (const int64_t pos = Json(hero)["pos"].big())
            taken.insert(pos);
        else
            resting.push_back(std::stoi(pid));
    for (int pos = 1; pos <= places() && !resting.empty(); ++pos) {
        if (taken.contains(pos)) continue;
        ask("RoleTeam.sethero", {{"pid", resting.back()}, {"pos", pos}});
        resting.pop_back();
    }
}

void Adventurer::useAll(bool eats) {
    quests_ = line_->ask("Quest.getinfo");
    for (auto& [id, quest] : Json(quests_)["data"]["list"].members())
        if (Json(quest)["state"].number() == 1) ask("Quest.done", {{"id", std::stoi(id)}});
    for (bool more = true; more;) {
        more = false;
        for (auto& [id, item] : items().members()) {
            const std::string kind = Json(item)["sysid"].text();
            if (kind != "gift_start" && !kind.starts_with("hero_")) continue;
            more |= can("RoleItem.use", {{"id", Json(item)["id"].number()}, {"num", 1}});
        }
    }
    fillPlaces();
    if (!eats) return;
    for (auto* food : {"food_2", "food_3", "food_5"}) { // keeps food_1, as somebody on the road asks for bread
        for (bool eaten = true; eaten;) {
            eaten = false;
            for (auto& [pid, hero] : heroes().members()) {
                if (!Json(hero)["pos"].big() || Json(hero)["level"].number() >= 60) continue;
                eaten = can("RoleHero.addexp", {{"pid", std::stoi(pid)}, {"sysid", food}, {"num", 1}});
                if (!eaten) break; // nothing is left
            }
        }
    }
}

void Adventurer::pickUp() { ask("RoleExplore.update", {{"type", "coin,exp,"}}); }

void Adventurer::gather(int untilLevel) {
    for (int i = 0; i < 60 && level() < untilLevel; ++i) {
        pass(60);
        pickUp();
    }
    EXPECT_EQ(level(), untilLevel);
}

bool Adventurer::meet(int index, int seconds) {
    pass(seconds + 1);
    pickUp();
    const JsonValue answer = ask("RoleExplore.event", {{"index", index}});
    EXPECT_EQ(at(answer, "error"), "");
    return !at(answer, "data.events." + std::to_string(index)).empty();
}
