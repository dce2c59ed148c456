/*
 * Holds the game's timetable as plain data: each Level has its seconds and its orders, from first
 * to last. A level's place in the list is its number from 0 on, in step with NebulaLook.All, so a
 * new level needs a look there too.
 */
using M = HyperspaceGame.MoveType;

namespace HyperspaceGame;

/// <summary>What comes when, in each of the levels.</summary>
public static class Config
{
    /// <summary>
    /// In the first level ShowTime is 3 s for a big target, 4 for a middle and 5 for a small one:
    /// 1, 1, 1 stays 12 s. WaitTime is 1 s a target there, 1.2 in the second level and 1.5 in the
    /// third.
    /// </summary>
    public static IReadOnlyList<Level> levels { get; } =
    [
        new(150,
            new(1, 0, 0, M.Stay, 3, 1),
            new(2, 0, 0, M.Stay, 6, 2),
            new(1, 1, 1, M.Stay, 12, 3),
            new(1, 0, 0, M.LeftToRight, 3, 1),
            new(0, 1, 0, M.Stay, 4, 1),
            new(0, 1, 1, M.Stay, 9, 2),
            new(0, 0, 2, M.Stay, 10, 2),
            new(0, 1, 0, M.RightToLeft, 4, 1),
            new(3, 0, 0, M.Stay, 9, 3),
            new(0, 3, 0, M.Stay, 12, 3),
            new(0, 2, 1, M.Stay, 13, 3),
            new(2, 0, 0, M.RelativeHor, 6, 2),
            new(0, 1, 2, M.Stay, 14, 3),
            new(0, 0, 3, M.Stay, 15, 3)),
        new(135,
            new(1, 0, 3, M.Stay, 14, 4.8f),
            new(0, 2, 0, M.Diagonal, 6, 2.4f),
            new(3, 0, 0, M.Stay, 6, 3.6f),
            new(0, 3, 0, M.Stay, 9, 3.6f),
            new(0, 0, 3, M.Stay, 12, 3.6f),
            new(0, 2, 0, M.W, 6, 2.4f),
            new(2, 2, 0, M.Stay, 8, 4.8f),
            new(1, 3, 0, M.Stay, 11, 4.8f),
            new(0, 1, 3, M.Stay, 15, 4.8f),
            new(0, 3, 0, M.W2, 9, 3.6f)),
        new(96,
            new(0, 3, 0, M.HOR, 6, 4.5f),
            new(0, 0, 3, M.VET, 9, 4.5f),
            new(0, 4, 0, M.RelativeHor, 8, 6),
            new(0, 0, 4, M.RelativeVet, 12, 6),
            new(0, 5, 0, M.ROT, 10, 7.5f),
            new(0, 0, 5, M.ROT, 15, 7.5f)),
    ];
}
