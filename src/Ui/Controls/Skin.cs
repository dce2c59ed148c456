using System.Numerics;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Controls;

/// <summary>Shows the five states of a control: at rest, aimed at, shot, off and busy.</summary>
internal sealed class Skin(Selectable control, Plate plate, Theme theme) : Component
{
    private const float AimInSeconds = 0.08f, AimOutSeconds = 0.12f;
    private const float DownSeconds = 0.08f, UpSeconds = 0.14f;
    private const float ShotSize = 0.97f;

    private Coat coat;
    private bool isOff, isBusy;
    private float depth; // 0: at rest, 1: pressed down

    public IInked[] Inks { get; init; } = [];

    /// <summary>Shown in place of the inks while it is busy; null: it never is.</summary>
    public BusyDots? Dots { get; init; }

    public Coat Coat
    {
        get => coat;
        set
        {
            coat = value;
            Show();
        }
    }

    public bool IsOff
    {
        get => isOff;
        set
        {
            isOff = value;
            control.IsInteractable = !isOff && !isBusy;
            Show();
        }
    }

    public bool IsBusy
    {
        get => isBusy;
        set
        {
            isBusy = value;
            control.IsInteractable = !isOff && !isBusy;
            Show();
        }
    }

    private bool IsAimedAt => control.State is ControlState.Highlighted or ControlState.Pressed;

    protected override void OnCreated() => control.StateChanged += ShowState;

    protected override void OnDestroyed() => control.StateChanged -= ShowState;

    protected override void OnFrame()
    {
        var seconds = Clock.UnscaledFrameSeconds;
        plate.Aim = Approach(plate.Aim, IsAimedAt, seconds / AimInSeconds, seconds / AimOutSeconds);

        var next = Approach(depth, control.State == ControlState.Pressed, seconds / DownSeconds, seconds / UpSeconds);
        if (next == depth) return;
        depth = next;
        Transform.LocalScale = new Vector3(1 - (1 - ShotSize) * depth * (2 - depth));
    }

    private static float Approach(float share, bool isOn, float up, float down)
        => isOn ? MathF.Min(1, share + up) : MathF.Max(0, share - down);

    private void ShowState(ControlState state) => Show();

    private void Show()
    {
        // A control in a part of the screen that is switched off looks off as well.
        var looksOff = !isBusy && (isOff || control.State == ControlState.Disabled);
        // What has no ground of its own gets none by being off.
        var off = coat.Fill.A > 0 ? theme.Off : Color.Clear;
        plate.Color = looksOff ? off : control.State == ControlState.Pressed ? coat.Pressed : coat.Fill;
        plate.Frame = coat.Frame;
        plate.FrameWidth = !looksOff && coat.Frame.A > 0 ? coat.FrameWidth : 0;
        plate.IsHigh = IsAimedAt;
        plate.Shadow = looksOff || !coat.ThrowsShadow ? Color.Clear : IsAimedAt ? theme.HighShadow : theme.Shadow;

        var ink = looksOff ? theme.InkFaint : coat.Ink;
        foreach (var inked in Inks) inked.TakeInk(isBusy ? Color.Clear : ink);
        if (Dots is null) return;
        Dots.Color = coat.Ink;
        Dots.Enabled = isBusy;
    }
}
