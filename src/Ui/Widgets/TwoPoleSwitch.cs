using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Ui.Widgets;

/// <summary>Colours the image on its object, and moves its knob to one end or the other.</summary>
public sealed class TwoPoleSwitch : MeshEffect, IPointerClick
{
    private bool _isSwitchOn = true;

    /// <summary>The knob, a child of the switch.</summary>
    public required RectTransform point { get; init; }

    public bool isSwitchOn
    {
        get => _isSwitchOn;
        set
        {
            _isSwitchOn = value;
            if (IsRunning) UpdateStatus();
        }
    }

    public Color colorSwitchOn { get; set; } = "#63DDFB";

    public Color colorSwitchOff { get; set; } = "#8E8E8E";

    /// <summary>Asked before a click changes it; false: it stays. null: every click counts</summary>
    public Func<bool, bool>? onClick { get; set; }

    public void UpdateStatus()
    {
        if (Get<Image>() is { } image) image.Color = _isSwitchOn ? colorSwitchOn : colorSwitchOff;
        PlaceKnob();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (onClick?.Invoke(!_isSwitchOn) != false) isSwitchOn = !_isSwitchOn;
    }

    protected override void OnEnabled() => UpdateStatus();

    /// <summary>The image has a new size, so the knob has a new place.</summary>
    protected override void Modify(CanvasMesh mesh) => PlaceKnob();

    private void PlaceKnob()
    {
        // At the end it keeps the same distance as above and below.
        var way = Rect.Width / 2 - (Rect.Height - point.Height) / 2 - point.Width / 2;
        point.LocalPosition = new Vector3(_isSwitchOn ? way : -way, 0, 0);
    }
}
