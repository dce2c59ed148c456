/*
 * Checks what a release does to the aim: how far it throws the shot off at each level, and from
 * which recorded poses AimHistory takes the aim. The bow is turned by one degree per step, so
 * degrees can be read as steps.
 */
using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Tests.Range;

public sealed class ReleaseTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    [InlineData(2, 5)]
    public void AHarderLevelLetsTheReleaseShakeTheBow(int level, float degrees)
    {
        using var archer = new Archer(before: () => UserSettings.ins.shootLevel = level);
        archer.Draw();
        for (var step = 0; step < 8; step++)
        {
            archer.Game.Find<BowCamera>().Transform.Rotation = Rotation.Euler(0, step);
            archer.Stage.Step(Clock.StepSeconds);
        }

        Assert.Equal(degrees, archer.Shoot().offsetAngle, 0.01f);
    }

    [Fact]
    public void TheAimIsTakenFromBeforeTheReleaseOnceEnoughOfItWasSeen()
    {
        var history = new AimHistory();
        var now = Rotation.Euler(0, 90);
        for (var step = 0; step < 5; step++) history.Record(Rotation.Euler(0, step));
        Assert.Equal((now, now), history.At(now, releaseSteps: 2));

        // Five poses were too few and gave back the current one. With the sixth, poses 0 to 5 are
        // known, and two release steps yield poses 0 and 2.
        history.Record(Rotation.Euler(0, 5));
        Assert.Equal((Quaternion.Identity, Rotation.Euler(0, 2)), history.At(now, releaseSteps: 2));
    }
}
