using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>A word of praise: it jumps up, drifts, and fades.</summary>
/// <param name="seconds">that it is seen</param>
/// <param name="scale">its size while it can't be seen, and what it gains until it is clear</param>
/// <param name="drift">from where it begins</param>
public abstract class FloatingText(float seconds, (float Least, float Growth) scale, Vector2 drift) : Component
{
    private const float FadeinThreshold = 0.1f;

    private List<Graphic> inks = [];
    private float Age;

    public static float AlphaAt(float age, float seconds)
        => Math.Clamp(age < FadeinThreshold ? age / FadeinThreshold : (seconds - age) / (seconds - FadeinThreshold), 0, 1);

    protected override void OnCreated()
    {
        inks = GameObject.GetAllBelow<Graphic>();
        Show();
    }

    protected override void OnFrame()
    {
        Age += Clock.FrameSeconds;
        if (Age > seconds)
        {
            GameObject.Destroy();
            return;
        }

        ((RectTransform)Transform).AnchoredPosition += drift * (Clock.FrameSeconds / seconds);
        Show();
    }

    private void Show()
    {
        var alpha = AlphaAt(Age, seconds);
        foreach (var ink in inks) ink.Color = ink.Color.WithAlpha(alpha);
        Transform.LocalScale = new Vector3(scale.Least + scale.Growth * alpha);
    }
}
