// The kinds of fights, which a report has as its "type". They decide the landscape of a fight and where it leads
// afterwards (HubRows::route). Several kinds of the same feature lead to the same panel.
#pragma once

struct Fight {
    enum Type : int {
        Adventure = 1,
        Friendship = 2, // the friendship challenge
        Friendship2 = 3,
        Dice = 4, // the dungeon played with dice
        Dice2 = 5,
        Guest = 6, // can be started from any panel, and leads back to it
        Arena = 7,
        Ladder = 9,
        Ladder2 = 10,
        FactionWar = 11,
        DiceOutside = 12, // on the dice board, but with the landscape of the adventure
        Maze = 13,
        First = 14, // the first fight of a new player, in the opening film
        FactionWar2 = 16,
        Other = 999, // stands for all kinds without a way back of their own
    };
};
