/*
 * Defines the state graphs that animate monsters, one for each of the three weapons, alike but for
 * the blow and the call that starts it. Enemy and MonsterWalk drive them through calls such as
 * "jump1" and flags such as "run1", and test the current state by the names declared here. Idle is
 * the hub: birth, blows, jumps, runs and taunts lead back to it, while the two deaths lead
 * nowhere.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;

namespace Fletchwise.Games.Wall.Monsters;

/// <summary>What monsters can be busy with, by the names that the game calls for.</summary>
internal static class MonsterStates
{
    public const string Born = "Born", Idle = "Idle", Flag = "Flag", Run1 = "Run1", Run2 = "Run2",
        Jump1 = "Jump1", Jump2 = "Jump2", Dead1 = "Dead1", Dead2 = "Dead2";

    /// <summary>The moment in which a weapon comes down.</summary>
    public const string Strike = "Strike";

    /// <summary>Asked for in every frame, so they are not put together anew.</summary>
    public static readonly string[] Attacks = ["attack1", "attack2", "attack3"];

    /// <summary>
    /// Indexed by weapon number less one. This array and Attacks must stay above Graphs: static
    /// fields are initialised in the order of the text, and Graph reads both, so further down they
    /// would still be null.
    /// </summary>
    private static readonly Action<Pose, float>[] blows = [MonsterGaits.Slash, MonsterGaits.Swing, MonsterGaits.Stab];

    /// <summary>By the weapon, counted from 1.</summary>
    public static readonly StateGraph[] Graphs = [Graph(1), Graph(2), Graph(3)];

    private static StateGraph Graph(int weapon) => new(
        new State(Born, new Motion(Born, MonsterGaits.BornSeconds) { Bend = MonsterGaits.Born })
        {
            Changes = [new Change(Idle) { AfterProgress = 1, FadeSeconds = 0.1f }],
        },
        new State(Idle, new Motion(Idle, 6) { Bend = MonsterGaits.Stand }) { IsLooping = true, Changes = Ways(weapon) },
        new State(Flag, new Motion(Flag, 7) { Bend = MonsterGaits.Taunt })
        {
            IsLooping = true, Changes = [new Change(Idle) { When = static now => !now.Flag("flag") }],
        },
        Run(Run1, MonsterGaits.March, "run1", weapon), Run(Run2, MonsterGaits.Rush, "run2", weapon),
        new State("Attack", new Motion("Attack", MonsterGaits.AttackSeconds)
        {
            Bend = blows[weapon - 1], Marks = [new MotionMark(MonsterGaits.StrikeSeconds, Strike)],
        })
        {
            // Apart from death this is the only way out, so a run flag that is set during a blow
            // takes effect after it, from Idle.
            Changes = [new Change(Idle) { AfterProgress = 1 }],
        },
        Jump(Jump1, MonsterGaits.Leap), Jump(Jump2, MonsterGaits.Somersault),
        new State(Dead1, new Motion(Dead1, MonsterGaits.DeathSeconds) { Bend = MonsterGaits.Topple }),
        new State(Dead2, new Motion(Dead2, MonsterGaits.DeathSeconds) { Bend = MonsterGaits.Twirl }))
    {
        // Open from whatever state the monster is in, so death cuts short a blow or a jump.
        Always = [new Change(Dead1) { Call = "dead1" }, new Change(Dead2) { Call = "dead2" }],
    };

    /// <summary>
    /// A change of gait passes through Idle: when a spearman falls from 3 lives to 2, Enemy clears
    /// "run1" and sets "run2", which leads from Run1 to Idle and on to Run2.
    /// </summary>
    private static State Run(string name, Action<Pose, float> gait, string flag, int weapon)
        => new(name, new Motion(name, 6) { Bend = gait }) { IsLooping = true, Changes = WaysFrom(flag, weapon) };

    private static State Jump(string name, Action<Pose, float> gait)
        => new(name, new Motion(name, MonsterGaits.JumpSeconds) { Bend = gait })
        {
            // MonsterWalk carries the body to its landing only while a jump state lasts.
            Changes = [new Change(Idle) { AfterProgress = 1 }],
        };

    /// <summary>
    /// The three calls must stay in front: WaysFrom takes them by position, [..3], so that a runner
    /// can jump or strike without passing through Idle.
    /// </summary>
    private static Change[] Ways(int weapon) =>
    [
        new(Jump1) { Call = "jump1" }, new(Jump2) { Call = "jump2" }, new("Attack") { Call = Attacks[weapon - 1] },
        new(Run2) { When = static now => now.Flag("run2") }, new(Run1) { When = static now => now.Flag("run1") },
        new(Flag) { When = static now => now.Flag("flag") },
    ];

    /// <summary>Whoever runs goes on until nobody asks for it any more.</summary>
    private static Change[] WaysFrom(string run, int weapon) =>
        [.. Ways(weapon)[..3], new(Idle) { When = now => !now.Flag(run), FadeSeconds = 0.08f }];
}
