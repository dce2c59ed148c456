/*
 * Sums the rings of two archers while a shared clock runs from 60 down to 0; Add listens only to
 * targets that the archer's bow already holds, so these must be in place before it is called.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Pair;

/// <summary>A minute for both at the same time: the clock stands still for nobody.</summary>
public sealed class PairMode(GameMgr gameMgr) : GameMode(gameMgr)
{
    public List<Marksman> Archers { get; } = [];

    public float[] Scores { get; } = new float[2];

    public float Time { get; private set; } = 60;

    public void Add(Marksman archer, int player)
    {
        Archers.Add(archer);
        foreach (var target in archer.Bow.validTargets.OfType<TargetBody>())
            target.Scored += (arrow, rings) =>
            {
                // Arrows of the other archer do not count here, nor does a hit once the time is 0.
                if (arrow.armBow.Archer == archer && Time > 0) Scores[player] = RingScore.Sum(Scores[player], rings);
            };
    }

    public override void Update() => Time = MathF.Max(0, Time - gameMgr.Clock.FrameSeconds);
}
