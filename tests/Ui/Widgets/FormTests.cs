/*
 * Exercises an address check, a sliding switch and a jigsaw puzzle, the last two by the clicks and
 * drags of a player. A control is put on a canvas or page, the stage is advanced by hand, and only
 * then is the result read. xUnit makes a new instance for each test, so no stage is shared and
 * Dispose ends it.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Widgets;
using Fletchwise.Ui.Widgets.Jigsaw;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class FormTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("ann@mail.example", true)]
    [InlineData("Ann.o'Neil+bow-1@my-mail.co.example", true)]
    [InlineData("ann@mail.example\n", false)]
    [InlineData("ann@mail", false)]
    [InlineData("ann..b@mail.example", false)]
    [InlineData(".ann@mail.example", false)]
    public void AnEmailHasWordsOnBothSides(string text, bool isEmail) => Assert.Equal(isEmail, ValidateHelper.IsEmail(text));

    [Fact]
    public void ASwitchMovesItsKnobUnlessItIsForbidden()
    {
        var knob = new RectTransform { SizeDelta = new(30) };
        var toggle = Shown.Component(new TwoPoleSwitch { point = knob }, 100, 40, new Image());
        _ = new GameObject("Knob", knob);
        knob.SetParent(toggle.Transform, keepWorldPose: false);
        stage.Advance(0.1f);
        Assert.Equal(30, knob.LocalPosition.X);

        stage.Click("Thing");
        Assert.Equal(-30, knob.LocalPosition.X);

        // The first click has turned the switch off. A handler that answers false refuses the
        // second, so state and colour must both stay at off.
        toggle.onClick = static _ => false;
        stage.Click("Thing");
        Assert.False(toggle.isSwitchOn);
        Assert.Equal(toggle.colorSwitchOff, toggle.Get<Image>()?.Color);
    }

    [Theory]
    [InlineData(3.4f, true)]
    [InlineData(3.5f, false)]
    public void APieceFitsWithinAHairOfItsWay(float aside, bool fits)
    {
        var jigsaw = Shown.Component(new ValidateJigsaw { gapSize = 20, originalPosition = new Vector2(140, 40) }, 300, 150,
            new Image());
        jigsaw.currentPosition = new Vector2(140 + aside, 40);
        Assert.Equal(fits, jigsaw.IsFit());
    }

    [Fact]
    public void ASolvedPuzzleGoesBeforeItTells()
    {
        // Notes whether the view was already destroyed when the callback ran. A single true thus
        // proves both that it ran once and that the view went first.
        var told = new List<bool>();
        var view = new ValidateJigsawView();
        view.onComplete = () => told.Add(view.IsDestroyed);
        stage.Page(view);
        var (jigsaw, handle) = (view.GameObject.GetBelow<ValidateJigsaw>()!, view.GameObject.GetBelow<ValidateJigsawDragBar>()!);

        // Let go at the wrong place, the handle springs back.
        stage.Drag(handle.GameObject, 30, 0);
        stage.Advance(0.5f);
        Assert.Equal(0, handle.Value);

        // The gap's place as a share of the piece's whole travel, which is the width less the
        // piece itself.
        var share = jigsaw.originalPosition.X / (jigsaw.Rect.Width - jigsaw.gapSize);
        var track = (RectTransform)handle.Transform.Parent!;
        // The same share of the handle's own travel, times its scale, because Drag moves in window
        // units.
        stage.Drag(handle.GameObject, share * (track.Width - handle.Rect.Width) * handle.Transform.Scale.X, 0);
        stage.Advance(0.9f);
        Assert.Empty(told);
        stage.Advance(0.2f);
        Assert.Equal([true], told);
    }
}
