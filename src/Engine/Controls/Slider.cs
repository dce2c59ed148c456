using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Controls;

/// <summary>A number between two ends, from left to right.</summary>
public sealed class Slider : Selectable, IDrag
{
    private float min;
    private float max = 1;
    private float value;
    private bool isWhole;

    /// <summary>Only when the value did change.</summary>
    public event Action<float>? Changed;

    public float Min { get => min; set => SetRange(value, max); }

    public float Max { get => max; set => SetRange(min, value); }

    public bool IsWhole
    {
        get => isWhole;
        set
        {
            isWhole = value;
            Set(this.value, tells: false);
        }
    }

    public float Value { get => value; set => Set(value, tells: true); }

    /// <summary>From 0 to 1.</summary>
    public float Share
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (max - min) * Math.Clamp(value, 0, 1);
    }

    /// <summary>Its right anchor follows the value; null: a skin does it.</summary>
    public RectTransform? Bar { get; set; }

    /// <summary>Both its anchors follow the value; null: a skin does it.</summary>
    public RectTransform? Knob { get; set; }

    public void SetWithoutNotify(float value) => Set(value, tells: false);

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (IsUsable) Follow(pointer);
    }

    protected override void OnPressed(PointerEvent pointer) => Follow(pointer);

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Set(value, tells: false);
        Show();
    }

    private void Follow(PointerEvent pointer)
    {
        var track = Knob?.Parent as RectTransform ?? Rect;
        if (track.TryToLocal(pointer.Position, Canvas?.Viewer, out var local) && track.Width > 0)
            Share = (local.X - track.Rect.X) / track.Width;
    }

    private void SetRange(float min, float max)
    {
        (this.min, this.max) = (min, max);
        if (IsAttached) Set(value, tells: false);
    }

    private void Set(float wanted, bool tells)
    {
        // Written down before its range, a value must not be cut by the range that it starts with.
        var next = IsAttached ? Math.Clamp(isWhole ? MathF.Round(wanted) : wanted, min, MathF.Max(min, max)) : wanted;
        if (next == value) return;
        value = next;
        Show();
        if (tells) Changed.Tell(value);
    }

    private void Show()
    {
        if (Bar is not null) Bar.AnchorMax = new Vector2(Share, Bar.AnchorMax.Y);
        if (Knob is null) return;
        Knob.AnchorMin = new Vector2(Share, Knob.AnchorMin.Y);
        Knob.AnchorMax = new Vector2(Share, Knob.AnchorMax.Y);
    }
}
