/*
 * Defines the state graph that animates a pheasant, and a second one with the same motions but no
 * changes, for mirrors. Yeji sets flags through YejiState and the graph follows them, but
 * FlyFromGround and IdleOnGround are entered by Yeji's own cross-fades, as no change here leads
 * there. A rest in a tree runs from Fly through LandOnTree to IdleOnTree while flyStaying is up,
 * then through FlyFromTree back to Fly.
 */
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Gait = Fletchwise.Content.Models.Pheasant;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>The motions of a pheasant, and what leads from one to the next.</summary>
public static class YejiStates
{
    public const string Fly = "Fly", FlyUp = "FlyUp", FlyFromGround = "FlyFromGround", FlyDown = "FlyDown",
        LandOnGround = "LandOnGround", IdleOnGround = "IdleOnGround2", IdleOnTree = "Yeji Idle On Tree 01",
        LandOnTree = "Yeji Land On Tree", FlyFromTree = "Yeji Fly Form Tree", DeadOnSky = "DeadOnSky",
        DeadOnGround = "DeadOnGround";

    /// <summary>
    /// Must stay above Mirrored, which reads it while static members are set up in the order of the
    /// text. The order of the states counts too: Yeji.Show looks them up by the place that PlaceOf
    /// gives.
    /// </summary>
    public static StateGraph Graph { get; } = new(
        Looping(Fly, 1, Gait.Fly, To(FlyUp, "up"), To(FlyDown, "down"), To(LandOnTree, "flyStaying")),
        Looping(FlyUp, 1, Gait.Climb, Unless(Fly, "up")),
        Once(FlyFromGround, 0.5f, Gait.TakeOff, To(FlyUp, "flying")),
        Looping(FlyDown, 1, Gait.Glide, To(LandOnGround, "landing")),
        Once(LandOnGround, 0.6f, Gait.Land),
        Looping(IdleOnGround, 4.2f, Gait.Stand),
        Looping(IdleOnTree, 4, Gait.Perch, Unless(FlyFromTree, "flyStaying")),
        Once(LandOnTree, 0.6f, Gait.Land, new Change(IdleOnTree) { AfterProgress = 1 }),
        Once(FlyFromTree, 0.5f, Gait.TakeOff, new Change(Fly) { AfterProgress = 1 }),
        Looping(DeadOnSky, 1, Gait.Fall),
        Once(DeadOnGround, 0.4f, Gait.Lie))
    {
        // A pheasant shot while standing still has landing raised and goes to DeadOnGround; one
        // shot in full flight goes to DeadOnSky.
        Always =
        [
            new Change(DeadOnGround) { When = static flags => flags.Flag("dead") && flags.Flag("landing"), FadeSeconds = 0.05f },
            new Change(DeadOnSky) { When = static flags => flags.Flag("dead") && !flags.Flag("landing"), FadeSeconds = 0.05f },
        ],
    };

    /// <summary>The same motions, of which none leads to another.</summary>
    public static StateGraph Mirrored { get; } = new(
        [.. Graph.States.Select(static state => new State(state.Name, state.Motion) { IsLooping = state.IsLooping })]);

    /// <returns>-1: there is no such state</returns>
    public static int PlaceOf(string state)
    {
        for (var place = 0; place < Graph.States.Count; place++)
            if (Graph.States[place].Name == state)
                return place;
        // Yeji.Show takes -1 for nothing new and keeps the motion it has.
        return -1;
    }

    private static State Looping(string name, float seconds, Action<Pose, float> bend, params Change[] changes)
        => new(name, new Motion(name, seconds) { Bend = bend }) { IsLooping = true, Changes = changes };

    /// <summary>
    /// Without looping, progress comes to rest at 1, which AfterProgress and Yeji.HasPlayed wait
    /// for.
    /// </summary>
    private static State Once(string name, float seconds, Action<Pose, float> bend, params Change[] changes)
        => new(name, new Motion(name, seconds) { Bend = bend }) { Changes = changes };

    private static Change To(string state, string flag) => new(state) { When = flags => flags.Flag(flag) };

    private static Change Unless(string state, string flag) => new(state) { When = flags => !flags.Flag(flag) };
}
