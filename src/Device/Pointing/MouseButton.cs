using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Pointing;

/// <summary>How a button shows that it is aimed at, where its own skin doesn't.</summary>
public sealed class MouseButton : Component
{
    private const float AimedScale = 1.15f;

    private Vector3 _scale;
    private Color _color;

    /// <summary>Grows; null: nothing does</summary>
    public RectTransform? targetRTF { get; set; }

    /// <summary>Takes <see cref="selectedColor"/>; null: nothing does</summary>
    public Graphic? targetGraphic { get; set; }

    public Color selectedColor { get; set; } = Color.White.WithAlpha(0.6f);

    /// <summary>Shows its other pictures; null: none does</summary>
    public Button? targetButton { get; set; }

    public Action? OnStartEvent { get; set; }
    public Action? OnEndEvent { get; set; }

    public void OnSelect()
    {
        if (targetGraphic is { } graphic) (_color, graphic.Color) = (graphic.Color, selectedColor);
        if (targetRTF is { } rect) (_scale, rect.LocalScale) = (rect.LocalScale, rect.LocalScale * AimedScale);
        if (targetButton?.Get<Image>() is { } image) image.Sprite = targetButton.HighlightedSprite;
    }

    public void OnExit()
    {
        if (targetGraphic is { } graphic) graphic.Color = _color;
        if (targetRTF is { } rect) rect.LocalScale = _scale;
        if (targetButton?.Get<Image>() is { } image) image.Sprite = targetButton.DisabledSprite;
    }
}
