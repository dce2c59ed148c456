/*
 * Explores the home screen by arrow keys, as a search that starts at the middle card. Each control
 * that is found waits in a queue until all four arrows have been tried from it, and every jump
 * must go roughly the way of its key. In the end no control that the keys are meant to reach may
 * be missing.
 */
using System.Numerics;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;

namespace Fletchwise.Menus.Tests.Home;

/// <summary>Somebody who has only the arrow keys.</summary>
public sealed class HomeKeysTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1280, 580)]
    [InlineData(1024, 768)]
    public void ArrowsReachEveryButtonAndJumpToNoOtherCorner(int width, int height)
    {
        using var visitor = new Visitor(isStandalone: false);
        var stage = visitor.Game.Stage;
        stage.Screen.Resize(width, height);
        visitor.Game.Advance(1);
        var keys = KeyBoardSelector.ins!;
        var start = visitor.Home.MyChallengeOption.MiddleCard!;
        var reached = new HashSet<Selectable> { start };
        var open = new Queue<Selectable>(reached);
        while (open.TryDequeue(out var from))
            foreach (var key in (Key[])[Key.Left, Key.Right, Key.Up, Key.Down])
            {
                // Sets the cursor back before each key, since the key before has moved it.
                keys.Mark(from);
                stage.Input.Press(key);
                visitor.Game.Advance(0.1f);
                stage.Input.Release(key);
                visitor.Game.Advance(0.6f);
                var to = keys.Cursor!;
                var way = (MiddleOf(to) - MiddleOf(from)) / new Vector2(width, height);
                // Distances are shares of the window. Left and Right may stray by less than a
                // tenth of its height; Up and Down by less than half its width, which is 640
                // pixels of 1280.
                var isStraight = key is Key.Left or Key.Right ? MathF.Abs(way.Y) < 0.1f : MathF.Abs(way.X) < 0.5f;
                Assert.True(isStraight, $"{key}: {from.Name} to {to.Name}, {way}");
                // Add returns false for a control that is known already, so each is queued once
                // and the search comes to an end.
                if (reached.Add(to)) open.Enqueue(to);
            }

        // Controls that IsBtnCanReach refuses are not asked for.
        Assert.DoesNotContain(keys.FirstGroup()!.buttons, control => keys.IsBtnCanReach(control) && !reached.Contains(control));
    }

    private static Vector2 MiddleOf(Selectable control)
    {
        var place = control.Rect.ToWorld(new Vector3(control.Rect.Rect.Centre, 0));
        return new Vector2(place.X, place.Y);
    }
}
