using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Rules;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>What a frozen banana does: for some real seconds time runs at half its speed, and ice grows from the edges.</summary>
public sealed class Freeze : Component
{
    private const float TimeScale = 0.5f, GrowSeconds = 0.1f, MostFrost = 0.5f;

    private float FreezeTimeEclipsed;
    private bool bFreezing;

    public required Frost Ice { private get; init; }

    public required FruitField Field { private get; init; }

    /// <returns>from 0, none, to 0.5</returns>
    public static float FrostAt(float seconds) => seconds < GrowSeconds
        ? MostFrost * seconds / GrowSeconds
        : MostFrost * (1 - Math.Clamp((seconds - GrowSeconds) / (GamingValues.FreezeTime - GrowSeconds), 0, 1));

    public void Begin()
    {
        (bFreezing, FreezeTimeEclipsed) = (true, 0);
        Clock.Hold(this, TimeScale);
        foreach (var fruit in Field.Fruits) fruit.Frost();
    }

    public void End()
    {
        if (!bFreezing) return;
        bFreezing = false;
        Clock.Release(this);
        Ice.Amount = 0;
        foreach (var fruit in Field.Fruits) fruit.UnFrost();
    }

    protected override void OnFrame()
    {
        if (!bFreezing || Clock.FrameSeconds == 0) return;
        FreezeTimeEclipsed += Clock.UnscaledFrameSeconds;
        // Rounded: three hundred frames of a sixtieth are five seconds.
        if (MathF.Round(FreezeTimeEclipsed, 3) >= GamingValues.FreezeTime) End();
        else Ice.Amount = FrostAt(FreezeTimeEclipsed);
    }
}
