/*
 * Checks how a bow, the arrow keys and the mouse choose and click buttons on a canvas. The
 * constructor loads a menu with three buttons in a row, moves the bow a little so that the pointer
 * wakes, and waits half a second. Tests then aim with PointAt or send keys, and read the clicks,
 * the confirm target and whether the pointer is awake. The pointer's state depends both on the
 * link and on the open lockers, which loading a scene changes as well.
 */
using System.Numerics;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Pointing;
using Transition = Fletchwise.Engine.Controls.Transition;

namespace Fletchwise.Device.Tests;

public sealed class PointingTests : IDisposable
{
    private readonly GameStage game = new();
    /// <summary>
    /// Only this button is tinted, because the test of growing reads its colour.
    /// </summary>
    private readonly Button left = new() { Transition = Transition.ColorTint };
    private readonly Button middle = new();
    private readonly Button right = new();
    private readonly List<Button> clicks = [];

    public PointingTests()
    {
        game.Stage.Scenes.Add("Menu", () => new GameObject("Menu", new RectTransform())
        {
            With = [new Canvas()],
            Children = [new GameObject("Group", RectTransform.Filling())
            {
                With = [new KeyBoardNavigation()],
                Children = [Place(left, -400), Place(middle, 0), Place(right, 400)],
            }],
        });
        game.Stage.Scenes.Add("GameQuiet", () => { });
        game.Load("Menu");
        game.Controller.AimAt(0, 0.1f); // a bow that nobody has moved yet wakes no pointer
        game.Advance(0.5f);
    }

    private static SB_EventSystem Pointer => SB_EventSystem.ins ?? throw new InvalidOperationException("There is no pointer.");

    /// <summary>
    /// Looked up at each use, so that after Init or a load the current instance is asked and not
    /// one from before.
    /// </summary>
    private static SimulateMouseController Lockers
        => SimulateMouseController.ins ?? throw new InvalidOperationException("Nobody wakes the pointer.");

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second row is half way from the centre to the edge: 11.1 degrees give 480 of 960 pixels
    /// and 6.25 give 270 of 540. So the edges lie at about 22.2 and 12.5 degrees, and what goes
    /// beyond is held at the edge. A negative pitch raises y, and the roll of 30 degrees must
    /// change nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 960, 540)]
    [InlineData(11.1f, -6.25f, 1440, 810)]
    [InlineData(30, -12.5f, 1920, 1080)]
    [InlineData(-50, 20, 0, 0)]
    public void TheScreenSpansTheReachOfTheArms(float yaw, float pitch, float x, float y)
        => Assert.True(Vector2.Distance(new(x, y), AimedPoint.On(new(1920, 1080), Rotation.Euler(pitch, yaw, 30))) < 0.1f);

    [Fact]
    public void AShotClicksAndTheNextOneHasToWait()
    {
        // The first comes before anybody could have seen the pointer.
        foreach (var pause in new[] { 1.1f, 0.5f, 0.8f, 1.1f, 0.1f })
        {
            // The shots fall at 0, 1.1, 1.6, 2.4 and 3.5 seconds, and only two of the five may
            // click.
            game.Controller.Shoot();
            game.Advance(pause);
        }

        Assert.Equal([middle, middle], clicks);
        // Nothing else lights up as if the next one were for it.
        game.Advance(2);
        Assert.Equal(middle, Pointer.mouseConfirm.Target);
    }

    [Fact]
    public void AReleaseThatShakesTheBowClicksWhatItWasAimedAtBefore()
    {
        PointAt(middle);
        // The bow is turned away only 0.05 seconds before the shot, after a full second on the
        // button, and the click still has to go to that button.
        game.Controller.Turn(0, 12);
        game.Advance(0.05f);
        game.Controller.Shoot();
        game.Advance(0.1f);
        Assert.Equal([middle], clicks);
    }

    [Fact]
    public void WhatIsWrittenCountsWhenAButtonIsShotAt()
    {
        var label = new GameObject("Text", new RectTransform()).Add(new Text());
        var field = game.Stage.Find("Menu")!.Add(new InputField { Label = label });
        var (written, seen) = ("", "");
        field.Ended += text => written = text;
        // Copies what the field had reported by the time of the click. It stays empty if the click
        // comes before the field has ended its input.
        middle.Clicked += () => seen = written;
        game.Advance(1);
        field.Focus();
        field.Text = "Robin";
        game.Controller.Shoot();
        game.Advance(0.1f);
        Assert.Equal("Robin", seen);
    }

    [Fact]
    public void AButtonGrowsWhileItIsAimedAt()
    {
        PointAt(left);
        Assert.Equal((1.15f, 0.6f), (left.Rect.LocalScale.X, left.Need<Box>().Color.A));

        // Switching the button off while it is marked has to undo both the growth and the tint.
        left.IsInteractable = false;
        PointAt(middle);
        Assert.Equal((1f, 1f), (left.Rect.LocalScale.X, left.Need<Box>().Color.A));

        // What can't be used is no target, and takes the place of the one before.
        PointAt(left);
        game.Controller.Shoot();
        game.Advance(0.1f);
        Assert.Empty(clicks);
    }

    [Theory]
    [InlineData(640, true)]
    [InlineData(675, true)]
    [InlineData(685, false)] // still within the rectangle
    public void ARoundButtonHasNoCorners(float x, bool isHit)
    {
        // The button's centre is at 640 and its rectangle reaches to 740, but the circle only to
        // 680. So 675, 35 pixels out, is a hit, and 685, 45 pixels out, is none.
        middle.GameObject.Add(new CircleRayCastChecker { radius = 40 });
        var hits = new List<CanvasHit>();
        game.Stage.Canvases.FindHits(new(x, 360), hits);
        Assert.Equal(isHit, hits.Exists(hit => hit.GameObject == middle.GameObject));
    }

    [Fact]
    public void ThePointerWakesWhileTheLinkStandsAndAScreenWantsIt()
    {
        var states = new List<bool>();
        See();
        Lockers.SetBleConnected(false);
        See();
        Lockers.SetBleConnected(true);
        See();
        SimulateMouseController.Init(); // no lockers, but the link stays
        Lockers.AddOpenLocker("settle");
        See();
        Lockers.RemoveOpenLocker("nobody's");
        Lockers.RemoveOpenLocker("settle");
        See();
        game.Load("GameQuiet");
        See();
        game.Load("Menu");
        See();
        // In order: the menu with a link, the link gone, the link back, a locker of the test's own
        // after Init, that locker removed, a scene that wants no pointer, and the menu again.
        // Removing "nobody's" has no part in it, since nobody added that name.
        Assert.Equal([true, false, true, true, false, false, true], states);

        void See() => states.Add(Pointer.simulateMouseIsAwaked);
    }

    [Fact]
    public void ArrowKeysGoRoundTheButtonsThatCanBeUsed()
    {
        // Without the link the arrow keys choose the target instead of the bow.
        Lockers.SetBleConnected(false);
        left.IsInteractable = false;
        game.Advance(0.3f);
        var way = new List<Selectable?> { Pointer.mouseConfirm.Target };
        foreach (var key in new[] { Key.Right, Key.Right, Key.Left })
        {
            game.Stage.Input.Press(key);
            game.Stage.Input.Release(key);
            game.Advance(0.1f);
            way.Add(Pointer.mouseConfirm.Target);
        }

        // With the left button off the way starts at the middle. Right goes to the right button,
        // Right again goes round past the unusable one to the middle, and Left goes round to the
        // right.
        Assert.Equal([middle, right, middle, right], way);
        game.Stage.Input.Press(Key.Return);
        game.Advance(0.1f);
        Assert.Equal([right], clicks);
    }

    [Fact]
    public void APlainMouseNeedsNoSecondPointer()
    {
        game.Stage.Input.Move(new Vector2(640, 360));
        game.Advance(0.1f);
        Assert.False(Pointer.simulateMouseIsAwaked);
        game.Stage.Input.Press();
        game.Stage.Input.Release();
        game.Advance(0.1f);
        // One entry, so the press of the mouse was not clicked a second time by the sleeping
        // pointer.
        Assert.Equal([middle], clicks);

        // The controller takes over, and what the mouse still lies on is no longer marked.
        game.Controller.PointAt(0.1f, 0.1f);
        game.Advance(0.1f);
        Assert.True(Pointer.simulateMouseIsAwaked);
        Assert.False(game.Stage.Pointers.IsOverCanvas());
    }

    private GameObject Place(Button button, float x)
    {
        button.Clicked += () => clicks.Add(button);
        return new GameObject("Button", RectTransform.Standing(Alignment.MiddleCenter, 200, 80, x))
        {
            With = [new Box(), button],
        };
    }

    private void PointAt(Button button)
    {
        // PointAt takes shares of the screen, so a centre at 640 of 1280 becomes 0.5. The second
        // after it lets the pointer arrive and the button finish growing.
        game.Controller.PointAt((button.Rect.Position.X) / game.Stage.Screen.Width, 0.5f);
        game.Advance(1);
    }
}
