using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Monsters;

/// <summary>A piece of armour: it goes with its bone until it is shot off, and then flies through the air.</summary>
public sealed class WornArmour(BoneFollower hold) : Component
{
    private const float FallPerSecond = 26, SpinDegreesPerSecond = 700;

    private Vector3 velocity, spin;

    public required string Sound { get; init; }

    public void PutOn() => GameObject.IsSwitchedOn = hold.Enabled = true;

    public void TakeOff() => GameObject.IsSwitchedOn = false;

    public void FlyOff()
    {
        var dice = Stage.Dice;
        hold.Enabled = false;
        // High up and to a side, where its wearer doesn't hide it.
        velocity = new Vector3(dice.Real(-5, 0), dice.Real(13, 17), dice.Real(5, 9) * (dice.Whole(0, 2) == 0 ? -1 : 1));
        spin = dice.InUnitSphere() * SpinDegreesPerSecond;
    }

    protected override void OnAfterFrame()
    {
        if (hold.Enabled) return;
        var seconds = Clock.FrameSeconds;
        velocity.Y -= FallPerSecond * seconds;
        Transform.Position += velocity * seconds;
        Transform.Rotation = Rotation.Euler(spin * seconds) * Transform.Rotation;
    }
}
