/*
 * Checks that a touch checker follows one finger at a time and tells whether it is over something.
 * Follower drives the checker once per frame and turns its callbacks into lines, which the test
 * compares after sending touches through the stage.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Tests.Widgets;

namespace Fletchwise.Ui.Tests.Pointing;

public sealed class TouchCheckerTests : IDisposable
{
    private static readonly Vector2 OnButton = new(640, 360), Beside = new(100, 100);

    private readonly Stage stage = new();
    private readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void OneFingerIsFollowedUntilItIsLifted()
    {
        Shown.Component(new Box(), 100, 100);
        _ = new GameObject { With = [new Follower(heard)] };

        Touch(1, TouchPhase.Began, OnButton);
        Touch(2, TouchPhase.Began, Beside);
        Touch(1, TouchPhase.Moved, Beside);
        // Finger 2 came down while finger 1 was followed, so neither its start nor its end is
        // told.
        Touch(2, TouchPhase.Ended, Beside);
        Touch(1, TouchPhase.Ended, OnButton); // where it last moved counts
        Assert.Equal(["1 began over something", "1 moved", "1 ended"], heard);

        heard.Clear();
        Touch(3, TouchPhase.Began, Beside);
        Touch(3, TouchPhase.Moved, OnButton);
        // A cancelled touch is told as ended, over the place of its last move.
        Touch(3, TouchPhase.Cancelled, Beside);
        Assert.Equal(["3 began", "3 moved over something", "3 ended over something"], heard);
    }

    private void Touch(int finger, TouchPhase phase, Vector2 place)
    {
        stage.Input.Touch(finger, phase, place);
        // Each phase gets a frame of its own, so the checker sees them one after another.
        stage.Step(1f / 60);
    }

    private sealed class Follower(List<string> heard) : Component
    {
        private readonly TouchChecker checker = new()
        {
            onBegan = (touch, isOnUI) => heard.Add(Line(touch, "began", isOnUI)),
            onMoved = (touch, isOnUI) => heard.Add(Line(touch, "moved", isOnUI)),
            onEnded = (touch, isOnUI) => heard.Add(Line(touch, "ended", isOnUI)),
        };

        protected override void OnFrame() => checker.Update();

        private static string Line(Touch touch, string what, bool isOnUI)
            => $"{touch.FingerId} {what}{(isOnUI ? " over something" : "")}";
    }
}
