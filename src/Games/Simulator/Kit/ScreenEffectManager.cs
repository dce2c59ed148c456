using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>How the player likes to see the room: its light, its colours, and that of the targets.</summary>
public sealed class ScreenEffectManager : MonoSingleton<ScreenEffectManager>
{
    private const string BrightnessKey = "Brightness", SaturationKey = "Saturation", ColorKey = "TargetColorIndex";
    private const float Most = 4;

    private static readonly Color[] targetColors = ["#14BFED", "#14ED95", "#EDED14", "#EF1111"];

    private List<ScreenEffect> m_ScreenEffects = [];
    private float brightness = 1;
    private float saturation = 1;
    private int targetColorIndex;

    public static IReadOnlyList<Color> TargetColors => targetColors;

    public override void InitManager()
    {
        m_ScreenEffects = Stage.FindAll<ScreenEffect>();
        SetBrightness(Stage.Store.Number(BrightnessKey, 1));
        SetSaturation(Stage.Store.Number(SaturationKey, 1));
        SetTargetColorIndex(Stage.Store.Whole(ColorKey));
    }

    public float GetBrightness() => brightness;

    public float GetSaturation() => saturation;

    public int GetTargetColorIndex() => targetColorIndex;

    public Color GetTargetColor() => targetColors[targetColorIndex];

    /// <summary>From 0 to 4, where 1 is as it is.</summary>
    public void SetBrightness(float value)
    {
        brightness = Math.Clamp(value, 0, Most);
        foreach (var effect in m_ScreenEffects) effect.Brightness = brightness;
        Stage.Store.Set(BrightnessKey, brightness);
    }

    /// <summary>From 0 to 4, where 1 is as it is.</summary>
    public void SetSaturation(float value)
    {
        saturation = Math.Clamp(value, 0, Most);
        foreach (var effect in m_ScreenEffects) effect.Saturation = saturation;
        Stage.Store.Set(SaturationKey, saturation);
    }

    /// <summary>From 0 to 4, where 1 is as it is. It is forgotten with the room.</summary>
    public void SetContrast(float value)
    {
        foreach (var effect in m_ScreenEffects) effect.Contrast = Math.Clamp(value, 0, Most);
    }

    /// <summary>Of the targets that come from now on.</summary>
    public void SetTargetColorIndex(int index)
    {
        targetColorIndex = (uint)index < (uint)targetColors.Length ? index : 0;
        Stage.Store.Set(ColorKey, targetColorIndex);
    }
}
