using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Widgets.Frames;

namespace Fletchwise.Ui.Widgets.Jigsaw;

/// <summary>Cuts a square out of the image on its object, and shows the piece beside it.</summary>
public sealed class ValidateJigsaw() : ShadedImage("Kd/UI/ValidateJigsaw")
{
    // Of the way that the piece can go.
    private const float FitShare = 0.0125f;

    public Color gapColor { get; set; } = Color.Black;

    public Color gapBorderColor { get; set; } = Color.White;

    public float gapBorderWidth { get; set; } = 0.5f;

    public float gapSize { get; set; } = 20;

    /// <summary>Of the gap, from the lower left corner.</summary>
    public Vector2 originalPosition { get; set; } = new(40);

    /// <summary>Of the piece, from the lower left corner.</summary>
    public Vector2 currentPosition { get; set; } = new(10, 40);

    private float Way => Rect.Width - gapSize;

    /// <summary>The gap is never where the piece starts.</summary>
    public void InitRandomPosition()
    {
        var (width, height, dice) = (Rect.Width, Rect.Height, Stage.Dice);
        originalPosition = new Vector2(dice.Real(0.2f * width + gapSize, 0.9f * width - gapSize),
            dice.Real(0.1f * height, 0.9f * height - gapSize));
        currentPosition = originalPosition with { X = 0 };
    }

    public void SetCurrentPositionByPercent(float value) => currentPosition = currentPosition with { X = Way * value };

    public bool IsFit() => MathF.Abs(currentPosition.X - originalPosition.X) / Way < FitShare;

    protected override void Tell(Material material)
    {
        material.Set("_NodeWidth", Rect.Width);
        material.Set("_NodeHeight", Rect.Height);
        material.Set("_GapColor", gapColor);
        material.Set("_GapBorderColor", gapBorderColor);
        material.Set("_GapBorderWidth", gapBorderWidth);
        material.Set("_GapSize", gapSize);
        material.Set("_OriginalPosition", new Vector4(originalPosition, 0, 0));
        material.Set("_CurrentPosition", new Vector4(currentPosition, 0, 0));
    }
}
