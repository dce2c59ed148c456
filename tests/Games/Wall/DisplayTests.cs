/*
 * Checks what the player sees in the wall game: the direction of the eye, the room a long nickname
 * leaves beside the health bar, and how long a tip stays. Each test builds its own WallStage,
 * moves time on with Game.Advance and then reads transforms or active flags from the scene.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.Engine.Canvases;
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

        // The bow swings from 5 to -5. Between directions of length 1, a distance of 0.1 is a turn
        // of nearly 6 degrees.
        Rules.SetShootType(ShootTypeEnum.FixedCrossHair);
        wall.Game.Controller.AimAt(-5, 0);
        wall.Game.Advance(1);
        var turned = Eye();
        Assert.True(Vector3.Distance(still, turned) > 0.1f);

        // Compared with the turned direction and not the first one: the eye has to stay where it
        // is, not swing back.
        Rules.SetShootType(ShootTypeEnum.FixedScreen);
        wall.Game.Controller.AimAt(5, 0);
        wall.Game.Advance(1);
        Assert.Equal(turned, Eye());

        static Vector3 Eye() => Rules.Field.Eye.Transform.Forward;
    }

    [Fact]
    public void TheLongestNameLeavesTheWallsHealthFree()
    {
        using var wall = new WallStage();
        LoginMgr.myUserInfo.nickname = "Robin of the Green Wood";
        wall.Game.Load("WildAttack", gameType: 14).Advance(1);
        wall.Begin(1);
        wall.Game.Advance(1);

        Assert.True(Edge("_info", right: true) < Edge("_HPBarTrans", right: false));

        float Edge(string board, bool right)
        {
            var rect = wall.Text("UIRoot", board).Need<RectTransform>();
            return rect.ToWorld(new Vector3(right ? rect.Rect.Max : rect.Rect.Min, 0)).X;
        }
    }

    [Fact]
    public void ATipGoesAfterThreeSeconds()
    {
        using var wall = new WallStage();
        var box = wall.Text("UIRoot", nameof(TipText));
        Assert.False(box.IsActive);

        // The second tip starts the time anew: at 2 + 2.9 seconds the first would be gone, and 3.1
        // seconds after the second the box is.
        TipText.Show("first");
        wall.Game.Advance(2);
        TipText.Show("second");
        wall.Game.Advance(2.9f);
        Assert.True(box.IsActive);
        wall.Game.Advance(0.2f);
        Assert.False(box.IsActive);
    }
}
