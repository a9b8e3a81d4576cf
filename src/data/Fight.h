// The kinds of fights, as the "type" of a report tells them. By its kind a fight finds its landscape and, when it is
// over, its way back (HubRows::route). Where one feature has several kinds, they lead back to the same panel.
#pragma once

struct Fight {
    enum Type {
        Adventure = 1,
        Friendship = 2, // the friendship challenge
        Friendship2 = 3,
        Dice = 4, // the dungeon that is played with dice
        Dice2 = 5,
        Guest = 6, // fought from any panel, which comes back afterwards
        Arena = 7,
        Ladder = 9,
        Ladder2 = 10,
        FactionWar = 11,
        DiceOutside = 12, // on the dice board too, but in the landscape of the adventure
        Maze = 13,
        First = 14, // of a new player, in the opening movie
        FactionWar2 = 16,
        Other = 999, // the way back of all that have none of their own
    };
};
