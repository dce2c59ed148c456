/*
 * Checks how the mouse steers the aim, with a controller and without one, and when the system's
 * own pointer is seen. Input is moved on the stage, frames are run, and the result is read from
 * the crosshair, the camera or the screen.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Eyes;

namespace Fletchwise.Games.Tests.Range;

public sealed class MouseAimTests
{
    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(144)]
    public void TheAimIsUnderTheMouseAfterThreeTenthsOfASecond(int framesPerSecond)
    {
        using var archer = new Archer(hasController: true);
        archer.Draw();
        foreach (var mouse in (ReadOnlySpan<Vector2>)[new(900, 300), new(420, 420), new(641, 351)])
        {
            archer.Stage.Input.Move(mouse);
            // The frames are rounded up: at 144 per second 43.2 becomes 44. The frame rate must
            // make no difference to where the aim ends up.
            for (var frame = 0; frame < 0.3f * framesPerSecond; frame++) archer.Stage.Step(1f / framesPerSecond);
            var off = Vector2.Distance(mouse, archer.Game.Find<CrossHair>().image.Rect.Position.XY());
            Assert.True(off < 2, $"{off} pixels from {mouse}");
        }
    }

    [Fact]
    public void WithoutAControllerAHandDragsTheAimAlong()
    {
        using var archer = new Archer();
        var before = archer.Draw().Game.Find<BowCamera>().Ahead.Direction;
        archer.Stage.Input.Move(new(640, 360));
        archer.Stage.Input.Press();
        // A frame has to see the press at the first place, or the move after it would have no
        // start to be measured from.
        archer.Game.Advance(0.1f);
        archer.Stage.Input.Move(new(700, 400));
        archer.Game.Advance(0.1f);
        var dragged = archer.Game.Find<BowCamera>().Ahead.Direction - before;
        Assert.True(dragged is { X: > 0, Y: > 0 }, $"{dragged}");
    }

    [Fact]
    public void ThePointerOfTheSystemIsOnlySeenWhereThereIsSomethingToClick()
    {
        using var archer = new Archer(hasController: true);
        archer.Draw();
        Assert.False(IsPointerSeenAt(new(640, 360)));
        Assert.True(IsPointerSeenAt(archer.Game.PlaceOf("Button0")));
        // The same place as at first, asked again to show that the pointer also goes away after it
        // was seen on the button.
        Assert.False(IsPointerSeenAt(new(640, 360)));
        archer.Game.Load("Home").Advance(0.5f);
        Assert.True(IsPointerSeenAt(new(640, 360)));

        bool IsPointerSeenAt(Vector2 place)
        {
            archer.Stage.Input.Move(place);
            archer.Game.Advance(0.1f);
            return archer.Stage.Screen.ShowsMousePointer;
        }
    }
}
