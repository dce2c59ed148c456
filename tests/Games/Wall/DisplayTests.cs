using System.Numerics;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Screens;
using static Fletchwise.Games.Tests.Wall.WallStage;

namespace Fletchwise.Games.Tests.Wall;

public sealed class DisplayTests
{
    [Fact]
    public void TheEyeTurnsWithTheBowOnlyWhereItIsWanted()
    {
        using var wall = new WallStage();
        var still = Eye();
        wall.Game.Controller.AimAt(5, 0);
        wall.Game.Advance(1);
        Assert.Equal(still, Eye());

        Rules.SetShootType(ShootTypeEnum.FixedCrossHair);
        wall.Game.Controller.AimAt(-5, 0);
        wall.Game.Advance(1);
        var turned = Eye();
        Assert.True(Vector3.Distance(still, turned) > 0.1f);

        Rules.SetShootType(ShootTypeEnum.FixedScreen);
        wall.Game.Controller.AimAt(5, 0);
        wall.Game.Advance(1);
        Assert.Equal(turned, Eye());

        static Vector3 Eye() => Rules.Field.Eye.Transform.Forward;
    }

    [Fact]
    public void ATipGoesAfterThreeSeconds()
    {
        using var wall = new WallStage();
        var box = wall.Text("UIRoot", nameof(TipText));
        Assert.False(box.IsActive);

        TipText.Show("first");
        wall.Game.Advance(2);
        TipText.Show("second");
        wall.Game.Advance(2.9f);
        Assert.True(box.IsActive);
        wall.Game.Advance(0.2f);
        Assert.False(box.IsActive);
    }
}
