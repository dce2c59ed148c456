/*
 * Checks a simulated mouse pointer that lives on one canvas and works the controls of another. The
 * constructor builds both: a slider and a button placed in pixels, and a pointer whose canvas is
 * scaled by the window's height. Tests place the pointer, press or click, and then advance the
 * stage, since the pointer acts on what lies beneath it when a frame runs.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Kd;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class SimulateMouseTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly Slider slider = new();
    private readonly Button button = new();
    private readonly List<Selectable> entered = [];
    private readonly SimulateMouse mouse;

    public SimulateMouseTests()
    {
        // The window is wider than the reference of 1280 by 720. Matched by height, a unit is 1080
        // / 720 = 1.5 pixels, so the canvas is 2400 / 1.5 = 1600 units wide.
        stage.Screen.Resize(2400, 1080);
        new GameObject("Screen", new RectTransform())
        {
            With = [new Canvas()],
            Children =
            [
                new GameObject("Slider", Standing(600, 540, 200)) { With = [new Box(), slider] },
                new GameObject("Button", Standing(1200, 540, 20)) { With = [new Box(), button] },
            ],
        };

        var scaler = new CanvasScaler { Mode = ScaleMode.Match, ReferenceResolution = new(1280, 720), Match = 1 };
        var pointer = new RectTransform();
        mouse = new SimulateMouse { canvasScaler = scaler, mousePointer = pointer, OnPointerEnter = entered.Add };
        new GameObject("Pointer", new RectTransform())
        {
            // The pointer's canvas takes no hits, or it would lie between the pointer and the
            // controls.
            With = [new Canvas { TakesHits = false }, scaler],
            Children = [new GameObject("Mouse", pointer) { With = [mouse] }],
        };
        // Runs a frame in which no time passes, so that the scene is set up before a test begins.
        stage.Step(0);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void UnitsOfTheCanvasBecomePixels()
    {
        Assert.Equal((1600f, 720f), (mouse.GetScaleScreenWidth(), mouse.GetScaleScreenHeight()));
        // In units: (800, 360) times 1.5 is (1200, 540) in pixels, the middle of the button.
        mouse.mousePointer.AnchoredPosition = new Vector2(800, 360);
        stage.Advance(0.1f);
        Assert.Equal([button], entered);

        // A move beyond the edge is held at 0 and leaves the height as it was.
        mouse.MoveMousePointer(new Vector2(-5000, 0));
        Assert.Equal(new Vector2(0, 360), mouse.mousePointer.AnchoredPosition);
    }

    [Fact]
    public void ASliderIsDraggedUntilItIsLetGo()
    {
        // Here the place is in pixels. 600 is the middle of the slider, which reaches from 500 to
        // 700, hence a value of 0.5.
        mouse.SetMousePointerPosition(new Vector2(600, 540));
        stage.Advance(0.1f);
        mouse.PressDown();
        stage.Advance(0.1f);
        Assert.Equal(0.5f, slider.Value, 0.01f);

        mouse.SetMousePointerPosition(new Vector2(1200, 540));
        stage.Advance(0.1f);
        // The pointer is over the button now, but the slider keeps hold of it until the release,
        // with its value at the end.
        Assert.Equal((1f, (Selectable)slider), (slider.Value, mouse.GetCurrentSelectable()));

        mouse.PressUp();
        stage.Advance(0.1f);
        Assert.Equal(button, mouse.GetCurrentSelectable());
    }

    [Fact]
    public void AClickMeetsWhatIsThereInTheNextFrameOrNothing()
    {
        var clicks = 0;
        button.Clicked += () => clicks++;
        // Nothing stands at (1200, 100). This click is used up there and must not wait for the
        // pointer to reach the button.
        mouse.SetMousePointerPosition(new Vector2(1200, 100));
        mouse.ClickMousePointer();
        stage.Advance(0.1f);
        mouse.SetMousePointerPosition(new Vector2(1200, 540));
        stage.Advance(0.1f);
        Assert.Equal(0, clicks);

        mouse.ClickMousePointer();
        stage.Advance(0.1f);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// Both anchors are at the lower left corner, so x and y are counted from there to the middle
    /// of the control.
    /// </summary>
    private static RectTransform Standing(float x, float y, float width)
        => new() { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, AnchoredPosition = new(x, y), SizeDelta = new(width, 20) };
}
