using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Animation;

/// <summary>Lights a body up for a moment when it is hit.</summary>
public sealed class HitGlow(Material skin) : Component
{
    private const float Seconds = 0.16f, Light = 2.2f;

    private float left;

    /// <summary>How it looks unhit. White: as ever</summary>
    public Color Tint
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show(left);
        }
    } = Color.White;

    public void Flash() => Show(Seconds);

    protected override void OnEnabled() => Show(0);

    protected override void OnFrame()
    {
        if (left > 0) Show(left - Clock.FrameSeconds);
    }

    private void Show(float seconds)
    {
        left = MathF.Max(seconds, 0);
        var light = 1 + Light * left / Seconds;
        skin.Set(Material.ColorName, new Color(Tint.R * light, Tint.G * light, Tint.B * light));
    }
}
