/*
 * Offers developers one small panel with two sliders, for the starting level and for the pace of
 * the clock. Open builds it once and makes it persist, and Instance keeps a second from being
 * made. OnStarted fills the sliders from the current values and then connects them; from there
 * each change is written straight through and Tell rewrites both labels.
 */
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace DuckHunter;

/// <summary>For developers: where the next run begins, and how fast time passes. It stays open from scene to scene.</summary>
public sealed class DebugUI : Section
{
    private const int Order = 300, MostSpeed = 10;

    private static readonly Slot<DebugUI?> sole = new(static () => null);

    private readonly Body textA = new() { Name = "textA" }, textB = new() { Name = "textB" };
    private readonly Slider sliderA = new() { Name = "sliderA", Min = 1, Max = DuckLevel.Last, IsWhole = true };
    private readonly Slider sliderB = new() { Name = "sliderB", Min = 1, Max = MostSpeed, IsWhole = true };
    private readonly Card debugBox;

    private DebugUI() => debugBox = new Card
    {
        Name = "debugBox", IsVisible = false, Width = 480, Spacing = 12,
        Children =
        [
            textA, sliderA, textB, sliderB,
            new QuietButton { Name = "btnAxis", Text = "9轴动不了时打印", Clicked = Debug9AxisCanNotMove },
        ],
    };

    /// <summary>null: nobody develops here</summary>
    public static DebugUI? Instance { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The first one stays: later scenes bring none.</summary>
    public static void Open()
    {
        if (Instance is not null) return;
        var panel = Instance = new DebugUI { Place = Place.At(Alignment.UpperLeft, new Edges(24, 0, 0, 24)) };
        Sheets.Make(nameof(DebugUI), new Area { Children = [panel] }, Theme.Night, Order).Persist();
    }

    /// <summary>
    /// Writes a marker line and the two stored texts to the log. It changes nothing in the store.
    /// </summary>
    public static void Debug9AxisCanNotMove()
    {
        var (log, store) = (Stage.Current.Log, Stage.Current.Store);
        log.Info("9轴动不了时打印");
        foreach (var key in (ReadOnlySpan<string>)["AccIdentity0", "MagIdentity0"]) log.Info($"{key}:{store.Text(key)}");
    }

    protected override Element Build() => new Column
    {
        Spacing = 12, Align = Alignment.UpperLeft,
        Children =
        [
            new ToolButton
            {
                // Turns the box on and off; it starts hidden, so at first this button is all that
                // shows.
                Name = "btnSwitch", Icon = Icons.Settings, Clicked = () => debugBox.IsVisible = !debugBox.IsVisible,
            },
            debugBox,
        ],
    };

    protected override void OnStarted()
    {
        // Values go in before the handlers are attached, and silently, so opening the panel stores
        // nothing. That is why Tell is called by hand below. Without a stored level the slider
        // stands at 1.
        sliderA.SetWithoutNotify(InfraredDemo.ins?.duckHunterLevel.Get() ?? 1);
        sliderB.SetWithoutNotify(Clock.Pace);
        sliderA.Changed = ChooseLevel;
        sliderB.Changed = ChooseSpeed;
        Tell();
    }

    private void ChooseLevel(float value)
    {
        // Kept in two places: the run's default, and the stored level from which OnStarted fills
        // the slider.
        GameManager.Run.DefaultLevel = (int)value;
        // A fresh run begins where this says.
        InfraredDemo.ins?.duckHunterLevel.Set((int)value);
        Tell();
    }

    private void ChooseSpeed(float value)
    {
        // The slider gives whole numbers from 1 to 10, so time can be sped up here but not slowed
        // or stopped.
        Clock.Pace = (int)value;
        Tell();
    }

    private void Tell()
    {
        textA.Text = $"下次从{(int)sliderA.Value}关开始游戏";
        textB.Text = $"游戏运行速度：{(int)sliderB.Value}";
    }
}
