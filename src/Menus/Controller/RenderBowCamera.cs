using Fletchwise.Content.Models;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Controller;

/// <summary>A bow that turns steadily, to turn one's own along with it.</summary>
public sealed class RenderBowCamera() : ModelCamera(BowModel.Build(draw: 0), Size)
{
    private const float Size = 0.9f, LeanDegrees = 20, DegreesPerSecond = 60;

    private static readonly Slot<Shared<RenderBowCamera>> shared = new(static () => new(static () => new(), metersBelow: 600));

    private float degrees;

    /// <summary>For each time, <see cref="Unload"/> is to be called once.</summary>
    public static RenderBowCamera Load() => shared.Value.Load();

    public static void Unload() => shared.Value.Unload();

    protected override void OnFrame()
    {
        degrees = (degrees + DegreesPerSecond * Clock.FrameSeconds) % 360;
        sphere.Transform.LocalRotation = Rotation.Euler(0, 0, LeanDegrees) * Rotation.Euler(0, degrees, 0);
    }
}
