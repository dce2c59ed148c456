/*
 * Checks that the aim comes within half a degree of the controller during a fresh game's first
 * second; AimAt takes the yaw first, Rotation.Euler the pitch.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Game.Device.Aiming;

namespace Fletchwise.Game.Tests.Device;

public sealed class LinkTests : IDisposable
{
    private readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ANewcomerAimsInTheFirstSecond()
    {
        game.Controller.AimAt(10, -5);
        game.Advance(1);
        Assert.InRange(game.Find<AimHandler>().newRotation.AngleTo(Rotation.Euler(-5, 10)), 0, 0.5f);
    }
}
