using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Displays;

/// <summary>A word of praise: it jumps up, drifts, and fades.</summary>
public sealed class FloatingText : Component
{
    private const float FadeinThreshold = 0.1f;

    private float age;

    public required Graphic[] Inks { get; init; }

    public required float Seconds { get; init; }

    /// <summary>Its size while it can't be seen, and what it gains until it is clear.</summary>
    public required (float Least, float Growth) Scale { get; init; }

    /// <summary>From where it begins.</summary>
    public Vector2 Drift { get; init; }

    public static float AlphaAt(float age, float seconds)
        => Math.Clamp(age < FadeinThreshold ? age / FadeinThreshold : (seconds - age) / (seconds - FadeinThreshold), 0, 1);

    protected override void OnCreated() => Show();

    protected override void OnFrame()
    {
        var moved = Drift * (Clock.FrameSeconds / Seconds);
        age += Clock.FrameSeconds;
        if (age > Seconds)
        {
            GameObject.Destroy();
            return;
        }

        ((RectTransform)Transform).AnchoredPosition += moved;
        Show();
    }

    private void Show()
    {
        var alpha = AlphaAt(age, Seconds);
        foreach (var ink in Inks) ink.Color = ink.Color.WithAlpha(alpha);
        Transform.LocalScale = new Vector3(Scale.Least + Scale.Growth * alpha);
    }
}
