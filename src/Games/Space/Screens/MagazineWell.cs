/*
 * Asks the running game each frame whether rounds are short, and while they are, drives the alarm
 * light and the width of the element from one cosine pulse.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace HyperspaceGame;

/// <summary>The dark glass behind the rounds. It pulses while there may be too few of them for what comes next.</summary>
public sealed class MagazineWell : Element
{
    private const float Radius = 16, PulsesPerSecond = 1.5f, Swell = 0.12f;

    private static readonly Color alarm = "#FF5A3C";

    private readonly Box light = new() { Radius = Radius, IsHitTarget = false, Enabled = false };
    private float age;

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Plate { Color = Theme.Glass, Radius = Radius, IsHitTarget = false });
        Add("Light", RectTransform.Filling(), light);
    }

    protected override void OnFrame()
    {
        var isShort = GeneratingTarget.gm is { IsShortOfRounds: true };
        // The first frame after a shortage still goes on, so that age, light and scale return to
        // rest.
        if (!isShort && !light.Enabled) return;
        light.Enabled = isShort;
        age = isShort ? age + Clock.FrameSeconds : 0;
        // Starts at 0 and peaks after a third of a second, with the width at 1.12.
        var pulse = (1 - MathF.Cos(age * PulsesPerSecond * MathF.Tau)) / 2;
        light.Color = alarm.WithAlpha(pulse);
        Transform.LocalScale = new(1 + Swell * pulse, 1, 1);
    }
}
